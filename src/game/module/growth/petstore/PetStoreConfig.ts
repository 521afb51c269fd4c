import { ItemConfig } from '@/common/config/ItemConfig';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber, toPair } from '@/framework/helpers/rewards';

interface PoolRow {
  id: number;
  type: Numeric;
  weight: number;
  reward: string;
}

/** A featured pet. */
export interface ShowRow {
  sequence: number;
  petid: number;
  superitem: Numeric;
  desc: string;
}

/** The type of the rows whose odds are listed. */
const NORMAL = 1;

/** The tables of the pet draw. */
export class PetStoreConfig extends BaseConfig {
  static readonly init = new Settings('petstore_init');
  static readonly baseStore = new Table<PoolRow>('petstore_basestore');
  static readonly show = new Table<ShowRow>('petstore_show');

  static getShowBySort(): ShowRow[] {
    return [...this.show.rows].sort((a, b) => a.sequence - b.sequence);
  }

  /** The odds, the rarest first. Each is rounded up by itself. */
  static getRewardRadios(): { name: string; radio: string }[] {
    const rows = [...this.baseStore.where('type', NORMAL)].sort((a, b) => a.weight - b.weight || a.id - b.id);
    const total = rows.reduce((sum, { weight }) => sum + toNumber(weight), 0);
    return rows.map(({ reward, weight }) => ({
      name: ItemConfig.getItemName(toPair(reward).k),
      radio: `${Math.ceil((weight * 100) / total)}%`,
    }));
  }
}
