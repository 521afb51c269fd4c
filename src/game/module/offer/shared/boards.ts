import { RankConst } from '@/common/rank/RankConst';
import type { RankModel } from '@/common/rank/RankModel';
import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';

const UNRANKED = 1335;

/** What has come of a board, also while the ranking service holds another. */
export function heldBoard(boardId: number): RankModel {
  return App.ControllerManager.getControllerModel(ControllerConst.Rank).boardOf(boardId);
}

/** Asks for a board from its first page on. */
export function openBoard(boardId: number): void {
  void applyFunc(RankConst.openBoard, boardId);
}

/** Asks for its next page, if it has one. */
export function askNextPage(boardId: number): void {
  void applyFunc(ProtoType.RANK_LOOK_REQ, boardId);
}

export function forgetBoard(): void {
  void applyFunc(RankConst.clearRankInfo);
}

/** The line that says the player's place on a board, or once the server has answered that he has none. */
export function placeLine(textId: number, boardId: number, unranked = UNRANKED): Rich {
  return trRich(textId, heldBoard(boardId).getRankByRankId(trRich(unranked)));
}
