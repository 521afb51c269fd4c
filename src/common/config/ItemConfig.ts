import type { Rich, Words } from '@/engine/text/Rich';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { type GameTables, Table } from '@/framework/config/Table';
import { toHtmlStr } from '@/framework/helpers/format';
import { itemNames } from '@/framework/helpers/rewards';
import { ColorUtils } from '../color/ColorUtils';
import { DataIdKind } from './DataIdKind';

/** Anything that is owned and counted by an item id. */
export interface ItemRow {
  id: number;
  name: string;
  icon: string;
  desc: string;
  /** From 1; things without a quality have none or 0. */
  quality?: number;
  /** One of `DataIdKind`. */
  type: number;
  /** Equipment: where it is worn. */
  kind?: number;
  /** One of `EffectType`, and what that needs to know. */
  effecttype?: number;
  param?: string;
  /** How many lie in one grid of the bag. */
  maxnumber?: number;
  /** The role level that using it takes. */
  useparam?: number | string;
  /** 0: it can't be used from the bag. */
  canuse?: number;
  /** "caption;jump id;argument": using it opens a screen instead. */
  goto?: string;
  /** "caption:jump id;...": where it comes from. */
  link?: string;
  /** The price of one, paid as `selltype` says; of equipment "item:count". */
  sell?: number | string;
  /** 0: can't be sold; 2: for gold; else for stones. */
  selltype?: number;
  /** The section of the warehouse that holds it. */
  maintype?: number;
  /** A colour of its own for the name in its details. */
  yhcolour?: string;
  /** 1: forged equipment. */
  forge?: number;
  meltexp?: number;
  /** 0: the resource is on the player's list of resources, at the place that `sort` says. */
  display?: number;
  sort?: number;
}

/** The bag at one of its sizes. */
export interface CapRow {
  /** How many grids it has. */
  initnum: number;
  /** "item:count": what one more grid costs. */
  cost: string;
  show: string;
}

interface WarehouseRow {
  id: number;
  name: string;
  maintype: number;
}

/** The tables that items come from. Where two know an id, the later one has it. */
const SOURCES = [
  'item_base',
  'item_resource',
  'production_baseexp',
  'equip_base',
  'fabao_item',
  'daghunt_item',
  'weapon_item',
  'petepuip_equip',
  'soultreasure_base',
  'fashion_title',
];

/** All items of the game in one table. */
export class ItemConfig extends BaseConfig {
  static readonly cap = new Table<CapRow>('item_cap');
  static readonly warehouse = new Table<WarehouseRow>('item_warehouse');
  static readonly itemObj = new Table<ItemRow>('items');

  static override initConfig(tables: GameTables): void {
    super.initConfig(tables);
    this.itemObj.fill({ items: Object.assign({}, ...SOURCES.map((name) => tables[name])) });
  }

  static getItemData(id: number | string | undefined): ItemRow | undefined {
    return this.itemObj.get(id);
  }

  /** The name of an item, on request in the colour of its quality. An unknown item is called by its id. */
  static getItemName(id: number | string, coloured?: false): string;
  static getItemName(id: number | string, coloured: true): Rich;
  static getItemName(id: number | string, coloured = false): Words {
    const { name = String(id), quality = 0 } = this.getItemData(id) ?? {};
    return coloured ? toHtmlStr(name, { color: ColorUtils.getColorByQuaily(quality) }) : name;
  }

  static getItemIcon(id: number | string): string {
    return this.getItemData(id)?.icon ?? '';
  }

  static getItemQua(id: number | string): number {
    return this.getItemData(id)?.quality ?? 0;
  }

  /** The items with an effect, by id. */
  static getEffectTypeData(effectType: number): ItemRow[] {
    return [...this.itemObj.where('effecttype', effectType)];
  }

  /** The items of a kind, by id. */
  static getItemDatasByType(kind: number): ItemRow[] {
    return [...this.itemObj.where('type', kind)];
  }

  static getWarehouseCategory(): WarehouseRow[] {
    return [...this.warehouse.rows].sort((a, b) => a.id - b.id);
  }

  static isWeapon(id: number | string): boolean {
    return Number(this.getItemData(id)?.type) === DataIdKind.Weapon;
  }
}

itemNames.lookup = (id) => ItemConfig.getItemName(id);
