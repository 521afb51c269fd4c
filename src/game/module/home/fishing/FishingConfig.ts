import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toPair } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import type { Fight } from './catching';

interface ExchangeRow {
  index: Numeric;
  goods: string;
  price: string;
}

/** A place to fish at: the role level that opens it, and what is caught there above all. */
export interface Spot extends ItemPair {
  lv: number;
}

export class FishingConfig extends BaseConfig {
  static readonly init = new Settings('fishing_init');
  static readonly exchange = new Table<ExchangeRow>('fishing_exchange');
  static readonly reward = new Table('fishing_reward');

  /** What privileges add: casts a day, and seconds a game. The modules that offer them fill it in. */
  static readonly extras = {
    /** @filledBy OfficialAct */
    casts: () => 0,
    /** @filledBy Maid */
    seconds: () => 0,
  };

  /** The places, from a text like "1,8001:1;20,8002:1". */
  static getFishingData(key: string): Spot[] {
    return splitMuilt(this.getInitValue(key), ';', ',').map(([lv, item]) => ({
      lv: Number(lv),
      ...toPair(item),
    }));
  }

  static getFishTimes(): number {
    return this.#numbers('number')[0]! + this.extras.casts();
  }

  /** How many seconds a game lasts. */
  static getGameSeconds(): number {
    return this.#numbers('number')[1]! + this.extras.seconds();
  }

  /** How many seconds the next fish lets the player wait. */
  static getRandom(): number {
    const [least, most] = this.#numbers('waiting');
    return least! + Math.floor(Math.random() * (most! - least! + 1));
  }

  /** How a fish fights that has bitten. */
  static getFight(): Fight {
    const [value, widths, speed] = this.getInitList('conditions', ';');
    const [randomMin, randomMax] = splitMuilt(widths, ',').map(Number);
    return { value: Number(value), randomMin: randomMin!, randomMax: randomMax!, speed: Number(speed) };
  }

  /** How good a fishing rod is; nothing for what is no rod. */
  static getFishRodVo(itemId: Numeric): number | undefined {
    const rods = splitMuilt(this.getInitValue('specialitem'), ';', ',');
    const rod = rods.find(([id]) => Number(id) === Number(itemId));
    return rod && Number(rod[1]);
  }

  static getLowFishLv(): number {
    return this.getFishingData('openLv')[0]?.lv ?? 0;
  }

  static #numbers(key: string): number[] {
    const [first = 0, second = 0] = this.getInitList(key).map(Number);
    return [first, second];
  }
}
