/*
 * Lets the player pick another job for one member and sends the change once it is confirmed.
 * `open` stores the member list and preselects his present job, `refresh` builds the rows from
 * that state, and a tap on a row goes through `#choose`, which redraws them. Nothing is sent until
 * the OK button runs `#appoint`.
 */
import { confirm } from '@/common/confirm';
import { setList } from '@/common/list/setList';
import type { Rich } from '@/engine/text/Rich';
import { rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { LegionConfig } from '../LegionConfig';
import { LegionJob, LIMITED_JOBS } from '../LegionConst';
import type { LegionModel } from '../LegionModel';
import type { Member } from '../members';
import { countJob } from '../members';
import type { JobData } from './LegionAppointItem';

const HEADING = 965;
const FULL_JOB = 967;
const OPEN_JOB = 968;
const NO_ROOM = 969;
const APPOINT = 970;
const HAND_OVER = 971;
const HAND_OVER_TITLE = 972;
const CHANGE = 973;
const CHANGE_TITLE = 974;

/** Another job for a member. Only the leader gives away the two highest. */
export class LegionAppointView extends skinned(BaseView<LegionModel>, 'LegionAppointViewSkin') {
  #members: readonly Member[] = [];
  #chosen = 0;

  override open(member: Member, members: readonly Member[]): void {
    super.open(member, members);
    this.#members = members;
    this.#chosen = member.j;
    this.headingLb.textFlow = trRich(HEADING, member.avo.n);
    this.tap(this.cancelBtn, () => this.closeSelf());
    this.tap(this.okBtn, () => this.#appoint(member));
  }

  override refresh(): void {
    const leads = this.model.mj === LegionJob.Leader;
    // Job numbers grow as the rank falls, so this keeps the jobs below `SecLeader`; the leader is
    // offered all of them.
    const jobs = Object.values(LegionJob).filter((job) => leads || job > LegionJob.SecLeader);
    const row = (job: number): JobData => ({
      text: this.#textOf(job),
      isChosen: job === this.#chosen,
      choose: () => this.#choose(job),
    });
    setList(this.list, jobs.map(row));
  }

  #quotaOf(job: number): number {
    return LegionConfig.getMemberMax(this.model.legionVo?.lv ?? 0, job);
  }

  #isFull(job: number): boolean {
    // A quota of 2 with 2 holders is full, and `<=` also covers more holders than places. Jobs
    // outside `LIMITED_JOBS` are never full.
    return LIMITED_JOBS.includes(job) && this.#quotaOf(job) <= countJob(this.#members, job);
  }

  #textOf(job: number): Rich {
    const name = LegionConfig.getJobStr(job);
    if (!LIMITED_JOBS.includes(job)) return rich(name);
    return trRich(
      this.#isFull(job) ? FULL_JOB : OPEN_JOB,
      name,
      countJob(this.#members, job),
      this.#quotaOf(job),
    );
  }

  #choose(job: number): void {
    if (job === this.#chosen) return;
    if (this.#isFull(job)) toast(NO_ROOM);
    else this.#chosen = job;
    // The rows hold `isChosen` as a plain value, so the mark moves only when they are built again.
    this.refresh();
  }

  async #appoint({ aid, avo, j }: Member): Promise<void> {
    // Read once, before the question is put, so the job that is confirmed is also the job that is
    // sent.
    const job = this.#chosen;
    // An unchanged job needs neither question nor request; the view just closes.
    if (job !== j) {
      const nameOf = (held: number) => LegionConfig.getJobStr(held);
      const question =
        job === LegionJob.Leader
          ? {
              title: tr(HAND_OVER_TITLE),
              contStr: trRich(HAND_OVER, nameOf(job), avo.n, nameOf(LegionJob.Normal)),
            }
          : { title: tr(CHANGE_TITLE), contStr: trRich(CHANGE, avo.n, nameOf(j), nameOf(job)) };
      // Declining returns before `closeSelf`, so the view stays open with the choice kept.
      if (!(await confirm({ ...question, rightBtnStr: tr(APPOINT) }))) return;
      void this.applyFunc(ProtoType.LEGION_CHANGE_JOB_REQ, aid, job);
    }
    this.closeSelf();
  }
}
