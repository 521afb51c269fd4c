/*
 * Fills three rows of a panel: `initData` writes each entry's `k` and a text made from its `v`,
 * and `updateData` replaces those texts alone.
 */
import type { FightReport } from '@/common/fight/FightReport';
import { Component, skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';

const WITHIN_ROUNDS = 1776;

/** How many stars a victory brings, by the rounds that it takes. */
export class FightStarInfo extends skinned(Component, 'FightStarInfoSkin') {
  initData(list: NonNullable<FightReport['stars']>): void {
    [this.starLb1, this.starLb2, this.starLb3].forEach((label, index) => {
      label.text = String(list[index]?.k ?? '');
    });
    this.updateData(list.map(({ v }) => ({ str: tr(WITHIN_ROUNDS, v) })));
  }

  /**
   * A row past the end of the list keeps its present text, whereas `initData` blanks the star
   * label of such a row.
   */
  updateData(list: readonly { str: string }[]): void {
    [this.starInfoLb1, this.starInfoLb2, this.starInfoLb3].forEach((label, index) => {
      label.text = list[index]?.str ?? label.text;
    });
  }
}
