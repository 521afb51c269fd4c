import { AvatarUtil } from '@/common/AvatarUtil';
import type { FigureId } from '@/common/warmap/Figures';
import { App } from '@/framework/App';
import { withoutNulls } from '@/framework/helpers/withoutNulls';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { ModuleScope } from '@/framework/module/ModuleScope';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { WarfareConfig } from './WarfareConfig';
import { WarfareBuildType, warfareTeamNum } from './WarfareConst';
import {
  applyBatch,
  byPlace,
  type CampRank,
  type CampResult,
  CLOCKS,
  type Dot,
  type Fighter,
  type Mission,
  membersOf,
  type PersonRank,
  type PlayerPush,
  type RoleEntry,
  type Team,
  type TeamPush,
  type TopPlayer,
  type WarfareBody,
  type WarPlayer,
} from './warfareRecords';

const POINTS_GAINED = 11099;
const GAIN_DELAY = 500;

/** The camp war as the server tells it: who is where, who holds what, points, rankings and clocks. */
export class WarfareModel extends BaseModel {
  dotList: Dot[] = [];
  /** The figures of the map. */
  roleObj: Record<FigureId, RoleEntry> = {};
  /** The tasks by id. */
  mvo: Record<number, Mission> = {};
  /** The own team, and all teams. */
  vo: Team | undefined;
  allVo: Team[] = [];
  pvo: WarPlayer[] = [];
  camp = 0;
  /** The player's points. */
  qy = 0;
  /** The camps by place. */
  country: CampRank[] = [];
  /** The ranking of players, and the own row of it. */
  as: PersonRank[] | undefined;
  me: PersonRank | undefined;
  /** How the war has ended for camps and for the best players. */
  cr: CampResult[] | undefined;
  lr: TopPlayer[] | undefined;
  skipUid: FigureId | undefined;

  /** Until the war starts, until its preparation is over, and until it ends. */
  start = new Countdown();
  ready = new Countdown();
  remain = new Countdown();
  /** Until the player may join a team or ask its captain again, and until a held building pays. */
  joincd = new Countdown();
  applycd = new Countdown();
  rewardCd = new Countdown();

  readonly #tips = new ModuleScope();
  /** The camps of all players who were named, by role. */
  readonly #camps = new Map<number, number>();
  /** The building that the captain has agreed to give up, until the server tells of it again. */
  #givenUp: Dot | undefined;

  /** Takes in a reply or push. The order of the steps matters. */
  take(received: WarfareBody, messageId?: number): void {
    const body = withoutNulls(received);
    if (messageId === ProtoType.WARFARE_LOAD_RES) this.#enter();
    this.skipUid = body.skipUid || this.skipUid;
    this.cr = body.cr || this.cr;
    this.lr = body.lr || this.lr;
    this.allVo = body.tvo ?? this.allVo;
    this.camp = body.c ?? this.camp;
    this.updateTime(body);
    this.as = body.as ?? this.as;
    this.me = body.me ?? this.me;
    for (const mission of body.mvo ?? []) this.mvo[mission.id] = mission;
    if (body.qy !== undefined && body.map) this.qy = body.qy;
    if (body.country) this.country = byPlace(body.country.as);
    const isOwn = body.aid === this.getAid();
    if (body.qy !== undefined && isOwn) this.#gainPoints(body.qy);
    if (body.map) this.dotList = body.map.dots ?? [];
    this.#takeFigures(body);
    this.#takeChanges(body, messageId);
    // The gains of a fight fly up after its replay, which only the map shows.
    const waitsForReplay =
      messageId === ProtoType.WARFARE_FIGHT_PUSH &&
      body.rst &&
      App.ViewManager.isOpen(ViewConst.WarfareMapView);
    if (body.ob && isOwn && !waitsForReplay) services.showItems(body.ob);
  }

  /** A time of 0 leaves the running one as it is. */
  updateTime(body: WarfareBody): void {
    for (const name of CLOCKS) if (body[name]) this[name] = new Countdown(body[name]);
  }

  /** The war is over, or nothing is known of it any more. */
  stopClocks(): void {
    for (const name of CLOCKS) this[name] = new Countdown();
  }

  override clear(): void {
    this.#tips.begin();
    this.stopClocks();
    this.#forgetMap();
  }

  getAid(): number {
    return Number(AvatarUtil.getAid());
  }

  isCaptain(): boolean {
    return this.vo?.leader === this.getAid();
  }

  isInTeam(teams: readonly Team[] | undefined): boolean {
    return (teams ?? []).some(({ uid }) => uid === this.vo?.uid);
  }

  /** The captain of the team that defends a building. */
  getCaptain({ occupied, protector }: Dot): Fighter | undefined {
    const team = occupied?.find(({ uid }) => uid === protector) ?? occupied?.[0];
    return team && membersOf(team)[0]?.vo;
  }

  /** The building that the own team holds. */
  isDotTeam(): Dot | undefined {
    return this.dotList.find((dot) => dot !== this.#givenUp && this.isInTeam(dot.occupied));
  }

  removeDotTeam(): void {
    this.#givenUp = this.isDotTeam();
  }

  /** Nothing has come of the move for which the building was to be given up. */
  keepDotTeam(): void {
    this.#givenUp = undefined;
  }

  getDotVo(buildId: number): Dot | undefined {
    return this.dotList.find(({ tid }) => Number(tid) === buildId);
  }

  /** The base of the own camp. */
  getJiDiDotVo(): Dot | undefined {
    const base = WarfareConfig.getMyJiDiConf(WarfareBuildType.jidi, this.camp);
    return base && this.dotList.find(({ tid }) => WarfareConfig.getConfVo(tid) === base);
  }

  /** Whether a team holds a building. */
  isHasDot(teamUid: FigureId): boolean {
    return this.dotList.some(({ occupied }) => occupied?.some(({ uid }) => uid === teamUid));
  }

  getTeamName(aid: number): string {
    const known = [...(this.vo?.vos ?? []), ...this.pvo];
    return known.find(({ vo }) => vo.aid === aid)?.vo.n ?? '';
  }

  getGameDownCd(): number {
    return this.start.seconds();
  }

  getReadyTime(): number {
    return this.ready.seconds();
  }

  getGameTime(): number {
    return this.remain.seconds();
  }

  getTeamCd(): number {
    return this.joincd.seconds();
  }

  getApplyCd(): number {
    return this.applycd.seconds();
  }

  getRewardCd(): number {
    return this.rewardCd.seconds();
  }

  /** The other teams of the own camp on the map that have a free place. */
  getJoinTeamList(): Team[] {
    return this.allVo.filter(
      ({ uid, vos, leader, c }) =>
        uid !== this.vo?.uid &&
        this.roleObj[uid] &&
        vos.length < warfareTeamNum &&
        this.#campOf(leader, c) === this.camp,
    );
  }

  /** What is still to do comes first. */
  sortTaskList(): Mission[] {
    return Object.values(this.mvo).sort((one, other) => Number(one.f === 1) - Number(other.f === 1));
  }

  clearRankInfo(): void {
    this.as = this.me = undefined;
  }

  /** How many buildings of each picture a camp holds, its base apart. */
  getCampData(camp: number): Map<string, number> {
    const counts = new Map<string, number>();
    for (const { tid, country, occupied } of this.dotList) {
      const row = WarfareConfig.getConfVo(tid);
      if (!row || country !== camp || !occupied?.length || Number(row.type) === WarfareBuildType.jidi)
        continue;
      counts.set(row.resource, (counts.get(row.resource) ?? 0) + 1);
    }
    return counts;
  }

  getCampRankVo(camp: number): CampRank | undefined {
    return this.country.find(({ c }) => c === camp);
  }

  /** Nothing of one war holds in the next, also where the server leaves out what is empty. */
  #enter(): void {
    this.#forgetMap();
    this.allVo = [];
    this.pvo = [];
    this.country = [];
    this.qy = 0;
  }

  #forgetMap(): void {
    this.roleObj = {};
    this.mvo = {};
    this.vo = undefined;
  }

  #gainPoints(total: number): void {
    const gain = total - this.qy;
    if (gain) this.#tips.every(GAIN_DELAY, () => toast(POINTS_GAINED, gain), 1);
    this.qy = total;
  }

  #takeFigures({ tvo = [], pvo }: WarfareBody): void {
    // A team is of its captain's camp, so the camps must be known first.
    for (const player of pvo ?? []) this.#noteCamp(player);
    for (const team of tvo) this.#updateTeamRoleObj(team);
    this.pvo = pvo ?? this.pvo;
    for (const player of pvo ?? []) if (!player.tuid) this.#updateRoleObj(player);
  }

  #takeChanges(body: WarfareBody, messageId: number | undefined): void {
    const { dot, vo } = body;
    switch (messageId) {
      case ProtoType.WARFARE_PLAYER_PUSH:
        this.#updatePlayer(body as PlayerPush);
        break;
      case ProtoType.WARFARE_TEAM_PUSH:
        this.#updateTeam(body as TeamPush);
        break;
      case ProtoType.WARFARE_BATCH_PUSH:
        applyBatch(body, this.getAid(), {
          player: (push) => this.#updatePlayer(push),
          team: (push) => this.#updateTeam(push),
          remove: (key) => delete this.roleObj[key],
        });
        break;
      case ProtoType.WARFARE_RESOURCE_PUSH: {
        const place = this.dotList.findIndex(({ dotUid }) => dotUid === dot?.dotUid);
        if (dot && place >= 0) this.dotList[place] = dot;
        break;
      }
      case ProtoType.WARFARE_CREATE_RES:
      case ProtoType.WARFARE_JOIN_RES:
        this.#updateTeam({ update: vo });
        break;
      case ProtoType.WARFARE_QUIT_RES:
        this.#leaveTeam();
    }
  }

  #updatePlayer({ update, rmAid }: PlayerPush): void {
    if (update) {
      this.#noteCamp(update);
      if (update.tuid) delete this.roleObj[update.vo.aid];
      else this.#updateRoleObj(update);
    }
    if (rmAid) delete this.roleObj[rmAid];
  }

  #updateTeam({ update, rmUid, isKick }: TeamPush): void {
    if (update) {
      const place = this.allVo.findIndex(({ uid }) => uid === update.uid);
      // News may say only what has changed.
      const team = { ...this.allVo[place], ...update };
      this.allVo[place < 0 ? this.allVo.length : place] = team;
      this.#updateTeamRoleObj(team);
    }
    if (rmUid) delete this.roleObj[rmUid];
    if (isKick) this.#leaveTeam();
  }

  /** The team goes on without the player, also where its next news name no members. */
  #leaveTeam(): void {
    const { vo } = this;
    this.vo = undefined;
    if (!vo) return;
    vo.vos = vo.vos.filter((one) => one.vo.aid !== this.getAid());
    if (this.roleObj[vo.uid]) this.#updateTeamRoleObj(vo);
  }

  #updateTeamRoleObj(team: Team): void {
    const fvoList = membersOf(team).map(({ vo }) => vo);
    const isMe = fvoList.some(({ aid }) => aid === this.getAid());
    if (isMe) this.vo = team;
    else if (this.vo?.uid === team.uid) this.vo = undefined;
    const name = fvoList[0]?.n ?? '';
    const camp = this.#campOf(team.leader, team.c);
    this.roleObj[team.uid] = { keyId: team.uid, isMe, pos: team.point, fvoList, name, camp };
  }

  #updateRoleObj({ vo, c, point }: WarPlayer): void {
    const pos = point ?? this.roleObj[vo.aid]?.pos ?? { x: 1, y: 1 };
    const isMe = vo.aid === this.getAid();
    const camp = this.#campOf(vo.aid, c);
    this.roleObj[vo.aid] = { keyId: vo.aid, isMe, pos, fvoList: [vo], name: vo.n ?? '', camp };
  }

  #noteCamp({ vo, c }: WarPlayer): void {
    if (!c) return;
    this.#camps.set(vo.aid, c);
    if (vo.aid === this.getAid()) this.camp = c;
  }

  #campOf(aid: number, told?: number): number {
    return told ?? this.#camps.get(aid) ?? (aid === this.getAid() ? this.camp : 0);
  }
}
