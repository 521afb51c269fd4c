import type { IconRow } from '@/common/map/readMapRows';
import type { Rich } from '@/engine/text/Rich';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemVo, type Numeric, toPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import type { MazeBuffRow } from '@/game/module/adventure/shared/tellBuff';

const NAME = 9217;

export interface LayerRow {
  type: Numeric;
  layer: Numeric;
  /** What the player must hold to take its exit. */
  cost: string;
}

export interface PalaceRow {
  type: Numeric;
  name: string;
  /** The picture of its entry. */
  icom: string;
  lv: Numeric;
  /** Whether it is shown. */
  shut?: Numeric;
  weeknum?: Numeric;
  /** Pictures: the floors, the horizontal and the vertical wall, the frame. */
  map: string;
  obstacles: string;
  border: string;
}

/** The tables of the palaces. */
export class DiGongConfig extends BaseConfig {
  static readonly init = new Settings('palace_init');
  static readonly map = new Table<LayerRow>('palace_map');
  static readonly base = new Table<PalaceRow>('palace_base');
  static readonly shop = new Table<{ id: Numeric; label: Numeric }>('palace_shop');
  static readonly buff = new Table<MazeBuffRow>('palace_buff');
  static readonly icon = new Table<IconRow>('palace_icon');

  static getDiGongData(): PalaceRow[] {
    return this.base.rows.toSorted((one, other) => Number(one.type) - Number(other.type));
  }

  /** The layers of a palace. */
  static getMapConf(type: Numeric | undefined): readonly LayerRow[] {
    return this.map.where('type', type);
  }

  /** The palace of a layer, and how far down that lies. */
  static nameOf({ type, layer }: LayerRow): Rich {
    return trRich(NAME, this.base.get(type)?.name, layer, this.getMapConf(type).length);
  }

  static getfloorByTypeLaper(type: Numeric, layer: number): LayerRow | undefined {
    return this.getMapConf(type).find((row) => Number(row.layer) === layer);
  }

  static getExchangeList(label: Numeric) {
    return this.shop.where('label', label).toSorted((one, other) => Number(one.id) - Number(other.id));
  }

  /** A sweep costs what all layers do. */
  static getMopUpCost(type: Numeric): ItemVo {
    const costs = this.getMapConf(type).map(({ cost }) => toPair(cost));
    return { i: costs[0]?.k ?? 0, c: costs.reduce((sum, { v }) => sum + v, 0) };
  }
}
