import { AvatarConfig } from '@/common/config/AvatarConfig';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type AttributeMap, addAttr, attributeRows } from '@/framework/helpers/attributes';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';

/** One acupoint of the chain. */
export interface AcupointRow {
  id: Numeric;
  /** Its layer, and its meridian in that, counted from 1. */
  hid: Numeric;
  sid: Numeric;
  /** -1 at the end of the chain. */
  next: Numeric;
  consume: string;
  /** The names of layer, meridian and acupoint. */
  heavy: string;
  eridians: string;
  acupoint: string;
  attr?: string;
  /** What completing the meridian gives; on its last acupoint only. */
  attr2?: string;
}

const IN_A_ROW = 5;

/** The chain of acupoints of the spiritual body: layers of meridians, all of one length. */
export class SpiritualBodyConfig extends BaseConfig {
  static readonly init = new Settings('spirits_init');
  static readonly base = new Table<AcupointRow>('spirits_base');

  /** The acupoints of a meridian. */
  static get maxLv(): number {
    return this.getInitNumber('maxLv');
  }

  /** The meridians of a layer. */
  static get maxEridians(): number {
    return this.getInitNumber('maxEridians');
  }

  static getSpiritsData(id: Numeric | undefined): AcupointRow | undefined {
    return this.base.get(id);
  }

  /** The acupoints of a meridian in their order; meridians count from 0 here. */
  static meridianOf(layer: Numeric | undefined, meridian: number): AcupointRow[] {
    return this.base.where('hid', layer).filter(({ sid }) => toNumber(sid) === meridian + 1);
  }

  /** All that the chain gives up to this acupoint, completed meridians included. */
  static getAccumulation(id: number): AttributeMap {
    const opened = this.base.rows.filter((row) => toNumber(row.id) <= id);
    return opened.reduce<AttributeMap>((sum, { attr, attr2 }) => addAttr(addAttr(sum, attr), attr2), {});
  }

  static percentDisplay(attributes: AttributeMap): [id: number, value: string][] {
    return attributeRows(attributes).map(({ k, v }) => [k, AvatarConfig.getValueStr(k, v)]);
  }

  /** Where the acupoints lie on the picture of a meridian: a winding line, another for each picture. */
  static posXY(pictureId: number): { x: number; y: number }[] {
    return Array.from({ length: this.maxLv }, (_, index) => {
      const [row, place] = [Math.floor(index / IN_A_ROW), index % IN_A_ROW];
      const column = row % 2 ? IN_A_ROW - 1 - place : place;
      return { x: 60 + column * 105, y: 36 + row * 84 + Math.round(12 * Math.sin(column * 1.7 + pictureId)) };
    });
  }
}

/** "layer · meridian" */
export function titleOf(row: AcupointRow | undefined): string {
  return row ? `${row.heavy} · ${row.eridians}` : '';
}

export function nodeImage(isOpen: boolean): string {
  return isOpen ? 'img_ltsj_ld_png' : 'img_ltsj_an_png';
}
