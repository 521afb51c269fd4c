import { bagOf } from '@sandbox/Bag';
import { numbered } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import items from '@sandbox/modules/common/common-items';
import { pieceRecord, pieceRows } from '@sandbox/pieces';
import type { GridCell } from '@/common/bag/GridCell';
import type { ItemRow } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { toPair } from '@/framework/helpers/rewards';

const rows = items.tables!.item_base as unknown as Record<number, ItemRow | undefined>;

const UNKNOWN = 400;
const NOT_ENOUGH = 401;
const REST = 5;

/** The grids by their keys. */
interface State {
  cs: Record<number, GridCell>;
}

const piecesIn = (cs: State['cs']) =>
  Object.values(cs).flatMap((grid) => (grid.uid ? [pieceRecord(grid)] : []));

/** Takes out of one grid; false when that doesn't hold so many. */
function take({ cs }: State, key: unknown, itemId: unknown, count: unknown): boolean {
  const grid = cs[Number(key)];
  if (!grid || grid.tid !== Number(itemId) || grid.num < Number(count) || Number(count) < 1) return false;
  grid.num -= Number(count);
  if (!grid.num) delete cs[Number(key)];
  return true;
}

/** What a player has put aside. */
export default defineSandbox<State>({
  state: () => ({
    cs: Object.fromEntries(
      [1202, 1004, 1108, 1304, 1503, 1601, 1402, 1103].map((tid, index) => [
        index + 1,
        { tid, num: index * 7 + 2, type: 1, uid: null },
      ]),
    ),
  }),
  replies: {
    STORAGE_LOAD_REQ: (_request, { cs }) => ({ body: { cs, es: piecesIn(cs), ts: [], cd: 0 } }),
    STORAGE_DEPOSIT_REQ: ({ ceilId, itemId, itemNum }, { cs }, player) => {
      const bag = bagOf(player);
      const [tid, num] = [Number(itemId), Number(itemNum)];
      const { uid = null, type = rows[tid]?.type } = pieceRows[tid]
        ? (bag.grids[Number(ceilId) - 1] ?? {})
        : {};
      if (!bag.takeFrom(Number(ceilId) - 1, tid, num)) return { state: NOT_ENOUGH };
      const [known] = Object.entries(cs).find(([, grid]) => grid.tid === tid && !uid) ?? [];
      let key = Number(known ?? 1);
      while (!known && cs[key]) key++;
      cs[key] = { tid, num: num + (cs[key]?.num ?? 0), type, uid };
      return { body: { ucs: { [key]: cs[key] }, es: piecesIn(cs) }, pushes: bag.news() };
    },
    STORAGE_WITHDRAW_REQ: ({ ceilId, itemId, itemNum }, state, player) => {
      if (!take(state, ceilId, itemId, itemNum)) return { state: NOT_ENOUGH };
      const pushes = bagOf(player)
        .give([{ k: Number(itemId), v: Number(itemNum) }])
        .news();
      return { body: { cs: state.cs }, pushes };
    },
    STORAGE_WITHDRAW_ALL_REQ: ({ t }, state, player) => {
      const bag = bagOf(player);
      const taken = Object.entries(state.cs).filter(
        ([, { tid }]) => !t || rows[Number(tid)]?.maintype === Number(t),
      );
      if (!taken.length) return { state: NOT_ENOUGH };
      for (const [key, { tid, num }] of taken) {
        delete state.cs[Number(key)];
        bag.give([{ k: Number(tid), v: num }]);
      }
      return { body: { cs: state.cs }, pushes: bag.news() };
    },
    STORAGE_ORGANIZE_REQ: (_request, state) => {
      const grids = Object.values(state.cs).sort((a, b) => Number(a.tid) - Number(b.tid));
      state.cs = numbered(grids);
      return { body: { cs: state.cs, cd: REST } };
    },
    STORAGE_SELLITEM_REQ: ({ ceilId, itemId, sellNum }, state, player) => {
      const piece = pieceRows[Number(itemId)];
      const sell = piece ? toPair(String(piece.sell)).v : rows[Number(itemId)]?.sell;
      if (!Number(sell)) return { state: UNKNOWN };
      if (!take(state, ceilId, itemId, sellNum)) return { state: NOT_ENOUGH };
      const ob = [{ k: ItemIds.stone, v: Number(sell) * Number(sellNum) }];
      return { body: { cs: state.cs, ob }, pushes: bagOf(player).give(ob).news() };
    },
  },
  texts: {
    12656: '全部',
    12678: '取出',
    12679: '全部取出',
    12705: '已存入仓库',
    12706: '已取回行囊',
    12714: '仓库空空如也',
  },
  titles: { ck_fonts_title_png: '仓库' },
  visits: [['PackWarehouseView'], ['ItemConsume', { i: 1202, c: 2 }, 1, null, true]],
});
