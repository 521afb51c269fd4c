/*
 * Shows one grid of a bag or warehouse and opens the screen that a tap on it leads to. Whenever
 * the data changes, the grid gets a lock, the usual icon, an icon made for its type, or nothing,
 * and a star bar if the data has stars. Icon and bar are kept from one thing to the next, so each
 * change must also hide or remove what no longer fits.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';
import { DataIdKind } from '../config/DataIdKind';
import { EffectType } from '../config/EffectType';
import { ItemConfig } from '../config/ItemConfig';
import { ProgressBar } from '../frame/ProgressBar';
import { type BagIcon, bagIcons } from './bagIcons';
import { EquipBtnState } from './EquipBtnState';
import type { GridCell } from './GridCell';
import { openEquipment } from './openEquipment';

const ALL_STARS = 713;

/** Kinds whose things are used from the bag. */
const USED: readonly unknown[] = [DataIdKind.ITEM, DataIdKind.Space];

/** A grid of a bag or warehouse: a thing, an empty place, or one that can be bought. */
export class PackIconItem extends skinned(BaseCell<GridCell>, 'PackIconItemSkin') {
  #ownIcon: BagIcon | undefined;
  /** Made when it is first needed: only magic treasures have one. */
  #starBar: ProgressBar | undefined;

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.lockGp, () => {
      // While the platform has this function enabled, a tap on a locked grid does nothing.
      if (!platform.enableFunc(FunctionID.XUNLU_EXAMINE_VERIFY_SERVER)) {
        App.ViewManager.open(ViewConst.PackStorage, {});
      }
    });
  }

  protected override dataChanged(): void {
    const { num, tid, type, clickDetail, isWarehouse } = this.data;
    const isHeld = num > 0;
    const OwnIcon = isHeld ? bagIcons.get(Number(type)) : undefined;
    this.lockGp.visible = num < 0;
    this.itemIcon.visible = isHeld && !OwnIcon;
    // Both calls come before the return below, as they also clear what an earlier thing left in a
    // grid that is now empty or locked.
    this.#showOwnIcon(OwnIcon);
    this.#showStars(isHeld);
    if (!this.itemIcon.visible) return;

    this.itemIcon.update({ i: Number(tid), c: num }, type !== DataIdKind.Beast);
    // In the warehouse `clickDetail` has no effect: a tap there goes to `#open`.
    const hasOwnTap = !isWarehouse && (clickDetail || type === DataIdKind.Beast);
    this.itemIcon.setCallBack(hasOwnTap ? undefined : () => this.#open());
  }

  #showOwnIcon(Icon: (new () => BagIcon) | undefined): void {
    // An icon of the same class is reused; another class, or none, destroys it first.
    if (this.#ownIcon && this.#ownIcon.constructor !== Icon) {
      this.#ownIcon.destroy({ children: true });
      this.#ownIcon = undefined;
    }
    if (!Icon) return;
    if (!this.#ownIcon) {
      this.#ownIcon = this.addChild(new Icon());
      this.#ownIcon.eventMode = 'static';
      // Added once for each icon. `#open` reads the data at the time of the tap, so a reused icon
      // opens the thing it shows now.
      this.#ownIcon.on('pointertap', () => this.#open());
    }
    this.#ownIcon.show(this.data);
  }

  #showStars(isHeld: boolean): void {
    const { num, mfaBaoStarInfo: stars } = this.data;
    if (this.#starBar) this.#starBar.visible = isHeld && stars !== undefined;
    if (!isHeld || !stars) return;
    this.#starBar ??= this.addChild(Object.assign(new ProgressBar(), { left: 4, right: 4, bottom: 4 }));
    const isFull = stars.costNum < 0;
    this.#starBar.textFor = (value, most) => (isFull ? tr(ALL_STARS) : `${value}/${most}`);
    // With 3 held and 5 needed the bar reads "3/5". A negative cost means all stars are reached:
    // the maximum becomes the 3 held, which fills the bar.
    this.#starBar.maximum = isFull ? num : stars.costNum;
    this.#starBar.value = num;
  }

  #open(): void {
    const { num, tid, uid, type, isWarehouse, widx } = this.data;
    const place = isWarehouse ? widx : this.itemIndex;
    const item = { i: Number(tid), c: num };
    // Equipment must come first: it isn't among the used kinds, so the next check would drop its
    // tap in the bag. From the warehouse, everything else goes to `ItemConsume`.
    if (type === DataIdKind.EQUIPMENT) openEquipment(EquipBtnState.UP, this.data, place);
    else if (!isWarehouse && !USED.includes(type)) return;
    else if (!isWarehouse && Number(ItemConfig.getItemData(item.i)?.effecttype) === EffectType.SELITEM) {
      App.ViewManager.open(ViewConst.ChooseItemView, item, this.itemIndex);
    } else App.ViewManager.open(ViewConst.ItemConsume, item, place, uid, isWarehouse, !isWarehouse);
  }
}
