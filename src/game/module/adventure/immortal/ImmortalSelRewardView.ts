import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { ImmortalConfig } from './ImmortalConfig';
import { selRewardType } from './ImmortalConst';
import type { ImmortalModel } from './ImmortalModel';
import { keeperSays } from './speeches';

/** The keeper's last questions, one at a time. The answers go out together, and decide what the ascension brings. */
export class ImmortalSelRewardView extends skinned(BaseView<ImmortalModel>, 'ImmortalSelRewardViewSkin') {
  /** The places of the chosen answers, from 1. */
  #answers: number[] = [];
  /** The questions that they answer. */
  #asked = '';

  override open(type?: number): void {
    super.open(type);
    this.coupleLb.visible = type === selRewardType.lead;
    this.#answers = [];
  }

  override refresh(): void {
    const ids = Object.values(this.model.qs ?? {});
    // News may bring other questions.
    if (ids.join() !== this.#asked) this.#answers = [];
    this.#asked = ids.join();
    const question = ImmortalConfig.question.get(ids[this.#answers.length]);
    if (!question) {
      this.closeSelf();
      return;
    }
    this.countLb.text = `${this.#answers.length + 1} / ${ids.length}`;
    this.talk.say(keeperSays(new Rich(question.desc)));
    this.options.show(
      question.option
        .split('|')
        .map((label, index) => ({ label, choose: () => this.#answer(ids, index + 1) })),
    );
  }

  /** The last answer isn't kept, so that it can be given again when the server refuses. */
  async #answer(ids: readonly number[], answer: number): Promise<void> {
    const answers = [...this.#answers, answer];
    if (answers.length === ids.length) {
      await this.applyFunc(ProtoType.IMMORTAL_ANS_REQ, ids.join(','), answers.join(','));
      return;
    }
    this.#answers = answers;
    this.refresh();
  }
}
