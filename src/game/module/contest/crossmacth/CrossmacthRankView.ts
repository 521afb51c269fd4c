/*
 * Fills a window of three tabs: the best players, the rewards by place and the weekly rewards by
 * grade. The rows come from two sources, the shared rank board, which may not have arrived yet,
 * and the tables of the match. The player's own line joins his grade from the match's model with
 * his place from the board, or with his stars on the last tab.
 */
import { type CommRewardData, CommRewardItem } from '@/common/cell/CommRewardItem';
import { TabbedListView } from '@/common/popup/TabbedListView';
import { RankConst } from '@/common/rank/RankConst';
import { RankIds } from '@/common/rank/RankIds';
import { type Rich, rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { trRich } from '@/framework/tr';
import { CrossmacthConfig } from './CrossmacthConfig';
import { CrossmacthRewardItem } from './CrossmacthRewardItem';
import { type BestPlace, CrossmacthTenItem } from './CrossmacthTenItem';

const TITLE = 10513;
const MY_GRADE = 10559;
const MY_STARS = 10560;
const MY_PLACE = 1411;
const UNRANKED = 1412;
const BOARD_NOTE = 10558;

/** The best players, what their places bring, and what each grade brings every week. */
export class CrossmacthRankView extends TabbedListView {
  override open(): void {
    super.open();
    // Kept as functions, so that grade, stars and place are those of the moment when a tab asks,
    // not of the opening.
    const match = () => App.ControllerManager.getControllerModel(ControllerConst.Crossmacth);
    const grade = () => trRich(MY_GRADE, CrossmacthConfig.getMyLvStr(match().r));
    const own = () => [grade(), board().hasCome ? ownPlace() : rich('')] as const;
    const enter = () =>
      void this.applyControllerFunc(ControllerConst.Rank, RankConst.openBoard, RankIds.Crossmacth);
    this.showTabs(TITLE, [
      { name: 10556, note: BOARD_NOTE, cell: CrossmacthTenItem, rows: bestPlaces, own, enter },
      { name: 1071, note: BOARD_NOTE, cell: CommRewardItem, rows: placeRewards, own },
      {
        name: 10557,
        note: 10573,
        cell: CrossmacthRewardItem,
        // A copy is turned round, not the table that other code shares.
        rows: () => CrossmacthConfig.ranktype.rows.toReversed(),
        own: () => [grade(), trRich(MY_STARS, match().exp)],
      },
    ]);
  }
}

function board() {
  return App.ControllerManager.getControllerModel(ControllerConst.Rank).boardOf(RankIds.Crossmacth);
}

/** Also one below the rows that have come. */
function ownPlace(): Rich {
  const place = board().getMyRank()?.r;
  return place ? trRich(MY_PLACE, place) : trRich(UNRANKED);
}

function bestPlaces(): BestPlace[] {
  const rows = board().getRankListDatas();
  // The list has `rankingListShow` rows however many have come. Each looks for its place by
  // number, not by index, so a gap on the board leaves just that row empty.
  return Array.from({ length: CrossmacthConfig.getInitNumber('rankingListShow') }, (_, index) => ({
    rank: index + 1,
    rankVo: rows.find(({ rank }) => rank?.r === index + 1)?.rank,
    isKnown: board().hasCome,
  }));
}

function placeRewards(): CommRewardData[] {
  return CrossmacthConfig.kingreward.map(({ ranking, reward }) => {
    const { k: first, v: last } = toPair(ranking, ',');
    // A range of 4 to 10 reads "4~10" and one of 5 to 5 reads 5. With a first place of 1 to 3 only
    // that number is shown.
    return {
      txt: first <= 3 || first === last ? first : `${first}~${last}`,
      reward: strToCommIconRenderData(reward),
    };
  });
}
