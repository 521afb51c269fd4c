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
    this.contentGp.origin.set(this.contentGp.width / 2, this.contentGp.height / 2);
    this.tween(this.contentGp).set({ scale: 0 }).to({ scale: 1.05 }, 300).to({ scale: 1 }, 100);
    this.tween(this.hintLb, { loop: true }).set({ alpha: 0 }).to({ alpha: 1 }, 1200).to({ alpha: 0 }, 1200);
    this.clip(this.titleGp, 'succeed_title');
    for (const group of [this.leftGp, this.rightGp]) this.clip(group, 'succeed_flower');
    this.tap(this, () => this.closeSelf());
  }
}

function linesOf(attributes: AttributeMap): Rich {
  const lines = GameUtils.attrMapToData(attributes).map(({ name, value }) => trRich(13283, name, value));
  return joinRich(lines);
}
