/*
 * Keeps what a player has put aside as a table of numbered grids, and answers the requests that
 * move things between it and the bag. A deposit leaves the bag first and is then stacked or given
 * a free key; a withdrawal or a sale goes through `take`, which changes the grid and drafts the
 * answer. Treasure maps live in a list beside the grids and must move whenever their grid does.
 * Answers carry the grids after the change, while what changed in the bag goes out as pushes.
 */
import { type Bag, bagOf, putInOrder } from '@sandbox/Bag';
import { numbered } from '@sandbox/growth';
import { isNewcomer } from '@sandbox/levelOf';
import { defineSandbox, type Player } from '@sandbox/module';
import items from '@sandbox/modules/common/common-items';
import { pieceRecord, pieceRows } from '@sandbox/pieces';
import type { GridCell } from '@/common/bag/GridCell';
import type { ItemRow } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { toPair } from '@/framework/helpers/rewards';

const rows = items.tables!.item_base as unknown as Record<number, ItemRow | undefined>;

const UNKNOWN = 400;
const NOT_ENOUGH = 401;
const NOTHING_OF_THAT = 419;
const REST = 5;

interface State {
  /** The grids by their keys. */
  cs: Record<number, GridCell>;
  /**
   * Joined to the grids by id: the `uuid` of a map equals the `uid` of the grid that holds it.
   */
  maps: Bag['maps'];
}

const piecesIn = (cs: State['cs']) =>
  Object.values(cs).flatMap((grid) => (pieceRows[Number(grid.tid)] ? [pieceRecord(grid)] : []));

/** What a grid reads that holds nothing any more. */
const EMPTY: GridCell = { tid: null, num: 0, type: null, uid: null };

/** Takes out of one grid and tells of that; nothing when it doesn't hold so many. */
function take({ cs }: State, key: unknown, itemId: unknown, count: unknown) {
  // The grid is returned as it was before, so its `num` is the old total. Taking 4 of 9 leaves a
  // grid of 5; taking all 9 deletes the key, and the answer then carries `EMPTY` under it, since a
  // key that is merely absent would tell of no change.
  const grid = cs[Number(key)];
  if (!grid || grid.tid !== Number(itemId) || grid.num < Number(count) || Number(count) < 1) return undefined;
  const left = { ...grid, num: grid.num - Number(count) };
  if (left.num) cs[Number(key)] = left;
  else delete cs[Number(key)];
  // Without a `uid` this is null, and spreading null into the body adds no field.
  const gone = grid.uid && { [pieceRows[Number(itemId)] ? 'res' : 'rts']: [grid.uid] };
  return { grid, body: { ucs: { [Number(key)]: left.num ? left : EMPTY }, ...gone } };
}

/** Puts things back into the bag; a piece or a treasure map stays the one that it is. */
function unpack(grids: readonly GridCell[], state: State, player: Player) {
  const bag = bagOf(player);
  for (const grid of grids) {
    if (grid.uid) bag.takeOff(grid);
    else bag.give([{ k: Number(grid.tid), v: grid.num }]);
    // Runs for stacked things too; their null `uid` matches no map with an id.
    moveMap(grid.uid, state, bag);
  }
  return bag.news();
}

/** A treasure map is known where it lies. */
function moveMap(uid: GridCell['uid'], from: { maps: Bag['maps'] }, to: { maps: Bag['maps'] }) {
  // Both lists are replaced, not changed in place, so callers must hand over the state or the bag
  // itself; a list taken out beforehand would go stale.
  const moved = from.maps.filter(({ uuid }) => uuid === uid);
  from.maps = from.maps.filter((map) => !moved.includes(map));
  to.maps = [...to.maps, ...moved];
  return moved;
}

/** What a player has put aside: nothing yet, if he has just begun. */
export default defineSandbox<State>({
  // Keys count from 1: index 0 gives key 1 with 2 pieces, index 7 gives key 8 with 51.
  state: (player) => ({
    cs: Object.fromEntries(
      (isNewcomer(player) ? [] : [1202, 1004, 1108, 1304, 1503, 1601, 1402, 1103]).map((tid, index) => [
        index + 1,
        { tid, num: index * 7 + 2, type: 1, uid: null },
      ]),
    ),
    maps: [],
  }),
  veteran: (state) => {
    // Key 9 is the next one after the eight above, and `map0` must be the same in both lines for
    // `moveMap` to find the map.
    state.cs[9] = { tid: 1414, num: 1, type: 1, uid: 'map0' };
    state.maps = [{ uuid: 'map0', did: 2 }];
  },
  replies: {
    STORAGE_LOAD_REQ: (_request, { cs, maps: ts }) => ({ body: { cs, es: piecesIn(cs), ts, cd: 0 } }),
    STORAGE_DEPOSIT_REQ: ({ ceilId, itemId, itemNum }, state, player) => {
      const { cs } = state;
      const bag = bagOf(player);
      const [tid, num] = [Number(itemId), Number(itemNum)];
      // `ceilId` counts from 1 and the bag's lists from 0. The same place is looked up in both
      // lists, and the one holding this `tid` counts. This is read before `takeFrom` changes the
      // bag.
      const from = [bag.grids, bag.ring].map((grids) => grids[Number(ceilId) - 1]);
      const { uid = null, type = null } = from.find((grid) => grid?.tid === tid) ?? {};
      if (!bag.takeFrom(Number(ceilId) - 1, tid, num)) return { state: NOT_ENOUGH };
      // Things without a `uid` join a grid of the same `tid`; one with a `uid` needs a grid of its
      // own. The search for a free key starts at 1 and fills gaps: with 1, 2 and 4 in use, the new
      // grid gets 3.
      const [known] = Object.entries(cs).find(([, grid]) => grid.tid === tid && !uid) ?? [];
      let key = Number(known ?? 1);
      while (!known && cs[key]) key++;
      const grid = { tid, num: num + (cs[key]?.num ?? 0), type, uid };
      cs[key] = grid;
      const ucs = { [key]: grid };
      const uts = moveMap(uid, bag, state);
      const ues = piecesIn(ucs);
      return { body: { ucs, ...(ues.length && { ues }), ...(uts.length && { uts }) }, pushes: bag.news() };
    },
    STORAGE_WITHDRAW_REQ: ({ ceilId, itemId, itemNum }, state, player) => {
      const taken = take(state, ceilId, itemId, itemNum);
      if (!taken) return { state: NOT_ENOUGH };
      // The number asked for replaces the old total, or withdrawing 4 of 9 would put 9 into the
      // bag.
      return { body: taken.body, pushes: unpack([{ ...taken.grid, num: Number(itemNum) }], state, player) };
    },
    STORAGE_WITHDRAW_ALL_REQ: ({ t }, state, player) => {
      const taken = Object.entries(state.cs).filter(
        ([, { tid }]) => !t || rows[Number(tid)]?.maintype === Number(t),
      );
      if (!taken.length) return { state: NOTHING_OF_THAT };
      for (const [key] of taken) delete state.cs[Number(key)];
      const grids = taken.map(([, grid]) => grid);
      // Must come before the body is built, because `unpack` takes the moved maps out of
      // `state.maps`.
      const pushes = unpack(grids, state, player);
      return { body: { cs: state.cs, es: piecesIn(state.cs), ts: state.maps }, pushes };
    },
    STORAGE_ORGANIZE_REQ: (_request, state, player) => {
      state.cs = numbered(putInOrder(Object.values(state.cs), player));
      return { body: { cs: state.cs, cd: REST } };
    },
    STORAGE_SELLITEM_REQ: ({ ceilId, itemId, sellNum }, state, player) => {
      const piece = pieceRows[Number(itemId)];
      // The price is settled before `take`, so a thing that has none, or a price of zero, is
      // refused with its grid untouched. `take` then checks that the grid really holds this
      // `itemId`.
      const sell = piece ? toPair(String(piece.sell)).v : rows[Number(itemId)]?.sell;
      if (!Number(sell)) return { state: UNKNOWN };
      const taken = take(state, ceilId, itemId, sellNum);
      if (!taken) return { state: NOT_ENOUGH };
      // A sold map goes to nobody, so it is dropped here instead of passing through `moveMap`.
      state.maps = state.maps.filter(({ uuid }) => uuid !== taken.grid.uid);
      const ob = [{ k: ItemIds.stone, v: Number(sell) * Number(sellNum) }];
      return { body: { ...taken.body, ob }, pushes: bagOf(player).give(ob).news() };
    },
  },
  tables: { tips_tips: { [NOTHING_OF_THAT]: { value: '此类之物，私库中并无存放' } } },
  texts: {
    12656: '全部',
    12678: '取出',
    12679: '全部取出',
    12705: '已存入私库',
    12706: '已取回行囊',
    12714: '私库空空如也',
  },
  titles: { ck_fonts_title_png: '私库' },
  visits: [['PackWarehouseView'], ['ItemConsume', { i: 1202, c: 2 }, 1, null, true]],
});
