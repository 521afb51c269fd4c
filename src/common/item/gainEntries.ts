import { Rich, rich, type Words } from '@/engine/text/Rich';
import { accAdd } from '@/framework/helpers/decimals';
import {
  type Cost,
  type ItemHolder,
  type ItemPair,
  renderDatatoPair,
  strArraytoPair,
} from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { AvatarConfig } from '../config/AvatarConfig';
import { ItemConfig } from '../config/ItemConfig';

const GAINED_QUALITY = 3042;
const GAINED = 3016;

/** A text in place of an item. */
interface TextGain {
  readonly k?: undefined;
  readonly v: string | number | Rich;
}

/** Gains in any form: pairs as replies carry them, every other form of rewards, or texts. */
export type Gains = Cost | readonly (Words | ItemPair | TextGain)[];

/** One line of what was gained. */
export interface GainEntry {
  readonly str: Rich;
  readonly itemId?: number;
  /** How many of the item. */
  readonly count?: number;
}

/** A line for each gain, the lowest quality first; texts stay in their order. */
export function gainEntries(gains: Gains | null | undefined): GainEntry[] {
  if (!gains) return [];
  const list: readonly unknown[] = typeof gains === 'string' ? strArraytoPair(gains) : [gains].flat();
  return list
    .flatMap(entriesOf)
    .map((entry) => ({ entry, quality: ItemConfig.getItemQua(entry.itemId ?? 0) }))
    .sort((a, b) => a.quality - b.quality)
    .map(({ entry }) => entry);
}

/** Makes one line of those that name the same item, in the place of the first. */
export function addUp(entries: readonly GainEntry[]): GainEntry[] {
  const sums = new Map<unknown, GainEntry>();
  for (const entry of entries) {
    const { itemId, count = 0 } = entry;
    const sum = itemId === undefined ? undefined : sums.get(itemId);
    sums.set(itemId ?? entry, sum ? entryOf({ k: itemId!, v: accAdd(sum.count ?? 0, count) }) : entry);
  }
  return [...sums.values()];
}

function entriesOf(gain: unknown): GainEntry[] {
  if (typeof gain === 'string' || gain instanceof Rich) return [{ str: rich(gain) }];
  const holder = gain as ItemHolder;
  const [pair] = holder.item ? renderDatatoPair([holder]) : strArraytoPair([gain as ItemPair]);
  if (pair) return [entryOf(pair)];
  const { v } = gain as TextGain;
  return v === undefined ? [] : [{ str: rich(v) }];
}

function entryOf({ k, v }: ItemPair): GainEntry {
  const { name = String(k), quality } = ItemConfig.getItemData(k) ?? {};
  const look = AvatarConfig.getQualityInfoByQua(quality);
  const str = look ? trRich(GAINED_QUALITY, `0x${look.colour2}`, name, v) : trRich(GAINED, name, v);
  return { str, itemId: k, count: v };
}
