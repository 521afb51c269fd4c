import { AwardState, type AwardStateValue } from '@/common/activity/AwardState';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MergeOptions } from '@/framework/module/merge';
import { Rule } from '@/framework/module/Rule';
import { set } from '@/framework/module/rules';
import { type DailyGiftRow, DailyTaskConfig, DailyTaskType } from './DailyTaskConfig';

export interface DailyRecord {
  id: number;
  /** The progress. */
  p?: number;
  /** 1 when it is done. */
  f?: number;
}

/** The tasks of the day, and the points that they give for the day and the week. */
export class DailyTaskModel extends BaseModel {
  /** All tasks, then those that have changed, which may come in the same body. */
  static override readonly rules = { dts: set, mdys: new Rule({ take: changed }).into('dts') };

  /** The points of the day and of the week. */
  ad = 0;
  aw = 0;
  /** The gifts taken for the points of the day and of the week, and those taken for an advert. */
  dgs: readonly number[] = [];
  wgs: readonly number[] = [];
  avs: readonly number[] = [];
  dts: readonly DailyRecord[] = [];
  bid: unknown = undefined;

  override updateData(body: object, options?: MergeOptions): void {
    super.updateData(body, options);
    this.dts = [...this.dts].sort((one, other) => (one.f ?? 0) - (other.f ?? 0) || one.id - other.id);
  }

  getReceiveState(giftId: number): boolean {
    return this.dgs.includes(giftId);
  }

  getWeekReceiveState(giftId: number): boolean {
    return this.wgs.includes(giftId);
  }

  /** The points that count for a gift. */
  pointsFor({ type }: Pick<DailyGiftRow, 'type'>): number {
    return Number(type) === DailyTaskType.day ? this.ad : this.aw;
  }

  stateOf(gift: DailyGiftRow): AwardStateValue {
    const isDaily = Number(gift.type) === DailyTaskType.day;
    const isTaken = isDaily ? this.getReceiveState(gift.id) : this.getWeekReceiveState(gift.id);
    if (isTaken) return AwardState.HAVE_GOT;
    return this.pointsFor(gift) >= gift.limit ? AwardState.CAN_GET : AwardState.CANNOT_GET;
  }

  /** The gift of the day to show where there is room for one. */
  showReward(): DailyGiftRow | undefined {
    const gifts = DailyTaskConfig.getConfByType(DailyTaskType.day);
    for (const [index, gift] of gifts.entries()) {
      if (!this.getReceiveState(gift.id)) return gift;
      const next = gifts[index + 1];
      if (next && this.ad < next.limit) return next;
    }
    return gifts.at(-1);
  }

  /** How many gifts wait. */
  getRedNum(): number {
    return DailyTaskConfig.dailyGift.rows.filter((gift) => this.stateOf(gift) === AwardState.CAN_GET).length;
  }
}

/** The tasks with their latest records; of others than those of the day nothing is taken. */
function changed(held: unknown, news: unknown): DailyRecord[] {
  const latest = new Map((news as readonly DailyRecord[]).map((record) => [record.id, record]));
  return (held as readonly DailyRecord[]).map((record) => latest.get(record.id) ?? record);
}
