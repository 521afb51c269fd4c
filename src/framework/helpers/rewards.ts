import { accAdd, accMul } from './decimals';
import { splitMuilt } from './splitMuilt';

/** The names of items; the item table fills the slot. */
export const itemNames: { lookup(id: number): string } = { lookup: String };

export type Numeric = number | string;

/** An item and its count, as screens show it. */
export interface ItemVo {
  i: number;
  c: number;
}

/** An item and its count, as the server sends it and costs are checked. */
export interface ItemPair {
  k: number;
  v: number;
}

/** A record that names its item, such as an item cell's. */
export interface ItemHolder {
  item?: ItemVo;
}

/**
 * Every form in which rewards come: the text "1001:10;1002:5", that text split into [id, count] lists, item
 * records or pairs. Numbers may be texts.
 */
export type Reward = string | readonly (readonly Numeric[] | ItemVo | ItemPair)[];

/** A cost may also be a list of item cells, or one record alone. */
export type Cost = Reward | readonly ItemHolder[] | ItemVo | ItemPair | ItemHolder;

/** The item records of a reward in any form, told by its first entry; those given as records stay the same objects. */
export function strArraytoItemVo(reward: Reward | undefined): ItemVo[] {
  const entries = typeof reward === 'string' ? splitMuilt(reward, ';', ':') : (reward ?? []);
  const read = readerOf(entries[0]);
  return read ? entries.map(read) : [];
}

/** The pairs of a reward in any form. */
export function strArraytoPair(reward: Reward | undefined): ItemPair[] {
  return itemVotoPair(strArraytoItemVo(reward));
}

/** The pairs of a reward text. */
export function toPairList(text: string | undefined): ItemPair[] {
  return strArraytoPair(text);
}

/** The item record of a text with one entry, "1001:10". */
export function toItemVo(text: string | undefined): ItemVo {
  const { k, v } = toPair(text);
  return { i: k, c: v };
}

/** The pair of two numbers in a text, "1001:10" or, with "," as separator, "5,9". */
export function toPair(text: string | undefined, separator = ':'): ItemPair {
  const [k, v] = splitMuilt(text, separator);
  return { k: toNumber(k), v: toNumber(v) };
}

export function pairToItemVo(pairs: readonly ItemPair[]): ItemVo[] {
  return pairs.map(({ k, v }) => ({ i: toNumber(k), c: toNumber(v) }));
}

export function itemVotoPair(items: readonly ItemVo[]): ItemPair[] {
  return items.map(({ i, c }) => ({ k: toNumber(i), v: toNumber(c) }));
}

/** The pairs of the items that cells show; empty cells have none. */
export function renderDatatoPair(cells: readonly ItemHolder[]): ItemPair[] {
  return itemVotoPair(cells.flatMap(({ item }) => item ?? []));
}

/**
 * The pairs that a check of costs or bag space looks at. A list of records that begins with a count of 0 asks
 * for nothing, as does an unknown form.
 */
export function costToPairs(cost: Cost | undefined): ItemPair[] {
  if (typeof cost === 'string') return toPairList(cost);
  const [first] = (Array.isArray(cost) ? cost : [cost]) as (ItemVo & ItemPair & ItemHolder)[];
  const asks = first && (Array.isArray(first) || first.item || Number(first.c) || Number(first.v));
  return asks ? gainsToPairs(cost) : [];
}

/** The pairs of gains in any form. Unlike a cost, they may begin with a count of 0. */
export function gainsToPairs(gains: Cost | undefined): ItemPair[] {
  if (typeof gains === 'string') return toPairList(gains);
  const entries = (Array.isArray(gains) ? gains : [gains]) as (ItemVo & ItemPair & ItemHolder)[];
  return entries[0]?.item ? renderDatatoPair(entries) : strArraytoPair(entries);
}

/** The pairs of a weighted reward text, "1001:10,30;1002:5,70", without the weights. */
export function weightStrToPairList(text: string | undefined): ItemPair[] {
  return splitMuilt(text, ';', ',').map(([entry]) => toPair(entry));
}

/** Adds up the counts of equal items, in the order in which they first come. */
export function sumListItem(pairs: readonly ItemPair[]): ItemPair[] {
  const sums = new Map<number, number>();
  for (const { k, v } of pairs) sums.set(toNumber(k), accAdd(sums.get(toNumber(k)) ?? 0, toNumber(v)));
  return Array.from(sums, ([k, v]) => ({ k, v }));
}

/** The pairs with their counts multiplied; items are whole, so what is less than one is dropped. */
export function getXPairs(pairs: readonly ItemPair[], factor: number): ItemPair[] {
  return pairs.map(({ k, v }) => ({ k: toNumber(k), v: Math.floor(accMul(toNumber(v), factor)) }));
}

/** Names the items of a reward in any form with their counts, "灵石*10、灵草*2". */
export function pairListToStr(reward: Reward | undefined): string {
  return strArraytoPair(reward)
    .map(({ k, v }) => `${itemNames.lookup(k)}*${v}`)
    .join('、');
}

function readerOf(first: unknown): ((entry: unknown) => ItemVo) | undefined {
  if (Array.isArray(first)) return (entry) => toItem(entry as Numeric[]);
  if (typeof first !== 'object' || !first) return undefined;
  const { i, c, k, v } = first as Partial<ItemVo & ItemPair>;
  if (i && isNumeric(c)) return (entry) => entry as ItemVo;
  if (k && isNumeric(v)) return (entry) => toItem([(entry as ItemPair).k, (entry as ItemPair).v]);
  return undefined;
}

function toItem([id, count]: readonly Numeric[]): ItemVo {
  return { i: toNumber(id), c: toNumber(count) };
}

function isNumeric(value: unknown): boolean {
  return value !== undefined && value !== null && value !== '' && !Number.isNaN(Number(value));
}

/** Reads a count or id that may be text; what is no number is 0. */
export function toNumber(value: Numeric | undefined): number {
  return Number(value) || 0;
}
