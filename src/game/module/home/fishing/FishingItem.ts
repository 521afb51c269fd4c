/*
 * Shows one fishing place as a list cell and sends the player there. dataChanged() draws the cell
 * from its SpotData and from the shared fishing model. A grey go button still answers a tap, so
 * #go() checks level and bag again before it sends anything. The tap handlers read this.data when
 * they fire, so a cell that is given another place acts for that one.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { setGrayFilter } from '@/common/display/colours';
import { setShown } from '@/common/display/setShown';
import { letsIn } from '@/common/hubs/letsIn';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToItemData } from '@/framework/helpers/itemCells';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Spot } from './FishingConfig';
import { FishingConst } from './FishingConst';

const TOO_LOW = 744;
const BAG_FULL = 3141;
const OPENS_AT = 1817;

export interface SpotData extends Spot {
  /** Its place among the others, from 1. */
  index: number;
  /** The realm that opens it. */
  name: string;
}

/** A place to fish at: the way there, and the way to have it fished out at once. */
export class FishingItem extends skinned(BaseCell<SpotData>, 'FishingItemSkin') {
  constructor() {
    super();
    this.tap(this.goBtn, () => void this.#go());
    this.tap(this.sweepBtn, () => {
      void applyFunc(ProtoType.FISHING_SWEAP_REQ, this.data.index);
    });
  }

  protected override dataChanged(): void {
    const { index, name, k, v } = this.data;
    const fishing = App.ControllerManager.getControllerModel(ControllerConst.Fishing);
    const hasCasts = fishing.getFishingLeftTimes() > 0;
    this.placeImg.source = `dy_banner_dt${index}_png`;
    this.iconRender.data = strToItemData({ k, v });
    this.nameLb.textFlow = trRich(OPENS_AT, name);
    setShown(this.nameLb, this.#isLocked);
    setGrayFilter(this.placeImg, this.#isLocked);
    // A place too high for the player, no casts left or a full bag each turn the button grey by
    // themselves.
    this.goBtn.setGrey(this.#isLocked || !hasCasts || fishing.fishingData.isFishLimit());
    this.sweepBtn.setGrey(!hasCasts);
    setShown(this.sweepBtn, fishing.isCanMopUp() && !this.#isLocked);
  }

  get #isLocked(): boolean {
    return AvatarUtil.getLv() < this.data.lv;
  }

  async #go(): Promise<void> {
    const { index, lv } = this.data;
    if (this.#isLocked) {
      toast(TOO_LOW, CultivationConfig.getBoundaryName(lv));
      return;
    }
    // The way there costs a cast, and nothing could be caught.
    if (App.ControllerManager.getControllerModel(ControllerConst.Fishing).fishingData.isFishLimit()) {
      toast(BAG_FULL);
      return;
    }
    // The promise is kept because it is awaited twice: letsIn() takes it first, and the second
    // await reads the answer from the same request without sending another.
    const way = applyFunc(FishingConst.FISHING_GO_REQ, index);
    const isLetIn = await letsIn(way);
    const answer = await way;
    // A cast that was granted is not enough to open the game: a player who has meanwhile opened
    // another page stays there, and the else branch tells the server that he has left.
    if (isLetIn) App.ViewManager.open(ViewConst.FishingGameView, index);
    // Else the server would take him to be there still.
    else if (answer?.ok && !answer.repeated) void applyFunc(FishingConst.FISHING_ESC_REQ);
  }
}
