import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { ImmortalConfig } from './ImmortalConfig';
import type { ImmortalModel } from './ImmortalModel';

/** What the first two options answer: yes, then no. */
const ANSWERS = [1, 0];

/** The player answers an invitation to ascend together: that of somebody who needs a guide, else that of the spouse. */
export class ImmortalLeadSelectView extends skinned(BaseView<ImmortalModel>, 'ImmortalStoryViewSkin') {
  /** Whether he answers who needs a guide. The other may invite him too while he reads. */
  #isToGuide = false;

  override open(): void {
    super.open();
    this.#isToGuide = this.model.getLeadTime() > 0;
  }

  override refresh(): void {
    const [icon, name, talk] = ['npcIcon', 'npcName', 'guideDesc'].map((key) =>
      ImmortalConfig.getInitValue(key),
    );
    const labels = ImmortalConfig.getInitList('guideOption');
    const options = labels.map((label, index) => ({ label, choose: () => this.#answer(ANSWERS[index]) }));
    this.dialog.show({ icon, name, talk }, options);
  }

  #answer(answer: number | undefined): void {
    this.closeSelf();
    const isWaiting = this.#isToGuide ? this.model.getLeadTime() : this.model.getMyselfCD();
    if (answer === undefined || !isWaiting) return;
    const request = this.#isToGuide ? ProtoType.IMMORTAL_DEALINV_REQ : ProtoType.IMMORTAL_DEALMARRYINV_REQ;
    void this.applyFunc(request, answer);
  }
}
