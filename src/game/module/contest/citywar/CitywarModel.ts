import { AvatarUtil } from '@/common/AvatarUtil';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { withoutNulls } from '@/framework/helpers/withoutNulls';
import { BaseModel } from '@/framework/module/BaseModel';
import type { CitywarRankRow } from '@/game/module/contest/shared/CitywarRankItem';
import { CitywarConfig } from './CitywarConfig';
import { CitywarTime, CitywarType } from './CitywarConst';
import { CitywarTimeVo } from './CitywarTimeVo';
import { legionModel } from './citywarAccess';
import type {
  CitywarBody,
  Dot,
  DotUpdate,
  FightRecord,
  Mission,
  Occupant,
  Role,
  RoleUpdate,
  Winner,
} from './citywarRecords';

const HISTORY = 50;

/** The city war as the server has told of it. */
export class CitywarModel extends BaseModel {
  /** The phase, one of `CitywarTime`; none until the server has said it. */
  s: number | undefined = undefined;
  /** The building that the player is in, or on his way to. */
  mid: number | undefined = undefined;
  /** His figure is still on its way there. */
  isMarching = false;
  food = 0;
  key = 0;
  blood = 0;
  puppetBlood = 0;
  puppetUsed = 0;
  /** What his building has produced for him. */
  ljOb: ItemPair[] = [];
  /** His fights, the newest first. */
  recordList: FightRecord[] = [];
  as: CitywarRankRow[] = [];
  me: Partial<CitywarRankRow> | undefined = undefined;
  winner: Winner | undefined = undefined;

  readonly timeVo = new CitywarTimeVo();
  /** The building whose screen is open. */
  dotVo: Dot | undefined = undefined;
  readonly #map = new Map<number, Dot>();
  readonly #roles = new Map<number, Role>();
  /** By `mid`, for the buildings that were looked at. */
  readonly #occupants = new Map<number, Occupant[]>();
  readonly #missions = new Map<number, Mission>();

  get map(): ReadonlyMap<number, Dot> {
    return this.#map;
  }

  get roleObj(): ReadonlyMap<number, Role> {
    return this.#roles;
  }

  override updateData(received: CitywarBody): void {
    const phase = this.s;
    super.updateData(received);
    // Another war may end without a winner.
    if (phase === CitywarTime.end && this.s !== phase) this.winner = undefined;
    const body = withoutNulls(received);
    this.timeVo.updateTime(body);
    const taken = body.lvo && this.getDotVo(body.tid);
    if (taken) taken.lvo = body.lvo;
    const { dots = [], ud = [], dot, occ, up = [], rp = [], mvo = [], records = [], record } = body;
    for (const each of [...dots, ...ud, ...(dot ? [dot] : [])]) this.#updateDot(each);
    if (dot) {
      // Who has no troops left may come without them.
      const occupants = (occ ?? []).map(({ blood = 0, ...occupant }) => ({ ...occupant, blood }));
      this.#occupants.set(dot.mid, occupants);
    }
    for (const update of up) this.#place(update);
    for (const aid of rp) this.#leaveBuilding(aid);
    for (const mission of mvo) this.#missions.set(mission.id, mission);
    const fought = record ? [record] : records.toReversed();
    if (fought.length) this.recordList = [...fought, ...this.recordList].slice(0, HISTORY);
  }

  getMyDotVo(): Dot | undefined {
    return this.mid === undefined ? undefined : this.#map.get(this.mid);
  }

  getDotVo(tid: Numeric | undefined): Dot | undefined {
    return [...this.#map.values()].find((dot) => Number(dot.tid) === Number(tid));
  }

  getMyLegionDotVo(): Dot | undefined {
    return [...this.#map.values()].find(({ lvo }) => legionModel().getIsMyLegion(lvo?.id));
  }

  /** The player first, then by their arrival. */
  getOccList(tid: Numeric): Occupant[] {
    const dot = this.getDotVo(tid);
    const isMe = ({ vo }: Occupant) => Number(AvatarUtil.isMe(vo.aid));
    const occupants = (dot && this.#occupants.get(dot.mid)) ?? [];
    return occupants.toSorted((one, other) => isMe(other) - isMe(one) || one.time - other.time);
  }

  isInBuild(mid: number): boolean {
    return mid === this.mid && !this.isMarching;
  }

  getRes(type: CitywarType): number {
    if (type === CitywarType.food) return this.food;
    return type === CitywarType.battle ? this.key : this.blood;
  }

  isLimit(type: CitywarType): boolean {
    return this.getRes(type) >= CitywarConfig.getLimit(type);
  }

  /** The keys for one fight. */
  getBattleCost(): number {
    return 1;
  }

  getLegion(): Winner | undefined {
    return this.winner;
  }

  /** What can be claimed first, what is claimed last. */
  sortTaskList(): Mission[] {
    const order = ({ f, g }: Mission) => (g === 1 ? 2 : Number(f !== 1));
    return [...this.#missions.values()].sort((one, other) => order(one) - order(other) || one.id - other.id);
  }

  /** The record of somebody who is reported at a building; none where the map has no such building. */
  updateRoleObj(mid: number, aid: number): Role | undefined {
    return this.#map.has(mid) ? this.#roles.get(aid) : undefined;
  }

  removeAllRoleObj(): void {
    this.#roles.clear();
    this.isMarching = false;
  }

  removeOccObj(): void {
    this.#occupants.clear();
  }

  /** Forgets the buildings, the tasks and where the player is, until the next load. */
  removeMvo(): void {
    this.#map.clear();
    this.#missions.clear();
    this.mid = undefined;
  }

  #updateDot(told: DotUpdate): void {
    const held = this.#map.get(told.mid);
    if (told.pos || !held) this.#map.set(told.mid, told as Dot);
    else Object.assign(held, told);
  }

  #place({ aid, mid, path, ...told }: RoleUpdate): void {
    const isMe = AvatarUtil.isMe(aid);
    const role = this.#roles.get(aid) ?? { isMe, path: [] };
    const before = this.#leaveBuilding(aid);
    role.vo = told.vo ?? role.vo ?? before?.vo;
    role.known = { ...role.known, ...before, ...told };
    this.#roles.set(aid, role);
    if (isMe) this.mid = mid;
    if (!role.vo) return;
    const time = told.time ?? (path || !before ? Number.MAX_SAFE_INTEGER : before.time);
    this.#occupants.get(mid)?.push({ blood: 0, ...role.known, time, vo: role.vo });
  }

  /** Takes somebody off the list that he is on, and gives his entry. */
  #leaveBuilding(aid: number): Occupant | undefined {
    for (const occupants of this.#occupants.values()) {
      const index = occupants.findIndex(({ vo }) => vo.aid === aid);
      if (index >= 0) return occupants.splice(index, 1)[0];
    }
    return undefined;
  }
}
