import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { append, set, setById } from '@/framework/module/rules';
import type { Contestant } from '@/game/module/contest/shared/Contestant';
import { ImmmatchConfig } from './ImmmatchConfig';
import { FINAL, ImmmatchType, type Match, type MatchLine, type Opponent, RoundMode } from './ImmmatchConst';

interface Ranked {
  cvo?: Contestant;
  r?: number;
  /** The points. */
  xdjf?: number;
}

/** What the server has said of the immortal match. */
export class ImmmatchModel extends BaseModel {
  static override readonly rules = { k: set, uk: setById().into('k'), rs: set, urs: append().into('rs') };

  /** One of `ImmmatchType`. */
  s: number | undefined = undefined;
  /** The round that is played; above the final once all are settled. */
  rd: number | undefined = undefined;
  /** The matches of all rounds. */
  k: readonly Match[] | undefined = undefined;
  rs: readonly MatchLine[] = [];
  e: readonly Opponent[] = [];
  /** Preliminary fights fought, left and bought, and the tasks that are claimed. */
  t = 0;
  ft = 0;
  bt = 0;
  g: readonly number[] = [];
  /** The player's points and rank. */
  p = 0;
  r = 0;
  /** The names of the servers of the war zone. */
  zs: readonly string[] = [];
  /** The times until the contest opens and ends, and until the round's betting and its fights end. */
  ocd = new Countdown(0, 'ms');
  ecd = new Countdown(0, 'ms');
  bcd = new Countdown(0, 'ms');
  fcd = new Countdown(0, 'ms');
  /** The ranking, and the player's own row; neither until the server has told of them. */
  as: readonly Ranked[] | undefined = undefined;
  me: Ranked | undefined = undefined;

  get isRunning(): boolean {
    return this.s === ImmmatchType.prelim || this.s === ImmmatchType.elim;
  }

  get hasBracket(): boolean {
    return this.s === ImmmatchType.elim || this.s === ImmmatchType.close;
  }

  /** The furthest round that can be looked at. */
  get lastRound(): number {
    return this.s === ImmmatchType.elim ? Math.min(this.rd ?? 0, FINAL) : FINAL;
  }

  /** The tasks in the order of their table, the claimed ones last. */
  get tasks() {
    return ImmmatchConfig.mission
      .map(({ id, times, reward }) => {
        const isClaimed = this.g.includes(Number(id));
        return {
          id,
          times: Number(times),
          reward,
          isClaimed,
          isClaimable: !isClaimed && this.t >= Number(times),
        };
      })
      .sort((one, other) => Number(one.isClaimed) - Number(other.isClaimed));
  }

  /** Changes come on top of the whole lists, also in a load. With the next contest the last one's bracket goes. */
  override updateData(body: { s?: number; uk?: unknown }): void {
    const isNext = body.s === ImmmatchType.notOpen || body.s === ImmmatchType.prelim;
    if (isNext && this.hasBracket) this.k = this.rd = undefined;
    if (body.uk) this.k ??= [];
    super.updateData(body);
  }

  /** One of `RoundMode`. */
  modeOf(round: number): number {
    if (this.s === ImmmatchType.close || round !== this.rd) return RoundMode.replay;
    return this.bcd.left() > 0 ? RoundMode.betting : RoundMode.fighting;
  }

  matchesOf(round: number): Match[] {
    return this.k?.filter(({ r }) => r === round) ?? [];
  }

  /** Whether the player has bet in this round. */
  getForecastIsRd(round: number): boolean {
    return this.matchesOf(round).some(({ lb, rb }) => lb || rb);
  }

  clearRankInfo(): void {
    this.as = this.me = undefined;
  }
}
