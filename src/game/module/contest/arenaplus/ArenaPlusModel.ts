import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import type { ServerBody } from '@/framework/module/rows';
import { ArenaPlusConfig, type LadderTask } from './ArenaPlusConfig';
import type { LadderEntry, LadderNote } from './ArenaPlusConst';

/** What the server has said of the player's ladder. */
export class ArenaPlusModel extends BaseModel {
  /** His place, and the best that he ever had. */
  r = 0;
  rm = 0;
  /** Free and bought tries that are left, and how many he has bought. */
  fn = 0;
  bn = 0;
  hbn = 0;
  /** The time until a free try comes back. */
  fnCd = new Countdown(0, 'ms');
  /** The tasks whose rewards he has claimed. */
  ts: readonly number[] = [];
  /** How often he has had each row of the shop. */
  ss: Readonly<Record<number, number>> = {};
  /** Those around him, and the best of all. */
  views: readonly LadderEntry[] = [];
  pres: readonly LadderEntry[] = [];
  /** His fights, the newest first. */
  ns: readonly LadderNote[] = [];

  override updateData({ addVo, ...body }: ServerBody & { addVo?: LadderNote }, options?: MergeOptions): void {
    super.updateData(body, options);
    this.pres = this.pres.toSorted((one, other) => one.r - other.r);
    if (!addVo) return;
    const isFull = this.ns.length >= ArenaPlusConfig.getInitNumber('noteMaxNum');
    this.ns = [addVo, ...(isFull ? this.ns.slice(0, -1) : this.ns)];
  }

  getExchangeNum(rowId: number): number {
    return this.ss[rowId] ?? 0;
  }

  isReceive(taskId: number): boolean {
    return this.ts.includes(taskId);
  }

  /** Who has had no place yet has reached none. */
  isReached({ complete }: LadderTask): boolean {
    return this.rm > 0 && this.rm <= Number(complete);
  }

  isClaimable(task: LadderTask): boolean {
    return this.isReached(task) && !this.isReceive(Number(task.id));
  }

  /** What can be claimed, then what is out of reach, then what is done. */
  getTaskList(): LadderTask[] {
    const order = (task: LadderTask) => (this.isClaimable(task) ? 0 : this.isReached(task) ? 2 : 1);
    return ArenaPlusConfig.task.rows.toSorted((one, other) => order(one) - order(other));
  }

  getRedPoint(): boolean {
    return ArenaPlusConfig.task.rows.some((task) => this.isClaimable(task));
  }
}
