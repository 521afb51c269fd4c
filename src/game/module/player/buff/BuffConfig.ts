import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';

export interface BuffRow {
  name: string;
  /** The ids of its effects, joined by ";". */
  effectid: string;
  /** Of the buffs of a group only the one of the highest level counts. */
  buffgroup: Numeric;
  buffgrouplv: Numeric;
}

export interface BuffEffectRow {
  /** What it changes: a type, and a kind within that. */
  effecttype: Numeric;
  effect: Numeric;
  value: Numeric;
}

/** What buffs do. */
export class BuffConfig extends BaseConfig {
  static readonly base = new Table<BuffRow>('buff_base');
  static readonly effect = new Table<BuffEffectRow>('buff_effect');
  static readonly effecttype = new Table<{ type: number }>('buff_effecttype');

  static getBase(buffId: Numeric): BuffRow | undefined {
    return this.base.get(buffId);
  }

  static getEffect(effectId: Numeric): BuffEffectRow | undefined {
    return this.effect.get(effectId);
  }

  /** All that a buff does. */
  static effectsOf(buffId: Numeric): BuffEffectRow[] {
    return splitMuilt(this.getBase(buffId)?.effectid, ';').flatMap((id) => this.getEffect(id) ?? []);
  }

  /** How much the first effect of a buff is worth. */
  static getEffectValue(buffId: Numeric): number {
    return toNumber(this.#firstEffect(buffId)?.value);
  }

  /** How the first effect of a buff is shown. */
  static getShowType(buffId: Numeric): number | undefined {
    return this.effecttype.get(this.#firstEffect(buffId)?.effecttype)?.type;
  }

  static #firstEffect(buffId: Numeric): BuffEffectRow | undefined {
    const [first] = splitMuilt(this.getBase(buffId)?.effectid, ';');
    return first === undefined ? undefined : this.getEffect(first);
  }
}
