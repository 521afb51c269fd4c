/*
 * Pages through the boss tasks and lets the player answer or leave each one. It works on its own
 * list, copied from the model at opening: answers are written into that copy, and leaving a task
 * removes it from there. Thus a change of the model's list doesn't move the pages under the
 * player, and tasks that arrive meanwhile show up at the next opening.
 */
import { setShown } from '@/common/display/setShown';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import type { Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import { DragonadvConfig } from './DragonadvConfig';
import type { BossTask, DragonadvModel } from './DragonadvModel';

const OPTIONS = [1, 2, 3, 4];

/** The tasks of the sealed bosses, one a page. One that is finished stays until the player leaves it. */
export class FYyssjView extends skinned(BaseView<DragonadvModel>, 'FYyssjViewSkin') {
  #tasks: BossTask[] = [];
  /**
   * Counts from 0, while the label counts from 1: place 0 of three tasks reads 1 / 3.
   */
  #place = 0;

  override open(): void {
    super.open();
    // A copy is needed because leaving a task splices this array, which must not alter the model's
    // own.
    this.#tasks = [...this.model.tvs];
    this.#place = 0;
  }

  override refresh(): void {
    // Undefined when the list is empty. Then the notice takes the place of the content, and the
    // rest is skipped.
    const taskVo = this.#tasks[this.#place];
    setShown(this.contGrp, Boolean(taskVo));
    this.noTaskLb.visible = !taskVo;
    if (!taskVo) return;
    const row = DragonadvConfig.task.get(taskVo.tid);
    this.titleLab.text = row?.name;
    this.descLab1.textFlow = new Rich(row?.chat ?? '');
    this.idxLab.text = `${this.#place + 1} / ${this.#tasks.length}`;
    this.LBtn.setUsable(this.#place > 0);
    this.RBtn.setUsable(this.#place < this.#tasks.length - 1);
    this.list.items = OPTIONS.map((option) => ({
      taskVo,
      option,
      operation: row?.[`operation${option}`],
      req: row?.[`req${option}`],
      reward: row?.[`reward${option}`],
    }));
  }

  override updateByModel(
    _model: BaseModel,
    changeId?: number,
    f?: BossTask['f'],
    opt?: number,
    uid?: Numeric,
  ): void {
    // The last three arguments are read only for this answer. The task is replaced by a new object
    // with the result in it, so the one that the model holds stays as it was; the uid must match
    // in type as well as in value.
    if (changeId === ProtoType.DADV_BOSSTASK_RES)
      this.#tasks = this.#tasks.map((task) => (task.uid === uid ? { ...task, f, opt } : task));
    this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.LBtn, () => this.#turnTo(this.#place - 1));
    this.tap(this.RBtn, () => this.#turnTo(this.#place + 1));
    this.tap(this.btn, () => this.#leaveTask());
  }

  #turnTo(place: number): void {
    // The lower bound is applied last, because an empty list makes the upper one -1, and the place
    // must still be 0.
    this.#place = Math.max(0, Math.min(place, this.#tasks.length - 1));
    this.refresh();
  }

  #leaveTask(): void {
    // The next task takes its place: who taps on hasn't read that, and would give it up.
    strayTaps.guard();
    // Removed first, so that the turn below is clamped to the shorter list: leaving the third of
    // three tasks moves from place 2 to place 1. On an empty list the task is undefined.
    const [task] = this.#tasks.splice(this.#place, 1);
    this.#turnTo(this.#place);
    // A finished task needs no more than to go from the pages. Only an unfinished one is given up
    // on the server.
    if (!task || task.f) return;
    // The model forgets the task without waiting for the reply, so opening the view again doesn't
    // bring it back.
    this.model.dropTask(task.uid);
    void this.applyFunc(ProtoType.DADV_RMDBOSSTASK_REQ, task.uid);
  }
}
