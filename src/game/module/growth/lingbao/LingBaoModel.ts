import { ItemConfig } from '@/common/config/ItemConfig';
import type { Price } from '@/common/growth/step';
import { ItemUtils } from '@/common/ItemUtils';
import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { type AttributeMap, addAttr, attrToZero } from '@/framework/helpers/attributes';
import { accAdd } from '@/framework/helpers/decimals';
import { type ItemPair, type ItemVo, toNumber, toPair } from '@/framework/helpers/rewards';
import { sortList } from '@/framework/helpers/sortList';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { LingBaoConfig } from './LingBaoConfig';
import { LingBaoCardType, LingBaoEffectType } from './LingBaoConst';
import {
  type LingBaoRecord,
  type LingBaoVo,
  powerOf,
  roleAttributes,
  starEffects,
  toLingBaoVo,
} from './LingBaoVo';

export interface LingBaoBody {
  /** Treasures that are new or changed, each whole; a reply may bring the one as `vo`. */
  lbs?: readonly LingBaoRecord[];
  vo?: LingBaoRecord;
  /** Levels in the book that have changed, by treasure. */
  bks?: Readonly<Record<string, number>>;
}

/** The effects that are summed over all treasures, and those that a treasure keeps to itself. */
const TOTALS = ['alc', 'frg', 'stu', 'sexp', 'sa', 'at'] as const;
const OWN = ['sw', 'sx'] as const;
const FRACTIONS: readonly string[] = ['sexp', 'sa'];

/** All soul treasures, owned or not, and what their skills add up to. */
export class LingBaoModel extends BaseModel {
  /** By falling id. A merge puts new records in their places. */
  allLingBaoVo = LingBaoConfig.base
    .map((_row, tid) => toLingBaoVo({ tid: Number(tid) }))
    .sort((a, b) => b.tid - a.tid);
  its: unknown;
  /** What the last step has gained: experience, or points of a side. */
  ae = 0;
  /** The treasure that possesses the role; 0 for none. */
  fs = 0;

  /** What the skills add for production and the sect; see `LingBaoEffectType`. */
  alc = 0;
  frg = 0;
  stu = 0;
  sexp = 0;
  sa = 0;
  at = 0;

  override updateData(body: LingBaoBody): void {
    super.updateData(body, { only: ['its', 'ae', 'fs'] });
    for (const record of body.lbs ?? []) this.#replace(record);
    for (const [tid, bookLv] of Object.entries(body.bks ?? {})) {
      const bookValue = LingBaoConfig.getBookValueInfo(Number(tid))[bookLv] ?? 0;
      Object.assign(this.getLingBaoVoById(Number(tid)), { bookLv, bookValue });
    }
    if (body.vo) this.#replace(body.vo);
    for (const total of TOTALS) this[total] = 0;
    for (const vo of this.allLingBaoVo) {
      vo.isFushen = this.isFuShen(vo);
      this.setEffectType(vo);
    }
  }

  /** Applies the skills of a treasure and works out its power. One that is only shown adds nothing to the totals. */
  setEffectType(vo: LingBaoVo, isOnlyShown = false): void {
    const ascended = vo.im ? LingBaoConfig.getImmEffects(vo.tid) : [];
    for (const effect of [...starEffects(vo), ...ascended]) this.#apply(effect, vo, isOnlyShown);
    if (!ascended.length) vo.sw = vo.sx = 0;
    vo.sc = powerOf(vo);
  }

  /** The treasure of another player, ready to be shown. */
  toShownVo(record: LingBaoRecord): LingBaoVo {
    const vo = toLingBaoVo(record);
    this.setEffectType(vo, true);
    return vo;
  }

  changeRoleAttr(vo: LingBaoVo): { attrId: number; value: number }[] {
    return roleAttributes(vo).map(({ k, v }) => ({ attrId: k, value: v }));
  }

  /** One that the tables lack counts as not owned. */
  getLingBaoVoById(tid: number): LingBaoVo {
    return this.allLingBaoVo.find((vo) => vo.tid === tid) ?? toLingBaoVo({ tid });
  }

  /** The owned treasures, the strongest first, or the others, first those that can be activated. */
  getLingBaoVo(kind: number): LingBaoVo[] {
    const { owned, notOwned } = LingBaoCardType;
    const listed = this.allLingBaoVo.filter(({ lv }) => kind === (lv >= 0 ? owned : notOwned));
    if (kind === notOwned) for (const vo of listed) vo.active = this.isActive(vo.tid);
    return sortList(listed, [kind === owned ? 'sc' : 'active', 'qua', 'star', 'tid'], true);
  }

  isFuShen({ tid }: LingBaoVo): boolean {
    return toNumber(this.fs) === tid;
  }

  /** Whether it may possess the role; a toast says why not, unless told not to. */
  isStarLvEnough({ star }: LingBaoVo, tells = true): boolean {
    const need = LingBaoConfig.getInitNumber('attachStar');
    if (star < need && tells) services.toast(`灵宝达到${need}星方可附身`);
    return star >= need;
  }

  /** What it does by possession; without the flag, what it did before its ascension. */
  getFushenDes({ tid, im }: LingBaoVo, asItIs: boolean): Rich {
    return LingBaoConfig.describe(LingBaoConfig.getFushenFlyUpId(tid, asItIs && im));
  }

  /** The own pieces that activation takes. */
  activeCost(tid: number): Price {
    const k = toNumber(LingBaoConfig.base.get(tid)?.pieceid);
    return { k, v: toNumber(LingBaoConfig.qualityOf(tid)?.actpiece), held: ItemUtils.getItemCount(k) };
  }

  /** Whether there are enough pieces to activate it. */
  isActive(tid: number): boolean {
    const { v, held } = this.activeCost(tid);
    return held >= v;
  }

  /** What a breakthrough costs, while one is due. */
  breachCost({ lv, exp }: LingBaoVo): ItemPair | undefined {
    const row = LingBaoConfig.strprob.get(lv);
    return row && String(row.breachcost) !== '0' && exp >= row.exp
      ? toPair(String(row.breachcost))
      : undefined;
  }

  /** The experience that a treasure still lacks to its last level. */
  expToTop({ lv, exp }: LingBaoVo): number {
    const ahead = LingBaoConfig.strprob.entries.filter(
      ([level]) => Number(level) >= lv && LingBaoConfig.strprob.get(Number(level) + 1),
    );
    return ahead.reduce((sum, [, row]) => sum + toNumber(row.exp), -exp);
  }

  isTopLevel({ lv }: LingBaoVo): boolean {
    return !LingBaoConfig.strprob.get(lv + 1);
  }

  isTopStar({ tid, star }: LingBaoVo): boolean {
    return star >= LingBaoConfig.getMaxStar(tid);
  }

  /** What can be sacrificed for experience: of the bag, then of the ring. */
  getJianLianItem(): ItemVo[] {
    const models = App.ControllerManager;
    const bag = Object.values(models.getControllerModel(ControllerConst.Pack).packItems);
    const ring = models
      .getControllerModel(ControllerConst.Space)
      .spaceData.map(({ tid, num }) => ({ i: Number(tid), c: num }));
    return [...bag, ...ring].filter(({ i, c }) => c > 0 && ItemConfig.getItemData(i)?.meltexp);
  }

  /** The pieces of a quality that can pay for a star. The treasure's own are asked for apart. */
  getPeices(tid: number, quality: number): ItemVo[] {
    const own = this.activeCost(tid).k;
    return this.getFlyUpPeices(quality).filter(({ i }) => i !== own);
  }

  /** The pieces of a quality that can pay for an ascension. */
  getFlyUpPeices(quality: number): ItemVo[] {
    const pieces = new Set(
      LingBaoConfig.base.where('quality', quality).map(({ pieceid }) => toNumber(pieceid)),
    );
    return [...pieces].map((i) => ({ i, c: ItemUtils.getItemCount(i) })).filter(({ c }) => c > 0);
  }

  getBookAllValue(): number {
    return this.allLingBaoVo.reduce((sum, { bookValue }) => sum + bookValue, 0);
  }

  /** The goal of the book that isn't reached yet. */
  get currentGoal(): number {
    return LingBaoConfig.getCurBookTid(this.getBookAllValue());
  }

  /** What the goals reached give together; before the first, its attributes at 0. */
  getBookAllAttr(): AttributeMap {
    const goals = LingBaoConfig.bookgoal.rows;
    const reached = goals.slice(0, this.currentGoal - 1);
    return reached.reduce((sum, { attr }) => addAttr(sum, attr), attrToZero(goals[0]?.attr));
  }

  getBookRedPoint(tid: number): boolean {
    const { star, bookLv } = this.getLingBaoVoById(tid);
    return (
      bookLv + 1 < LingBaoConfig.getBookattrById(tid).length &&
      star >= LingBaoConfig.getBookStar(tid, bookLv + 1)
    );
  }

  getBookAllRedPoint(): boolean {
    return this.allLingBaoVo.some(({ tid }) => this.getBookRedPoint(tid));
  }

  getLvUpTupoRedPoint(vo: LingBaoVo): boolean {
    const cost = this.breachCost(vo);
    return cost !== undefined && ItemUtils.isItemEnough(cost);
  }

  getOneLvUpRedPoint(vo: LingBaoVo): boolean {
    return (
      !this.isTopLevel(vo) &&
      !this.breachCost(vo) &&
      LingBaoConfig.getExpItem().some((item) => ItemUtils.isItemEnough(item, 1))
    );
  }

  getLvUpRedPoint(tid: number): boolean {
    const vo = this.getLingBaoVoById(tid);
    return this.getLvUpTupoRedPoint(vo) || this.getOneLvUpRedPoint(vo);
  }

  /** The next star can be paid, or at the last one the ascension. */
  getStarUpRedPoint(tid: number): boolean {
    const vo = this.getLingBaoVoById(tid);
    if (this.isTopStar(vo)) {
      return (
        !vo.im && LingBaoConfig.getImmcost(tid).every(({ k, v }) => countOf(this.getFlyUpPeices(k)) >= v)
      );
    }
    const { own, others } = LingBaoConfig.getStarCost(tid, vo.star);
    return (
      this.activeCost(tid).held >= own && others.every(({ k, v }) => countOf(this.getPeices(tid, k)) >= v)
    );
  }

  getLingBaoRedPoint(tid: number): boolean {
    return this.getLvUpRedPoint(tid) || this.getStarUpRedPoint(tid);
  }

  getActiveRedPoint(): boolean {
    return this.allLingBaoVo.some(({ tid, lv }) => lv >= 0 && this.getLingBaoRedPoint(tid));
  }

  getNotActiveRedPoint(): boolean {
    return this.allLingBaoVo.some(({ tid, lv }) => lv < 0 && this.isActive(tid));
  }

  getAllRedPoint(): boolean {
    return this.getActiveRedPoint() || this.getNotActiveRedPoint() || this.getBookAllRedPoint();
  }

  /** Its place in the book stays. */
  #replace(record: LingBaoRecord): void {
    this.allLingBaoVo = this.allLingBaoVo.map((vo) =>
      vo.tid === toNumber(record.tid)
        ? { ...toLingBaoVo(record), bookLv: vo.bookLv, bookValue: vo.bookValue }
        : vo,
    );
  }

  #apply(effect: number, vo: LingBaoVo, isOnlyShown: boolean): void {
    const { type, param } = LingBaoConfig.effect.get(effect) ?? {};
    const isMeant = (name: keyof typeof LingBaoEffectType) => LingBaoEffectType[name] === toNumber(type);
    const [own, total, value] = [OWN.find(isMeant), TOTALS.find(isMeant), toNumber(param)];
    if (own) vo[own] = Math.trunc(value);
    if (total && !isOnlyShown)
      this[total] = accAdd(this[total], FRACTIONS.includes(total) ? value : Math.trunc(value));
  }
}

/** How many things these are in all. */
export function countOf(items: readonly ItemVo[]): number {
  return items.reduce((sum, { c }) => sum + c, 0);
}
