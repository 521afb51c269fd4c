import { accAdd } from '@/framework/helpers/decimals';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { patchById, removeById, setById } from '@/framework/module/rules';
import { BuffConfig } from './BuffConfig';
import { BuffVo } from './BuffVo';

const makeBuff = (record: object) => new BuffVo(record);

/** The buffs of the role. */
export class BuffModel extends BaseModel {
  /** All buffs; those that are new or changed; the ids of those that are over. */
  static override readonly rules = {
    bs: setById('u').into('buffDict').as(makeBuff),
    ub: patchById('u').into('buffDict').as(makeBuff),
    rb: removeById('u').into('buffDict'),
  };

  /** By `u`. */
  buffDict: Readonly<Record<number, BuffVo>> = {};

  getBuffVo(id: number): BuffVo | undefined {
    return this.buffDict[id];
  }

  /** What all buffs together add to something. Of each group of buffs the highest level counts, and that once. */
  getBuffAdd(type: Numeric, kind: Numeric = 0): number {
    const counted = new Map<string, { level: number; value: number }>();
    for (const { i } of Object.values(this.buffDict)) {
      const { buffgroup, buffgrouplv } = BuffConfig.getBase(i) ?? {};
      const level = toNumber(buffgrouplv);
      const effect = BuffConfig.effectsOf(i).find(
        ({ effecttype, effect }) => Number(effecttype) === Number(type) && Number(effect) === Number(kind),
      );
      const rival = counted.get(String(buffgroup));
      if (effect && (!rival || rival.level < level)) {
        counted.set(String(buffgroup), { level, value: toNumber(effect.value) });
      }
    }
    return [...counted.values()].reduce((sum, { value }) => accAdd(sum, value), 0);
  }
}
