import items from '@sandbox/modules/common/common-items';
import type { GridCell } from '@/common/bag/GridCell';
import { DataIdKind } from '@/common/config/DataIdKind';
import type { ItemRow } from '@/common/config/ItemConfig';
import { type ItemPair, type ItemVo, sumListItem } from '@/framework/helpers/rewards';
import { resourceKeys } from '@/game/module/player/avatar/resourceKeys';
import type { Player } from './module';
import { pieceRecord } from './pieces';

const rows = Object.assign({}, ...Object.values(items.tables ?? {})) as Record<number, ItemRow | undefined>;

const DEFAULT_STACK = 9999;

/** The items that a module counts by itself, each with the key under which the bag's news tell of it. */
const apart = new Map<number, string>();

/** Keeps these items out of the grids: `keepApart('wi', weaponItems)`. Their module's load tells their counts. */
export function keepApart(key: string, itemIds: readonly number[]): void {
  for (const itemId of itemIds) apart.set(itemId, key);
}

/**
 * What a player of the sandbox holds: things in the grids of the bag, runes in those of the ring, and the role's
 * resources. Every change is told with the next `news`, so a reply that gives something reads
 * `{ body: { ob: reward }, pushes: bag.give(reward).news() }`.
 */
export class Bag {
  grids: GridCell[] = [];
  ring: GridCell[] = [];
  /** The equipment on the body. */
  worn: GridCell[] = [];
  /** What the player has paid with so far, by item: events count it. */
  readonly spent = new Map<number, number>();
  /** The treasure maps by their `uid`, with the chapter of the dungeon that each shows. */
  maps: { uuid: string; did: number }[] = [];
  /** The pieces and the treasure maps that the client has been told of. */
  #told = new Set<unknown>();
  #toldMaps: Bag['maps'] = [];
  /** What is counted and takes no grid. */
  readonly #store = new Map<number, number>();
  #changed = new Set<number>();
  #lastPiece = 0;

  constructor(private readonly role: () => Record<string, unknown>) {}

  count(itemId: number): number {
    const key = resourceKeys[itemId];
    if (key) return Number(this.role()[key] ?? 0);
    const stored = this.#store.get(itemId) ?? 0;
    return this.#gridsOf(itemId).reduce((sum, { tid, num }) => (tid === itemId ? sum + num : sum), stored);
  }

  /** The counts that the bag's load tells. */
  get held(): ItemVo[] {
    const itemIds = new Set([...this.grids.map(({ tid }) => Number(tid)), ...this.#store.keys()]);
    return [...itemIds].filter((i) => !apart.has(i)).map((i) => ({ i, c: this.count(i) }));
  }

  /** All equipment, worn or not, as the server tells of it. */
  get pieces() {
    const carried = this.grids.filter(({ type }) => type === DataIdKind.EQUIPMENT);
    return [...this.worn, ...carried].map((piece) => pieceRecord(piece, this.worn.includes(piece)));
  }

  putOn(piece: GridCell): void {
    this.grids = this.grids.filter((grid) => grid !== piece);
    this.worn.push(piece);
    this.#changed.add(Number(piece.tid));
  }

  takeOff(piece: GridCell): void {
    this.worn = this.worn.filter((grid) => grid !== piece);
    this.grids.push(piece);
    this.#changed.add(Number(piece.tid));
  }

  /** Lays in supplies, which take no grid and are spent first: those of all modules would not fit into a bag. */
  stock(things: readonly ItemPair[]): void {
    for (const { k, v } of things) this.#store.set(k, (this.#store.get(k) ?? 0) + v);
  }

  give(things: readonly ItemPair[]): this {
    for (const { k, v } of things) this.#add(k, v);
    return this;
  }

  /** Takes a price, wherever it lies; false when there isn't enough. */
  pay(price: readonly ItemPair[]): boolean {
    if (!sumListItem(price).every(({ k, v }) => this.count(k) >= v)) return false;
    for (const { k, v } of price) {
      this.#add(k, -v);
      this.spent.set(k, (this.spent.get(k) ?? 0) + v);
    }
    return true;
  }

  /** Takes of a price what there is, as one key does with the last few, and says how many that were. */
  payPart({ k, v }: ItemPair): number {
    const paid = Math.min(v, this.count(k));
    this.pay([{ k, v: paid }]);
    return paid;
  }

  /** Leaves nothing of such items; equipment stays. */
  useUp(isOne: (itemId: number) => boolean): void {
    this.grids = this.grids.filter(({ tid, uid }) => uid || !isOne(Number(tid)));
    for (const itemId of [...this.#store.keys()]) if (isOne(itemId)) this.#store.delete(itemId);
  }

  /** Takes things out of one grid, counted from 0; false when that doesn't hold so many of them. */
  takeFrom(place: number, itemId: number, count: number): boolean {
    const grids = this.#gridsOf(itemId);
    const grid = grids[place];
    if (!grid || grid.tid !== itemId || grid.num < count || count < 1) return false;
    grid.num -= count;
    if (!grid.num) grids.splice(place, 1);
    this.#changed.add(itemId);
    return true;
  }

  /** The message that tells the client what has changed since the last one. */
  news(): { ITEM_UPDATE_PUSH: object } {
    const changed: ItemVo[] = [...this.#changed].map((i) => ({ i, c: this.count(i) }));
    this.#changed.clear();
    const resources = changed.filter(({ i }) => resourceKeys[i]);
    const runes = changed.filter(({ i }) => kindOf(i) === DataIdKind.Space);
    const others = changed.filter(
      (item) => !resources.includes(item) && !runes.includes(item) && !apart.has(item.i),
    );
    const kept: Record<string, ItemVo[]> = {};
    for (const item of changed) {
      const key = apart.get(item.i);
      if (key) kept[key] = [...(kept[key] ?? []), item];
    }
    return {
      ITEM_UPDATE_PUSH: {
        ...kept,
        ...this.#pieceNews(),
        ...this.#mapNews(),
        ...(resources.length && {
          ua: Object.fromEntries(resources.map(({ i, c }) => [resourceKeys[i], c])),
        }),
        ...(runes.length && { ri: runes, rcs: this.ring }),
        ...(others.length && { ui: others, cs: this.grids }),
      },
    };
  }

  #pieceNews() {
    const { pieces } = this;
    const held = new Set<unknown>(pieces.map(({ uuid }) => uuid));
    const ue = pieces.filter(({ uuid }) => !this.#told.has(uuid));
    const rue = [...this.#told].filter((uuid) => !held.has(uuid));
    this.#told = held;
    return { ...(ue.length && { ue }), ...(rue.length && { rue }) };
  }

  #mapNews() {
    const ut = this.maps.filter((map) => !this.#toldMaps.includes(map));
    const rut = this.#toldMaps.filter((map) => !this.maps.includes(map)).map(({ uuid }) => uuid);
    this.#toldMaps = this.maps;
    return { ...(ut.length && { ut }), ...(rut.length && { rut }) };
  }

  #gridsOf(itemId: number): GridCell[] {
    return kindOf(itemId) === DataIdKind.Space ? this.ring : this.grids;
  }

  #add(itemId: number, count: number): void {
    this.#changed.add(itemId);
    const key = resourceKeys[itemId];
    if (key) {
      this.role()[key] = this.count(itemId) + count;
      return;
    }
    let left = count + (this.#store.get(itemId) ?? 0);
    if (apart.has(itemId) || (count < 0 && left > 0)) {
      this.#store.set(itemId, left);
      return;
    }
    // What comes in takes the supplies of its kind with it: a grid shows all that the player has.
    this.#store.delete(itemId);
    const grids = this.#gridsOf(itemId);
    const type = kindOf(itemId);
    const most = type === DataIdKind.EQUIPMENT ? 1 : (rows[itemId]?.maxnumber ?? DEFAULT_STACK);
    for (const grid of [...grids]) {
      if (grid.tid !== itemId || (left > 0 && grid.num >= most)) continue;
      const moved = left > 0 ? Math.min(left, most - grid.num) : Math.max(left, -grid.num);
      grid.num += moved;
      left -= moved;
      if (!grid.num) grids.splice(grids.indexOf(grid), 1);
      if (!left) return;
    }
    while (left > 0) {
      const uid = type === DataIdKind.EQUIPMENT ? `e${++this.#lastPiece}` : null;
      grids.push({ tid: itemId, num: Math.min(left, most), type, uid });
      left -= most;
    }
  }
}

/** Puts like to like: first what can be used, then what can be worn, then the rest, each with the finest in front. */
export function putInOrder(grids: GridCell[], { tables }: Pick<Player, 'tables'>): GridCell[] {
  const keys = ({ tid, num, type }: GridCell) => {
    // Most things are those of other modules.
    const { canuse, quality } = tables.item_base?.[Number(tid)] ?? rows[Number(tid)] ?? {};
    const isWorn = type === DataIdKind.EQUIPMENT;
    // Pills lie beside pills, and herbs beside herbs.
    const family = Math.floor(Number(tid) / 100);
    return [-Number(canuse ?? 0), -Number(isWorn), family, -Number(quality ?? 0), Number(tid), -num];
  };
  return grids.sort((a, b) => {
    const other = keys(b);
    return (
      keys(a)
        .map((key, place) => key - other[place]!)
        .find((difference) => difference) ?? 0
    );
  });
}

/** The bag of a player. */
export function bagOf(player: Player): Bag {
  return player.stateOf<{ bag: Bag }>('pack').bag;
}

function kindOf(itemId: number): number {
  return Number(rows[itemId]?.type ?? DataIdKind.ITEM);
}
