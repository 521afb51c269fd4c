import { Countdown } from '@/framework/module/Countdown';
import { merge } from '@/framework/module/merge';
import { XianmoPhase } from './XianmoConst';
import type {
  BossRecord,
  CampPoints,
  EndRecord,
  GatheringRecord,
  PlayerChange,
  PlayerPoints,
  PlayerRecord,
  PointRecord,
  Pursuit,
  StrongholdRecord,
  XianmoBody,
} from './xianmoRecords';

/** A role on the map. The time until he revives is his own, so it runs whoever else comes or goes. */
export type XianmoPlayer = Omit<PlayerRecord, 'lcd'> & { lcd: Countdown };

export type Gathering = Omit<GatheringRecord, 'cd'> & { cd: Countdown };

/** The battle as the server has told it. All times are in milliseconds. */
export class XianmoData {
  /** One of `XianmoPhase`, once it is loaded. */
  s: number | undefined = undefined;
  /** Until it opens, until each of its phases ends, and until the player may enter again. */
  ocd = new Countdown(0, 'ms');
  rcd = new Countdown(0, 'ms');
  ecd = new Countdown(0, 'ms');
  pcd = new Countdown(0, 'ms');
  players: XianmoPlayer[] = [];
  lvo: PointRecord[] = [];
  cig: Gathering[] = [];
  avo: StrongholdRecord[] = [];
  /** The pursuits, by the id of who pursues. */
  fs: Record<number, Pursuit> = {};
  bs: BossRecord | undefined = undefined;
  cls: EndRecord | undefined = undefined;
  /** The standings of the camps and of the best players. */
  cvo: CampPoints[] = [];
  rvo: PlayerPoints[] = [];
  /** The pursuits and gatherings that have begun last. */
  upfs: Record<number, Pursuit> = {};
  upcig: GatheringRecord[] = [];
  /** The player's buffs, points and place. */
  buffs: number[] = [];
  jf = 0;
  r = 0;

  get isOpen(): boolean {
    return (this.s ?? 0) > 0;
  }

  /** The time that runs in this phase. */
  get currTime(): Countdown {
    if (this.s === XianmoPhase.preparing) return this.rcd;
    return this.s === XianmoPhase.fighting ? this.ecd : this.ocd;
  }

  getCurrTimeCd(): number {
    return this.currTime.left();
  }

  updateData({ players, cig, ...rest }: XianmoBody): void {
    merge(this, rest);
    if (players) this.players = players.map(toPlayer);
    if (cig) this.cig = cig.map(toGathering);
  }

  updatePlayerInfo(record: PlayerChange): void {
    const player = this.getPlayerInfo(record.aid);
    if (player) merge(player, record);
  }

  addPlayer(record: PlayerRecord): void {
    if (this.getPlayerInfo(record.aid)) this.updatePlayerInfo(record);
    else this.players.push(toPlayer(record));
  }

  delPlayer(aid: number): void {
    this.players = this.players.filter((player) => player.aid !== aid);
  }

  getPlayerInfo(aid: number | undefined): XianmoPlayer | null {
    return this.players.find((player) => player.aid === aid) ?? null;
  }

  getCollecting(pointId: number): Gathering | null {
    return this.cig.find(({ r }) => r === pointId) ?? null;
  }

  getCollectingByPlayer(aid: number | undefined): Gathering | null {
    return this.cig.find(({ i }) => i === aid) ?? null;
  }

  addCollecting(record: GatheringRecord): void {
    this.interrupt(record.i);
    this.cig = [...this.cig.filter(({ r }) => r !== record.r), toGathering(record)];
  }

  /** Takes a point off the map, with its gathering. */
  delColl(entry: PointRecord | null): void {
    if (!entry) return;
    this.lvo = this.lvo.filter(({ i }) => i !== entry.i);
    this.cig = this.cig.filter(({ r }) => r !== entry.i);
  }

  /** A role does something else: he no longer pursues or gathers. */
  interrupt(aid: number): void {
    delete this.fs[aid];
    this.cig = this.cig.filter(({ i }) => i !== aid);
  }

  /** Forgets what is on the map. The phase, its times and how the battle ended stay. */
  clearMap(): void {
    const { s, ocd, rcd, ecd, pcd, cls } = this;
    Object.assign(this, new XianmoData(), { s, ocd, rcd, ecd, pcd, cls });
  }
}

function toPlayer(record: PlayerRecord): XianmoPlayer {
  return { ...record, hp: record.hp ?? 0, lcd: new Countdown(record.lcd ?? 0, 'ms') };
}

function toGathering(record: GatheringRecord): Gathering {
  return { ...record, cd: new Countdown(record.cd, 'ms') };
}
