/*
 * Draws the card of a path from its type alone, taking the picture, name, ratios and counter text
 * from the config.
 */
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { TurnjobConfig } from './TurnjobConfig';

/** The card of a path: its ratios, and whom it counters. */
export class TurnjobItem extends skinned(BaseCell<{ type: number; isSelect?: boolean }>, 'TurnjobItemSkin') {
  protected override dataChanged(): void {
    // Where the data leaves out isSelect, the card is drawn as not selected.
    const { type, isSelect = false } = this.data;
    this.bgImg.source = TurnjobConfig.cardOf(type);
    this.nameLb.textFlow = TurnjobConfig.getJobByType(type);
    // One line for each ratio; an attribute that turns into nothing leaves an empty line.
    this.ratioLb.text = TurnjobConfig.ratiosOf(type)
      .map((ratio) => TurnjobConfig.getAttrData(ratio))
      .join('\n');
    say(this.hurtLb, TurnjobConfig.getTextByType(type));
    this.selectImg.visible = isSelect;
  }
}
