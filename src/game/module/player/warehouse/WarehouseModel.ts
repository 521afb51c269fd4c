import { fillGrids, type GridCell, holds, type Thing } from '@/common/bag/GridCell';
import { removeFirst } from '@/common/bag/removeFirst';
import { ItemConfig } from '@/common/config/ItemConfig';
import type { Numeric } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { Rule } from '@/framework/module/Rule';
import { patch, patchById, removeById, set } from '@/framework/module/rules';
import type { EquipmentRecord } from '@/game/module/growth/equipment/EquipmentVo';

interface Treasure {
  uuid: Numeric;
  /** Of a map: the chapter of the dungeon that it shows. */
  did?: number;
}

interface WarehouseGrid extends GridCell {
  widx: number;
  /** The section of the warehouse that it belongs to. */
  maintype?: number | undefined;
}

/** The section of everything. */
export const EVERYTHING = 0;

const GRIDS = 48;

/** What the player has put aside. */
export class WarehouseModel extends BaseModel {
  /** All of each kind; those that have changed; the ids of those that are gone. */
  static override readonly rules = {
    cs: set,
    ucs: patch.into('cs'),
    es: set.into('equipDic').as(byUuid),
    res: removeById('uuid').into('equipDic'),
    ues: patchById('uuid').into('equipDic'),
    ts: set,
    rts: removeFirst.into('ts'),
    uts: new Rule({ take: replaced }).into('ts'),
  };

  /** The grids by their keys; nothing before they are loaded. One that was emptied may still be named, with `num` 0. */
  cs: Record<number, GridCell> | undefined = undefined;
  equipDic: Record<string, EquipmentRecord> = {};
  ts: readonly Treasure[] = [];
  cd = new Countdown();

  /** The grids in use whose things belong to a section, by rising key. */
  getGridDataByType(section: number): WarehouseGrid[] {
    const grids = Object.entries(this.cs ?? {}).map(([key, cell]) => {
      const maintype = ItemConfig.getItemData(cell.tid ?? undefined)?.maintype;
      return { ...cell, widx: Number(key), maintype, isWarehouse: true };
    });
    return section === EVERYTHING ? grids : grids.filter(({ maintype }) => Number(maintype) === section);
  }

  getWarehouseGrids(section: number): GridCell[] {
    return fillGrids(this.getGridDataByType(section), GRIDS);
  }

  /** The grid that a thing lies in by now; nothing when it is gone. */
  findGrid(thing: Thing, key = 0): WarehouseGrid | undefined {
    const grids = this.getGridDataByType(EVERYTHING).filter((grid) => holds(grid, thing));
    return grids.find(({ widx }) => widx === key) ?? grids[0];
  }

  getTreasureVo(uuid: Numeric | null | undefined): Treasure | undefined {
    return this.ts.find((treasure) => treasure.uuid === uuid);
  }

  /** An attribute of the worn piece that takes the place of this one; nothing when none is worn there. */
  getWearEquipAttr(uuid: Numeric, attributeId: number): number | undefined {
    const kindOf = (piece: EquipmentRecord | undefined) => ItemConfig.getItemData(piece?.tid)?.kind;
    const kind = kindOf(this.equipDic[uuid]);
    const worn = Object.values(this.equipDic).find((piece) => piece.iw && kindOf(piece) === kind);
    return worn && (worn.avos?.ats?.find(({ k }) => k === attributeId)?.v ?? 0);
  }
}

function byUuid(pieces: readonly EquipmentRecord[]): Record<string, EquipmentRecord> {
  return Object.fromEntries(pieces.map((piece) => [piece.uuid, piece]));
}

/** New records stand at the end, also those of things that were there before. */
function replaced(held: unknown, news: unknown): Treasure[] {
  const latest = news as readonly Treasure[];
  const others = ((held ?? []) as readonly Treasure[]).filter(
    ({ uuid }) => !latest.some((treasure) => treasure.uuid === uuid),
  );
  return [...others, ...latest];
}
