import type { Rich, Words } from '@/engine/text/Rich';
import type { Numeric } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MergeOptions } from '@/framework/module/merge';
import type { ServerBody } from '@/framework/module/rows';
import { setById } from '@/framework/module/rules';
import type { Look } from '../figure/look';

/** A place on a board and who holds it. The board's value stands under a key of its own; see `RankConfig`. */
export interface RankRow {
  /** The place, from 1; in the player's own row 0 for none. */
  r: number;
  /** With the realm level, the body's level and the office. */
  act?: Look & { aid?: number; l?: number; bl?: number; wef?: number };
  /** The same on boards across servers, with the name of the server. */
  cvo?: Look & { alias?: string };
  [key: string]: unknown;
}

/** A row as lists take it. */
export interface RankItem {
  /** Undefined where nobody holds the place. */
  rank?: RankRow | undefined;
  /** The board, one of `RankIds`. */
  rankType: number;
  isMe: boolean;
  /** Its value, where that isn't the one that the board is ordered by, and the line that says it. */
  value?: Numeric;
  valueLine?: Rich;
  /** The place to show. */
  paiMing?: number;
  isTopRole?: boolean;
  /** Where the label of the place stands, from the middle of the row. */
  rankLbHor?: number | undefined;
}

/** A page of a board. */
export interface RankBody extends ServerBody {
  /** One of `RankIds`. */
  tp?: number;
  currPage?: number;
  allPage?: number;
  as?: readonly RankRow[];
  /** The player's own row. */
  me?: RankRow;
}

const NONE = -1;

/** The board that was asked for last, as far as its pages have come. There is one board at a time for all screens. */
export class RankModel extends BaseModel {
  static override readonly rules = { as: setById('r') };

  /** The board, one of `RankIds`. */
  tp = NONE;
  /** The page that came last, and how many there are. */
  currPage = NONE;
  allPage = NONE;
  /** The rows by place. */
  as: Readonly<Record<number, RankRow>> = {};
  /** The player's own row. */
  me: RankRow | undefined = undefined;
  /** The board that the server refuses to show, until one is asked for anew. */
  #refused = NONE;
  /** The boards that were held before, as they were last, for screens that lie under another board's. */
  readonly #earlier = new Map<number, RankModel>();

  /** Pages of one board add up; the first page of another one takes its place. */
  override updateData(body: RankBody, options?: MergeOptions): void {
    if (this.holdsOtherThan(body.tp ?? this.tp)) this.clearRankInfo();
    super.updateData(body, options);
  }

  clearRankInfo(): void {
    const { tp, currPage, allPage, as, me } = this;
    if (tp !== NONE) this.#earlier.set(tp, Object.assign(new RankModel(), { tp, currPage, allPage, as, me }));
    this.tp = this.currPage = this.allPage = this.#refused = NONE;
    this.as = {};
    this.me = undefined;
  }

  /** The server refuses to show this board: the player counts as not being on it. */
  refuse(boardId: number): void {
    this.clearRankInfo();
    this.#refused = boardId;
  }

  /** This board: the one that is held, or while that is another one, as it was before; empty if it never came. */
  boardOf(boardId: number): RankModel {
    return this.holdsOtherThan(boardId) ? (this.#earlier.get(boardId) ?? new RankModel()) : this;
  }

  /** Whether the server has answered, if only by a refusal. Until then the player isn't known to be unranked. */
  get hasCome(): boolean {
    return this.#about !== NONE;
  }

  /** Whether nothing has come of any board. */
  get isEmpty(): boolean {
    return this.tp === NONE;
  }

  /** Whether another board than this one is held, or has been refused. */
  holdsOtherThan(boardId: number): boolean {
    return this.hasCome && this.#about !== boardId;
  }

  /** The page after the last one; nothing when all are there. */
  get nextPage(): number | undefined {
    const page = Math.max(0, this.currPage) + 1;
    return this.hasPage(page) ? page : undefined;
  }

  /** Whether the board may have this page: how many there are is known with the first one. */
  hasPage(page: number): boolean {
    return this.allPage === NONE || page <= this.allPage;
  }

  getRankListDatas(rankLbHor?: number): RankItem[] {
    return Object.values(this.as).map((rank) => ({ ...this.#itemOf(rank), rankLbHor }));
  }

  /** The rows of a page that has so many of them. */
  getRankListByPage(page: number, size: number): RankItem[] {
    return Object.values(this.as)
      .filter(({ r }) => Math.ceil(r / size) === page)
      .map((rank) => ({ ...this.#itemOf(rank), paiMing: rank.r }));
  }

  /** The first three places. */
  getTopRoleData(isTopRole: boolean): Record<1 | 2 | 3, RankItem> {
    const top = (place: number) => ({ ...this.#itemOf(this.as[place]), paiMing: place, isTopRole });
    return { 1: top(1), 2: top(2), 3: top(3) };
  }

  /** The item at another position of a list, or an empty one. */
  parseRankItemData(item: RankItem | undefined, paiMing: number): RankItem {
    const { rank, rankType = 0, isMe = false } = item ?? {};
    return { rank, rankType, isMe, paiMing };
  }

  /** Who leads. There may be other pages than the first. */
  getFirstVo(): RankItem | undefined {
    return this.as[1] && this.#itemOf(this.as[1]);
  }

  getRankInfor(place: number): RankRow | undefined {
    return this.as[place];
  }

  getMyRank(): RankRow | undefined {
    return this.me;
  }

  /** The player's place, or this text for none. Nothing while the board hasn't come. */
  getRankByRankId(fallback: Words): number | Words {
    if (!this.hasCome) return '';
    return this.me && this.me.r > 0 ? this.me.r : fallback;
  }

  /** The board that the server has answered for last. */
  get #about(): number {
    return this.isEmpty ? this.#refused : this.tp;
  }

  #itemOf(rank: RankRow | undefined): RankItem {
    return { rank, rankType: this.tp, isMe: rank !== undefined && rank.r === this.me?.r };
  }
}
