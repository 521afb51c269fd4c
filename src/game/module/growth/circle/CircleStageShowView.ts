/*
 * Draws two states of the formation from six arguments, the first three before and the last three
 * after. The caller has to pass the old state, since this view asks no model for it.
 */
import { attrLines } from '@/common/growth/attrLines';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { AttributeMap } from '@/framework/helpers/attributes';
import { BaseView } from '@/framework/view/BaseView';
import { CircleConfig } from './CircleConfig';

const LINE = 13283;

/** The formation before and after it was condensed. A tap anywhere closes. */
export class CircleStageShowView extends skinned(BaseView, 'CircleStageShowViewSkin') {
  override open(
    oldType: number,
    oldStage: number,
    oldAttr: AttributeMap,
    type: number,
    stage: number,
    attr: AttributeMap,
  ): void {
    super.open();
    this.oldLook.show(CircleConfig.getLook(oldType, oldStage));
    this.newLook.show(CircleConfig.getLook(type, stage));
    this.oldLb.textFlow = joinRich(attrLines(LINE, oldAttr));
    this.newLb.textFlow = joinRich(attrLines(LINE, attr));
    // closeSelf is handed over as a callback, so the triumph decides when the view closes.
    this.triumph.play('fz_fonts_sjcg_png', this.contentGp, () => this.closeSelf());
  }
}
