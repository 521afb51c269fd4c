import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseController } from '@/framework/module/BaseController';
import { inPassing } from '@/framework/module/Phase';
import type { Answer, RequestRow } from '@/framework/module/rows';
import { unsent } from '@/framework/module/unsent';
import { askTwice } from '../askTwice';
import { RankConst } from './RankConst';
import { RankIds } from './RankIds';
import { type RankBody, RankModel } from './RankModel';

const PAGE = 20;
/** Rows on a page of the ranking hall, until it has measured how many fit. */
const HALL_PAGE = 7;
/** The boards across servers have messages of their own, and a single page. */
type AcrossServers = typeof ProtoType.CROSS_RECHARGE_RANK_REQ | typeof ProtoType.CROSS_CONSUME_RANK_REQ;

const ACROSS_SERVERS: Readonly<Record<number, AcrossServers>> = {
  [RankIds.CBCrossRecharge]: ProtoType.CROSS_RECHARGE_RANK_REQ,
  [RankIds.CBCrossConsume]: ProtoType.CROSS_CONSUME_RANK_REQ,
};

/** The leaderboards of the game server, a page at a time. */
export class RankController extends BaseController<RankModel> {
  /** The board that was asked for last. A page of another one has come too late. */
  #wanted: number | undefined;

  constructor() {
    super(ControllerConst.Rank, new RankModel());
    const acrossServers = (boardId: number): RequestRow<RankBody> => ({
      body: (page: number, size: number) => ({ page, size }),
      merge: (body, _args, { head }) => this.#take(body, head.protoType, boardId),
      notify: false,
      refused: (_body, _args, { head }) => this.#refuse(boardId, head.protoType),
    });
    this.requests<RankBody>({
      RANK_LOOK_REQ: {
        body: (type: number, currPage: number, size: number) => ({ type, currPage, size }),
        merge: (body, [boardId]: [number], { head }) => this.#take(body, head.protoType, boardId),
        notify: false,
        refused: (_body, [boardId]: [number], { head }) => this.#refuse(boardId, head.protoType),
      },
      CROSS_RECHARGE_RANK_REQ: acrossServers(RankIds.CBCrossRecharge),
      CROSS_CONSUME_RANK_REQ: acrossServers(RankIds.CBCrossConsume),
    });
    this.registerFunc(RankConst.clearRankInfo, () => {
      this.#wanted = undefined;
      this.model.clearRankInfo();
    });
    this.registerFunc(RankConst.openBoard, this.open);
    this.registerFunc(ProtoType.RANK_LOOK_REQ, this.lookOn);
    this.registerFunc(RankConst.RANK_LOOK_REQ_1, this.look);
    this.registerFunc(ProtoType.CROSS_RECHARGE_RANK_REQ, (size?: number) =>
      this.#lookAcrossServers(ProtoType.CROSS_RECHARGE_RANK_REQ, size),
    );
    this.registerFunc(ProtoType.CROSS_CONSUME_RANK_REQ, (size?: number) =>
      this.#lookAcrossServers(ProtoType.CROSS_CONSUME_RANK_REQ, size),
    );
  }

  /** Asks for a board from its first page on. */
  open(boardId: number, size?: number): Promise<Answer> {
    const message = ACROSS_SERVERS[boardId];
    if (message) return this.#lookAcrossServers(message, size);
    this.model.clearRankInfo();
    return this.lookOn(boardId, size);
  }

  /** Asks for the next page of a board, if there is one. */
  async lookOn(boardId: number, size?: number): Promise<Answer> {
    if (ACROSS_SERVERS[boardId]) return unsent;
    this.#turnTo(boardId);
    const page = this.model.nextPage;
    return page === undefined
      ? unsent
      : this.#ask(() => this.send(ProtoType.RANK_LOOK_REQ, boardId, page, size ?? PAGE));
  }

  /** Asks for one page of a board, if it has that. */
  async look(boardId: number, page: number, size?: number): Promise<Answer> {
    this.#turnTo(boardId);
    if (!this.model.hasPage(page)) return unsent;
    return this.#ask(() => this.send(ProtoType.RANK_LOOK_REQ, boardId, page, size || hallPage()));
  }

  #lookAcrossServers(message: AcrossServers, size = PAGE): Promise<Answer> {
    this.#wanted = Number(Object.entries(ACROSS_SERVERS).find(([, own]) => own === message)?.[0]);
    this.model.clearRankInfo();
    return this.#ask(() => this.send(message, 1, size));
  }

  /** Asks for a page. The first one of a board that gets lost comes later, without a screen's doing. */
  #ask(send: () => Promise<Answer>): Promise<Answer> {
    const boardId = this.#wanted;
    return askTwice(send, () => boardId === this.#wanted && this.model.isEmpty);
  }

  /** Takes a page and tells of it, unless another board has been asked for since. */
  #take(body: RankBody, message: number, boardId = this.#wanted): void {
    const tp = body.tp ?? boardId;
    if (this.#wanted !== undefined && tp !== this.#wanted) return;
    this.model.updateData({ ...body, tp });
    this.model.notify(message);
  }

  #turnTo(boardId: number): void {
    this.#wanted = boardId;
    if (this.model.holdsOtherThan(boardId)) this.model.clearRankInfo();
  }

  /** Takes away a board that is refused in time, unless another one has been asked for since. */
  #refuse(boardId: number, message: number): void {
    if (boardId !== this.#wanted || inPassing.holds) return;
    this.model.refuse(boardId);
    this.model.notify(message);
  }
}

function hallPage(): number {
  return App.ControllerManager.getControllerModel(ControllerConst.RankSummary)?.size || HALL_PAGE;
}
