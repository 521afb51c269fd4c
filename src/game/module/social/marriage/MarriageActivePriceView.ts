/*
 * Shows one item price under a caption, in one of two forms: the old price with its line visible,
 * or the current one without. Each form sets every part, so an instance can switch between them.
 */
import { Component, skinned } from '@/engine/ui/Component';

const OLD = 10992;
const OLD_AMOUNT = 11002;
const NOW = 10993;
const NOW_AMOUNT = 11001;

/** The price of a wedding before or after the discount. */
export class MarriageActivePriceView extends skinned(Component, 'MarriageActivePriceSkin') {
  initOldPrice(itemId: number, amount: number): void {
    this.lineRect.visible = true;
    this.captionLb.textId = OLD;
    this.price.setItemById(itemId, OLD_AMOUNT, amount);
  }

  initNowPrice(itemId: number, amount: number): void {
    this.lineRect.visible = false;
    this.captionLb.textId = NOW;
    this.price.setItemById(itemId, NOW_AMOUNT, amount);
  }
}
