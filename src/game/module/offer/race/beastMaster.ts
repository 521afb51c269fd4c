/*
 * Declares an activity with a page that shows a ranking board and a popup that lists the rewards
 * by place. Both callbacks read the board held for BOARD when they run, and both show the player's
 * place and score through placeLine and ownScore. The tiers of the popup come from the activity's
 * text by way of raceAwards.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { placesOf } from '@/common/rank/awards';
import { CommRankItem } from '@/common/rank/CommRankItem';
import { RankIds } from '@/common/rank/RankIds';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ServerBody } from '@/framework/module/rows';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import type { BoardPanel } from '@/game/module/offer/shared/BoardPanel';
import { boardPage, timedBanner } from '@/game/module/offer/shared/boardPage';
import { askNextPage, heldBoard, placeLine } from '@/game/module/offer/shared/boards';
import { placeRewardsPopup } from '@/game/module/offer/shared/PlaceRewardsPanel';
import { raceAwards, valuedRows } from './raceRows';

const BOARD = RankIds.BeastMaterAct;
const NOT_ON_BOARD = 10627;

const texts = { rank: raceAwards };

type BeastMaster = ActivityBaseModel<ServerBody, typeof texts>;

/** The player's score; it counts only while he has a place. Nothing while the board hasn't come. */
function ownScore(): number | string {
  // Three cases are told apart: an empty text while the board is awaited, 0 without a place, else
  // the number in pf. A row with pf 500 but r 0 gives 0.
  const board = heldBoard(BOARD);
  const own = board.getMyRank();
  if (!board.hasCome) return '';
  return own?.r ? Number(own.pf ?? 0) : 0;
}

/**
 * Places count from 1 and rows from 0, so place 7 scrolls to row 6. The toast needs the board,
 * since before it comes a missing place proves nothing.
 */
function locate({ rows }: BoardPanel): void {
  const board = heldBoard(BOARD);
  const place = board.getMyRank()?.r;
  if (place) rows.toRow(place - 1);
  else if (board.hasCome) toast(NOT_ON_BOARD);
}

const BeastMasterActView = boardPage((event: BeastMaster) => ({
  banner: timedBanner(event, 'ysds_img_banner_png'),
  help: 10626,
  board: BOARD,
  cell: CommRankItem,
  rows: valuedRows(heldBoard(BOARD), ['pf']).map((row) => ({
    ...row,
    valueLine: trRich(10620, row.value),
  })),
  // The board is held page by page; the end of the list asks for the next one.
  onEnd: () => askNextPage(BOARD),
  lines: [placeLine(10394, BOARD), trRich(10621, ownScore())],
  buttons: [
    { label: '我的位置', tap: locate },
    { textId: 10619, tap: () => App.ViewManager.open(ViewConst.BeastMasterRewardAct) },
  ],
}));

const BeastMasterRewardView = placeRewardsPopup(
  (event: BeastMaster) => ({
    title: tr(10625),
    heads: [10331, 10335],
    tip: 10624,
    awards: event.texts.rank,
    places: (award) => trRich(10628, placesOf(award)),
    lines: [placeLine(10622, BOARD), trRich(10623, ownScore())],
  }),
  { opened: (_event, { panel }) => void (panel.listScr.arrowSource = '') },
);

/** The race of the beast masters: a board, and rewards by place that the server sends by itself. */
export const beastMaster = activity({
  name: 'BeastMasterAct',
  ids: [ActivityIds.BEASTMASTERACT],
  page: { BeastMasterAct: BeastMasterActView },
  popups: { BeastMasterRewardAct: BeastMasterRewardView },
  group: 'release_beastMasterAct',
  texts,
});
