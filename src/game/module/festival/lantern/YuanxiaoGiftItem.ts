/*
 * Shows one pack with its name, picture, remaining limit and price, and passes taps on the buy
 * button to the callback in its data. The view supplies that callback, so the cell knows nothing
 * of how a purchase is made.
 */
import { showPrice } from '@/common/products';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseCell } from '@/framework/view/BaseCell';
import { type GiftRow, HolidayGiftType } from '@/game/module/festival/shared/holiday/holidayPacks';

/**
 * Cells 0, 3 and 6 show the board; those between them hide it.
 */
const ON_A_SHELF = 3;

export interface GiftCell {
  conf: GiftRow & { icon: string };
  /** How often it can still be had. */
  txt: Rich;
  isSellOut: boolean;
  /**
   * May be missing, in which case a tap on the button does nothing.
   */
  callback?: (() => void) | undefined;
}

/** A pack on a shelf. The first of each row brings the board that all three stand on. */
export class YuanxiaoGiftItem extends skinned(BaseCell<GiftCell>, 'YuanxiaoGiftItemSkin') {
  /**
   * Taps are set once and read `this.data` when they happen, so a cell given another pack acts on
   * the new one.
   */
  constructor() {
    super();
    this.tap(this.buyBtn, () => this.data.callback?.());
    this.tap(this.iconImg, () => {
      App.ViewManager.open(ViewConst.ArenaRewardTips, {
        reward: strToCommIconRenderData(this.data.conf.item),
      });
    });
  }

  protected override dataChanged(): void {
    const { conf, txt, isSellOut } = this.data;
    this.banImg.visible = this.itemIndex % ON_A_SHELF === 0;
    this.nameLb.text = conf.name;
    this.iconImg.source = conf.icon;
    this.limitLb.textFlow = txt;
    this.setOutGp.visible = isSellOut;
    this.buyBtn.visible = !isSellOut;
    // Only one of the two ways to show a price applies: this type clears the cost and leaves the
    // rest to `showPrice`.
    if (Number(conf.type) === HolidayGiftType.buy) {
      this.buyBtn.setCost('');
      showPrice(this.buyBtn, conf.price);
      return;
    }
    this.buyBtn.setCost(String(conf.price));
    // Set each time, as the cell may have shown a pack of the other type before.
    this.buyBtn.setUsable(true);
  }
}
