import type { DrawPrice } from '@/common/lottery/drawPrice';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toPair } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import type { GiftRow } from '@/game/module/festival/shared/holiday/holidayPacks';
import type { Versioned } from '@/game/module/festival/shared/holiday/holidayRows';
import type { ShopRow } from '@/game/module/festival/shared/holiday/holidayShop';
import type { SignInRow } from '@/game/module/festival/shared/holiday/holidaySignIn';
import type { PresentRow } from '@/game/module/festival/shared/holiday/holidayTasks';
import type { Prize } from '@/game/module/festival/shared/jubilee/PrizeDraw';
import type { ThanksRow } from '@/game/module/festival/shared/jubilee/thanks';

interface PackRow extends Versioned, Pick<GiftRow, 'type' | 'limittype' | 'limitnum'> {
  icon: string;
  giftreward: string;
  /** Items, the id of a product, or nothing. */
  cost?: Numeric;
  sequence: Numeric;
}

/** What so many cakes bring. */
interface CakeRow extends Versioned {
  num: Numeric;
  recharge: string;
}

export class TwoYearConfig extends BaseConfig {
  static readonly init = new Settings('twoyear_init');
  static readonly login = new Table<SignInRow>('twoyear_sign');
  static readonly bag = new Table<ThanksRow>('twoyear_thanksgiving');
  static readonly gift = new Table<PackRow>('twoyear_gift');
  static readonly shop = new Table<ShopRow>('twoyear_shop');
  static readonly cake = new Table<CakeRow>('twoyear_cake');
  static readonly present = new Table<PresentRow>('twoyear_present');
  static readonly draw = new Table<Omit<Prize, 'id'> & Versioned>('twoyear_lucky');
  static readonly drawTask = new Table<Omit<PresentRow, 'type'> & { mode: Numeric }>('twoyear_luckymission');
  static readonly drawGift = new Table<Omit<GiftRow, 'type'>>('twoyear_luckygift');

  static drawPrice(count: number): DrawPrice {
    const price = (key: string) => toPair(this.getInitValue(`${key}${count === 1 ? 1 : 2}`));
    return { ticket: price('luckyItem'), currency: price('luckyCost') };
  }

  /** The draws after which the chosen prize is certain. */
  static get drawMax(): number {
    return this.getInitNumber('luckyTop');
  }

  /** The names and pictures of the hub's buttons. */
  static get iconList(): string[][] {
    return splitMuilt(this.getInitValue('icon'), ';', ',');
  }

  /** The names and jumps of the bag's links. */
  static get bagJump(): string[][] {
    return splitMuilt(this.getInitValue('jump4'), ';', ':');
  }

  /** The jumps to where coins, cakes and the materials of cakes are got. */
  static get coinJump(): number {
    return this.getInitNumber('jump1');
  }

  static get cakeJump(): number {
    return this.getInitNumber('jump2');
  }

  static get materialJump(): number {
    return this.getInitNumber('jump3');
  }

  static get cakeId(): number {
    return this.getInitNumber('cakeItem');
  }

  /** The four materials, each with the share of a cake that it makes. */
  static get cakeList(): ItemPair[] {
    return [1, 2, 3, 4].map((number) => toPair(this.getInitList(`cakeMaterial${number}`)[0]));
  }
}
