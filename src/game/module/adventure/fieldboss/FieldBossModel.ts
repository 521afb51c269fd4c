import { AvatarUtil } from '@/common/AvatarUtil';
import type { FightReport } from '@/common/fight/FightReport';
import { formatByType } from '@/framework/helpers/durationText';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import type { ServerBody } from '@/framework/module/rows';
import { BossConfig } from './BossConfig';
import { FieldBossSt } from './FieldBossConst';
import { type FieldBossRecord, FieldBossVo } from './FieldBossVo';

export interface FieldBossBody extends ServerBody {
  fbvs?: readonly FieldBossRecord[] | null;
  /** A fight: whether it was against the occupier, the damage done to the boss, and the rewards. */
  rst?: FightReport;
  pvp?: unknown;
  dmg?: number;
  ob?: ItemPair[];
}

/** A time that doesn't run. */
const NEVER = -1;

/** What the server has said of the bosses in the open world. */
export class FieldBossModel extends BaseModel {
  readonly fbvs = new Map<number, FieldBossVo>();
  /** Until the player may fight again. */
  fcd = new Countdown(0, 'ms');
  /** Until the period starts and ends, until the bosses escape, and until they come anew. */
  stCd = new Countdown(NEVER, 'ms');
  endCd = new Countdown(NEVER, 'ms');
  esCd = new Countdown(NEVER, 'ms');
  reCd = new Countdown(NEVER, 'ms');

  /** Bosses of which a load says nothing have escaped. */
  override updateData({ fbvs, ...times }: FieldBossBody, options?: MergeOptions): void {
    if (options?.replace) {
      this.fbvs.clear();
      for (const [bid] of BossConfig.field.entries) this.#take({ bid, st: FieldBossSt.escape });
    }
    for (const record of fbvs ?? []) this.#take(record);
    super.updateData(times, options);
  }

  getFieldBossVo(bid: Numeric): FieldBossVo | undefined {
    return this.fbvs.get(Number(bid));
  }

  /** The ids of the bosses that the player holds. */
  getOccupyByMe(): Set<number> {
    return new Set(this.#held.map(({ bid }) => bid));
  }

  getKillNumByMe(): number {
    return this.#held.filter((boss) => boss.isDie()).length;
  }

  /** Whether the player may attack this boss: who holds a living one attacks no other. */
  getHasOccupyNum(bid: number): boolean {
    return this.#held.every((boss) => boss.bid === bid || boss.isDie() || !boss.isHeldByMe);
  }

  /** Standing, escaped, dead and locked bosses, the highest of each first. */
  getFielBossList(): FieldBossVo[] {
    return [...this.fbvs.values()].sort(
      (one, other) => groupOf(one) - groupOf(other) || other.getLv() - one.getLv() || other.bid - one.bid,
    );
  }

  getIsStart(): boolean {
    return this.getEndCd() !== NEVER;
  }

  getEndCd(): number {
    return leftOf(this.endCd);
  }

  getStCd(): number {
    return leftOf(this.stCd);
  }

  getEsCd(): number {
    return leftOf(this.esCd);
  }

  getReCd(): number {
    return leftOf(this.reCd);
  }

  getFcd(): number {
    return this.fcd.left();
  }

  getFcdStr(): string {
    return formatByType(this.getFcd(), 1);
  }

  /** The gold that clears the cooldown: one for each block of minutes that is begun. */
  get clearingPrice(): number {
    return Math.ceil(this.getFcd() / 60_000 / (BossConfig.getInitNumber('cdCost') || 1));
  }

  /** Whether to call the player. */
  getIsCanFight(): boolean {
    if (!AvatarUtil.isFieldBossOpen() || !this.getIsStart() || this.getFcd() > 0) return false;
    return [...this.fbvs.values()].some((boss) => boss.isStanding());
  }

  get #held(): FieldBossVo[] {
    return [...this.fbvs.values()].filter((boss) => boss.isOccupyByMe());
  }

  #take(record: FieldBossRecord): void {
    const boss = this.getFieldBossVo(record.bid);
    if (boss) boss.update(record);
    else this.fbvs.set(Number(record.bid), new FieldBossVo(record));
  }
}

const leftOf = (time: Countdown) => (time.value === NEVER ? NEVER : time.left());

function groupOf(boss: FieldBossVo): number {
  if (boss.isDie()) return 2;
  if (boss.isEscape()) return 1;
  return boss.isLock() ? 3 : 0;
}
