/*
 * Puts three paths on cards, each with its own button, and asks before it requests the one tapped.
 * The cards are filled once when the children are created, since what they show doesn't depend on
 * the model.
 */
import { confirm } from '@/common/confirm';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { TurnjobConfig } from './TurnjobConfig';
import { TurnjobType } from './TurnjobConst';
import type { TurnjobModel } from './TurnjobModel';

const QUESTION = 10427;

/** The first choice of a path, which costs nothing. */
export class TurnjobView extends skinned(BaseView<TurnjobModel>, 'TurnjobSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_turnjob');
    const offers = [
      [TurnjobType.ORLITH, this.orlithItem, this.btn1],
      [TurnjobType.XIUXIAN, this.xiuxianItem, this.btn2],
      [TurnjobType.XIUMO, this.xiumoItem, this.btn3],
    ] as const;
    for (const [type, card, button] of offers) {
      card.data = { type };
      this.tap(button, () => void this.#offer(type));
    }
  }

  async #offer(job: number): Promise<void> {
    const contStr = trRich(QUESTION, TurnjobConfig.getJobByType(job));
    // The job is tested after the answer, because a path may have been taken while the question
    // was open; having one then stops a second request.
    if ((await confirm({ contStr })) && !this.model.getJob())
      void this.applyFunc(ProtoType.TURNJOB_TURN_REQ, job);
  }
}
