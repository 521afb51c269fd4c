import { pairs, rows, text } from '@/common/activity/readers';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';

interface TriggeredGiftRow {
  id: Numeric;
  name: string;
  type?: Numeric;
  /** What brings it up; the server watches for that. */
  conditions?: string;
  /** Its prices: "product,reward,old price|…". */
  reward: string;
}

/** One of the prices at which a gift is sold, with what it holds at that price. */
export interface XzslActData {
  /** The gift. */
  id: number;
  pid: string;
  award: ItemPair[];
  oldPrice: string;
}

const readOptions = rows({ pid: text, award: pairs, oldPrice: text });

/** The gifts that the server offers for a short time when the player has reached something. */
export class XzslActConfig extends BaseConfig {
  static readonly base = new Table<TriggeredGiftRow>('timegift_base');

  /** The option of a product. Of two gifts that name the same one, the first has it. */
  static getOption(pid: Numeric): XzslActData | undefined {
    return this.base.rows.flatMap(optionsOf).find((option) => option.pid === String(pid));
  }

  static getGiftInfo(giftId: number): XzslActData[] {
    const row = this.base.get(giftId);
    return row ? optionsOf(row).flatMap(({ pid }) => this.getOption(pid) ?? []) : [];
  }
}

function optionsOf({ id, reward }: TriggeredGiftRow): XzslActData[] {
  return readOptions(reward ?? '').map((option) => ({ ...option, id: Number(id) }));
}
