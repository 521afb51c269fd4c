import type { ItemPair } from '@/framework/helpers/rewards';
import { merge } from '@/framework/module/merge';
import { BeastConfig } from '../BeastConfig';
import type { ShownBeast } from '../duel/DuelDataVo';
import { Outing, type PointPlace } from './Outing';

/** A point that is held, as the server tells of it. */
export interface PointRecord extends PointPlace {
  /** 1 where a team of the player's holds it. */
  b?: number;
  t?: number;
  n?: string;
  us?: readonly ShownBeast[];
  cd?: number;
  reward?: readonly ItemPair[];
}

/** A resource point and who holds it. */
export class ResPointVo extends Outing {
  /** The holder's name and beasts. */
  n = '';
  us: readonly ShownBeast[] = [];
  isSelf = false;

  updateData(record: PointRecord): this {
    merge(this, record);
    this.isSelf = Number(record.b) === 1;
    return this;
  }

  getIcon(): string {
    return BeastConfig.base.get(this.us[0]?.tid)?.icon ?? '';
  }
}
