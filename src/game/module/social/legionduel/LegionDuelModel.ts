import type { Numeric } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import {
  LegionDuelMatchStateType,
  LegionDuelMatchType,
  LegionDuelPhase,
  LegionDuelStateType,
} from './LegionDuelConst';
import { Pages } from './Pages';
import type {
  LegionDuelBoutVo,
  LegionDuelCourseVo,
  LegionDuelFightVo,
  LegionDuelGuildVo,
  LegionDuelRankVo,
  LegionDuelRoundResultVo,
  LegionDuelStandingVo,
} from './records';
import { present } from './records';

/** What the server has said of the guild duel. Its times are milliseconds. */
export class LegionDuelModel extends BaseModel {
  /** The contest's `LegionDuelStateType`, its `LegionDuelPhase`, and the time left of them. */
  s: number = LegionDuelStateType.shut;
  ph = 0;
  cd = new Countdown(0, 'ms');
  /** Whether the player's guild has signed up. */
  ap = false;
  /** How it has fared in the groups and at the peak, and its camp in the ranking. */
  sg: Numeric = '';
  dn: Numeric = '';
  rty = 0;
  cvo: LegionDuelGuildVo | undefined = undefined;
  /** The contest's news. */
  sn: readonly string[] = [];

  /** The live match: its `LegionDuelMatchType`, the fights of its bout, and the time left of its fight or pause. */
  type: number = LegionDuelMatchType.group;
  fvo: LegionDuelFightVo | undefined = undefined;
  rvo: readonly LegionDuelBoutVo[] = [];
  dcd = new Countdown(0, 'ms');
  /** Another match, and the fights of another bout, that the player looks at. */
  psfvo: LegionDuelFightVo | undefined = undefined;
  psrvo: readonly LegionDuelBoutVo[] = [];

  rdsvo: LegionDuelRoundResultVo | undefined = undefined;
  /** The first three places, until they have been shown. */
  cls: Readonly<Record<number, LegionDuelStandingVo | undefined>> | undefined = undefined;

  readonly #course = new Pages<LegionDuelCourseVo>();
  readonly #ranking = new Pages<LegionDuelRankVo>();

  get course(): Pages<LegionDuelCourseVo> {
    return this.#course;
  }
  get ranking(): Pages<LegionDuelRankVo> {
    return this.#ranking;
  }
  get courseAs(): readonly LegionDuelCourseVo[] {
    return this.#course.rows;
  }
  get rankAs(): readonly LegionDuelRankVo[] {
    return this.#ranking.rows;
  }

  getReadyTime(): number {
    return this.#timeWhile(this.s === LegionDuelStateType.shut);
  }
  getSignTime(): number {
    return this.#timeWhile(this.s === LegionDuelStateType.sign);
  }
  getSelectTime(): number {
    return this.#timeWhile(this.s === LegionDuelStateType.ready);
  }
  getGroupTime(): number {
    return this.#timeWhile(this.ph === LegionDuelPhase.group);
  }
  getGroupRestTime(): number {
    return this.#timeWhile(this.ph === LegionDuelPhase.groupRest);
  }
  getPeakRestTime(): number {
    return this.#timeWhile(this.ph === LegionDuelPhase.peakRest);
  }
  getPeakTime(): number {
    return this.#timeWhile(this.ph === LegionDuelPhase.peak);
  }
  getDuelTime(): number {
    return this.fvo?.st === LegionDuelMatchStateType.conduct ? this.dcd.left() : 0;
  }
  getDuelRestTime(): number {
    return this.fvo?.st === LegionDuelMatchStateType.rest ? this.dcd.left() : 0;
  }

  /** Takes the wins of a round's result into the live match. Without an opponent, his count stays. */
  countWins({ upds: [match] }: LegionDuelRoundResultVo): void {
    const { left = {}, right = {} } = this.fvo ?? {};
    const opponent = present(match?.right);
    this.fvo = {
      ...this.fvo,
      left: { ...left, num: match?.left?.num },
      right: opponent ? { ...right, num: opponent.num } : right,
    };
  }

  /** Forgets the contest that is over. */
  clearData(): void {
    this.ap = false;
    this.cvo = this.fvo = this.psfvo = this.rdsvo = this.cls = undefined;
    this.rvo = this.psrvo = [];
  }

  #timeWhile(runs: boolean): number {
    return runs ? this.cd.left() : 0;
  }
}
