import type { Rich } from '@/engine/text/Rich';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { type ItemPair, type Numeric, toPair, toPairList } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import type { WarTaskRow } from '@/game/module/contest/shared/WarTaskView';
import type { NcwItemType } from './NewCityWarConst';

const PLACE = 13458;
const PLACES = 13459;

interface MineRow {
  id: Numeric;
  area: Numeric;
  type: Numeric;
  level: Numeric;
  /** What it yields in one period. */
  reward: Numeric;
}

export interface RankBand {
  rank: Rich;
  reward: ItemPair[];
}

/** The tables of the mine war. */
export class NewcitywarConfig extends BaseConfig {
  static readonly init = new Settings('newcitywar_init');
  static readonly task = new Table<WarTaskRow>('newcitywar_task');
  static readonly rankreward = new Table<{ type: Numeric; rank: string; reward: string }>(
    'newcitywar_rankreward',
  );
  static readonly build = new Table<MineRow>('newcitywar_build');

  /** The name and the picture of a type of mine. */
  static getNameIcon(type: Numeric | undefined): { n: string; src: string } {
    const [, look = ''] = this.#entries('nameIcon', ',').find(([key]) => key === String(type)) ?? [];
    const [n = '', src = ''] = look.split(':');
    return { n, src };
  }

  /** The same by the id of a mine. */
  static lookOf(mineId: number): { n: string; src: string } {
    return this.getNameIcon(this.build.get(mineId)?.type);
  }

  /** The picture, the name and the description of food or keys. */
  static getIcon(kind: NcwItemType): { src: string; n: string; ms: string } {
    const [src = '', n = '', ms = ''] = this.#entries('icon', ':')[kind] ?? [];
    return { src, n, ms };
  }

  /** What the places bring: type 1 for kills, 2 for production. */
  static getRankReward(type: number): RankBand[] {
    return this.rankreward.where('type', type).map(({ rank, reward }) => {
      const { k: first, v: last } = toPair(rank, ',');
      return {
        rank: first === last ? trRich(PLACE, first) : trRich(PLACES, first, last),
        reward: toPairList(reward),
      };
    });
  }

  /** 0 for no mine. */
  static areaOf(mineId: number): number {
    return Number(this.build.get(mineId)?.area ?? 0);
  }

  static minesOf(area: number): number[] {
    return this.build.where('area', area).map(({ id }) => Number(id));
  }

  /** The extensions on offer, with their seconds. */
  static get extensions(): { time: number; price: ItemPair }[] {
    return this.#entries('extraTime', ',').map(([time, price]) => ({
      time: Number(time),
      price: toPair(price),
    }));
  }

  /** How many mines of an area a guild must hold for each bonus. */
  static get guildTiers(): { count: number; ratio: number }[] {
    return this.#entries('leagueBuff', ':').map(([count, ratio]) => ({
      count: Number(count),
      ratio: Number(ratio),
    }));
  }

  /** The start and the end of the war, each as its weekday and hour. */
  static get period(): string[] {
    return this.#entries('openTime', ',').map(
      ([day, time = '']) => NumberToChinese(Number(day), true) + time.split(':')[0],
    );
  }

  static #entries(key: string, separator: string): string[][] {
    const entries = this.getInitList(key, ';');
    return entries.filter(Boolean).map((entry) => entry.split(separator));
  }
}
