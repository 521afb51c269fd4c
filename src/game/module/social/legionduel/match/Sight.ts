import {
  LEADER_BOUT,
  LegionDuelMatchStateType,
  LegionDuelMatchType,
  LegionDuelReportType,
  LegionDuelTeamType,
  PEAK_ROUND,
} from '../LegionDuelConst';
import type { LegionDuelModel } from '../LegionDuelModel';
import type { LegionDuelBoutVo, LegionDuelFightVo } from '../records';

const { group, peak } = LegionDuelMatchType;

/** What asks for a bout: `LegionDuelTeamType`, `LegionDuelReportType`, round and bout. */
export type Detail = readonly [kind: number | undefined, flag: number, round: number, bout: number];

/** The bout that the player looks at; what he hasn't chosen is the live one. */
export class Sight {
  /** Whether it was of the live match when he chose it, and its live bout. */
  readonly isSame: boolean;
  readonly isNow: boolean;

  constructor(
    readonly duel: LegionDuelModel,
    readonly type = duel.type,
    readonly round = duel.fvo?.r ?? 0,
    readonly bout = duel.fvo?.bout ?? LEADER_BOUT,
  ) {
    this.isSame = type === duel.type && round === (duel.fvo?.r ?? 0);
    this.isNow = this.isSame && bout === (duel.fvo?.bout ?? LEADER_BOUT);
  }

  get match(): LegionDuelFightVo {
    return (this.isSame ? this.duel.fvo : this.duel.psfvo) ?? {};
  }

  get isOfLeaders(): boolean {
    return this.bout === LEADER_BOUT;
  }

  /** Whether a fight of the live match runs before the player's eyes. */
  get isLive(): boolean {
    return this.isSame && this.match.st === LegionDuelMatchStateType.conduct;
  }

  /** The fights of the bout, without those that still run. */
  get fights(): readonly LegionDuelBoutVo[] {
    const { rvo, psrvo } = this.duel;
    if (this.match.isb) return [];
    if (!this.isNow) return psrvo;
    if (!this.isLive) return rvo;
    return this.isOfLeaders ? rvo.slice(0, -1) : [];
  }

  /** The steps to the round and the bout before and after; nothing where there is none. */
  get roundLast(): Detail | undefined {
    if (this.type === peak) return this.#roundOfGroups(this.#liveRound);
    return this.round > 1 ? this.#roundOfGroups(this.round - 1) : undefined;
  }

  get roundNext(): Detail | undefined {
    if (this.type === peak) return undefined;
    if (this.round < this.#liveRound) return this.#roundOfGroups(this.round + 1);
    return this.duel.type === group
      ? undefined
      : [LegionDuelTeamType.peak, LegionDuelReportType.leader, PEAK_ROUND, LEADER_BOUT];
  }

  get boutLast(): Detail | undefined {
    if (this.match.isb || this.bout <= LEADER_BOUT) return undefined;
    return this.#boutOfMatch(this.bout > 1 ? this.bout - 1 : LEADER_BOUT);
  }

  get boutNext(): Detail | undefined {
    const { isb, mb, bout = LEADER_BOUT } = this.match;
    if (isb || this.bout >= (mb || bout)) return undefined;
    return this.#boutOfMatch(this.isOfLeaders ? 1 : this.bout + 1);
  }

  get #liveRound(): number {
    return this.duel.fvo?.r ?? 0;
  }

  #roundOfGroups(round: number): Detail {
    return [this.duel.cvo?.type, LegionDuelReportType.leader, round, LEADER_BOUT];
  }

  #boutOfMatch(bout: number): Detail {
    const flag = bout === LEADER_BOUT ? LegionDuelReportType.leader : LegionDuelReportType.unit;
    return this.type === peak
      ? [LegionDuelTeamType.peak, flag, PEAK_ROUND, bout]
      : [this.duel.cvo?.type, flag, this.round, bout];
  }
}
