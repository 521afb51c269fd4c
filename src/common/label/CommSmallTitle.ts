/*
 * Fills one heading label either from a text id, by way of `propertyChanged`, or directly with
 * ready words; the later call wins.
 */
import { Palette } from '@/engine/Palette';
import type { Words } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import type { Numeric } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';

/** The heading of a part of a screen. */
export class CommSmallTitle extends skinned(Component, 'CommSmallTitleSkin', {
  titleId: 0,
  titleSize: '22' as Numeric,
  titleColor: Palette.brown as Numeric,
}) {
  setTitle(textId: number): void {
    this.titleId = textId;
  }

  setTitleStr(text: Words): void {
    // Forgets the old id, so that giving the same one again counts as a change; 0 itself writes
    // nothing to the label.
    this.titleId = 0;
    this.titleLb.textFlow = text;
  }

  protected override propertyChanged(key: string): void {
    super.propertyChanged(key);
    if (key === 'titleId' && this.titleId) this.titleLb.textFlow = trRich(this.titleId);
  }
}
