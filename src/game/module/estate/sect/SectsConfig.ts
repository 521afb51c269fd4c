import { NpcConfig } from '@/common/config/NpcConfig';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { accAdd, accMul, accSub } from '@/framework/helpers/decimals';
import { type ItemPair, type Numeric, toNumber, toPair, toPairList } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { tr } from '@/framework/tr';
import { LoversConfig } from '@/game/module/social/lovers/LoversConfig';
import { WelfareConfig } from '@/game/module/welfare/cards/WelfareConfig';
import { PriviledgeType } from '@/game/module/welfare/cards/WelfareConst';
import { SectNpcFunc } from './SectConst';

export interface SectRow {
  name: string;
  desc: string;
  /** Its people, with commas between them. */
  npc: string;
  /** The grade. */
  type: Numeric;
  /** What its members gain in alchemy and in forging. */
  alchemy: Numeric;
  melting: Numeric;
  skilltype: Numeric;
  virtue?: Numeric;
  evil?: Numeric;
}

interface JobRow {
  name: string;
  /** The job from which one rises into this one. */
  up: Numeric;
  /** What its holder pays to rise. */
  condition: string;
  /** The salary by grade of the sect. */
  reward: string;
  /** The bonus on the rewards of tasks. */
  add: Numeric;
}

export interface GradeRow {
  id: number;
  name: string;
  icon: string;
  /** The lowest realm level that may join. */
  alchemy: Numeric;
  /** The cost of leaving. */
  out: string;
}

export interface TaskRow {
  id: number;
  name: string;
  desc: string;
  /** The lowest realm level. */
  condition: Numeric;
  reward: string;
}

interface GoodsRow {
  id: number;
  type: Numeric;
  reward: string;
  dedicate: string;
  num: number;
}

export interface SectSkillRow {
  id: number;
  skilltype: Numeric;
  /** 1 for a method, 2 for a unique skill, 3 for a secret art; `magic` is its id. */
  skilltype2: Numeric;
  magic: Numeric;
  /** The lowest job that may learn it. */
  type: Numeric;
}

const FUNCTION_NAMES: Readonly<Record<number, number>> = {
  [SectNpcFunc.talk]: 106,
  [SectNpcFunc.fight]: 107,
  [SectNpcFunc.hello]: 108,
  [SectNpcFunc.learn]: 109,
  [SectNpcFunc.change]: 110,
  [SectNpcFunc.job]: 111,
  [SectNpcFunc.gift]: 112,
  [SectNpcFunc.takeLover]: 50,
  [SectNpcFunc.train]: 197,
  [SectNpcFunc.task]: 198,
  [SectNpcFunc.salary]: 199,
  [SectNpcFunc.challenge]: 200,
  [SectNpcFunc.betray]: 196,
};

const numbersOf = (text: string | undefined) =>
  splitMuilt(text, ',').map((entry) => Number.parseInt(entry, 10));
const byId = (one: { id: number }, other: { id: number }) => one.id - other.id;

/** The sects, their jobs and what they offer. */
export class SectsConfig extends BaseConfig {
  static readonly init = new Settings('sects_init');
  static readonly base = new Table<SectRow>('sects_base');
  static readonly position = new Table<JobRow>('sects_position');
  static readonly task = new Table<TaskRow>('sects_task');
  static readonly shop = new Table<GoodsRow>('sects_shop');
  static readonly skill = new Table<SectSkillRow>('sects_skill');
  static readonly level = new Table<GradeRow>('sects_level');

  static getBaseData(sectId: Numeric | undefined): SectRow | undefined {
    return this.base.get(sectId);
  }

  static getSectName(sectId: Numeric): string {
    return this.getBaseData(sectId)?.name ?? '';
  }

  static getIsJustice(sectId: Numeric): boolean {
    const sect = this.getBaseData(sectId);
    return toNumber(sect?.evil) <= toNumber(sect?.virtue);
  }

  static getLevelList(): readonly GradeRow[] {
    return this.level.rows;
  }

  static getSectLevel(sectId: Numeric): GradeRow | undefined {
    return this.level.get(this.getBaseData(sectId)?.type);
  }

  static getNpcIdList(sectId: Numeric): number[] {
    return numbersOf(this.getBaseData(sectId)?.npc).filter(Boolean);
  }

  /** The people of a sect who stand at a place. */
  static getNpcsAt(sectId: Numeric, position: number): number[] {
    return this.getNpcIdList(sectId).filter((id) => Number(NpcConfig.getBaseData(id)?.sectpos) === position);
  }

  static getSectNpc(sectId: Numeric, position: number): number | null {
    return this.getNpcsAt(sectId, position)[0] ?? null;
  }

  /** Who has a function; only that of teaching is anybody's. */
  static getFuncNpcId(sectId: Numeric, func: number): number | null | undefined {
    return func === SectNpcFunc.learn ? this.getSectNpc(sectId, this.getInitNumber('skillNPC')) : undefined;
  }

  static getSectNpcFuncIds(position: number, npcId: Numeric): number[] {
    const isAmong = (key: string) => numbersOf(this.getInitValue(key)).includes(position);
    return [
      ...(isAmong('talkNPC') ? [SectNpcFunc.talk] : []),
      ...(isAmong('pkNPC') ? [SectNpcFunc.fight] : []),
      ...(isAmong('helloNPC') ? [SectNpcFunc.hello] : []),
      ...(LoversConfig.getLoversBase(npcId) ? [SectNpcFunc.gift] : []),
    ];
  }

  static getSectNpcFuncName(func: number): string {
    const textId = FUNCTION_NAMES[func];
    return textId ? tr(textId) : '';
  }

  static getJobName(job: Numeric): string {
    return this.position.get(job)?.name ?? '';
  }

  static getJobBadge(job: number): string {
    return `mp_img_job${job}_png`;
  }

  /** How many steps a job stands above another. */
  static getDiffInSectJob(job: number, other: number): number {
    return other - job;
  }

  /** The job from which one rises into this one. */
  static getJobBelow(job: number): number {
    return toNumber(this.position.get(job)?.up);
  }

  /** What the holder of a job pays to rise. */
  static getRiseCost(job: number): ItemPair {
    return toPair(this.position.get(job)?.condition);
  }

  static getSectSalaryCount(sectId: Numeric, job: number): number {
    const grade = Number(this.getBaseData(sectId)?.type);
    const count = toPairList(this.position.get(job)?.reward).find(({ k }) => k === grade)?.v ?? 0;
    return accMul(count, accAdd(1, WelfareConfig.getBuffAddByType(PriviledgeType.SALARY_ADDPER)));
  }

  static getBetrayCost(sectId: Numeric): { costId: number; costPrice: number } {
    const { k, v } = toPair(this.getSectLevel(sectId)?.out);
    const share = accSub(1, WelfareConfig.getBuffAddByType(PriviledgeType.PRES_REDPER));
    return { costId: k, costPrice: accMul(v, share) };
  }

  static getExchangeList(tab: number): GoodsRow[] {
    return [...this.shop.where('type', tab)].sort(byId);
  }

  static getTaskList(): TaskRow[] {
    return [...this.task.rows].sort(byId);
  }

  /** What a sect teaches, that for the lowest job first. */
  static getSkillList(sectId: Numeric): SectSkillRow[] {
    return [...this.skill.where('skilltype', this.getBaseData(sectId)?.skilltype)].sort(
      (one, other) => Number(other.type) - Number(one.type) || Number(other.magic) - Number(one.magic),
    );
  }
}
