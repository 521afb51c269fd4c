import type { AwardStateValue } from '@/common/activity/AwardState';
import { AwardState } from '@/common/activity/AwardState';
import { type GoalRecord, goalState } from '@/common/goal/goals';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MergeOptions } from '@/framework/module/merge';
import { set, setById } from '@/framework/module/rules';
import { DailyTaskConfig, type MissionRow } from '@/game/module/home/dailytask/DailyTaskConfig';

/** How far a task is. */
export interface TaskRecord extends GoalRecord {
  id: number;
  /** The progress. */
  p?: number;
}

export interface MissionBody {
  c?: number;
  cg?: number[];
  /** What has changed, or what there is: one record or several. */
  update?: TaskRecord | readonly TaskRecord[];
  ms?: TaskRecord | readonly TaskRecord[];
}

export interface Task {
  row: MissionRow;
  vo: TaskRecord;
  state: AwardStateValue;
}

/** The main quest: chapters of tasks, each with a reward, and one for the whole chapter. */
export class MainTaskModel extends BaseModel {
  static override readonly rules = { c: set.notZero, vo: setById() };

  /** The chapter at hand. */
  c = 1;
  /** The chapters whose reward is taken. */
  cg: readonly number[] = [];
  vo: Record<number, TaskRecord> = {};

  override updateData({ update, ms, ...body }: MissionBody, options?: MergeOptions): void {
    const told = update ?? ms;
    const vo = told && [told].flat().filter(({ id }) => DailyTaskConfig.mission.get(id));
    super.updateData({ ...body, vo }, options);
  }

  /** Whether there is nothing left to do or to claim. */
  get f(): boolean {
    const chapters = DailyTaskConfig.main.rows.length;
    return (
      this.c >= chapters && this.cg.length >= chapters && Object.values(this.vo).every(({ f, g }) => f && g)
    );
  }

  /** The tasks of a chapter: those to claim first, those claimed last. */
  getTaskList(chapter: number): Task[] {
    return DailyTaskConfig.getTaskList(chapter)
      .flatMap((row) => this.#task(row) ?? [])
      .sort((one, other) => one.state - other.state || one.row.sort - other.row.sort);
  }

  /** The task at hand: one to claim, else the next to do. */
  getCurVo(): Task | undefined {
    const records = Object.values(this.vo);
    const shown = records.find(({ f, g }) => f && !g);
    if (shown) return this.#task(DailyTaskConfig.mission.get(shown.id)!);
    const open = DailyTaskConfig.mission.get(records.find(({ f }) => !f)?.id);
    return open && this.getTaskList(open.chapter).find(({ vo }) => !vo.f);
  }

  /** Whether a reward waits in the chapter. */
  isChapterEff(chapter: number): boolean {
    const isToClaim = this.getTaskList(chapter).some(({ state }) => state === AwardState.CAN_GET);
    return isToClaim || (this.isChapterDone(chapter) && !this.isReceiveChapterReward(chapter));
  }

  getCompleteTaskNum(chapter: number): number {
    return DailyTaskConfig.getTaskList(chapter).filter(({ id }) => this.vo[id]?.f).length;
  }

  isChapterDone(chapter: number): boolean {
    return this.getCompleteTaskNum(chapter) >= DailyTaskConfig.getTaskList(chapter).length;
  }

  isReceiveChapterReward(chapter: number): boolean {
    return this.cg.includes(chapter);
  }

  #task(row: MissionRow): Task | undefined {
    const vo = this.vo[row.id];
    return vo && { row, vo, state: goalState(vo) };
  }
}
