/*
 * Describes the ranking by points to the shared rank board, which does the drawing. On opening,
 * the old ranking is thrown away and a new one is requested; the functions given to the board read
 * the model each time they are called, so they find the new rows after the answer has come.
 */
import { RankBoardView } from '@/common/rank/RankBoardView';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { ClimbRankRoleItem, type CrossRankData } from '@/game/module/contest/shared/ClimbRankRoleItem';

const RANK = 10724;
const PLAYER = 10725;
const POINTS = 10726;
const NOTE = 13841;
const MY_RANK = 10722;
const MY_POINTS = 10723;
const UNRANKED = 13792;

/** The ranking by points, which comes with the contest's own messages. */
export class ImmmatchRankView extends RankBoardView {
  override open(): void {
    super.open();
    const model = App.ControllerManager.getControllerModel(ControllerConst.Immmatch);
    // Must come before the board is shown. With the last ranking still in the model, hasCome would
    // be true at once and the board would take old rows for the answer.
    model.clearRankInfo();
    this.showBoard({
      title: tr(RANK),
      columns: [RANK, PLAYER, POINTS].map((id) => tr(id)),
      note: trRich(NOTE),
      cell: ClimbRankRoleItem,
      // A row without a rank of its own gets its position: the third one counts as 3. Until the
      // answer comes the list is empty.
      rows: () =>
        (model.as ?? []).map(
          ({ cvo, r, xdjf = 0 }, index): CrossRankData => ({
            rankVo: { r: r ?? index + 1, cvo, xdjf },
            paiMing: index + 1,
          }),
        ),
      isOnePage: true,
      // Who hasn't fought yet may have no row.
      hasCome: () => (model.as ?? model.me) !== undefined,
      // The request names no page, since the ranking comes in one piece.
      more: () => this.applyFunc(ProtoType.FAIRY_MATCH_LOOK_RANK_REQ),
      // No row and a rank of 0 both read as unranked, and missing points as 0.
      own: () => [trRich(MY_RANK, model.me?.r || trRich(UNRANKED)), trRich(MY_POINTS, model.me?.xdjf ?? 0)],
    });
  }
}
