import type { FightReport } from '@/common/fight/FightReport';
import { accDiv } from '@/framework/helpers/decimals';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import type { ServerBody } from '@/framework/module/rows';
import type { BossRankRow } from '@/game/module/adventure/shared/bossModes';
import { WorldBossConfig } from './WorldBossConfig';
import { BossHit, type BossHitKind } from './WorldBossConst';

const UNKNOWN = -1;

/** Somebody's attack: its damage and its kind, one of `BossHit`. */
export interface BossHitRow {
  name: string;
  d?: number;
  t: number;
}

export interface WorldBossBody extends ServerBody {
  /** The player's damage in all, and that of this battle. */
  d?: number | null;
  hd?: number;
  hits?: readonly BossHitRow[];
  rst?: FightReport;
  ob?: readonly ItemPair[];
}

/** The bar of hit points that the boss is at, and how many he has left with it. */
export interface BossBar {
  value: number;
  maximum: number;
  bars: number;
}

/** The boss, the fight period, the rankings and the player's attacks. */
export class WorldBossModel extends BaseModel {
  /** The group in which the boss stands. */
  gid = 0;
  /** His hit points in all, those of one bar, and a third figure; each may be unknown. */
  b = 0;
  bxs = 0;
  bx = 0;
  /** What is left of his shield. */
  s = 0;
  /** Who killed him. */
  kn = '';
  /** The best players and guilds, and place and damage of the player and of his guild. */
  per: readonly BossRankRow[] = [];
  leg: readonly BossRankRow[] = [];
  pr = 0;
  lr = 0;
  pd = 0;
  ld = 0;
  /** The time until the next period, and what is left of this one. */
  ncd = new Countdown(0, 'ms');
  cd = new Countdown(0, 'ms');
  atCd = new Countdown(0, 'ms');
  qkCd = new Countdown(0, 'ms');
  muCd = new Countdown(0, 'ms');
  /** The rows of the last hit that was pushed. */
  hits: readonly BossHitRow[] = [];

  /** What the attack of each kind that is under way will take off the shield. */
  readonly shieldMap = new Map<BossHitKind, number>();
  /** The attacks that repeat themselves. */
  readonly automatic = new Set<BossHitKind>();

  override updateData(body: WorldBossBody, options?: MergeOptions): void {
    super.updateData(body, options);
    this.pd = body.d ?? this.pd;
  }

  /** The damage of the last hit. */
  get hurt(): number {
    return this.hits.reduce((sum, { d = 0 }) => sum + d, 0);
  }

  get isKilled(): boolean {
    return this.b <= 0 && Boolean(this.kn);
  }

  get barsLeft(): number {
    return (this.bxs && Math.ceil(accDiv(this.b, this.bxs))) || 1;
  }

  get bar(): BossBar {
    const { b, bx, bxs, barsLeft: bars } = this;
    if ([b, bx, bxs].includes(UNKNOWN) || !bxs) {
      return { value: 100, maximum: 100, bars: WorldBossConfig.getInitNumber('hpNum') };
    }
    return { value: b - (bars - 1) * bxs, maximum: bxs, bars };
  }

  /** As the server last said it, whatever time has passed since. */
  isCloseWorldBoss(): boolean {
    return this.b <= 0 || this.cd.value <= 0;
  }

  cooldownOf(kind: BossHitKind): Countdown {
    return { [BossHit.NORMAL]: this.atCd, [BossHit.QUICK]: this.qkCd, [BossHit.TRI]: this.muCd }[kind];
  }

  setShieldType(kind: BossHitKind): void {
    this.shieldMap.set(kind, Math.max(0, Math.min(WorldBossConfig.getShieldAttack(kind), this.s)));
  }
}
