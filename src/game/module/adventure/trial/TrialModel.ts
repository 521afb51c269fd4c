import { AwardState } from '@/common/activity/AwardState';
import type { FightReport } from '@/common/fight/FightReport';
import type { Look } from '@/common/figure/look';
import type { Rich } from '@/engine/text/Rich';
import { type ItemPair, type Numeric, sumListItem, toPairList } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import type { ServerBody } from '@/framework/module/rows';
import { countdown, set } from '@/framework/module/rules';
import { trRich } from '@/framework/tr';
import { TrialConfig, type TrialStage } from './TrialConfig';
import { TrialConst, TrialTeamNum } from './TrialConst';

const OPENS_AFTER = 10784;

/** A member of a team, with realm level and power. */
export interface TrialMember extends Look {
  aid: number;
  n: string;
  l: number;
  sc: number;
}

/** A team at the stage `cid`. */
export interface TrialTeam {
  uid: Numeric;
  cid: number;
  leader: number;
  vos: readonly TrialMember[];
}

/** Who cleared a stage, in how many rounds, and when. */
export interface TrialRecord {
  act: { n: string };
  round: number;
  time: number;
}

export interface TrialBody extends ServerBody {
  /** A team that has changed, and one that is gone; for who was put out of it, his own. */
  update?: TrialTeam;
  rmUid?: Numeric;
  first?: TrialRecord;
  best?: TrialRecord;
  rst?: FightReport;
  ob?: readonly ItemPair[];
}

/** How far the player has come in the trial, his team, and those that wait at a stage. */
export class TrialModel extends BaseModel {
  static override readonly rules = {
    ex: set.notZero,
    vo: set.notZero,
    vos: set.notZero,
    sids: set.notZero,
    fids: set.notZero,
    arw: set.notZero,
    crw: set.notZero,
    cd: countdown('ms').notZero,
  };

  /** How often each of the store's goods was had. */
  ex: Readonly<Record<number, number>> = {};
  /** The player's team, which `rmUid` and the reply to his leaving end; and those that wait at the stage he looks at. */
  vo: TrialTeam | undefined = undefined;
  vos: readonly TrialTeam[] = [];
  /** The stages whose reward is collected, and the cleared ones that still count as a first clear. */
  sids: readonly number[] = [];
  fids: readonly number[] = [];
  /** The chapters whose reward is claimed, and those where it can be. */
  arw: readonly number[] = [];
  crw: readonly number[] = [];
  /** The highest stage cleared. */
  now = 0;
  /** How often he has helped. */
  help = 0;
  /** The time until he may recruit again. */
  cd = new Countdown(0, 'ms');
  #cid: number | undefined;

  /** The room says whose teams it lists: new teams of other stages are passed over. */
  watchStage(stageId: number): void {
    this.#cid = stageId;
  }

  override updateData(body: TrialBody, options?: MergeOptions): void {
    // A load names the team that there still is: it may have parted while the connection was lost.
    if (options?.replace) this.vo = undefined;
    super.updateData(body, options);
    if (body.update) this.#changeTeam(body.update);
    if (body.rmUid) this.#removeTeam(body.rmUid);
  }

  getCd(): number {
    return this.cd.seconds();
  }

  isReceiveReward(stageId: number): boolean {
    return this.sids.includes(stageId);
  }

  isFrist(stageId: number): boolean {
    return this.fids.includes(stageId);
  }

  isUnLock(chapterId: number): boolean {
    if (!this.now) return chapterId === 1;
    const next = TrialConfig.getNext(this.now);
    return !next || next.chapter >= chapterId;
  }

  canSweep({ id }: TrialStage): boolean {
    return id <= this.now && !this.isFrist(id) && !this.isReceiveReward(id);
  }

  isSaodang(chapterId: number): boolean {
    return TrialConfig.getCardList(chapterId).some((stage) => this.canSweep(stage));
  }

  /** Whether he has come far enough to sweep all chapters at once. */
  get maySweepAll(): boolean {
    return this.now > TrialConfig.getInitNumber('sweep');
  }

  /** The cleared stages whose reward waits. */
  get uncollected(): TrialStage[] {
    return TrialConfig.trial.rows.filter(({ id }) => id <= this.now && !this.isReceiveReward(id));
  }

  getAllMopUpReward(): ItemPair[] {
    return sumListItem(this.uncollected.flatMap(({ award }) => toPairList(award)));
  }

  /** How the reward of a chapter stands: one of `AwardState`. */
  getState(chapterId: number): number {
    if (this.arw.includes(chapterId)) return AwardState.HAVE_GOT;
    return this.crw.includes(chapterId) ? AwardState.CAN_GET : AwardState.CANNOT_GET;
  }

  isReceive(chapterId: number): boolean {
    return this.getState(chapterId) === AwardState.CAN_GET;
  }

  getLockStr(stageId: number): Rich | undefined {
    const stage = TrialConfig.getNowChapter(stageId);
    return this.now < stageId ? trRich(OPENS_AFTER, stage?.chapter, stage?.point) : undefined;
  }

  getExchangeNum(index: number): number {
    return this.ex[index] ?? 0;
  }

  isHasTeam(teamId: Numeric): boolean {
    return this.vos.some(({ uid }) => uid === teamId);
  }

  /** Despite its name: whether the team is listed and has a free place. */
  isFullTeam(teamId: Numeric): boolean {
    return this.vos.some(({ uid, vos }) => uid === teamId && vos.length < TrialTeamNum);
  }

  #changeTeam(team: TrialTeam): void {
    if (this.vo?.uid === team.uid) this.vo = team;
    if (this.isHasTeam(team.uid)) this.vos = this.vos.map((old) => (old.uid === team.uid ? team : old));
    else if (team.cid === this.#cid) this.vos = [...this.vos, team];
    this.notify(TrialConst.TRIAL_CHANGE_TEAM);
  }

  #removeTeam(teamId: Numeric): void {
    if (this.vo?.uid === teamId) this.vo = undefined;
    const place = this.vos.findLastIndex(({ uid }) => uid === teamId);
    this.vos = this.vos.filter((_team, index) => index !== place);
    this.notify(TrialConst.TRIAL_REMOVE_TEAM);
  }
}
