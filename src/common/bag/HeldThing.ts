import { DataIdKind } from '@/common/config/DataIdKind';
import { ItemConfig } from '@/common/config/ItemConfig';
import { App } from '@/framework/App';
import type { ItemVo, Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { findGrid } from './GridCell';

/** A thing that the player has tapped, and where it lay then. */
export interface HeldThing {
  readonly item: Readonly<ItemVo>;
  /** Counted from 0 in the bag and the ring; in the warehouse the key of its grid. Nothing outside of them. */
  readonly place: number | undefined;
  readonly uid?: Numeric | null | undefined;
  readonly isWarehouse: boolean;
}

/** Where a thing lies by now and how many there are; nothing when it is gone. */
export function findThing({ item, place, uid, isWarehouse }: HeldThing) {
  const models = App.ControllerManager;
  const thing = { tid: item.i, uid };
  if (isWarehouse) {
    const warehouse = models.getControllerModel(ControllerConst.Warehouse);
    const grid = warehouse.findGrid(thing, place);
    return grid && { place: grid.widx, count: grid.num };
  }
  const isRune = Number(ItemConfig.getItemData(item.i)?.type) === DataIdKind.Space;
  const bag = models.getControllerModel(ControllerConst.Pack).gridData;
  const ring = models.getControllerModel(ControllerConst.Space).spaceData;
  for (const grids of isRune ? [ring, bag] : [bag, ring]) {
    const found = findGrid(grids, thing, place);
    if (found !== undefined) return { place: found, count: grids[found]!.num };
  }
  return undefined;
}
