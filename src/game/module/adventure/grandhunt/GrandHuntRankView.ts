/*
 * Shows the hunt's ranking as a board that grows by pages. Opening it first sends the command to
 * clear the ranking and then hands the board functions that read the model afresh, so rows that
 * arrive later are found.
 */
import { RankBoardView } from '@/common/rank/RankBoardView';
import { RankConst } from '@/common/rank/RankConst';
import type { Rich } from '@/engine/text/Rich';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { GrandHuntConst } from './GrandHuntConst';
import { GrandHuntRankItem } from './GrandHuntRankItem';
import { huntModel } from './huntAccess';

const MY_PLACE = 13207;
const UNRANKED = 13208;
const MY_POINTS = 13209;
const NOTE = 13210;
const COLUMNS = [13211, 13212, 13213];
const TITLE = 13214;

/** All hunters by their points, page by page. */
export class GrandHuntRankView extends RankBoardView {
  override open(): void {
    super.open();
    this.applyFunc(GrandHuntConst.DUNGEON_CLEAR_RANK);
    this.showBoard({
      title: tr(TITLE),
      columns: COLUMNS.map((id) => tr(id)),
      note: trRich(NOTE),
      cell: GrandHuntRankItem,
      rows: () => huntModel().getRankDataList(),
      hasCome: () => huntModel().currPage > 0,
      more: () => this.applyFunc(ProtoType.DUNGEON_LOOKRANK_REQ),
      own: ownLines,
    });
  }

  override close(): void {
    super.close();
    this.applyControllerFunc(ControllerConst.Rank, RankConst.clearRankInfo);
  }
}

function ownLines(): [Rich, Rich] {
  const { me, t } = huntModel();
  // A missing place or place 0 counts as unranked. The model's running points win over those in
  // the ranking row: `t` 300 beside `dljf` 250 shows 300, while `t` 0 falls back to 250.
  return [trRich(MY_PLACE, me && me.r > 0 ? me.r : trRich(UNRANKED)), trRich(MY_POINTS, t || me?.dljf || 0)];
}
