import type { PointData } from 'pixi.js';
import type { Numeric } from '@/framework/helpers/rewards';
import { Countdown } from '@/framework/module/Countdown';
import { merge } from '@/framework/module/merge';
import { countdown } from '@/framework/module/rules';
import { GrandHuntConfig } from './GrandHuntConfig';

/** All of a monster, or what has changed of it. One that is dead stays dead. */
export type MonsterRecord = Partial<Pick<GrandHuntBossData, 'gid' | 't' | 'n' | 'hp' | 'isb'>> & {
  id: Numeric;
  cd?: number;
};

/** A monster on the map. */
export class GrandHuntBossData {
  static readonly rules = { cd: countdown('ms').notZero };

  id: Numeric = 0;
  /** Its NPC group. */
  gid: Numeric = 0;
  /** The blood of a full bar, the bars after the current one, and what is left of that. */
  t = 0;
  n = 0;
  hp = 0;
  /** Whether it is the great boss. */
  isb = false;
  /** Its protection. */
  cd = new Countdown();

  constructor(record: MonsterRecord) {
    merge(this, record);
  }

  /** The dead stay dead. */
  updateData(record: MonsterRecord): void {
    if (!this.isDeath()) merge(this, record);
  }

  getLeftTime(): number {
    return this.cd.left();
  }

  getPos(): PointData {
    return GrandHuntConfig.bossPosMap.get(Number(this.gid)) ?? { x: 0, y: 0 };
  }

  isDeath(): boolean {
    return this.n <= 0 && this.hp <= 0;
  }

  /** Whether its protection keeps attackers off; only that of a great boss does. */
  isShielded(): boolean {
    return Boolean(this.isb) && this.getLeftTime() > 0;
  }
}
