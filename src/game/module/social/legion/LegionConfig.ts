import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { toNumber, toPair, toPairList } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { LegionJob } from './LegionConst';

export interface FlagRow {
  id: Numeric;
  icon: string;
  sequence: Numeric;
}

interface LevelRow {
  level: Numeric;
  /** The experience that it takes to reach the level. */
  exp: Numeric;
  /** How many members there may be, and how many of them second leaders, elders and elite. */
  number: Numeric;
  postion1: Numeric;
  postion2: Numeric;
  postion3: Numeric;
}

interface PowerRow extends Record<string, Numeric> {
  positionid: Numeric;
  name: string;
  icon: string;
  dailyadd: Numeric;
}

interface SkillRow {
  skillid: Numeric;
  lv: Numeric;
  /** The guild level from which it can be learned. */
  unlock: Numeric;
  cost?: string;
  attr?: string;
}

export interface SkillTypeRow {
  id: Numeric;
  icon: string;
  name?: string;
}

export interface DonateRow {
  id: Numeric;
  reward: string;
  active: Numeric;
  /** The item that is given, and how many of it each donation of a day takes: "20;40;60". */
  costtype: Numeric;
  cost?: Numeric;
}

interface MissionRow {
  name: string;
  des: string;
  /** Its stars. */
  quality: Numeric;
  reward: string;
  /** In seconds. */
  time: Numeric;
}

export interface DemonRow {
  id: Numeric;
  npcid: Numeric;
  icon: string;
  /** The large picture. */
  model: string;
  reward: string;
  name: string;
}

export interface BanquetRow {
  /** How many take part: "10" for so many or more, "5,9" for a range. */
  condition: Numeric;
  reward: string;
}

const QUOTAS: Readonly<Record<number, keyof LevelRow>> = {
  [LegionJob.SecLeader]: 'postion1',
  [LegionJob.Elder]: 'postion2',
  [LegionJob.Elite]: 'postion3',
};

/** The guild's tables. */
export class LegionConfig extends BaseConfig {
  static readonly init = new Settings('legion_init');
  static readonly flag = new Table<FlagRow>('legion_flag');
  static readonly lv = new Table<LevelRow>('legion_lv');
  static readonly power = new Table<PowerRow>('legion_power');
  static readonly skill = new Table<SkillRow>('legion_skill');
  static readonly skilltype = new Table<SkillTypeRow>('legion_skilltype');
  static readonly donate = new Table<DonateRow>('legion_donate');
  static readonly mission = new Table<MissionRow>('legion_mission');
  static readonly shop = new Table<{ id: Numeric; type: Numeric }>('legion_shop');
  static readonly monster = new Table<DemonRow>('legion_monster');
  static readonly banquet = new Table<BanquetRow>('legion_banquet');
  static readonly monnotes = new Table<{ content: string }>('legion_monnotes');

  static getFlagImgStr(flagId: Numeric | undefined): string {
    return this.flag.get(flagId)?.icon ?? '';
  }

  static getSortLegionFlags(): FlagRow[] {
    return [...this.flag.rows].sort((one, other) => Number(one.sequence) - Number(other.sequence));
  }

  static getPowerData(job: number): PowerRow | undefined {
    return this.power.find({ positionid: job });
  }

  /** Whether a job may do what a column of `LegionPower` names. */
  static getHasPower(job: number, power: string): boolean {
    return Number(this.getPowerData(job)?.[power]) === 1;
  }

  static getJobStr(job: number): string {
    return this.getPowerData(job)?.name ?? '';
  }

  static getJobIcon(job: number): string {
    return this.getPowerData(job)?.icon ?? '';
  }

  static getDailyAdd(job: number): number {
    return toNumber(this.getPowerData(job)?.dailyadd);
  }

  static getLvData(level: number): LevelRow | undefined {
    return this.lv.find({ level });
  }

  /** How many may hold a job in a guild of this level; without a job, how many members it may have. */
  static getMemberMax(level: number, job = 0): number {
    const row = this.getLvData(level);
    if (!row) return 0;
    return job === LegionJob.Leader ? 1 : toNumber(row[QUOTAS[job] ?? 'number']);
  }

  /** The experience that the next level takes; 0 at the top. */
  static getLvUpExpMax(level: number): number {
    return toNumber(this.getLvData(level + 1)?.exp);
  }

  static getLegionNameSize(): [least: number, most: number] {
    const [least = 0, most = 0] = this.getInitList('leagueName').map(Number);
    return [least, most];
  }

  static getEnounceMax(): number {
    return this.getInitNumber('leagueEnounce');
  }

  static getLeagueNoticeMax(): number {
    return this.getInitNumber('leagueNotice');
  }

  static getLegionCreateCost(): ItemPair {
    return toPair(this.getInitValue('foundCost'));
  }

  static getLegionRenameCost(): ItemPair {
    return toPair(this.getInitValue('leagueRename'));
  }

  static getSkillTypeList(): SkillTypeRow[] {
    return byRisingId(this.skilltype.rows);
  }

  static getSkilTypeData(id: Numeric): SkillTypeRow | undefined {
    return this.skilltype.get(id);
  }

  static getSkillConf(skillId: Numeric, lv: number): SkillRow | undefined {
    return this.skill.find({ skillid: skillId, lv });
  }

  /** How far a skill can be learned in a guild of this level. */
  static getSkllMaxLv(skillId: Numeric, level: number): number {
    const open = this.skill.where('skillid', skillId).filter(({ unlock }) => Number(unlock) <= level);
    return Math.max(0, ...open.map(({ lv }) => Number(lv)));
  }

  static getDonateList(): DonateRow[] {
    return byRisingId(this.donate.rows);
  }

  /** What the day's activity brings, by the points that it takes. */
  static getDonateReward(): { score: number; ob: ItemPair[] }[] {
    return splitMuilt(this.getInitValue('donateReward'), '|', ',').map(([score, reward]) => ({
      score: toNumber(score),
      ob: toPairList(reward),
    }));
  }

  static getMissionData(id: number): MissionRow | undefined {
    return this.mission.get(id);
  }

  static getExchangeList(type: Numeric) {
    return byRisingId(this.shop.where('type', type));
  }

  /** The bosses of the raid in the order in which they are fought. */
  static getLegionDemons(): DemonRow[] {
    return byRisingId(this.monster.rows);
  }

  static getRecordById(id: number): string | undefined {
    return this.monnotes.get(id)?.content;
  }

  /** The prices of the first, second ... challenge that is bought in a day. */
  static getDemonsCostObj(): ItemPair[] {
    return toPairList(this.getInitValue('monsterBuy'));
  }

  /** The rewards of the group cultivation, the last of the table first. */
  static getRewardList(): BanquetRow[] {
    return [...this.banquet.rows].reverse();
  }

  /** The reward for so many who take part. */
  static getRewardConf(count: number): BanquetRow | undefined {
    return this.getRewardList().find(({ condition }) => {
      const [least = 0, most = Number.POSITIVE_INFINITY] = String(condition).split(',').map(Number);
      return least <= count && count <= most;
    });
  }
}

function byRisingId<Entry extends { id: Numeric }>(rows: readonly Entry[]): Entry[] {
  return [...rows].sort((one, other) => Number(one.id) - Number(other.id));
}
