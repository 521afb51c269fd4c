/*
 * Edits the two conditions for joining and sends them together when saved. The switch lives only
 * in the button's data until then, so cancelling leaves the guild as it was.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { LegionConfig } from '../LegionConfig';
import { LegionAnswer } from '../LegionConst';
import type { LegionModel } from '../LegionModel';

const APPROVAL = 995;
const OUT_OF_RANGE = 997;

/** Whether applicants need approval, and the level that they need; 0 asks for none. */
export class LegionSetView extends skinned(BaseView<LegionModel>, 'LegionSetViewSkin') {
  override open(): void {
    super.open();
    // The button's own data holds the state of the switch, which `#save` reads back.
    this.approveBtn.data = { text: trRich(APPROVAL), isShow: this.model.legionVo?.na === 1 };
    this.levelInput.text = '0';
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.approveBtn, () => this.approveBtn.setShow(!this.approveBtn.data.isShow));
    this.tap(this.cancelBtn, () => this.closeSelf());
    this.tap(this.okBtn, () => this.#save());
  }

  #save(): void {
    const most = LegionConfig.getInitNumber('lvLimit');
    const level = this.levelInput.text.trim();
    // The pattern rules out an empty field, signs and fractions before the number is compared.
    // With a limit of 150, "150" passes, "151" and "1.5" don't, and "007" is sent as 7.
    if (!/^\d+$/.test(level) || Number(level) > most) {
      toast(OUT_OF_RANGE, 1, most);
      return;
    }
    const approval = this.approveBtn.data.isShow ? LegionAnswer.yes : LegionAnswer.no;
    void this.applyFunc(ProtoType.LEGION_APPROVE_REQ, approval, Number(level));
    this.closeSelf();
  }
}
