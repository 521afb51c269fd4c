import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toNumber, toPairList } from '@/framework/helpers/rewards';

export interface GiftRow {
  id: Numeric;
  /** The day of the pack from which it can be claimed. */
  day: Numeric;
  reward: string;
}

export interface ExchangeRow {
  id: Numeric;
  goods: string;
  price: string;
  /** 0 or less is no limit. */
  limit: Numeric;
}

/** The tables of the new-year celebration. */
export class FestivalConfig extends BaseConfig {
  static readonly init = new Settings('festival_init', '未配置');
  static readonly gift = new Table<GiftRow>('festival_gift');
  static readonly exchange = new Table<ExchangeRow>('festival_exchange');

  /** The runs that a player has. Without the setting it is no number, which no count is below or above. */
  static get everyNum(): number {
    return Number(this.getInitValue('everyNum'));
  }

  static getExchangeList(): ExchangeRow[] {
    return [...this.exchange.rows].sort((one, other) => toNumber(one.id) - toNumber(other.id));
  }

  /** What a red bag holds: 1 is the free one, any other that of card holders. */
  static getRedbagOb(kind: number): ItemPair[] {
    return toPairList(this.init.get('hongbao')?.value.split('|')[kind === 1 ? 0 : 1]);
  }
}
