import { accMul } from './decimals';
import {
  type ItemHolder,
  type ItemPair,
  type ItemVo,
  type Numeric,
  type Reward,
  strArraytoItemVo,
  sumListItem,
  toNumber,
  toPairList,
} from './rewards';

/** What every record of an item cell holds at least. */
export interface ItemCellData {
  item: ItemVo;
  showName: boolean;
  showNum: boolean;
  enable: boolean;
}

/** One item cell for each item of a reward in any form; the extra fields go into every cell. */
export function strToCommIconRenderData<Extra extends object = object>(
  reward: Reward | undefined,
  showName = false,
  showNum = true,
  enable = false,
  extra?: Extra,
): (ItemCellData & Extra)[] {
  return strArraytoItemVo(reward).map((item) => toCell(item, { showName, showNum, enable }, extra));
}

/** The item cell of one item in any form; what is no item gives a cell without one. */
export function strToItemData<Extra extends object = object>(
  item: string | readonly Numeric[] | ItemVo | ItemPair | undefined,
  showName = false,
  showNum = true,
  enable = false,
  extra?: Extra,
): Omit<ItemCellData, 'item'> & ItemHolder & Extra {
  const reward = typeof item === 'string' ? item : item && [item];
  return toCell(strArraytoItemVo(reward)[0], { showName, showNum, enable }, extra);
}

/** The item cells of a reward text. What only may drop shows no count, since it is not promised. */
export function toCommIconRDataList(text: string | undefined, isRandom = false): ItemCellData[] {
  return strToCommIconRenderData(text, false, !isRandom);
}

/** Multiplies the counts of item cells in place. */
export function addCommIconRenderDataList<Cell extends ItemHolder>(cells: Cell[], factor: number): Cell[] {
  for (const { item } of cells) if (item) item.c = accMul(toNumber(item.c), factor);
  return cells;
}

/** Lowers the counts of item cells in place by what is lost that many times, never below 0. */
export function subCommIconRenderDataList<Cell extends ItemHolder>(
  cells: Cell[],
  loss: string,
  times: number,
): Cell[] {
  const lost = new Map(sumListItem(toPairList(loss)).map(({ k, v }) => [k, v * times]));
  for (const { item } of cells) {
    if (item) item.c = Math.max(0, toNumber(item.c) - (lost.get(toNumber(item.i)) ?? 0));
  }
  return cells;
}

function toCell<Item extends ItemVo | undefined, Extra extends object>(
  item: Item,
  flags: Omit<ItemCellData, 'item'>,
  extra: Extra | undefined,
): { item: Item } & Omit<ItemCellData, 'item'> & Extra {
  return { item, ...flags, ...(extra as Extra) };
}
