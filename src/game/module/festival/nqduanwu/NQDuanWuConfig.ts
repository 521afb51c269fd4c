/*
 * Turns the tables and settings of the dragon-boat event into the numbers that the race and its
 * view work with. The rows of the river are parsed and sorted first, and the rules of a race are
 * built on them. Durations are converted on the way: those counted by the race become ticks of a
 * tenth of a second, and those of tweens become milliseconds. The getters compute their result
 * anew at each access.
 */
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber, toPair } from '@/framework/helpers/rewards';
import type { LotteryRow } from '@/game/module/festival/shared/holiday/holidayDraw';
import type { GiftRow } from '@/game/module/festival/shared/holiday/holidayPacks';
import type { Versioned } from '@/game/module/festival/shared/holiday/holidayRows';
import type { StoreRow } from '@/game/module/festival/shared/holiday/holidayShop';
import type { SignInRow } from '@/game/module/festival/shared/holiday/holidaySignIn';
import type { PresentRow } from '@/game/module/festival/shared/holiday/holidayTasks';
import type { TotalRow } from '@/game/module/festival/shared/holiday/holidayTotals';
import type { RaceRules, SpeedRow } from './Race';

/** A part of the river, under the key "from-to": its speed, and the objects of each kind in a stage. */
type ControlRow = Record<'refresh' | 'num1' | 'num2' | 'num3' | 'num4', Numeric>;

/** The tables of the dragon-boat event. */
export class NQDuanWuConfig extends BaseConfig {
  static readonly init = new Settings('dragonboat_init');
  static readonly control = new Table<ControlRow>('dragonboat_control');
  static readonly gamereward = new Table<Versioned & { mileage: Numeric; reward: string }>(
    'dragonboat_gamereward',
  );
  static readonly gift = new Table<GiftRow>('dragonboat_gift');
  static readonly present = new Table<PresentRow>('dragonboat_present');
  static readonly store = new Table<StoreRow>('dragonboat_store');
  static readonly lottery = new Table<LotteryRow>('dragonboat_lottery');
  static readonly login = new Table<SignInRow>('dragonboat_login');
  static readonly totalreward = new Table<TotalRow>('dragonboat_totalreward');

  static get speedList(): SpeedRow[] {
    const rows = this.control.map(({ refresh, num1, num2, num3, num4 }, key): SpeedRow => {
      // The stretch is held only in the key: "100-200" gives from 100 and to 200.
      const [from, to] = key.split('-');
      return [toNumber(from), toNumber(to), toNumber(refresh), ...[num1, num2, num3, num4].map(toNumber)];
    });
    // Sorted by number, since as text "1000-1200" would come before "200-300". raceRules relies on
    // this order to find the end of the river.
    return rows.sort(([one], [other]) => one - other);
  }

  static get raceRules(): RaceRules {
    // Taken once, because each access would parse and sort the table again.
    const { speedList } = this;
    // Reads a comma-separated setting as numbers. The position in the list carries the meaning, an
    // obstacle kind for `cutBlood` and a prop for `skillTimes`, so entries must not be reordered.
    const numbers = (key: string) => this.getInitList(key, ',').map(toNumber);
    return {
      speedList,
      maxMileage: speedList.at(-1)?.[1] ?? 0,
      baseUnit: this.getInitNumber('baseUnit'),
      boatLife: this.getInitNumber('boatLife'),
      cutBlood: numbers('cutBlood'),
      skillData: numbers('skillData'),
      skillTimes: numbers('skillTimes'),
      coolTime: 10 * this.getInitNumber('coolTime'),
      cheerMultiple: this.getInitNumber('cheerMultiple'),
      maxItem: this.getInitNumber('maxItem'),
    };
  }

  /** Points that the river slides for a unit of mileage. */
  static get movePixel(): number {
    // A pair of 50 and 2 gives 25 points for one unit. The second number must not be 0, or the
    // river would get an infinite speed.
    const { k, v } = toPair(this.getInitValue('mileageRatio'));
    return k / v;
  }

  /** The item that is collected in the race. */
  static get gameItem(): number {
    return this.getInitNumber('gameItem');
  }

  /** What is said when each prop is used. */
  static get skillTalk(): string[] {
    return this.getInitList('skillTalk', ';');
  }

  /** What the crew shouts, for how many milliseconds, and every how many ticks. */
  static get talk(): { talkText: string[]; talkTime: number; talkInterval: number } {
    // A `talkTime` of 2 becomes 2000 milliseconds for the tween, and a `talkInterval` of 5 becomes
    // 50 ticks, which is five seconds at the view's 100 milliseconds a tick.
    return {
      talkText: this.getInitList('talkText', ';'),
      talkTime: 1000 * this.getInitNumber('talkTime'),
      talkInterval: 10 * this.getInitNumber('talkInterval'),
    };
  }
}
