import { copyTab } from '@/framework/helpers/copyTab';
import { toNumber } from '@/framework/helpers/rewards';
import { LineupType } from './LineupConst';

/** The ids of pieces by their slots, which count from 1. */
export type Placed = Readonly<Record<number, number>>;

/** Where a system stands in a record: its part, and the key in that. */
export type RecordPath = readonly [part: keyof ReturnType<typeof emptyParts>, key: string];

/** What a line-up takes into a fight. A system with one slot holds an id, the others a map. */
export interface LineupRecord extends Partial<Record<RecordPath[0], Record<string, number | Placed>>> {
  type: number;
  /** In requests: the systems that the server is to leave as they are. */
  unchange?: readonly number[];
}

function emptyParts() {
  const singles = { st: {}, child: {}, sword: {}, fazhen: {}, god: {} };
  return { method: { moves: {}, mifa: {} }, fabao: { fights: {} }, pet: { fightPos: {} }, ...singles };
}

/** A copy of a record in which no part is missing. */
export function completed(id: number, stored: LineupRecord | undefined): LineupRecord {
  const record: LineupRecord = stored ? copyTab(stored) : { type: id };
  const parts = Object.entries(emptyParts()).map(([part, empty]) => {
    const held = Object.entries(Reflect.get(record, part) ?? {}).filter(([, value]) => value !== null);
    return [part, { ...empty, ...Object.fromEntries(held) }];
  });
  return { ...record, ...Object.fromEntries(parts) };
}

export function placedIn(record: LineupRecord | undefined, [part, key]: RecordPath): Placed {
  const held = record?.[part]?.[key];
  if (!held) return {};
  return typeof held === 'object' ? held : { 1: held };
}

/** Writes into a completed record, where the systems with several slots have their maps already. */
export function place(record: LineupRecord, [part, key]: RecordPath, placed: Placed): void {
  const { [key]: held, ...others } = record[part] ?? {};
  const value = typeof held === 'object' ? placed : placed[1];
  record[part] = value ? { ...others, [key]: value } : others;
}

/** The slot that holds a piece; -1 for none. */
export function slotOf(placed: Placed, tid: number): number {
  const [slot = -1] = Object.entries(placed).find(([, held]) => toNumber(held) === tid) ?? [];
  return Number(slot);
}

export function without(placed: Placed, slot: number): Placed {
  const { [slot]: _, ...rest } = placed;
  return rest;
}

/** A move goes into the round asked for unless that would leave a gap: then into the first empty one. */
export function withMove(moves: Placed, round: number, tid: number): Placed {
  let free = 1;
  while (moves[free]) free++;
  return { ...moves, [round === 1 || moves[round - 1] ? round : free]: tid };
}

/** The moves of the following rounds close the gap. */
export function withoutMove(moves: Placed, round: number): Placed {
  const next = moves[round + 1];
  return next ? withoutMove({ ...moves, [round]: next }, round + 1) : without(moves, round);
}

/** The server knows moves and secret arts only together, as `secret`: they are unchanged when both are. */
export function trimUnchange(record: LineupRecord): LineupRecord {
  const { unchange } = record;
  const { vanish, secret } = LineupType;
  if (!unchange) return record;
  const isKept = (type: number) => type !== vanish && (type !== secret || unchange.includes(vanish));
  return { ...record, unchange: unchange.filter(isKept) };
}
