import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { RankAward } from '@/framework/helpers/awards';
import { type ItemPair, type Numeric, toPairList } from '@/framework/helpers/rewards';

interface FloorRow {
  name: string;
  /** The picture of its ground. */
  map: string;
  /** What leads to the next floor. */
  desc?: string;
}

interface PlacesRow {
  /** The first and the last place: "4,10". */
  rank: Numeric;
  reward: string;
}

/** The tables of the tower that is climbed across servers. */
export class ClimbConfig extends BaseConfig {
  static readonly init = new Settings('climb_init', '未配置');
  static readonly tower = new Table<FloorRow>('climb_tower');
  static readonly reward = new Table<{ point: Numeric; reward: string }>('climb_reward');
  static readonly rankreward = new Table<PlacesRow>('climb_rankreward');
  static readonly weekrankaward = new Table<PlacesRow>('climb_weekrankaward');

  static get rewardlength(): number {
    return this.reward.size;
  }

  static get topfloor(): number {
    return this.tower.size;
  }

  /** What the places of a day bring, and those of a week. */
  static get dayAwards(): RankAward[] {
    return this.rankreward.map(awardOf);
  }

  static get weekAwards(): RankAward[] {
    return this.weekrankaward.map(awardOf);
  }

  /** The hour of the weekly reward. */
  static getrewardTime(): string {
    return this.getInitList('rewardTime', '|')[1]?.split(':')[0] ?? '';
  }

  /** When it opens and when it closes. */
  static getOpenTime(): string[] {
    return this.getInitList('openTime', ';');
  }

  static getTowerById(floor: number): FloorRow | undefined {
    return this.tower.get(floor);
  }

  static getIsFloorMax(floor: number): boolean {
    return !this.tower.get(floor + 1);
  }

  /** A reward for points, counted from 1; `rank1` is its goal. */
  static getRewardById(id: number): { rank1: number; items: ItemPair[] } {
    const row = this.reward.get(id);
    return { rank1: Number.parseInt(String(row?.point), 10) || 0, items: toPairList(row?.reward) };
  }
}

function awardOf({ rank, reward }: PlacesRow): RankAward {
  const [rank1 = 0, rank2 = rank1] = String(rank).split(',').map(Number);
  return { rank1, rank2, items: toPairList(reward) };
}
