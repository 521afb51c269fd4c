import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Point } from '@/framework/helpers/MathUtils';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import type { LotteryRow } from '@/game/module/festival/shared/holiday/holidayDraw';
import type { Versioned } from '@/game/module/festival/shared/holiday/holidayRows';
import type { ShopRow } from '@/game/module/festival/shared/holiday/holidayShop';
import type { SignInRow } from '@/game/module/festival/shared/holiday/holidaySignIn';
import type { PresentRow } from '@/game/module/festival/shared/holiday/holidayTasks';
import type { TotalRow } from '@/game/module/festival/shared/holiday/holidayTotals';

export interface ExchangeRow extends Versioned {
  /** 1 for a fixed recipe; any other is a free choice. */
  type: Numeric;
  /** The cost of a recipe, or the number of slots of a choice. */
  combination: Numeric;
  exreward: string;
  exchance: Numeric;
}

export interface GiftRow extends Versioned {
  icon: string;
  giftname: string;
  limittype: Numeric;
  limitnum?: Numeric;
  /** Its price in items, and the product that it is for money. It may have both. */
  cost?: string;
  buy?: Numeric;
  giftreward: string;
}

/** The columns "x1", "x2"… say where the row has a monster at the start of the stage. */
interface HuntingRow {
  pass: Numeric;
  y: Numeric;
  [column: `x${number}`]: unknown;
}

export class AnniversaryConfig extends BaseConfig {
  static readonly init = new Settings('anniversary_init');
  static readonly sign = new Table<SignInRow>('anniversary_sign');
  static readonly exchange = new Table<ExchangeRow>('anniversary_exchange');
  static readonly gift = new Table<GiftRow>('anniversary_gift');
  static readonly bless = new Table<LotteryRow>('anniversary_bless');
  static readonly mission = new Table<PresentRow>('anniversary_mission');
  static readonly hunting = new Table<HuntingRow>('anniversary_hunting');
  static readonly huntReward = new Table<Versioned & { pass: Numeric; reward: string }>(
    'anniversary_hunt_reward',
  );
  static readonly huntRank = new Table<Versioned & { rank: string; rankreward: string }>(
    'anniversary_hunt_rank',
  );
  static readonly shop = new Table<ShopRow>('anniversary_shop');

  static get monsterIcon(): string {
    return this.getInitValue('monsterIcon') ?? '';
  }

  /** The number of the hunt's stages. */
  static get huntMaxNum(): number {
    return Math.max(0, ...this.hunting.map(({ pass }) => toNumber(pass)));
  }

  /** The items that fill the slots of free choices. */
  static get materials(): number[] {
    return this.getInitList('exchangeItem').filter(Boolean).map(Number);
  }

  /** The running totals of the draw, each known by its count. */
  static get targets(): (TotalRow & { id: number })[] {
    return splitMuilt(this.getInitValue('cumulativeReward'), '|', ',').map(([count, reward = '']) => ({
      id: toNumber(count),
      times: toNumber(count),
      reward,
    }));
  }

  /** Whether a stage begins with a monster on this cell. The one after the last has none. */
  static hasMonster(stage: number, { x, y }: Point): boolean {
    return this.hunting.where('pass', stage).some((row) => Number(row.y) === y && Boolean(row[`x${x}`]));
  }
}
