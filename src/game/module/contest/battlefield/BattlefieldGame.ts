import type { GridPos } from '@/common/map/GridPos';
import { Countdown } from '@/framework/module/Countdown';
import { merge } from '@/framework/module/merge';
import { BattlefieldItemType, BattlefieldMaxAid } from './BattlefieldConst';
import {
  type BattlefieldBody,
  type BattlefieldPlayer,
  BUFF_TIMES,
  cellText,
  type MapObject,
  OBJECT_TIMES,
  type ObjectEntry,
  type PlayerEntry,
  readCell,
} from './battlefieldRecords';

/** Who and what is on the map of a game. */
export class BattlefieldGame {
  /** The objects by `uid`, the players by `aid`. */
  readonly m = new Map<number, MapObject>();
  readonly p = new Map<number, BattlefieldPlayer>();
  /** Server and name of everybody in the last full list, also after he has left. */
  readonly #msgMap = new Map<number, readonly [server: string, name: string]>();
  readonly #trapMap = new Map<string, MapObject>();

  /** Whole lists go first, then changes, then removals. */
  update({ m, um, rm, p, up, raid }: BattlefieldBody): void {
    if (m) this.#clearMap();
    for (const entry of [...(m ?? []), ...(um ?? [])]) this.#updateObject(entry);
    for (const uid of rm ?? []) this.removeObject(uid);
    if (p) {
      this.p.clear();
      this.#msgMap.clear();
      for (const { aid, fv } of p) this.#msgMap.set(aid, [fv?.alias ?? '', fv?.n ?? '']);
    }
    for (const entry of [...(p ?? []), ...(up ?? [])]) this.#updatePlayer(entry);
    for (const aid of raid ?? []) this.p.delete(aid);
  }

  removeObject(uid: number): void {
    const object = this.m.get(uid);
    if (object && this.trapAt(object) === object) this.#trapMap.delete(cellText(object));
    this.m.delete(uid);
  }

  trapAt(cell: GridPos): MapObject | undefined {
    return this.#trapMap.get(cellText(cell));
  }

  namesOf(aid: number): readonly [server: string, name: string] {
    const { alias = '', n = '' } = this.p.get(aid)?.fv ?? {};
    return this.#msgMap.get(aid) ?? [alias, n];
  }

  /** Forgets all but one player. */
  clear(keptAid: number): void {
    this.#clearMap();
    for (const aid of this.p.keys()) if (aid !== keptAid) this.p.delete(aid);
  }

  #clearMap(): void {
    this.m.clear();
    this.#trapMap.clear();
  }

  #updateObject(entry: ObjectEntry): void {
    const held = this.m.get(entry.uid);
    const object = take(held ?? { uid: entry.uid, x: 0, y: 0 }, entry, OBJECT_TIMES);
    this.m.set(entry.uid, object);
    if (!held && object.t === BattlefieldItemType.trap) this.#trapMap.set(cellText(object), object);
  }

  #updatePlayer(entry: PlayerEntry): void {
    const { aid } = entry;
    const player = this.p.get(aid) ?? { aid, x: 0, y: 0, isRobot: aid <= BattlefieldMaxAid };
    this.p.set(aid, take(player, entry, BUFF_TIMES));
  }
}

/** An object with a time to lie there is gone when that is over. */
export const hasVanished = ({ dcd }: MapObject): boolean => Boolean(dcd?.value) && !dcd?.left();

/** Copies what an entry brings onto a record; its cell becomes numbers and its times begin to run. */
function take<Held extends GridPos, Time extends string>(
  record: Held,
  entry: { st?: string } & Partial<Record<Time, number>>,
  times: readonly Time[],
): Held {
  merge(record, entry);
  for (const key of times) {
    const left = entry[key];
    if (typeof left === 'number') Object.assign(record, { [key]: new Countdown(left, 'ms') });
  }
  return entry.st ? Object.assign(record, readCell(entry.st)) : record;
}
