/*
 * Supplies the hunt's texts and data to the common view with a ranking tab and a reward tab. Board
 * rows are turned into lines by lineOf, while ownLines writes the player's own place and score.
 * The event model is fetched through the controller manager, since the helpers stand outside the
 * class.
 */
import { RankIds } from '@/common/rank/RankIds';
import type { RankModel, RankRow } from '@/common/rank/RankModel';
import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { tr, trRich } from '@/framework/tr';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import type { PlaceLine } from '@/game/module/festival/shared/ranking/PlaceItem';
import { type PlacesContent, PlacesView, readPlaces } from '@/game/module/festival/shared/ranking/PlacesView';
import { AnniversaryConfig } from './AnniversaryConfig';
import type { AnniversaryEvent } from './AnniversaryEvent';

const RANKING = { tab: 13445, title: 13447, columns: [13449, 13450, 13451], name: 13474, value: 13452 };
const OWN = { place: 13453, none: 13454, value: 13455 };
const REWARDS = {
  tab: 13446,
  title: 13448,
  columns: [13456, 13457],
  note: 13460,
  places: [13458, 13459],
} as const;

/** Who has come how far in the hunt, and what the places bring. */
export class AnniversaryHuntRankRewardView extends PlacesView {
  override close(): void {
    // The rank model belongs to a controller that outlives this view, so its data is cleared here;
    // otherwise old rows would still be there at the next opening.
    App.ControllerManager.getControllerModel(ControllerConst.Rank).clearRankInfo();
    super.close();
  }

  protected override boards(): PlacesContent {
    return {
      tabs: [RANKING.tab, REWARDS.tab],
      ranking: {
        type: RankIds.AnniversaryHunt,
        title: tr(RANKING.title),
        columns: RANKING.columns.map((id) => tr(id)),
        rows: (board) => Object.values(board.as).map(lineOf),
        own: ownLines,
      },
      rewards: {
        title: tr(REWARDS.title),
        columns: REWARDS.columns.map((id) => tr(id)),
        note: trRich(REWARDS.note),
        texts: REWARDS.places,
        rows: ofRun(AnniversaryConfig.huntRank)(event()).map(({ rank, rankreward }) => ({
          ...readPlaces(rank),
          reward: rankreward,
        })),
      },
    };
  }
}

/**
 * Looked up at each call, so the helpers read the current state.
 */
function event(): AnniversaryEvent {
  return App.ControllerManager.getControllerModel(ControllerConst.Anniversary);
}

/**
 * The score joins two numbers, qdxs and xscs, which fill the same places in the text as pass and
 * nums do in ownLines. Missing ones count as 0.
 */
function lineOf({ r, act, qdxs, xscs }: RankRow): PlaceLine {
  // A row may come without act or without an alias; then the plain name is shown, or nothing if
  // there is none.
  const alias = act && 'alias' in act ? String(act.alias) : '';
  return {
    place: r,
    name: alias ? trRich(RANKING.name, alias, act?.n ?? '') : (act?.n ?? ''),
    value: trRich(RANKING.value, Number(qdxs ?? 0), Number(xscs ?? 0)),
  };
}

/** The event knows the player's own numbers sooner than the board. */
function ownLines(board: RankModel): [Rich, Rich] {
  const { pass, nums } = event().state;
  // A player who is not on the board has no row, and both numbers start at 0. Below, a 0 in the
  // event also gives way to the board: pass 0 with qdxs 3 shows 3, while pass 4 with qdxs 3 shows
  // 4.
  const { qdxs = 0, xscs = 0 }: Partial<RankRow> = board.getMyRank() ?? {};
  return [
    trRich(OWN.place, board.getRankByRankId(trRich(OWN.none))),
    trRich(OWN.value, trRich(RANKING.value, pass || Number(qdxs), nums || Number(xscs))),
  ];
}
