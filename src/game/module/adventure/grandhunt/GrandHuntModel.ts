import type { FightReport } from '@/common/fight/FightReport';
import { enter } from '@/common/gates';
import { clock } from '@/engine/clock';
import type { Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { ServerBody } from '@/framework/module/rows';
import { services } from '@/framework/services';
import type { BossRankRow } from '@/game/module/adventure/shared/bossModes';
import type { GrandHuntBossData } from './GrandHuntBossData';
import type { GrandHuntBoxData } from './GrandHuntBoxData';
import { GrandHuntConfig } from './GrandHuntConfig';
import { GrandHuntConst, GrandHuntStateType } from './GrandHuntConst';
import type { Hunter } from './GrandHuntPlayerData';
import { type MapNews, PanelDataMap } from './PanelDataMap';

/** A place in the ranking, with the player and his points if he has any. */
export interface HuntPlace {
  r: number;
  cvo?: Hunter;
  dljf?: number;
}

export interface GrandHuntBody extends ServerBody, MapNews {
  s?: number;
  t?: number;
  r?: number;
  /** A fight, and the damage done in it. */
  fr?: FightReport;
  dmg?: number;
  /** A page of the ranking. */
  as?: readonly HuntPlace[] | null;
  me?: HuntPlace | null;
  tp?: number;
  allPage?: number;
}

const REVIVING = '正在复活，请稍候';
const GUARDED = '先击败守陵妖兽，才能挑战首领';
const TOO_FAST = '操作过快，请稍候';
const NO_BOXES_LEFT = '本场开箱次数已用完';

/** The milliseconds from beginning a box, or breaking one off, until the next may be begun. */
const BOX_PAUSE = 1000;
const STATE_KEYS = ['s', 't', 'r', 'bt', 'rs', 'ocd', 'ecd', 'jcd', 'rcd'];

/** What the server has said of the hunt in the tomb. */
export class GrandHuntModel extends BaseModel {
  /** One of `GrandHuntStateType`. */
  s: number = GrandHuntStateType.shut;
  /** The player has been on the map in this hunt, and has not left by its exit. */
  isInGame = false;
  /** His points, his place, and the boxes that he has opened. */
  t = 0;
  r = 0;
  bt = 0;
  /** Until the hunt opens and ends, until he may join again, and until he revives. */
  ocd = new Countdown(0, 'ms');
  ecd = new Countdown(0, 'ms');
  jcd = new Countdown(0, 'ms');
  rcd = new Countdown(0, 'ms');
  /** The best, as the map shows them. */
  rs: readonly HuntPlace[] = [];
  /** The ranking as far as its pages have come, and his own place in it. */
  as: readonly HuntPlace[] = [];
  me: HuntPlace | undefined = undefined;
  tp = 0;
  currPage = 0;
  allPage = 0;
  /** When he last began a box or broke one off. */
  lastTime = Number.NEGATIVE_INFINITY;
  panelDataMap = new PanelDataMap();

  get isOpen(): boolean {
    return this.s === GrandHuntStateType.open;
  }

  /** The great boss keeps away while a lesser monster lives. */
  get isLittleMonster(): boolean {
    return this.panelDataMap.living.some(({ isb }) => !isb);
  }

  get openBoxData(): GrandHuntBoxData | undefined {
    return [...this.panelDataMap.box.values()].find(({ isMy }) => isMy);
  }

  get boxesLeft(): number {
    return Math.max(0, GrandHuntConfig.getInitNumber('maxBox') - this.bt);
  }

  override updateData(body: GrandHuntBody): void {
    if (!this.isOpen && body.s === GrandHuntStateType.open) this.#forgetHunt();
    super.updateData(body, { only: STATE_KEYS });
    this.panelDataMap.update(body);
    if (!this.isOpen) this.isInGame = false;
  }

  /** Places that come replace those that are held, and nobody is listed twice. */
  updateRank({ as, me, tp, allPage }: GrandHuntBody): void {
    const fresh = as ?? [];
    const isStale = (held: HuntPlace) =>
      fresh.some(({ r, cvo }) => r === held.r || (cvo?.aid !== undefined && cvo.aid === held.cvo?.aid));
    this.as = [...this.as.filter((held) => !isStale(held)), ...fresh].sort((one, other) => one.r - other.r);
    this.me = me ?? this.me;
    this.tp = tp ?? this.tp;
    this.allPage = allPage ?? this.allPage;
  }

  clearRank(): void {
    this.as = [];
    this.me = undefined;
    this.tp = this.currPage = this.allPage = 0;
  }

  getRankList(): BossRankRow[] {
    const best = (this.rs.length ? this.rs : this.as).slice(0, GrandHuntConfig.getInitNumber('rankLimit'));
    return best.map(({ r, cvo, dljf = 0 }) => ({ r, n: cvo?.n ?? '', d: dljf }));
  }

  getRankDataList(): { rank: HuntPlace }[] {
    return this.as.map((rank) => ({ rank }));
  }

  getLeftTime(): number {
    return this.isOpen ? this.ecd.left() : 0;
  }

  getNowTime(): number {
    return this.isOpen ? 0 : this.ocd.left();
  }

  getJoinTime(): number {
    return this.jcd.left();
  }

  getRebornTime(): number {
    return this.rcd.left();
  }

  /** Whom auto mode attacks: its last target while it can, else the first lesser monster, else a great boss. */
  chooseTarget(lastId: Numeric | undefined): GrandHuntBossData | undefined {
    const exposed = this.panelDataMap.living.filter(
      (monster) => !monster.isShielded() && !(monster.isb && this.isLittleMonster),
    );
    return exposed.find(({ id }) => id === lastId) ?? exposed.find(({ isb }) => !isb) ?? exposed.at(-1);
  }

  /** Leads to the map, or says why not. */
  checkOpen(): void {
    enter(ViewConst.GrandHuntMainView);
  }

  checkReborn(tells = true): boolean {
    return veto(this.getRebornTime() > 0, tells && REVIVING);
  }

  checkBoss(): boolean {
    return veto(this.isLittleMonster, GUARDED);
  }

  checkBoxTime(): boolean {
    return veto(clock.now() - this.lastTime < BOX_PAUSE, TOO_FAST);
  }

  checkBox(): boolean {
    return veto(this.boxesLeft <= 0, NO_BOXES_LEFT);
  }

  /** Breaks off the opening of a box, unless that is ending anyway. */
  breakBox(): void {
    const box = this.openBoxData;
    if (!box || box.isBreak || box.isEnd) return;
    void applyFunc(ProtoType.DUNGEON_BOXBREAK_REQ, box.p);
  }

  onAuto(): void {
    this.notify(GrandHuntConst.STOP_AUTO);
  }

  stopMove(): void {
    this.notify(GrandHuntConst.STOP_MOVE);
  }

  #forgetHunt(): void {
    this.t = this.r = this.bt = 0;
    this.rs = [];
    this.rcd = new Countdown(0, 'ms');
    this.panelDataMap = new PanelDataMap();
    this.clearRank();
  }
}

function veto(applies: boolean, reason: string | false): boolean {
  if (applies && reason) services.toast(reason);
  return applies;
}
