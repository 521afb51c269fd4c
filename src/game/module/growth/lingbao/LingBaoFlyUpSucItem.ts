/*
 * Fills one half of a before-and-after pair with the name, skill text and icon of a treasure.
 */
import { Component, skinned } from '@/engine/ui/Component';
import type { LingBaoVo } from './LingBaoVo';
import { getImmSkill, styledName } from './lingBaoLooks';

/** A treasure before its ascension, or after it. */
export class LingBaoFlyUpSucItem extends skinned(Component, 'LingBaoFlyUpSucItemSkin') {
  init(vo: LingBaoVo, isAfter: boolean): void {
    // A copy, so that the record passed in keeps its `im`.
    const shown = isAfter ? vo : { ...vo, im: false };
    this.nameLab.textFlow = styledName(shown, 'paper');
    this.effectLab.textFlow = getImmSkill(vo, !isAfter);
    this.iconItem.playMc(shown);
  }
}
