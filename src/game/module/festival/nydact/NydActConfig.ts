import { GameUtils } from '@/common/GameUtils';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import type { GiftRow } from '@/game/module/festival/shared/holiday/holidayPacks';
import type { Versioned } from '@/game/module/festival/shared/holiday/holidayRows';
import type { SignInRow } from '@/game/module/festival/shared/holiday/holidaySignIn';
import type { PresentRow } from '@/game/module/festival/shared/holiday/holidayTasks';
import type { SeasonRankRow } from '@/game/module/festival/shared/season/SeasonRankView';

const KINDS = [1, 2, 3, 4, 5, 6, 7] as const;

/** What comes up in the pot while the seconds left lie in a band, "30,21": the kinds by their percentages. */
export interface HotpotRow extends Partial<Record<`weight${(typeof KINDS)[number]}`, Numeric>> {
  id: Numeric;
  time: string;
  /** How many foods come at once, and the seconds that must lie between two times. */
  num: Numeric;
  refresh: Numeric;
}

export interface WheelRow extends Versioned {
  /** 2 for a prize that can be chosen for the centre. */
  type: Numeric;
  item: string;
}

/** The tables of the new year's day with the hot pot. */
export class NydActConfig extends BaseConfig {
  static readonly init = new Settings('yuandan_init');
  static readonly sign = new Table<SignInRow>('yuandan_sign');
  static readonly lottery = new Table<WheelRow>('yuandan_lottery');
  static readonly giftbag = new Table<GiftRow>('yuandan_giftbag');
  static readonly present = new Table<PresentRow>('yuandan_present');
  static readonly hotpot = new Table<HotpotRow>('yuandan_hotpot');
  static readonly rank = new Table<SeasonRankRow>('yuandan_rank');
  /** What a game brings, by its lowest and highest points: "100,199". */
  static readonly integral = new Table<Versioned & { integral: string; reward: string }>('yuandan_integral');

  /** A game lasts as many seconds as the bands reach. */
  static get hotpotTime(): number {
    return Math.max(0, ...this.hotpot.map((row) => bandOf(row).upper));
  }

  static getHotpotIdByTime(time: number): Numeric | undefined {
    const second = Math.ceil(time);
    return this.hotpot.rows.find((row) => bandOf(row).lower <= second && second <= bandOf(row).upper)?.id;
  }

  /** The kinds that come up with so many seconds left and so many since the last ones; nothing while it isn't time. */
  static getHotpotFood(
    time: number,
    waited: number,
    roll = () => GameUtils.getRandomA(100),
  ): number[] | undefined {
    const id = this.getHotpotIdByTime(time);
    const row = id === undefined ? undefined : this.hotpot.get(id);
    if (!row || waited < toNumber(row.refresh)) return undefined;
    return Array.from({ length: toNumber(row.num) }, () => kindAt(row, roll()) ?? []).flat();
  }
}

function bandOf({ time }: HotpotRow) {
  const [upper = 0, lower = 0] = time.split(',').map(Number);
  return { upper, lower };
}

function kindAt(row: HotpotRow, roll: number): number | undefined {
  let sum = 0;
  return KINDS.find((kind) => {
    const weight = toNumber(row[`weight${kind}`]);
    sum += Math.max(0, weight);
    return weight > 0 && sum >= roll;
  });
}
