/*
 * Leads the player through the questionnaire one question at a time and sends each answer. A
 * refresh finds the first question beyond the last answered one, and successful answers or
 * quitting are noted in the event's own state before it is notified. Ticks live in the rows,
 * written text in the cells, and both are gathered when the answer is sent.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { confirm } from '@/common/confirm';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { services } from '@/framework/services';
import type { WenjuanEvent } from './answers';
import { type AnswerRow, type Question, WenjuanConfig } from './WenjuanConfig';
import { WenjuanItem } from './WenjuanItem';

/** Asks the questions of this run one after another. */
export class WenjuanView extends skinned(ActivityPage<WenjuanEvent>, 'WenjuanViewSkin') {
  #question: Question | undefined;
  #rows: AnswerRow[] = [];

  override refresh(): void {
    const { actData, state, own } = this.event;
    const questions = WenjuanConfig.getQuestions(actData?.parVer);
    // The server's report may lag behind, so the higher of the two counts. With ids 1, 2, 3, a
    // reported 1 and an own 2, the third question is next and the label reads 3/3.
    const answered = Math.max(own.answered, toNumber(state.avo.sid));
    // Both quitting and having no question left give -1, and questions[-1] is undefined, which
    // shows the closing group.
    const place = own.hasQuit ? -1 : questions.findIndex(({ id }) => Number(id) > answered);
    const question = questions[place];
    this.askGp.visible = question !== undefined;
    this.doneGp.visible = question === undefined;
    this.placeLb.text = `${place + 1}/${questions.length}`;
    this.rewardRow.show(actData?.getRewards() ?? []);
    // What is ticked and written stays for as long as the question does.
    if (question === this.#question) return;
    this.#question = question;
    // Fresh rows start without a tick and make the cells empty their fields.
    this.#rows = question ? WenjuanConfig.getSubject(question) : [];
    this.titleLb.text = question?.title ?? '';
    this.answerScr.scrollY = 0;
    setList(this.answerList, this.#rows);
  }

  /** Ticks an option in place of the one before; a second tap takes the tick away. */
  choose(chosen: AnswerRow): void {
    // An empty option is the field to write into; tapping it must not clear the tick of another.
    if (!chosen.sub) return;
    for (const row of this.#rows) {
      row.isSelect = row === chosen && !row.isSelect;
      this.answerList.items.updated(row);
    }
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.answerList, 'itemtap', ({ item }: ItemTap) => this.choose(item as AnswerRow));
    this.tap(this.answerBtn, () => void this.#answer());
    this.tap(this.quitBtn, () => void this.#quit());
  }

  async #answer(): Promise<void> {
    if (!this.#question) return;
    const { event } = this;
    // Taken before the wait, since a refresh may move on to another question before the reply
    // comes.
    const { id } = this.#question;
    // Counted from 1, so 0 means that nothing is ticked.
    const option = this.#rows.findIndex(({ isSelect }) => isSelect) + 1;
    const written = this.#rows
      .map(({ sub }, index) => (sub ? undefined : this.answerList.cellAt(index)))
      .map((cell) => (cell instanceof WenjuanItem ? cell.getText().trim() : ''))
      .filter(Boolean)
      .join('\n');
    if (!option && !written) return services.toast(this.hintLb.text);
    const answer = await this.applyFunc(ProtoType.ACT_WENJUAN_ANSWER_REQ, id, option, written);
    if (!answer?.ok) return;
    // Set before the notice, so that whoever reacts to it already finds the new progress.
    event.own.answered = Number(id);
    event.notify(ProtoType.ACT_WENJUAN_ANSWER_RES);
  }

  async #quit(): Promise<void> {
    const { event } = this;
    if (!(await confirm({ contStr: this.quitLb.text }))) return;
    const answer = await event.applyFunc(ProtoType.ACT_WENJUAN_QUIT_REQ);
    if (!answer?.ok) return;
    event.own.hasQuit = true;
    event.notify(ProtoType.ACT_WENJUAN_QUIT_RES);
  }
}
