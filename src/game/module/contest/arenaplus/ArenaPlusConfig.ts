import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';

export interface LadderTask {
  id: Numeric;
  /** The place to reach. */
  complete: Numeric;
  task: string;
  reward: string;
}

interface AwardRow {
  startrk: Numeric;
  endrk: Numeric;
  items: string;
}

interface ExchangeRow {
  id: Numeric;
  label: Numeric;
}

interface ForecastRow {
  id: Numeric;
  des: string;
  parameter1?: Numeric;
  parameter2?: Numeric;
}

/** Attack and defence of one side. */
export interface Strength {
  atk: number;
  def: number;
}

/** When each forecast holds, by what a blow of the player's deals and what he takes from one of the opponent's. */
const FORECASTS: Readonly<
  Record<number, (deals: number, takes: number, one: number, two: number) => boolean>
> = {
  1: (deals) => deals <= 0,
  2: (deals, takes, factor) => deals * factor < takes,
  3: (deals, takes, least, most) => least < deals / takes && deals / takes < most,
  4: (_deals, takes) => takes <= 0,
  5: (deals, takes, factor) => takes * factor < deals,
  6: () => true,
};

/** The ladder's tables. The shop hub has a table of its own for it, and the battle that of its stand-ins' figures. */
export class ArenaPlusConfig extends BaseConfig {
  static readonly init = new Settings('arena_init');
  static readonly task = new Table<LadderTask>('arena_task');
  static readonly award = new Table<AwardRow>('arena_award');
  static readonly des = new Table<ForecastRow>('arena_des');
  static readonly shop = new Table<ExchangeRow>('arena_shop');

  /** The price of the next try. The last one holds for all that follow. */
  static getBygPrice(bought: number): number {
    const prices = this.getInitList('buyPrice');
    return toNumber(prices[Math.min(bought, prices.length - 1)]);
  }

  static getRewardByRank(place: number): string | undefined {
    return this.award.rows.find(({ startrk, endrk }) => Number(startrk) <= place && place <= Number(endrk))
      ?.items;
  }

  /** The exchange rows under a label, by rising id. */
  static getExchangeList(label: Numeric): ExchangeRow[] {
    return this.shop.where('label', label).toSorted((one, other) => Number(one.id) - Number(other.id));
  }

  /** How a fight is likely to go. */
  static getText(opponent: Strength, own: Strength): string {
    const [deals, takes] = [own.atk - opponent.def, opponent.atk - own.def];
    const holds = ({ id, parameter1, parameter2 }: ForecastRow) =>
      FORECASTS[Number(id)]?.(deals, takes, toNumber(parameter1), toNumber(parameter2));
    return this.des.rows.find(holds)?.des ?? '';
  }
}
