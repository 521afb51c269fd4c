import { App } from '@/framework/App';
import { toNumber, toPair } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import { append, countdown } from '@/framework/module/rules';
import { clanModel } from '../clanScreens';
import { ClanarenaConfig } from './ClanarenaConfig';
import { ClanarenaConst, ClanDrillDiscipleNum, PVPViewType, TEAMS } from './ClanarenaConst';
import type { BattleRecord, DrillBody, FightResult, Formation, Opponent } from './drillRecords';
import { scoreOf } from './teams';

const LAST = 99_999;
const TAKEN = ['cd', 'freeFight', 'paidFight', 'usedPaidFight', 'list', 'records', 'fight', 'def', 'ur'];

/** The opponents of the drill, the player's formations, and how his fights went. */
export class ClanarenaModel extends BaseModel {
  static override readonly rules = {
    cd: countdown('s').notZero,
    records: append(),
    ur: append().into('records'),
  };

  /** Until the opponents can be renewed. */
  cd = new Countdown();
  /** Free challenges used, challenges bought, and those of them used. */
  freeFight = 0;
  paidFight = 0;
  usedPaidFight = 0;
  /** By rank. */
  list: Opponent[] = [];
  /** Oldest first. */
  records: BattleRecord[] = [];
  /** The clan was attacked since the records were last read. */
  newRecord = false;
  /** The saved formations, and the one that is being edited. */
  fight: Formation = {};
  def: Formation = {};
  armyData: Formation = {};
  /** Whom the last attack was on, and how it ended. */
  enemy: Opponent | undefined;
  result: FightResult = {};

  /** 0 without a rank. */
  get myRank(): number {
    return this.list.find(({ isSelf }) => isSelf)?.r ?? 0;
  }

  override updateData(body: DrillBody, options?: MergeOptions): void {
    const { isWin, p, ob, pr, fs, modify, ur } = body;
    super.updateData(body, { ...options, only: TAKEN });
    if (isWin !== undefined) this.result = { isWin, p, ob, pr, fs };
    if (ur?.some(({ isFighter }) => !isFighter)) this.newRecord = true;
    this.#replace(modify ?? []);
  }

  /** Takes an opponent as he is now, and opens the attack on him. */
  openClanPVPChallengeView(entry: Opponent): void {
    if (this.list.some(({ r }) => r === entry.r)) {
      this.#replace([entry]);
      this.notify(ClanarenaConst.update_ClanPVPView);
    }
    App.ViewManager.open(ViewConst.ClanDrillChangeView, PVPViewType.Attack, entry);
  }

  initArmyData(type: number): void {
    const saved = type === PVPViewType.Attack ? this.fight : type === PVPViewType.Defend && this.def;
    this.armyData = saved ? Object.fromEntries(TEAMS.map((team) => [team, [...(saved[team] ?? [])]])) : {};
  }

  /** A team that is being edited, without those who were dismissed since it was saved. */
  getTeam(team: number): string[] {
    return (this.armyData[team] ?? []).filter((uid) => clanModel().clan.getDiscipleVo(uid));
  }

  getArmyIdByuid(uid: string): number | undefined {
    return TEAMS.find((team) => this.armyData[team]?.includes(uid));
  }

  getRemainCnt(): number {
    const allowed = ClanarenaConfig.getInitNumber('freeNum') + this.paidFight;
    return Math.max(0, allowed - this.freeFight - this.usedPaidFight);
  }

  getRemainBuy(): number {
    return ClanarenaConfig.getInitNumber('numLimit') - this.paidFight;
  }

  /** How many sweeps one tap makes; 0 when there is no challenge for it. */
  getSweeps(wanted: number): number {
    return Math.min(this.getRemainCnt(), wanted > 1 ? ClanarenaConfig.getInitNumber('quickFight') : 1);
  }

  getDefenceScore(): number {
    return scoreOf(
      Object.values(this.def)
        .flat()
        .flatMap((uid) => clanModel().clan.getDiscipleVo(uid) ?? []),
    );
  }

  /** The saved defence is as strong as the clan can field. */
  getIsHigh(): boolean {
    const best = clanModel()
      .clan.getSortDiscipleList()
      .slice(0, TEAMS.length * ClanDrillDiscipleNum);
    return scoreOf(best) <= this.getDefenceScore();
  }

  /** Newest first. */
  getRecords(): BattleRecord[] {
    return [...this.records].reverse();
  }

  /** The score of a robot's team, or of all three. */
  getRobotScore(value: number, team?: number): number {
    const { rows } = ClanarenaConfig.robot;
    const holds = ({ section }: { section: string }) => {
      const { k: low, v: high } = toPair(section, ',');
      return low <= value && value <= high;
    };
    const row = rows.find(holds) ?? rows.at(-1);
    const scores = [row?.score1, row?.score2, row?.score3].map((score) => toNumber(score));
    return team ? (scores[team - 1] ?? 0) : scores.reduce((sum, score) => sum + score);
  }

  #replace(entries: readonly Opponent[]): void {
    this.list = this.list
      .map((held) => ({ ...(entries.find(({ r }) => r === held.r) ?? held) }))
      .sort((a, b) => (a.r || LAST) - (b.r || LAST));
  }
}
