import { AvatarConfig } from '@/common/config/AvatarConfig';
import { type Step, step } from '@/common/growth/step';
import { ItemUtils } from '@/common/ItemUtils';
import { type AttributeMap, addAttr, attrStrToMap, mulAttrObj } from '@/framework/helpers/attributes';
import { accAdd, accDiv, accSub } from '@/framework/helpers/decimals';
import { type ItemPair, toNumber } from '@/framework/helpers/rewards';
import { withoutNulls } from '@/framework/helpers/withoutNulls';
import { BaseModel } from '@/framework/module/BaseModel';
import { patch } from '@/framework/module/rules';
import { trRich } from '@/framework/tr';
import { CircleConfig } from './CircleConfig';
import { CircleType } from './CircleConst';

type ByType<Value> = Readonly<Record<number, Value>>;

/** A formation as the server tells of it, also another player's. */
export interface CircleRecord {
  /** The type that is out. */
  t?: number;
  /** Grade, stage, and the eyes condensed at this stage. */
  g?: number;
  clv?: number;
  ce?: number;
  /** By main attribute: what its type has gained by cultivation. */
  am?: Readonly<Record<number, { ats?: readonly ItemPair[] }>>;
  /** By type: the levels of awakening and of soaring. */
  awm?: ByType<number>;
  imms?: ByType<number>;
  /** The level of spirit injection, and the uses of purgatory. */
  spLv?: number;
  gn?: number;
}

const NEEDS_AWAKENING = 14444;

/** The player's formation, and where each of its next steps stands. */
export class CircleModel extends BaseModel {
  /** Types that a reply leaves out stay as they are. */
  static override readonly rules = { am: patch, awm: patch, imms: patch };

  t: number = CircleType.none;
  g = 0;
  clv = 0;
  ce = 0;
  am: NonNullable<CircleRecord['am']> = {};
  awm: ByType<number> = {};
  imms: ByType<number> = {};
  spLv = 0;
  spExp = 0;
  gn = 0;

  /** By type: all that cultivation has given it. */
  get allAttrMap(): ByType<AttributeMap> {
    return attributesByType(this.am);
  }

  /** By type: its main attribute, which is above 0 once it is activated. */
  get mainAttrMap(): ByType<number> {
    const all = this.allAttrMap;
    return Object.fromEntries(
      Object.entries(CircleConfig.attrMap).map(([type, id]) => [type, all[Number(type)]?.[id] ?? 0]),
    );
  }

  isActive(type: number): boolean {
    return (this.mainAttrMap[type] ?? 0) > 0;
  }

  getAwakeLv(type: number): number {
    return this.awm[type] ?? 0;
  }

  getSoarLv(type: number): number {
    return this.imms[type] ?? 0;
  }

  getLvAttr(grade = this.g): AttributeMap {
    return attrStrToMap(CircleConfig.lvMap.get(grade)?.attr);
  }

  getStageAttr(clv = this.clv, ce = this.ce): AttributeMap {
    const row = CircleConfig.stageMap.get(clv);
    return addAttr(attrStrToMap(row?.attr), row?.eyeattr, ce);
  }

  /** All that a formation gives: the player's own, or that of a record. */
  getAttr(record: CircleRecord = this): AttributeMap {
    const { g = 0, clv = 0, ce = 0, am = {}, awm = {}, spLv = 0, gn = 0, imms = {} } = withoutNulls(record);
    const bonus = accAdd(1, toNumber(CircleConfig.stageMap.get(clv)?.gradeadd));
    return [
      mulAttrObj(this.getLvAttr(g), bonus),
      this.getStageAttr(clv, ce),
      ...Object.values(attributesByType(am)),
      ...Object.entries(awm).map(([type, lv]) => CircleConfig.getAwakeAttr(Number(type), lv)),
      ...Object.entries(imms).map(([type, lv]) => CircleConfig.getSoarAttr(Number(type), lv)),
      CircleConfig.getInjectAttr(spLv),
      mulAttrObj(CircleConfig.exeAttr, gn),
    ].reduce((sum, part) => addAttr(sum, part), {});
  }

  getPower(): number {
    return AvatarConfig.getPowerByAttrs(this.getAttr());
  }

  gradeStep(): Step {
    const { lvMap } = CircleConfig;
    return step({ top: !lvMap.get(this.g + 1), cost: lvMap.get(this.g)?.cost });
  }

  /** All eyes of this stage are condensed, so the formation itself is next. */
  get hasAllEyes(): boolean {
    return this.ce >= toNumber(CircleConfig.stageMap.get(this.clv)?.eyes);
  }

  stageStep(): Step {
    const { stageMap } = CircleConfig;
    const row = stageMap.get(this.clv);
    return step({ top: !stageMap.get(this.clv + 1), cost: this.hasAllEyes ? row?.cost : row?.eyecost });
  }

  injectStep(): Step {
    const { injectMap, expItem } = CircleConfig;
    const top = toNumber(injectMap.get(this.spLv)?.cost) === -1 || !injectMap.get(this.spLv + 1);
    return step({ top, cost: { k: expItem.k, v: 1 } });
  }

  purgatoryStep(): Step {
    const { k, v } = CircleConfig.execriseItem;
    return step({ top: this.gn >= v, cost: { k, v: 1 } });
  }

  /** Activating a type, and after that cultivating it. */
  auraStep(type: number): Step {
    const main = this.mainAttrMap[type] ?? 0;
    const cost = { k: CircleConfig.propMap[type] ?? 0, v: main > 0 ? 1 : CircleConfig.activeCost };
    return step({ top: main >= CircleConfig.maxAttr, cost });
  }

  /** The props that one tap uses: as many as reach the cap, or all that are held. */
  propsToUse(type: number): number {
    const { maxAttr, attrMap, propMap } = CircleConfig;
    const each = CircleConfig.getPropAttr(type)[attrMap[type] ?? 0] || 1;
    const needed = Math.ceil(accDiv(accSub(maxAttr, this.mainAttrMap[type] ?? 0), each));
    return Math.min(ItemUtils.getItemCount(propMap[type] ?? 0), needed);
  }

  awakeStep(type: number): Step {
    const [rows, lv] = [CircleConfig.awakeMap[type], this.getAwakeLv(type)];
    return step({ top: !rows?.[lv + 1], cost: rows?.[lv]?.cost });
  }

  soarStep(type: number): Step {
    const [rows, lv] = [CircleConfig.soarMap[type], this.getSoarLv(type)];
    const need = toNumber(rows?.[lv + 1]?.grade);
    const blocked = this.getAwakeLv(type) < need && trRich(NEEDS_AWAKENING, need);
    return step({ top: !rows?.[lv + 1], cost: rows?.[lv]?.cost, blocked });
  }

  getAuraRedByType(type: number): boolean {
    return this.auraStep(type).ready || (this.isActive(type) && this.t === CircleType.none);
  }

  getAwakeRedByType(type: number): boolean {
    return this.isActive(type) && this.awakeStep(type).ready;
  }

  getAuraRed(): boolean {
    return CircleConfig.typeIds.some((type) => this.getAuraRedByType(type));
  }

  /** The grade's tab also leads to injection and purgatory. */
  getUpgradeRed(): boolean {
    return this.gradeStep().ready || this.injectStep().ready || this.purgatoryStep().ready;
  }

  getStageRed(): boolean {
    return this.stageStep().ready;
  }

  getAwakeRed(): boolean {
    return CircleConfig.typeIds.some((type) => this.getAwakeRedByType(type));
  }

  getSoarRed(): boolean {
    return CircleConfig.typeIds.some((type) => this.soarStep(type).ready);
  }

  getAllRed(): boolean {
    return (
      this.getUpgradeRed() ||
      this.getStageRed() ||
      this.getAuraRed() ||
      this.getAwakeRed() ||
      this.getSoarRed()
    );
  }
}

function attributesByType(am: NonNullable<CircleRecord['am']>): ByType<AttributeMap> {
  return Object.fromEntries(
    Object.entries(am).map(([id, { ats }]) => [CircleConfig.typeMap[Number(id)], addAttr({}, ats)]),
  );
}
