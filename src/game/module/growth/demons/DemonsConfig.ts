import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type ItemPair, type Numeric, toNumber, toPairList } from '@/framework/helpers/rewards';

interface StageRow {
  /** What clearing it gives, and the realm level that it asks for. */
  attr: string;
  challenge: Numeric;
}

interface FleshRow {
  /** How far each attribute can be tempered at this level, and what leads to the next. */
  attrmax: Numeric;
  breaknum: string;
  /** The body level that this level asks for. */
  demand: Numeric;
}

/** A tier of potential: the tempered values to reach, and its bonus as a fraction. */
export interface Potential {
  id: number;
  target: readonly ItemPair[];
  attr: number;
}

/** The tables of the inner-demon trial and of the tempering. */
export class DemonsConfig extends BaseConfig {
  static readonly init = new Settings('demons_init');
  static readonly piecewise = new Table<StageRow>('demons_piecewise');
  static readonly flesh = new Table<FleshRow>('demons_flesh');
  /** The attribute behind each key of the server. */
  static readonly attr = new Table<{ type: Numeric }>('demons_attr');
  static readonly potential = new Table<{ target: string; attr: Numeric }>('demons_potential');

  static getPiecewise(stage: number): StageRow | undefined {
    return this.piecewise.get(stage);
  }

  static getFlesh(level: number): FleshRow | undefined {
    return this.flesh.get(level);
  }

  static getFleMaxLv(): number {
    return toNumber(this.flesh.entries.at(-1)?.[0]);
  }

  static getAttrId(key: Numeric): number | undefined {
    return toNumber(this.attr.get(key)?.type) || undefined;
  }

  static getAttrIds(): number[] {
    return this.attr.map(({ type }) => Number(type));
  }

  /** The three items that temper, the weakest first. */
  static getItems(): number[] {
    return ['priItem', 'cenItem', 'senItem'].map((key) => toNumber(this.getInitList(key)[0]));
  }

  static getPotentials(): Potential[] {
    return this.potential.map(({ target, attr }, id) => ({
      id: Number(id),
      target: toPairList(target),
      attr: Number(attr),
    }));
  }
}
