import { AvatarUtil } from '@/common/AvatarUtil';
import { RankIds } from '@/common/rank/RankIds';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { ModuleScope } from '@/framework/module/ModuleScope';
import { BattlefieldConfig } from './BattlefieldConfig';
import { BattlefieldStateType } from './BattlefieldConst';
import { BattlefieldGame } from './BattlefieldGame';
import type { BattlefieldBody, BattlefieldPlayer, GameRecord, RankPage, RankRow } from './battlefieldRecords';

/** Milliseconds within which a second move is refused. */
const MOVE_GAP = 50;

/** The keys that simply replace their fields. */
const PLAIN = 't mcd r ecd ps fl att rk s scd ccd e i sk k eycd tt trk'.split(' ');

const stopped = () => new Countdown(0, 'ms');

export interface RankRecord {
  rank: RankRow;
  rankType: number;
  isMe: boolean;
}

/** The period of the battle royale, the game that the player is in, and the ranking. */
export class BattlefieldModel extends BaseModel {
  /** One of `BattlefieldStateType`, and the times until the period opens and closes. */
  s: number = BattlefieldStateType.not;
  scd = stopped();
  ccd = stopped();
  /** The games that the player has joined in the period, and the time for which he is barred from another. */
  t = 0;
  mcd = stopped();
  /** He waits in the queue. */
  isMatch = false;
  /** His points and his place in the period, and his games. */
  tt = 0;
  trk = 0;
  r: GameRecord[] = [];

  /** The time that is left of his game. */
  ecd = stopped();
  readonly game = new BattlefieldGame();
  /** The zones that are poisoned or about to be; the one that is about to be, and when. */
  ps: number[] = [];
  pn: number | undefined = undefined;
  pcd = stopped();
  /** Whom each chaser is after. */
  fl: Record<number, number> = {};
  /** His equipment by slot, his bag and his skills. */
  e: Record<number, number> = {};
  i: number[] = [];
  sk: number[] = [];
  /** How many he has beaten. */
  k = 0;
  /** For so long he sees everybody on the small map. */
  eycd = stopped();
  /** How the game ended for him: his place, his points and his rewards. */
  rk: number | undefined = undefined;
  att: number | undefined = undefined;
  resultOb: ItemPair[] | undefined = undefined;

  /** The ranking as far as it is loaded, and his own row. */
  as: RankRow[] | undefined = undefined;
  currPage = 0;
  allPage = 0;
  me: RankRow | undefined = undefined;

  #lastMoveTime: number | undefined;
  readonly #punishTimer = new ModuleScope();

  get myAid(): number {
    return Number(AvatarUtil.getAid());
  }

  get myVo(): BattlefieldPlayer | undefined {
    return this.game.p.get(this.myAid);
  }

  get isOver(): boolean {
    return this.rk !== undefined && this.att !== undefined;
  }

  /** A game runs in which the player has lives left. */
  get isPlaying(): boolean {
    return this.getGameTime() > 0 && Boolean(this.myVo?.b);
  }

  get joinsLeft(): number {
    return Math.max(0, BattlefieldConfig.getInitNumber('joinNum') - this.t);
  }

  /** The zones in which it hurts already. */
  get poisonedZones(): number[] {
    return this.ps.filter((zone) => zone !== this.pn);
  }

  override updateData(body: BattlefieldBody): void {
    super.updateData(body, { only: PLAIN });
    this.game.update(body);
    // Nobody is drawn into a game once the period is over.
    if (this.s !== BattlefieldStateType.open) this.isMatch = false;
    if (typeof body.mcd === 'number') this.createPunishTimer();
    if (typeof body.pn === 'number') {
      this.pn = body.pn;
      this.pcd = new Countdown(1000 * BattlefieldConfig.getInitNumber('poisonSurround'), 'ms');
      this.ps = [...this.ps, body.pn];
    }
    if (endsGame(body)) this.resultOb = body.ob ?? [];
  }

  updateRank(page: RankPage): void {
    const held = this.as;
    const rows = held && !page.currPage ? [] : (page.as ?? []);
    const fresh = rows.filter(({ r }) => !held?.some((row) => row.r === r));
    this.as = [...(held ?? []), ...fresh].sort((one, other) => one.r - other.r);
    super.updateData(page, { only: ['currPage', 'allPage', 'me'] });
  }

  clearRank(): void {
    this.as = this.me = undefined;
    this.currPage = this.allPage = 0;
  }

  getRankList(): RankRecord[] {
    const rankType = RankIds.Battlefield;
    return (this.as ?? []).map((rank) => ({ rank, rankType, isMe: rank.r === this.me?.r }));
  }

  getOpenTime(): number {
    return this.scd.left();
  }

  getLeftTime(): number {
    return this.ccd.left();
  }

  getGameTime(): number {
    return this.ecd.left();
  }

  getLookTime(): number {
    return this.eycd.left();
  }

  getPoisonTime(): number {
    return this.pcd.left();
  }

  getPunishTime(): number {
    return this.joinsLeft ? this.mcd.left() : 0;
  }

  /** The time until the period opens, or while it is open until it closes. */
  getNowTime(state = this.s): number {
    if (state === BattlefieldStateType.ready) return this.getOpenTime();
    return state === BattlefieldStateType.open ? this.getLeftTime() : 0;
  }

  getAllRed(): boolean {
    const isBusy = this.isMatch || this.getPunishTime() > 0 || this.getGameTime() > 0;
    return this.s === BattlefieldStateType.open && !isBusy && this.joinsLeft > 0;
  }

  /** Lets one move through, unless the last one was a moment ago. */
  checkMove(): boolean {
    // A busy client hears of several taps at once.
    const now = strayTaps.tapTime;
    if (this.#lastMoveTime !== undefined && now - this.#lastMoveTime <= MOVE_GAP) return false;
    this.#lastMoveTime = now;
    return true;
  }

  /** The way in. A game that the player has dropped out of is given up. */
  checkOpen(tells = true): boolean {
    if (!AvatarUtil.getIsSodEnough(BattlefieldConfig.getInitNumber('openDay'), tells)) return false;
    if (!AvatarUtil.getIsLvEnough(BattlefieldConfig.getInitNumber('openLv'), tells)) return false;
    const screens = [
      ViewConst.BattlefieldMainView,
      ViewConst.BattlefieldMatchShowView,
      ViewConst.BattlefieldMatchView,
    ];
    if (screens.some((viewId) => App.ViewManager.isOpen(viewId))) return false;
    if (this.s === BattlefieldStateType.open && this.getLeftTime() > 0 && this.isPlaying)
      void applyFunc(ProtoType.WAN_XIAN_QUIT_REQ);
    App.ViewManager.open(ViewConst.BattlefieldMatchView);
    return true;
  }

  /** Whether the player may go elsewhere. On the map he is asked instead whether he wants to give up. */
  tabChange(): boolean {
    const map = App.ViewManager.getOpenView(ViewConst.BattlefieldMainView);
    map?.closeSelf();
    return !map;
  }

  /** Forgets the game. Who has left it may be in the queue for another. */
  clearData(): void {
    this.game.clear(this.myAid);
    this.ps = [];
    this.fl = {};
    this.e = {};
    this.i = [];
    this.sk = [];
    this.k = 0;
    this.eycd = this.pcd = stopped();
    this.pn = this.att = this.rk = this.resultOb = this.#lastMoveTime = undefined;
  }

  /** Tells the screens when the player may join again. */
  createPunishTimer(): void {
    this.removePunishTimer();
    const left = this.getPunishTime();
    if (left > 0) this.#punishTimer.every(left, () => this.notify(), 1);
  }

  removePunishTimer(): void {
    this.#punishTimer.begin();
  }

  override clear(): void {
    this.removePunishTimer();
  }
}

/** Whether a body brings the player's final result; its `ob` are then the rewards of the game. */
export function endsGame({ att, rk }: BattlefieldBody): boolean {
  return typeof att === 'number' && typeof rk === 'number';
}
