/*
 * Fills a popup with a deity's base attributes in two columns and hangs it below the button passed
 * to `open`.
 */
import type { Container } from 'pixi.js';
import { attrLines, inTwoColumns } from '@/common/growth/attrLines';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { GodConfig } from './GodConfig';
import type { GodModel } from './GodModel';

/** The base attributes of a deity, under the button that asked for them. */
export class GodAttrView extends skinned(BaseView<GodModel>, 'GodAttrViewSkin') {
  override open(gid: number, button?: Container): void {
    super.open(gid, button);
    // The row is looked up by id, and without one the attributes are passed on as undefined.
    const lines = attrLines(14800, GodConfig.base.get(gid)?.attr);
    [this.leftLb.textFlow, this.rightLb.textFlow] = inTwoColumns(lines);
    this.tip.hangAt(button, 'below');
  }
}
