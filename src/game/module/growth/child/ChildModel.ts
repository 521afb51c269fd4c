import { AvatarUtil } from '@/common/AvatarUtil';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { type Step, step } from '@/common/growth/step';
import { ItemUtils } from '@/common/ItemUtils';
import { type AttributeMap, addAttr, attrRemoveZero } from '@/framework/helpers/attributes';
import { type ItemPair, type Numeric, toNumber } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import { setById } from '@/framework/module/rules';
import { tr } from '@/framework/tr';
import { ChildConfig, type ChildSkillRow, type ChildSkinRow, type SouvenirRow, typesIn } from './ChildConfig';
import {
  ChildLearPlay,
  type ChildRecord,
  type ChildSkillData,
  type SideSkillVo,
  type SkinVo,
} from './ChildConst';
import { ChildLessons } from './ChildLessons';

/** An event of a journey, and its time in seconds. */
interface TravelRecord {
  id: number;
  t: number;
}

/** A reward of an adventure that was claimed; `ty` 2 is a double one. */
interface ClaimRecord {
  ty: number;
  cj: number;
  ob?: readonly ItemPair[];
}

const DEFAULT_NAME = 12072;
export const APTITUDES = ['a', 'd', 'b'] as const;
export type Aptitudes = Record<(typeof APTITUDES)[number], number>;

/** The spirit child: how far it has grown, what it wears and knows, where it is. */
export class ChildModel extends BaseModel {
  static override readonly rules = {
    skn: setById('tid').into('allChildSkin'),
    skl: setById('type').into('fuSkillInfo'),
    st: setById(),
    pl: setById(),
  };

  ch: ChildRecord['ch'] = { lv: 1, exp: 0, skId: 0 };
  /** Its name; its aptitudes for attack, defence and blood. */
  n = '';
  a = 0;
  d = 0;
  b = 0;
  /** By how much the last body has raised each aptitude. */
  risen: Aptitudes = { a: 0, d: 0, b: 0 };
  allChildSkin: Readonly<Record<number, SkinVo>> = {};
  fuSkillInfo: Readonly<Record<number, SideSkillVo>> = unlearnt();
  /** The levels of subjects and of games, by id. */
  st: Readonly<Record<number, { lv: number }>> = {};
  pl: Readonly<Record<number, { lv: number }>> = {};

  /** Not 0 while it travels; and where to. */
  s = 0;
  p = 0;
  /** Energy. */
  act = 0;
  /** The events of the journey, the newest first. */
  rs: readonly TravelRecord[] = [];
  /** Until the next event, and until the next point of energy. */
  rcd = new Countdown(0, 'ms');
  acd = new Countdown(0, 'ms');
  /** What its journeys have gathered. */
  bag: readonly ItemPair[] = [];
  /** How many of each souvenir were used. */
  sm: Readonly<Record<number, number>> = {};

  /** The adventure that runs or waits to be claimed, its time and its reward. */
  cj = 0;
  nt = new Countdown(0, 'ms');
  ct: readonly ItemPair[] = [];
  /** Adventures left. */
  atNum = 0;
  rc: readonly ClaimRecord[] = [];

  override updateData(body: object, options?: MergeOptions): void {
    const { a, d, b } = this;
    super.updateData(body, options);
    this.risen = { a: this.a - a, d: this.d - d, b: this.b - b };
    this.fuSkillInfo = { ...unlearnt(), ...this.fuSkillInfo };
    this.n ||= tr(DEFAULT_NAME);
    const { ur }: { ur?: TravelRecord } = body;
    if (ur) this.rs = [ur, ...this.rs];
  }

  /** A new journey begins a new log. */
  startJourney(body: object): void {
    this.rs = [];
    this.updateData({ ...body, rs: [] });
  }

  /** This is true only from the day after the one on which the screen can be opened. */
  isOpen(): boolean {
    return (
      AvatarUtil.getSod() > ChildConfig.getInitNumber('openDay') &&
      AvatarUtil.getIsLvEnough(ChildConfig.getInitNumber('openLv'))
    );
  }

  // Level and aptitude

  getLvAttr(): AttributeMap {
    return ChildConfig.getUpgradeAttr(this.ch.lv, this.ch.exp ?? 0);
  }

  advanceStep(): Step {
    const { upgrade } = ChildConfig;
    const cost = { k: ChildConfig.getInitNumber('costItem'), v: toNumber(upgrade.get(this.ch.lv)?.cost) };
    return step({ top: !upgrade.get(this.ch.lv + 1), cost });
  }

  washStep(times = 1): Step {
    const limit = ChildConfig.getZiZhiLimit(this.ch.lv);
    const cost = { k: ChildConfig.getInitNumber('qualityItem'), v: times };
    return step({ top: APTITUDES.every((key) => this[key] >= limit), cost });
  }

  /** Each point of an aptitude gives what "qualityAttr" says, whose three parts are joined by "|". */
  getZiZhiAttr(): AttributeMap {
    const each = ChildConfig.getInitList('qualityAttr', '|');
    return APTITUDES.reduce((sum, key, index) => addAttr(sum, each[index], this[key]), {});
  }

  getZizhiPower(): number {
    return powerOf(this.getZiZhiAttr());
  }

  /** All that the child gives. */
  getAllAttr(): AttributeMap {
    return [
      this.getZiZhiAttr(),
      ...Object.values(this.allChildSkin).map(({ tid }) => this.getSkinAttr(tid)),
      ...Object.values(this.fuSkillInfo).map(({ type, lv }) => ChildConfig.getSkillAttr(lv, type)),
      this.lessons(ChildLearPlay.lear).attr,
      this.lessons(ChildLearPlay.play).attr,
      this.getJnpAttr(),
    ].reduce((sum, part) => addAttr(sum, part), this.getLvAttr());
  }

  attrToXianLi(): number {
    return powerOf(this.getAllAttr());
  }

  // Skins

  getBaseLineByType(skinId: Numeric): ChildSkinRow | undefined {
    return ChildConfig.base.get(skinId);
  }

  getBgByQua(quality: Numeric): string {
    return AvatarConfig.getQualityInfoByQua(quality)?.quaimage ?? '';
  }

  /** Every skin, in the order of the table. */
  getSkinInfo(): SkinVo[] {
    return ChildConfig.base.entries.map(([id]) => ({ tid: Number(id), lv: this.getStar(Number(id)) }));
  }

  /** -1 for a skin that isn't activated. */
  getStar(skinId: number): number {
    return this.allChildSkin[skinId]?.lv ?? -1;
  }

  getSkinAttr(skinId: number, star = this.getStar(skinId)): AttributeMap {
    return ChildConfig.getHHAttr(star, this.getBaseLineByType(skinId)?.skintype);
  }

  /** Of a skin that isn't activated: the power that it will have. */
  getCurSkinXianLi(skinId: number): number {
    return powerOf(this.getSkinAttr(skinId, Math.max(0, this.getStar(skinId))));
  }

  /** Activating a skin, and after that its next star. */
  skinStep(skinId: number): Step {
    const [row, star] = [this.getBaseLineByType(skinId), this.getStar(skinId)];
    if (star < 0) return step({ cost: row?.cost });
    const cost = { k: toNumber(row?.skincost), v: toNumber(ChildConfig.getSkinLv(skinId, star)?.costnum) };
    return step({ top: !ChildConfig.getSkinLv(skinId, star + 1), cost });
  }

  // Skills

  getBaseSkillInfo(skillId: Numeric): ChildSkillRow | undefined {
    return ChildConfig.base_skill.get(skillId);
  }

  getZhuSkillId(skinId: number, rank?: ChildRecord): number {
    const star = rank ? (rank.skn?.find(({ tid }) => tid === skinId)?.lv ?? 0) : this.getStar(skinId);
    return toNumber((star < 0 ? this.getBaseLineByType(skinId) : ChildConfig.getSkinLv(skinId, star))?.skill);
  }

  getZhuSkillItemData(skinId: number, rank?: ChildRecord, isRank?: boolean): ChildSkillData {
    return { skillData: { skillId: this.getZhuSkillId(skinId, rank), type: 0 }, rank, isRank };
  }

  getFuSkillId(skills = this.fuSkillInfo): ChildSkillData['skillData'][] {
    return Object.values(skills).map(({ type, lv }) => ({
      type,
      skillId: ChildConfig.getFuSkillId(type, lv),
    }));
  }

  getFuSkillItemData(UI: number, func?: ChildSkillData['func']): ChildSkillData[] {
    return this.getFuSkillId().map((skillData) => ({
      skillData,
      UI,
      func,
      isPlayEffect: this.skillStep(skillData.type).ready,
    }));
  }

  getLtskillLineBySkillId(skillId: Numeric) {
    return ChildConfig.ltskill.find({ baseid: skillId });
  }

  getUnLockLv(type: number): number {
    return toNumber(ChildConfig.slot.get(type)?.openlv);
  }

  isJieSuo(type: number, rank?: ChildRecord): boolean {
    return (rank ?? this).ch.lv >= this.getUnLockLv(type);
  }

  skillStep(type: number): Step {
    const lv = this.fuSkillInfo[type]?.lv ?? 0;
    const cost = String(ChildConfig.ltskill.find({ type, lv })?.cost ?? -1);
    const top = cost === '-1' || !ChildConfig.ltskill.find({ type, lv: lv + 1 });
    return step({ top, cost, blocked: !this.isJieSuo(type) });
  }

  // Study and play

  /** By a kind of `ChildLearPlay`. */
  lessons(kind: number): ChildLessons {
    return kind === ChildLearPlay.lear
      ? new ChildLessons(ChildConfig.study, ChildConfig.study_master, this.st)
      : new ChildLessons(ChildConfig.play, ChildConfig.play_master, this.pl);
  }

  // Journeys and adventures

  get hasAllEnergy(): boolean {
    return this.act >= ChildConfig.getInitNumber('energyMax');
  }

  getBagReward(): readonly ItemPair[] | undefined {
    return this.bag.length ? this.bag : undefined;
  }

  getUsed({ souvenirid }: SouvenirRow): number {
    return this.sm[toNumber(souvenirid)] ?? 0;
  }

  /** How many of a souvenir are held and may still be used. */
  getUsable(row: SouvenirRow): number {
    return Math.min(ItemUtils.getItemCount(row.souvenirid), toNumber(row.limit) - this.getUsed(row));
  }

  getJnpAttr(): AttributeMap {
    return attrRemoveZero(
      ChildConfig.souvenir.rows.reduce((sum, row) => addAttr(sum, row.attr, this.getUsed(row)), {}),
    );
  }

  isRiskOpen(id: number): boolean {
    return this.ch.lv >= toNumber(ChildConfig.adventure.get(id)?.openlv);
  }

  get isRiskRunning(): boolean {
    return this.cj > 0 && this.nt.left() > 0;
  }

  /** An adventure is over, and its reward waits. */
  get isRiskOver(): boolean {
    return this.cj > 0 && !this.isRiskRunning;
  }

  // Red dots

  getLvRedPoint(): boolean {
    return (
      this.advanceStep().ready ||
      Object.values(this.fuSkillInfo).some(({ type }) => this.skillStep(type).ready)
    );
  }

  getHuanHuaRedPoint(): boolean {
    return this.getSkinInfo().some(({ tid }) => this.skinStep(tid).ready);
  }

  isJnpRed(): boolean {
    return ChildConfig.souvenir.rows.some((row) => this.getUsable(row) > 0);
  }

  getRiskRedPoint(): boolean {
    return (!this.s && this.hasAllEnergy) || this.bag.length > 0 || this.isJnpRed() || this.isRiskOver;
  }

  getAllRedPoint(): boolean {
    return (
      this.getLvRedPoint() ||
      this.washStep().ready ||
      Object.values(ChildLearPlay).some((kind) => this.lessons(kind).isRed) ||
      this.getHuanHuaRedPoint() ||
      this.getRiskRedPoint()
    );
  }
}

/** Every side skill is there, also one that the server doesn't name. */
function unlearnt(): Record<number, SideSkillVo> {
  return Object.fromEntries(typesIn(ChildConfig.ltskill).map((type) => [type, { type, lv: 0 }]));
}

function powerOf(attributes: AttributeMap): number {
  return AvatarConfig.getPowerByAttrs(attributes);
}
