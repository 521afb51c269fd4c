import { AvatarUtil } from '@/common/AvatarUtil';
import { ItemIds } from '@/common/config/ItemIds';
import { setShown } from '@/common/display/setShown';
import { wearAnniversary } from '@/common/frame/anniversary';
import type { HeadBar, HeadIds } from '@/common/frame/homeBars';
import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import { type Rich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { DragonMapView } from '@/game/module/adventure/dragon/DragonMapView';
import { EntryStack } from './EntryStack';

const AMOUNT = 3212;
const YEARS = 6051;

/** The strip above all screens: up to three amounts, those that the full screen on top cares for, or none and no strip. */
export class HomeHeadView extends skinned(BaseView, 'HomeHeadSkin') implements HeadBar {
  readonly #wishes = new EntryStack<HeadIds>();
  /** The last power known, for the time when a reset has emptied the role. */
  #power = 0;

  override open(ids: HeadIds): void {
    super.open(ids);
    this.#power = 0;
    this.#wishes.clear();
    this.addHomeHeadIds(ids);
    const plates = this.#slots.map(({ diImg }) => diImg);
    const pictures = ['zjm_img_ziyuandi2_png', 'znqd_img_zyd2_png'] as const;
    this.own(wearAnniversary(plates.map((plate) => [plate, ...pictures])));
    this.own(wearAnniversary([[this.topImg, 'zjm_img_ziyuandi_png', 'znqd_img_zyd_png']]));
  }

  /** A full screen comes up and wants these shown. The very list is what it takes back later, or replaces. */
  addHomeHeadIds(ids: HeadIds, former?: HeadIds): void {
    if (this.#wishes.push(ids, former)) this.refresh();
  }

  removeHomeHeadIds(ids: HeadIds): void {
    if (this.#wishes.cut(ids)) this.refresh();
  }

  updateView(): void {
    this.refresh();
  }

  override refresh(): void {
    const ids = this.#wishes.top;
    if (!ids) return;
    this.#slots.forEach((slot, place) => {
      const itemId = toNumber(ids[place]);
      setShown(slot, itemId > 0);
      if (itemId) slot.show(itemId, this.#amountOf(itemId));
    });
    this.barGp.visible = this.#slots.some(({ visible }) => visible);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.touchThrough = true;
    this.tap(this.barGp, () => {
      const isListOpen = App.ViewManager.isOpen(ViewConst.ResourceDetailView);
      if (!isListOpen && !GameUtils.getIsHideInWexin()) App.ViewManager.open(ViewConst.ResourceDetailView);
    });
  }

  get #slots() {
    return [this.slot1, this.slot2, this.slot3];
  }

  #amountOf(itemId: number): Rich {
    if (itemId === ItemIds.Power) {
      this.#power = AvatarUtil.getMyInfo().s ?? this.#power;
      return rich(String(this.#power));
    }
    // Experience is shown as the years that it took.
    const years =
      itemId === ItemIds.exp &&
      App.ControllerManager.getControllerModel(ControllerConst.Cultivation)?.getCurXLYear();
    if (typeof years === 'number') return trRich(YEARS, years);
    const count = (itemId === ItemIds.food ? mapFood() : undefined) ?? ItemUtils.getItemCount(itemId);
    return trRich(AMOUNT, count);
  }
}

/** The food that the player has taken along, while he walks through a dungeon. */
function mapFood(): number | undefined {
  return App.ViewManager.getOpenView<DragonMapView>(ViewConst.DragonMap)?.mapLayer?.getFood();
}
