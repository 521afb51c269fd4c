import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toNumber, toPair, toPairList } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import type { GiftRow } from '@/game/module/festival/shared/holiday/holidayPacks';
import type { StoreRow } from '@/game/module/festival/shared/holiday/holidayShop';
import type { SignInRow } from '@/game/module/festival/shared/holiday/holidaySignIn';
import type { PresentRow } from '@/game/module/festival/shared/holiday/holidayTasks';

/** The seconds of a game at which the target shows and hides. */
interface ShootRow {
  appertime: Numeric;
  disappeartime: Numeric;
}

/** What a plot may yield in a round. */
export interface WillowRow {
  reward: string;
  turn: Numeric;
  israre?: Numeric;
}

export class QMRecallConfig extends BaseConfig {
  static readonly init = new Settings('qingming_init');
  static readonly login = new Table<SignInRow>('qingming_login');
  static readonly present = new Table<PresentRow>('qingming_present');
  static readonly gift = new Table<GiftRow>('qingming_gift');
  static readonly store = new Table<StoreRow>('qingming_store');
  static readonly shoot = new Table<ShootRow>('qingming_shoot');
  static readonly willow = new Table<WillowRow>('qingming_willow');

  /** The seconds of a game. */
  static get matchTime(): number {
    return this.getInitNumber('matchTime');
  }

  /** The milliseconds in which the ring shrinks. */
  static get scaleTime(): number {
    return this.getInitNumber('chargeTime') * 1000;
  }

  /** The milliseconds after that until the knife flies by itself. */
  static get keepTime(): number {
    return this.getInitNumber('stepTime') * 1000;
  }

  /** How far the aim lies from the finger, the ring's last scale, and the longest flight. */
  static get gameParams(): Record<'hDeviation' | 'vDeviation' | 'minScale' | 'moveTime', number> {
    const [hDeviation = 0, vDeviation = 0, minScale = 0, moveTime = 0] = splitMuilt(
      this.getInitValue('gameParams'),
      ';',
    ).map(toNumber);
    return { hDeviation, vDeviation, minScale, moveTime };
  }

  /** The most that a game can score. */
  static get maxGet(): number {
    return this.getInitNumber('maxGet');
  }

  /** The least distance of each ring, by its points. */
  static get distanceMap(): Record<number, number> {
    return Object.fromEntries(toPairList(this.getInitValue('posReward')).map(({ k, v }) => [v, k]));
  }

  /** Whether the target shows or hides, by the second of a game. */
  static get aimMap(): Record<number, boolean> {
    return Object.fromEntries(
      this.shoot.rows.flatMap(({ appertime, disappeartime }) => [
        [appertime, true],
        [disappeartime, false],
      ]),
    );
  }

  /** What the paid draws cost, one after another. */
  static get drawCostList(): ItemPair[] {
    return splitMuilt(this.getInitValue('puzzleFree'), ';', ',').map(([, cost]) => toPair(cost));
  }
}
