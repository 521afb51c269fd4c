import type { Rich, Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { type Light, MCUtils } from '@/framework/effects/MCUtils';
import type { ItemHolder, Numeric } from '@/framework/helpers/rewards';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { StateLook } from '../button/ButtonType';

const CLAIM = 192;
const REACHED = 11214;
const NOT_REACHED = 11215;

export interface CommTaskItemData {
  /** What is to be done. */
  event: Words;
  /** An item whose count is the progress. */
  visIconId?: Numeric;
  needMax?: number;
  cur?: number;
  /** Stands in place of the usual line of `cur` and `needMax`. */
  progress?: Rich;
  /** Whether the button claims, and whether it glows; both hold where `cur` has reached `needMax`. */
  isClaimable?: boolean;
  glows?: Light;
  isReceive?: boolean;
  btnLb?: string;
  /** Where nothing is said, it follows from the progress. */
  look?: StateLook;
  /** Whether the button can be tapped; it can where nothing is said. */
  btnState?: boolean;
  iconList?: readonly ItemHolder[];
  itemW?: number;
  itemH?: number;
  bgImg?: string;
  titleBgImg?: string;
  titleWidth?: number;
  callback?: () => void;
}

/** A task with its progress, its reward and a button to claim that. */
export class CommTaskItem extends skinned(BaseCell<CommTaskItemData>, 'HefuTaskItemSkin', {
  bgStr: 'com_panel_row_png',
  titleBgStr: '',
}) {
  constructor() {
    super();
    strayTaps.letClaim(this.getBtn, () => {
      const { cur, needMax, isClaimable = isReached(cur, needMax) } = this.data;
      return isClaimable;
    });
    this.tap(this.getBtn, () => this.data.callback?.());
  }

  protected override dataChanged(): void {
    const { event, iconList = [], isReceive = false, btnLb, btnState = true, cur, needMax } = this.data;
    this.eventLb.textFlow = event;
    this.rewardTray.show(iconList);
    this.#showProgress(this.data);
    this.#shape(this.data);
    this.receiveImg.visible = isReceive;
    this.getBtn.visible = !isReceive;
    this.getBtn.label = btnLb ?? tr(CLAIM);
    this.getBtn.look = lookOf(this.data);
    this.getBtn.setUsable(btnState);
    const { glows = isReached(cur, needMax) } = this.data;
    MCUtils.getInstance().setLight(this.getBtn, !isReceive && glows);
  }

  #showProgress({ visIconId, needMax = 0, cur, progress }: CommTaskItemData): void {
    const hasProgress = Boolean(visIconId) || cur !== undefined;
    this.costIT.visible = Boolean(visIconId);
    if (visIconId) this.costIT.setCommCost(visIconId, needMax);
    this.proLb.visible = !visIconId && hasProgress;
    if (this.proLb.visible) {
      this.proLb.textFlow = progress ?? trRich(cur! >= needMax ? REACHED : NOT_REACHED, cur, `/${needMax}`);
    }
    // Without a line above them button and mark stand in the middle.
    for (const part of [this.getBtn, this.receiveImg]) part.verticalCenter = hasProgress ? 18 : 0;
  }

  #shape({ itemW, itemH, bgImg, titleBgImg, titleWidth }: CommTaskItemData): void {
    if (itemW) this.width = itemW;
    if (itemH) this.height = itemH;
    this.bgImg.source = bgImg ?? this.bgStr;
    this.titleBgImg.source = titleBgImg ?? this.titleBgStr;
    this.titleBgImg.width = titleWidth ?? 230;
  }
}

/** Before the task is done, a button with words of its own leads somewhere; the one that would claim has to wait. */
function lookOf({ look, cur, needMax = 0, btnLb }: CommTaskItemData): StateLook {
  if (look) return look;
  if (cur === undefined || cur >= needMax) return 'gold';
  return btnLb === undefined ? 'grey' : 'jade';
}

function isReached(cur: number | undefined, needMax: number | undefined): boolean {
  return cur !== undefined && needMax !== undefined && cur >= needMax;
}
