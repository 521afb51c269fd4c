import { CellMap } from '@/common/map/CellMap';
import type { GridPos } from '@/common/map/GridPos';
import { RankIds } from '@/common/rank/RankIds';
import type { RankItem, RankRow } from '@/common/rank/RankModel';
import { Palette } from '@/engine/Palette';
import { App } from '@/framework/App';
import { CollectType } from '@/framework/helpers/CollectType';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import { toast } from '@/framework/toast';
import { RuinsConfig, type RuinsGradeRow } from './RuinsConfig';
import { cellOfKey, type RuinsBody, type RuinsCell } from './RuinsConst';

const POINTS = 12331;
const NONE = -1;

/** The ruins: the run on a floor, the event that is under way, the shop and the ranking of one floor. */
export class RuinsModel extends BaseModel {
  nowPos: GridPos = { x: 0, y: 0 };
  /** The key of the cell that the last move went to. */
  gid = '';
  /** The floor of the run; 0 without one. */
  fid = 0;
  /** He is on his way to another cell, or has asked to go. */
  isMove = false;
  point: number | undefined = undefined;
  energy = 0;
  blood = 0;
  /** Bonuses by buff id, as fractions. */
  buffMap: Readonly<Record<number, number>> = {};
  skipTimes = 0;
  /** Until energy comes back. */
  nextCd = new Countdown(0, 'ms');
  /** How the run has ended: 2 with boxes to open, or any other number; nothing while it goes on. */
  state: number | undefined = undefined;
  /** What it has brought, its grade, and the boxes that may yet be opened. */
  resultOb: readonly ItemPair[] | undefined = undefined;
  gradeId = 0;
  rewardTimes = 0;
  canSweeps: readonly number[] = [];
  /** How often each floor was cleared. */
  sucTimes: Readonly<Record<number, number>> = {};
  /** What the discount shop offers, and what of it was bought. */
  storeShop: readonly number[] = [];
  storeExchange: readonly number[] = [];
  exchange: Readonly<Record<number, number>> = {};
  /** What came of the last code: 2 it was right, 3 it was the last try; and the tries that are left. */
  pswResult = 0;
  pswTimes = 0;
  /** What the dice showed: 1 big, 0 small; and the three of them. */
  guessType = 0;
  guessNum: readonly number[] = [];
  /** The cup with the prize, from 0. */
  cupPoint = 0;
  /** The card on each place, and the places that are matched. */
  cards: Readonly<Record<number, number>> = {};
  cardUse: readonly number[] = [];
  /** The turns so far, and the fewest that anybody has needed. */
  cardTimes = 0;
  cardFast = 0;
  /** The nine squares of the line game: 0 empty, 1 the player's, any other the opponent's. */
  goBangArr: readonly number[] = [];
  /** The questions of the quiz, the place of the one at hand from 0, and the right answers so far. */
  books: readonly number[] = [];
  bookNum = 0;
  bookSuc = 0;
  /** The chance encounter, a row of `ruins_adventure`. */
  adventureID = 0;
  as: readonly RankRow[] | undefined = undefined;
  me: RankRow | undefined = undefined;
  tp = NONE;
  currPage = NONE;
  allPage = NONE;
  readonly #cells = new CellMap<RuinsCell>();

  get mapData(): CellMap<RuinsCell> {
    return this.#cells;
  }

  /** The page of the ranking that comes next; nothing when all are there. */
  get nextPage(): number | undefined {
    const page = Math.max(0, this.currPage) + 1;
    return this.allPage === NONE || page <= this.allPage ? page : undefined;
  }

  get hasMatchedAll(): boolean {
    return Object.keys(this.cards).length === this.cardUse.length;
  }

  override updateData({ as: places, ...body }: RuinsBody, options?: MergeOptions): void {
    if (body.grids) {
      this.point = this.state = undefined;
      this.resetData();
    }
    for (const cell of body.grids ?? body.upGrids ?? []) this.#cells.set(cellOfKey(cell.key), cell);
    if (body.curGrid) this.nowPos = cellOfKey(body.curGrid);
    const before = this.point;
    super.updateData(body, options);
    const gained = (this.point ?? 0) - (before ?? this.point ?? 0);
    if (gained) toast(POINTS, Palette.white, gained > 0 ? `+${gained}` : gained);
    if (body.upSweep) this.canSweeps = [...this.canSweeps, body.upSweep];
    if (places) this.#addPlaces(places, body.currPage);
  }

  resetData(): void {
    this.#cells.clear();
  }

  getRecoveryTime(): number {
    return this.nextCd.seconds();
  }

  isSellOut(id: Numeric): boolean {
    return this.storeExchange.includes(Number(id));
  }

  getShopBuyNum(id: Numeric): number {
    return this.exchange[Number(id)] ?? 0;
  }

  isShopSellOut(id: Numeric): boolean {
    const row = RuinsConfig.exchangeshop.get(id);
    return this.getShopBuyNum(id) >= Number(row?.num) && Number(row?.type) !== CollectType.Never;
  }

  /** The grade after the one that the points lie in. */
  getNextGradeConf(): RuinsGradeRow | undefined {
    const { rows } = RuinsConfig.grade;
    const { point: points = 0 } = this;
    if (points < Number(rows[0]?.under)) return rows[0];
    const place = rows.findIndex(({ under, goup }) => points >= Number(under) && points <= Number(goup));
    return place < 0 ? undefined : rows[place + 1];
  }

  isCanSweeps(fid: number): boolean {
    return this.canSweeps.includes(fid);
  }

  getMyPosEvent(): RuinsCell | undefined {
    return this.#cells.get(this.nowPos);
  }

  getMoveEvent(): RuinsCell | undefined {
    return this.#cells.get(cellOfKey(this.gid));
  }

  getSucNumber(key: number): number {
    return this.sucTimes[key] ?? 0;
  }

  isUpdateEvent(cells: readonly RuinsCell[] | undefined): boolean {
    return cells?.some(({ key }) => key === this.gid) ?? false;
  }

  isVis(place: number): boolean {
    return this.cardUse.includes(place);
  }

  getRankListDatas(): RankItem[] {
    return (this.as ?? []).map((rank) => ({ rank, rankType: RankIds.Ruins, isMe: rank.r === this.me?.r }));
  }

  getMyRank(): RankRow | undefined {
    return this.me;
  }

  clearRankInfo(): void {
    this.as = this.me = undefined;
    this.tp = this.currPage = this.allPage = NONE;
  }

  clearResultData(): void {
    this.state = undefined;
  }

  /** Shows how the run went, if it has ended. */
  openResultView(): void {
    if (!this.state || App.ViewManager.isOpen(ViewConst.RuinsResultView)) return;
    App.ViewManager.open(ViewConst.RuinsResultView, this.resultOb);
  }

  #addPlaces(places: readonly RankRow[], page: number | undefined): void {
    const held = this.as;
    if (held && !page) return;
    const added = places.filter(({ r }) => !held?.some((row) => row.r === r));
    this.as = [...(held ?? []), ...added].sort((one, other) => one.r - other.r);
  }
}
