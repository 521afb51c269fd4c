import { say } from '@/common/growth/wording';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { attrLines } from '@/game/module/growth/shared/attrLines';
import { SwordConfig } from './SwordConfig';
import { ATTR_LINE } from './swordLooks';

/** Greets a sword spirit that has just been activated, or a skin. */
export class SwordGetView extends skinned(BaseView, 'SwordGetViewSkin') {
  override open(id: number, isUnreal = false): void {
    super.open(id, isUnreal);
    const { name = '', model, attr } = (isUnreal ? SwordConfig.unreal : SwordConfig.base).get(id) ?? {};
    const lines = attrLines(ATTR_LINE, attr);
    this.nameLb.text = name;
    if (isUnreal) this.figure.fly(model);
    else this.figure.show(model);
    this.leftLb.textFlow = joinRich(lines.filter((_line, index) => index % 2 === 0));
    say(
      this.rightLb,
      lines.length > 1 ? joinRich(lines.filter((_line, index) => index % 2 === 1)) : undefined,
    );
    this.triumph.play('com_fonts_jhcg_png', this.contentGp);
    this.tap(this.triumph, () => this.closeSelf());
  }
}
