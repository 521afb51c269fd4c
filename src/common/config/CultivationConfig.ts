import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

/** A realm level. */
interface BoundaryRow {
  level: number;
  /** The two parts of its name. */
  boundaryrank: string;
  boundarylv: string;
  /** The experience that the breakthrough from here takes, and the pill that helps. */
  reqexp: number;
  reqitem: number;
  /** The least and the most experience gained at each idle tick. */
  minexp: number;
  maxexp: number;
}

/** A level of the body cultivation. */
interface BodyRow {
  id: number;
  /** The two parts of its name. */
  bodyrank: string;
  bodylv: string;
  /** The experience that tempering the body from here takes. */
  reqexp: number;
}

/** The ladder of realms that every level stands for, and that of the body beside it. */
export class CultivationConfig extends BaseConfig {
  static readonly init = new Settings('cultivation_init', '未配置');
  static readonly boundary = new Table<BoundaryRow>('cultivation_boundary');
  static readonly body = new Table<BodyRow>('cultivation_body');

  /** A realm level. Above the highest one it is that one. */
  static getBoundaryByLv(level: Numeric | undefined): BoundaryRow | undefined {
    return rowOf(this.boundary, 'level', level);
  }

  /** A body level. Above the highest one it is that one. */
  static getBodyByLv(level: Numeric | undefined): BodyRow | undefined {
    return rowOf(this.body, 'id', level);
  }

  /** The full name of a realm level; empty for a level that there is not. */
  static getBoundaryName(level: Numeric | undefined): string {
    const { boundaryrank = '', boundarylv = '' } = this.getBoundaryByLv(level) ?? {};
    return boundaryrank + boundarylv;
  }

  /** The name of the realm alone, without the level in it. */
  static getBoundaryName2(level: Numeric | undefined): string {
    return this.getBoundaryByLv(level)?.boundaryrank ?? '';
  }

  static getBodyName(level: Numeric | undefined): string {
    const { bodyrank = '', bodylv = '' } = this.getBodyByLv(level) ?? {};
    return bodyrank + bodylv;
  }
}

function rowOf<Row extends object>(
  table: Table<Row>,
  column: keyof Row,
  level: Numeric | undefined,
): Row | undefined {
  return Number(level) > table.size ? table.rows.at(-1) : table.where(column, Number(level))[0];
}
