import { GameUtils } from '@/common/GameUtils';
import { joinRich, type Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { AttributeMap } from '@/framework/helpers/attributes';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { CircleConfig } from './CircleConfig';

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
    this.oldLb.textFlow = linesOf(oldAttr);
    this.newLb.textFlow = linesOf(attr);
    this.triumph.play('fz_fonts_sjcg_png', this.contentGp);
    this.tap(this.triumph, () => this.closeSelf());
  }
}

function linesOf(attributes: AttributeMap): Rich {
  const lines = GameUtils.attrMapToData(attributes).map(({ name, value }) => trRich(13283, name, value));
  return joinRich(lines);
}
