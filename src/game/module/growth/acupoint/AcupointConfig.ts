import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

interface AcupointRow {
  pointid: Numeric;
  lv: Numeric;
  attr: string;
  /** What leads to this level. */
  item: string;
}

export interface RegionRow {
  region: Numeric;
  lv: Numeric;
  attr: string;
  /** 1: its values are plain numbers. */
  show: Numeric;
  /** The acupoints that lead to this level, joined by ",", and the level that they need. */
  compose: Numeric;
  pointlv: Numeric;
}

/** The tables of the acupoints and of the dantian's regions. */
export class AcupointConfig extends BaseConfig {
  static readonly init = new Settings('acupoint_init');
  static readonly acupoint = new Table<AcupointRow>('acupoint_acupoint');
  static readonly region = new Table<RegionRow>('acupoint_region');

  /** The name of an acupoint, counted from 1. */
  static nameOf(id: number): string {
    return this.getInitList('acupointName')[id - 1] ?? '';
  }

  static getConfVo(pointid: number, level: number): AcupointRow | undefined {
    return this.acupoint.find({ pointid, lv: level });
  }

  static getRegoinVo(region: number, level: number): RegionRow | undefined {
    return this.region.find({ region, lv: level });
  }
}
