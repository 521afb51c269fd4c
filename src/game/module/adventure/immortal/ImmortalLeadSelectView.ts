import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { ImmortalConfig } from './ImmortalConfig';
import type { ImmortalModel } from './ImmortalModel';

/** What the first two options answer: yes, then no. */
const ANSWERS = [1, 0];

/** The player answers an invitation to ascend together: that of somebody who needs a guide, else that of the spouse. */
export class ImmortalLeadSelectView extends skinned(BaseView<ImmortalModel>, 'ImmortalStoryViewSkin') {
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
    if (answer === undefined) return;
    if (this.model.getLeadTime()) void this.applyFunc(ProtoType.IMMORTAL_DEALINV_REQ, answer);
    else if (this.model.getMyselfCD()) void this.applyFunc(ProtoType.IMMORTAL_DEALMARRYINV_REQ, answer);
  }
}
