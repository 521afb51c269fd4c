import type { DrawPrice } from '@/common/lottery/drawPrice';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { accMul } from '@/framework/helpers/decimals';
import { type ItemPair, type Numeric, toNumber, toPair, toPairList } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import type { LotteryRow } from '@/game/module/festival/shared/holiday/holidayDraw';
import type { Versioned } from '@/game/module/festival/shared/holiday/holidayRows';
import type { SignInRow } from '@/game/module/festival/shared/holiday/holidaySignIn';
import type { PresentRow } from '@/game/module/festival/shared/holiday/holidayTasks';
import type { ThanksRow } from '@/game/module/festival/shared/jubilee/thanks';
import type { MoleSlot } from './MoleSchedule';

/** The game counts in ticks of 100 milliseconds. */
export const TICKS_A_SECOND = 10;

interface OfferRow extends Versioned {
  type: Numeric;
  /** The id of a product, or the cost of a pack that is swapped. */
  buy: Numeric;
  limittype: Numeric;
  limitnum: Numeric;
}

/** A stretch of the game, "0,10" in seconds, with the seconds between two creatures and those for which one stays. */
interface HamsterRow {
  slot: string;
  spacetime: Numeric;
  hamsterweight: Numeric;
  maroonweight: Numeric;
  standtime?: Numeric;
}

export class ThreeYearConfig extends BaseConfig {
  static readonly init = new Settings('anniversaryrd_init');
  static readonly sign = new Table<SignInRow>('anniversaryrd_sign');
  static readonly bless = new Table<LotteryRow>('anniversaryrd_bless');
  static readonly gift = new Table<OfferRow & { giftname: string; giftreward: string }>('anniversaryrd_gift');
  static readonly shop = new Table<OfferRow & { item: string; cost: string }>('anniversaryrd_shop');
  static readonly mission = new Table<PresentRow & { mode: Numeric }>('anniversaryrd_mission');
  static readonly thanksgiving = new Table<ThanksRow>('anniversaryrd_thanksgiving');
  static readonly hamster = new Table<HamsterRow>('anniversaryrd_hamster');

  /** A setting that is missing is named in the log, and empty. */
  static override getInitValue(key: string): string {
    const value = this.init.value(key);
    if (value === undefined) console.error('ThreeYearConfig读取init配置错误', key);
    return String(value ?? '');
  }

  static drawPrice(count: number): DrawPrice {
    const [ticket, currency] = count === 1 ? ['blessCost', 'blessBuy'] : ['tenCost', 'tenBuy'];
    return { ticket: toPair(this.getInitValue(ticket)), currency: toPair(this.getInitValue(currency)) };
  }

  /** The draws after which the chosen prize is certain. */
  static get drawMax(): number {
    return toNumber(this.getInitValue('certainNum'));
  }

  /** The currencies that the shop always shows. */
  static get shopList(): number[] {
    return splitMuilt(this.getInitValue('show'), ',').map(Number);
  }

  /** The free games, and what each further one costs. */
  static get gameCount(): number {
    return toNumber(this.getInitValue('gameTimes'));
  }

  static get gameCost(): ItemPair[] {
    return toPairList(this.getInitValue('gameCost'));
  }

  /** What a mole wins, and what a firecracker loses. */
  static get gameAdd(): ItemPair {
    return toPair(this.getInitValue('increase'));
  }

  static get gameSub(): ItemPair {
    return toPair(this.getInitValue('decrease'));
  }

  /** The ticks of a game. */
  static get gameTime(): number {
    return ticksOf(this.getInitValue('time'));
  }

  static get moleSlots(): MoleSlot[] {
    return this.hamster.map(({ slot, spacetime, hamsterweight, maroonweight, standtime }) => {
      const [start = 0, end = 0] = slot.split(',').map(ticksOf);
      return {
        start,
        end,
        refresh: ticksOf(spacetime),
        hamsterweight: toNumber(hamsterweight),
        weight: toNumber(hamsterweight) + toNumber(maroonweight),
        stand: accMul(toNumber(standtime) || 1, 1000),
      };
    });
  }

  /** The names and pictures of the hub's buttons. */
  static get iconList(): string[][] {
    return splitMuilt(this.getInitValue('Icon'), ';', ':');
  }

  /** The names and jumps of the bag's links. */
  static get bagList(): string[][] {
    return splitMuilt(this.getInitValue('pathway'), ';', ':');
  }

  /** A bonus, which the table gives as a fraction, in per cent. */
  static bonus(key: string): number {
    return accMul(toNumber(this.getInitValue(key)), 100);
  }
}

function ticksOf(seconds: Numeric): number {
  return accMul(toNumber(seconds), TICKS_A_SECOND);
}
