import { AvatarUtil } from '@/common/AvatarUtil';
import { NpcConfig, type NpcRow } from '@/common/config/NpcConfig';
import type { Look } from '@/common/figure/look';
import { formatByType } from '@/framework/helpers/durationText';
import { type ItemPair, type Numeric, toNumber } from '@/framework/helpers/rewards';
import { Countdown } from '@/framework/module/Countdown';
import { BossConfig, type FieldBossRow } from './BossConfig';
import { FieldBossSt } from './FieldBossConst';

/** Who holds a boss, with his power. */
export interface Occupier extends Look {
  aid: Numeric;
  sc?: number;
}

/** It comes whole: what is missing is gone. A boss of whom a load says nothing has escaped. */
export interface FieldBossRecord {
  bid: Numeric;
  /** The health left; all of it where there is none. */
  hp?: number | null;
  /** Milliseconds for which it stays occupied. */
  ocd?: number | null;
  fvo?: Occupier | null;
  /** One of `FieldBossSt`, or any other number. */
  st?: number;
}

/** A boss in the open world. */
export class FieldBossVo {
  bid = 0;
  hp: number | undefined;
  ocd = new Countdown();
  st: number | undefined;
  fvo: Occupier | undefined;

  constructor(record: FieldBossRecord) {
    this.update(record);
  }

  get npc(): NpcRow | undefined {
    return NpcConfig.getBoss(this.#group);
  }

  /** After his time an attack costs the occupier too, and he may turn to others, though the server need not say so. */
  get isHeldByMe(): boolean {
    return this.isOccupyByMe() && (this.isDie() || !this.ocd.hasRunOut());
  }

  /** The free tokens and the challenge items that an attack costs; its occupier pays nothing. */
  get cost(): { free: ItemPair; challenge: ItemPair } {
    const row = this.isHeldByMe ? undefined : this.getFielConf();
    return {
      free: { k: BossConfig.getInitNumber('fieldFree'), v: toNumber(row?.freecost) },
      challenge: { k: BossConfig.getInitNumber('fieldItem'), v: toNumber(row?.challenge) },
    };
  }

  /** The part of the cost that screens show. */
  get shownCost(): ItemPair | undefined {
    const { free, challenge } = this.cost;
    return [free, challenge].find(({ v }) => v > 0);
  }

  /** What a record lacks is gone. */
  update({ bid, hp, ocd, fvo, st }: FieldBossRecord): void {
    this.bid = toNumber(bid);
    this.hp = hp ?? undefined;
    this.ocd = new Countdown(ocd ?? 0, 'ms');
    this.fvo = fvo ?? undefined;
    this.st = st;
  }

  isOccupy(): boolean {
    return this.fvo !== undefined;
  }

  isOccupyByMe(): boolean {
    return this.isOccupy() && AvatarUtil.isMe(this.fvo?.aid);
  }

  isEscape(): boolean {
    return this.st === FieldBossSt.escape;
  }

  isDie(): boolean {
    return this.st === FieldBossSt.die;
  }

  isStanding(): boolean {
    return !this.isDie() && !this.isEscape();
  }

  isLock(): boolean {
    return AvatarUtil.getLv() < this.getLv();
  }

  getLv(): number {
    return toNumber(this.getFielConf()?.lv);
  }

  getFielConf(): FieldBossRow | undefined {
    return BossConfig.getFieldData(this.bid);
  }

  getOcd(): number {
    return this.ocd.left();
  }

  getOcdStr(): string {
    return formatByType(this.getOcd(), 1);
  }

  getHp(): number {
    return this.hp ?? this.getHpMax();
  }

  getHpMax(): number {
    return NpcConfig.getBloodByGroupId(this.#group);
  }

  get #group(): Numeric {
    return this.getFielConf()?.monster ?? 0;
  }
}
