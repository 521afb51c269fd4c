import { AvatarConfig } from '@/common/config/AvatarConfig';
import { type Fetter, fettersOf } from '@/common/growth/Fetter';
import { type Step, step } from '@/common/growth/step';
import { ItemUtils } from '@/common/ItemUtils';
import { App } from '@/framework/App';
import { type AttributeMap, addAttr } from '@/framework/helpers/attributes';
import { isAmong } from '@/framework/helpers/isAmong';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { sortList } from '@/framework/helpers/sortList';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { merge } from '@/framework/module/merge';
import { set } from '@/framework/module/rules';
import { SwordConfig } from './SwordConfig';
import { SWORD_PARTS, SwordListSortType } from './SwordConst';
/** A sword spirit. */
export interface SwordVo {
  tid: number;
  lv: number;
  exp: number;
  star: number;
  /** The level of its skill. */
  skill: number;
  quality: number;
  power: number;
  isActive: boolean;
  /** It is the one at war. */
  isPlay: boolean;
  /** The levels of its tempered parts, by part. */
  cuis: Readonly<Record<number, number>>;
  /** Its awakening level. */
  w: number;
  /** It is another player's. */
  isOther?: boolean;
}

/** As the server tells it. */
export type SwordRecord = Pick<SwordVo, 'tid'> &
  Partial<Omit<SwordVo, 'quality' | 'power' | 'isActive' | 'isPlay' | 'isOther'>>;

export interface SwordBody {
  svo?: readonly SwordRecord[];
  upsvo?: SwordRecord;
  war?: number | null;
  hs?: number | null;
}

/** What follows the war and the activation in each order. */
const ORDERS = [
  ['quality', 'power', 'star', 'lv'],
  ['lv', 'power', 'quality', 'star'],
  ['star', 'power', 'quality', 'lv'],
  ['power', 'quality', 'star', 'lv'],
];

function dormant(tid: number): SwordVo {
  return {
    tid,
    lv: SwordConfig.getInitNumber('initialLv'),
    exp: 0,
    star: SwordConfig.getInitNumber('initialStar'),
    skill: SwordConfig.getInitNumber('initialSkill'),
    quality: toNumber(SwordConfig.base.get(tid)?.quality),
    power: 0,
    isActive: false,
    isPlay: false,
    cuis: {},
    w: 0,
  };
}

/** The sword spirits with their fetters and skins, and where the next step of each stands. */
export class SwordModel extends BaseModel {
  static override readonly rules = {
    fs: set.into('fetterMap'),
    acts: set.into('skinList'),
    war: set.into('playId'),
    hs: set.into('skinId'),
  };

  /** All swords by id. A merge puts a new record in the place of the old. */
  dataMap: Record<number, SwordVo> = Object.fromEntries(
    SwordConfig.base.map((_row, tid) => [tid, dormant(Number(tid))]),
  );
  /** The levels of the active fetters, by group; a group that isn't there isn't active. */
  fetterMap: Readonly<Record<number, number>> = {};
  /** The skins that the player owns, and their stars. */
  skinList: readonly Numeric[] = [];
  ss: Readonly<Record<number, number>> = {};
  /** The sword at war and the skin worn; 0 for none. */
  playId = 0;
  skinId = 0;
  /** Whether the player lets universal pieces stand in for a sword's own. */
  usesUniversal = false;

  /** The figure that the player flies on. */
  get swordId(): number | undefined {
    return (SwordConfig.unreal.get(this.skinId || undefined) ?? SwordConfig.base.get(this.playId))?.model;
  }

  get fetters(): Fetter[] {
    return fettersOf(SwordConfig.fetter, {
      levelOf: (gid) => (gid in this.fetterMap ? toNumber(this.fetterMap[gid]) : undefined),
      rankOf: (tid) => (this.sword(tid).isActive ? this.sword(tid).star : undefined),
    });
  }

  override updateData(body: SwordBody): void {
    super.updateData(body);
    for (const record of [...(body.svo ?? []), ...(body.upsvo ? [body.upsvo] : [])]) {
      const sword = merge({ ...this.sword(record.tid) }, record);
      this.dataMap[record.tid] = { ...sword, isActive: true, power: this.getPower(sword) };
    }
    if (body.war != null)
      for (const sword of Object.values(this.dataMap)) sword.isPlay = sword.tid === toNumber(body.war);
    if (body.war != null || body.hs != null)
      App.ControllerManager.getControllerModel(ControllerConst.Avatar).avatarInfo.swordId = this.swordId;
  }

  sword(tid: number): SwordVo {
    return this.dataMap[tid] ?? dormant(tid);
  }

  /** The sword of another player, ready for its card. */
  toShownVo(record: SwordRecord): SwordVo {
    const sword = merge(dormant(record.tid), record);
    return { ...sword, isActive: true, isPlay: false, isOther: true, power: this.getPower(sword) };
  }

  /** The one at war, the active ones and the rest, each in an order of `SwordListSortType`. */
  getSwordList(sort: number = SwordListSortType.quality): SwordVo[] {
    return sortList(Object.values(this.dataMap), ['isPlay', 'isActive', ...(ORDERS[sort] ?? []), 'id'], true);
  }

  getPower(sword: SwordVo): number {
    return AvatarConfig.getPowerByAttrs(this.getAttr(sword));
  }

  /** All that a sword gives by itself. Fetters and skins belong to no single sword. */
  getAttr(sword: SwordVo): AttributeMap {
    const { tid, cuis, w } = sword;
    const sum = addAttr(this.getLvStarAttr(sword), SwordConfig.getRouseCurrAllAttr(tid, w));
    for (const part of SWORD_PARTS)
      addAttr(sum, SwordConfig.getCuilianPartsLv(tid, toNumber(cuis[part]), part)?.attr);
    return addAttr(sum, SwordConfig.getMasterCuilianFromLv(tid, lowestPart(sword))?.attraward);
  }

  /** What it gives at its level and star, or at the next of either. */
  getLvStarAttr(sword: SwordVo, nextLv = false, nextStar = false): AttributeMap {
    const rows = [
      SwordConfig.base.get(sword.tid),
      SwordConfig.getUpgradeData(sword, nextLv),
      SwordConfig.getStarData(sword, nextStar),
    ];
    return rows.reduce((sum, row) => addAttr(sum, row?.attr), {});
  }

  getPartsMinLv(tid: number): number {
    return lowestPart(this.sword(tid));
  }

  getUnrealStar(skinId: number): number {
    return toNumber(this.ss[skinId]);
  }

  hasSkin(skinId: number): boolean {
    return isAmong(this.skinList, skinId);
  }

  activeStep(tid: number): Step {
    const row = SwordConfig.base.get(tid);
    return step({ top: !row || this.sword(tid).isActive, cost: `${row?.pieceid}:${row?.spnum}` });
  }

  levelStep(tid: number): Step {
    const sword = this.sword(tid);
    return step({ top: sword.lv >= SwordConfig.maxLv, cost: SwordConfig.getUpgradeData(sword)?.cost });
  }

  /** Universal pieces make up for own ones that are missing while the player lets them. */
  starStep(tid: number): Step {
    const sword = this.sword(tid);
    const { pieceid, omnpieceid = 0 } = SwordConfig.base.get(tid) ?? {};
    const cost = { k: toNumber(pieceid), v: toNumber(SwordConfig.getStarData(sword)?.debrisnum) };
    const standIns = this.usesUniversal ? ItemUtils.getItemCount(omnpieceid) : 0;
    const held = ItemUtils.getItemCount(cost.k) + standIns;
    return step({ top: sword.star >= SwordConfig.maxStar, cost, affordable: held >= cost.v });
  }

  awakeStep(tid: number): Step {
    const cost = SwordConfig.getRouseConfig(tid, this.sword(tid).w)?.cost;
    return step({ top: !cost, cost });
  }

  partStep(tid: number, part: number): Step {
    const lv = toNumber(this.sword(tid).cuis[part]);
    return step({
      top: !SwordConfig.getCuilianPartsLv(tid, lv + 1, part),
      cost: SwordConfig.getCuilianPartsLv(tid, lv, part)?.cost,
    });
  }

  /** Activating a skin, or once it is owned, its next star. */
  skinStep(skinId: number): Step {
    if (!this.hasSkin(skinId)) return step({ cost: SwordConfig.unreal.get(skinId)?.param });
    const star = this.getUnrealStar(skinId);
    return step({
      top: star >= SwordConfig.unrealMaxStar,
      cost: SwordConfig.getUnrealStarCfg(skinId, star + 1)?.costnum,
    });
  }

  canTemper(tid: number): boolean {
    return SWORD_PARTS.some((part) => this.partStep(tid, part).ready);
  }

  /** Whether anything can be done for a sword now. */
  isSwordAll({ tid, isActive }: SwordVo): boolean {
    if (!isActive) return this.activeStep(tid).ready;
    return (
      this.levelStep(tid).ready ||
      this.starStep(tid).ready ||
      this.awakeStep(tid).ready ||
      this.canTemper(tid)
    );
  }

  getFetterRedPoint(): boolean {
    return this.fetters.some((fetter) => fetter.step().ready);
  }

  getUnrealRedPoint(): boolean {
    return SwordConfig.unreal.rows.some(({ id }) => this.skinStep(id).ready);
  }

  getAllRedPoint(): boolean {
    return (
      Object.values(this.dataMap).some((sword) => this.isSwordAll(sword)) ||
      this.getFetterRedPoint() ||
      this.getUnrealRedPoint()
    );
  }
}

function lowestPart({ cuis }: SwordVo): number {
  return Math.min(...SWORD_PARTS.map((part) => toNumber(cuis[part])));
}
