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
  #place = 0;

  override open(): void {
    super.open();
    this.#takeTasks();
  }

  override refresh(): void {
    const taskVo = this.#tasks[this.#place];
    setShown(this.contGrp, Boolean(taskVo));
    this.emptyLb.visible = !taskVo;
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
    if (changeId === ProtoType.DADV_BOSSTASK_RES)
      this.#tasks = this.#tasks.map((task) => (task.uid === uid ? { ...task, f, opt } : task));
    else this.#takeTasks();
    this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.LBtn, () => this.#turnTo(this.#place - 1));
    this.tap(this.RBtn, () => this.#turnTo(this.#place + 1));
    this.tap(this.btn, () => this.#leaveTask());
  }

  /** Brings in new tasks, and drops those that the server has taken back. The player stays at his if that is still there. */
  #takeTasks(): void {
    const { tvs } = this.model;
    const shown = this.#tasks[this.#place]?.uid;
    const held = new Set(this.#tasks.map(({ uid }) => uid));
    const waiting = new Set(tvs.map(({ uid }) => uid));
    const kept = this.#tasks.filter(({ uid, f }) => f || waiting.has(uid));
    this.#tasks = [...kept, ...tvs.filter(({ uid }) => !held.has(uid))];
    const place = this.#tasks.findIndex(({ uid }) => uid === shown);
    if (shown !== undefined && place < 0) strayTaps.guardGone(this.contGrp);
    this.#place = Math.max(0, place);
  }

  #turnTo(place: number): void {
    this.#place = Math.max(0, Math.min(place, this.#tasks.length - 1));
    this.refresh();
  }

  #leaveTask(): void {
    // The next task takes its place: who taps on hasn't read that, and would give it up.
    strayTaps.guard();
    const [task] = this.#tasks.splice(this.#place, 1);
    this.#turnTo(this.#place);
    if (!task || task.f) return;
    this.model.dropTask(task.uid);
    void this.applyFunc(ProtoType.DADV_RMDBOSSTASK_REQ, task.uid);
  }
}
