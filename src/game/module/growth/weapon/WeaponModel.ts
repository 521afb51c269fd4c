import { AvatarConfig } from '@/common/config/AvatarConfig';
import { type Fetter, fettersOf } from '@/common/growth/Fetter';
import { type Step, step } from '@/common/growth/step';
import { ItemUtils } from '@/common/ItemUtils';
import { type AttributeMap, addAttr, attrStrToMap } from '@/framework/helpers/attributes';
import { type ItemPair, type ItemVo, toNumber, toPair } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MergeOptions } from '@/framework/module/merge';
import { patch, patchById } from '@/framework/module/rules';
import { WeaponConfig } from './WeaponConfig';
import { WeaponClearType } from './WeaponConst';

/** An active weapon. */
export interface WeaponVo {
  tid: number;
  /** Its level, and the experience towards the next. */
  lv: number;
  exp: number;
  /** Its stage, its grade, and the attempts at the next grade that have failed. */
  sLv: number;
  rLv: number;
  rn: number;
  /** How far it is awakened. */
  alv: number;
  /** Its best attributes. */
  allAttr: AttributeMap;
}

const INACTIVE = { lv: 0, exp: 0, sLv: 0, rLv: 0, rn: 0, alv: 0, allAttr: {} };

/** The player's divine weapons, and where the next step of each of their ways stands. */
export class WeaponModel extends BaseModel {
  static override readonly rules = { wvs: patchById('tid'), is: patch, fet: patch };

  /** The active weapons by id. */
  wvs: Readonly<Record<number, WeaponVo>> = {};
  /** The spare weapons: counts by item id. */
  is: Record<number, number> = {};
  /** The levels of the fetters by group. */
  fet: Readonly<Record<number, number>> = {};

  override updateData(body: object, options?: MergeOptions): void {
    if (options?.replace) [this.is, this.fet] = [{}, {}];
    super.updateData(body, options);
  }

  /** Takes the counts of an item push; the bag tells the screens. */
  updateBag(counts: readonly ItemVo[]): void {
    for (const { i, c } of counts) this.is[toNumber(i)] = toNumber(c);
  }

  getItemNum(itemId: number): number {
    return this.is[itemId] ?? 0;
  }

  /** The weapon bag, by rising item id. */
  get spares(): ItemPair[] {
    return Object.entries(this.is).map(([item, v]) => ({ k: Number(item), v }));
  }

  isActive(id: number): boolean {
    return id in this.wvs;
  }

  /** Only the spares of active weapons can be used up. */
  isConsumable(itemId: number): boolean {
    const weapon = WeaponConfig.weaponOfItem(itemId);
    return weapon !== undefined && this.isActive(weapon.id);
  }

  /** A weapon's record; all 0 for one that isn't active. */
  weapon(tid: number): WeaponVo {
    return { ...INACTIVE, ...this.wvs[tid], tid };
  }

  getHaveExp(): number {
    return WeaponConfig.expItems.reduce((sum, { k, v }) => sum + ItemUtils.getItemCount(k) * v, 0);
  }

  getHaveWeapon(): number {
    return this.spares.reduce((sum, { k, v }) => (this.isConsumable(k) ? sum + v : sum), 0);
  }

  activeStep(id: number): Step {
    return step({ top: this.isActive(id), cost: { k: toNumber(WeaponConfig.base.get(id)?.item), v: 1 } });
  }

  levelStep(id: number): Step {
    const { lv, exp } = this.weapon(id);
    const next = WeaponConfig.lv.get(lv + 1);
    return step({ top: !next, affordable: this.getHaveExp() >= Math.max(1, toNumber(next?.exp) - exp) });
  }

  stageStep(id: number): Step {
    const next = WeaponConfig.stageRow(id, this.weapon(id).sLv + 1);
    return step({ top: !next, cost: next && { k: WeaponConfig.getInitNumber('strengItem'), v: next.num } });
  }

  /** How many spare weapons the next attempt to refine it takes. */
  refineCost(id: number): number {
    return toNumber(WeaponConfig.refinecost.get(this.weapon(id).rLv)?.costnum);
  }

  gradeStep(id: number): Step {
    return step({
      top: !WeaponConfig.refinecost.get(this.weapon(id).rLv + 1),
      affordable: this.getHaveWeapon() >= this.refineCost(id),
    });
  }

  awakeStep(id: number): Step {
    const next = WeaponConfig.awake.get(this.weapon(id).alv + 1);
    return step({ top: !next, affordable: this.getHaveWeapon() >= toNumber(next?.num) });
  }

  polishStep(id: number, way: WeaponClearType): Step {
    const { allAttr, sLv } = this.weapon(id);
    if (way === WeaponClearType.attr) {
      return step({
        top: !this.isAttrClearMax(allAttr, sLv),
        cost: WeaponConfig.getInitValue('polishAttrItem'),
      });
    }
    const kinds = Object.keys(allAttr).length;
    const { k } = toPair(WeaponConfig.getInitValue('polishTypeItem'));
    return step({ top: kinds >= WeaponConfig.maxStageAttr, cost: { k, v: kinds } });
  }

  isCanActive(id: number): boolean {
    return this.activeStep(id).ready;
  }

  /** The first thing that can be done: 1 activate, 2 level, 3 stage, 4 grade, 5 awaken; 0 for nothing. */
  redType(id: number): number {
    if (!this.isActive(id)) return this.isCanActive(id) ? 1 : 0;
    const steps = [this.levelStep(id), this.stageStep(id), this.gradeStep(id), this.awakeStep(id)];
    const first = steps.findIndex(({ ready }) => ready);
    return first < 0 ? 0 : first + 2;
  }

  /** Whether polishing values can still raise one of them. */
  isAttrClearMax(allAttr: AttributeMap, stage: number): boolean {
    const ceilings = WeaponConfig.ceilings(stage);
    return Object.entries(allAttr).some(([id, value]) => value < (ceilings[Number(id)] ?? 0));
  }

  getBaseAttr(id: number, isNext = false): AttributeMap {
    return attrStrToMap(WeaponConfig.stageRow(id, this.weapon(id).sLv + (isNext ? 1 : 0))?.baseattr);
  }

  getLvAttr(level: number, isNext = false): AttributeMap {
    return WeaponConfig.levelAttributes(level + (isNext ? 1 : 0));
  }

  getPower(id: number): number {
    const { lv, rLv, alv, allAttr } = this.weapon(id);
    const grown = addAttr(this.getBaseAttr(id), this.getLvAttr(lv));
    const all = addAttr({}, grown, 1 + toNumber(WeaponConfig.refinecost.get(rLv)?.addition));
    return Math.floor(
      AvatarConfig.getPowerByAttrs(addAttr(addAttr(all, allAttr), WeaponConfig.awake.get(alv)?.attr)),
    );
  }

  get fetters(): Fetter[] {
    return fettersOf(WeaponConfig.fetter, {
      levelOf: (gid) => this.fet[gid] || undefined,
      rankOf: (id) => (this.isActive(id) ? this.weapon(id).rLv : undefined),
    });
  }

  getFetterRed(): boolean {
    return this.fetters.some((fetter) => fetter.step().ready);
  }

  getAllRed(): boolean {
    return WeaponConfig.base.rows.some(({ id }) => this.redType(id) > 0) || this.getFetterRed();
  }
}
