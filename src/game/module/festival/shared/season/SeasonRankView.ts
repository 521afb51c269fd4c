import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { CommRankItem2 } from '@/common/rank/CommRankItem2';
import { CommRewardItem2, type RewardLine } from '@/common/rank/CommRewardItem2';
import { type RankBoard, RankBoardView } from '@/common/rank/RankBoardView';
import type { Rich } from '@/engine/text/Rich';
import type { Table } from '@/framework/config/Table';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { Numeric } from '@/framework/helpers/rewards';
import { TapGuard } from '@/framework/helpers/TapGuard';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import type { Versioned } from '../holiday/holidayRows';
import { readPlaces } from '../ranking/PlacesView';

const TEXTS = {
  title: 10513,
  place: 975,
  name: 1067,
  reward: 12934,
  note: 13225,
  places: 1073,
  ownPlace: 10399,
  unranked: 1335,
};
const PLACE_X = -210;
const REWARDS_WIDTH = 400;

/** What the places from the first to the last bring: "4,10". */
export interface SeasonRankRow extends Versioned {
  rank: Numeric;
  reward: string;
}

/** What tells the rankings of the season apart. */
export interface SeasonRank {
  activityId: number;
  /** One of `RankIds`, and the key of the value in its rows. */
  type: number;
  key: string;
  rewards: Table<SeasonRankRow>;
  tabs: readonly [ranking: string, rewards: string];
  /** The text ids of the value's heading and of the player's own value. */
  valueHead: number;
  ownValue: number;
  /** A line below the ranking. */
  note?: Rich;
}

/** The tabs of the rankings that have no words of their own for them. */
export function usualRankTabs(): SeasonRank['tabs'] {
  return [tr(11773).slice(0, 4), tr(12932)];
}

/** The ranking of an event, which is asked for once, and behind a second tab what its places bring. */
export abstract class SeasonRankView extends RankBoardView {
  readonly #guard = new TapGuard();

  override open(): void {
    super.open();
    this.placeLb.horizontalCenter = PLACE_X;
    this.#showTab(0, this.rank().type);
  }

  protected abstract rank(): SeasonRank;

  /** Whether the last change of tab is long enough ago. */
  protected mayChangeTab(): boolean {
    return this.#guard.isGreaterThan();
  }

  #showTab(chosen: number, type?: number): void {
    const rank = this.rank();
    this.list.items = [];
    this.showBoard({
      ...(chosen ? rewardBoard(rank) : this.#ranking(rank)),
      type,
      title: tr(TEXTS.title),
      tabs: { names: rank.tabs, chosen, choose: (tab) => this.#showTab(this.mayChangeTab() ? tab : chosen) },
      own: (ranking) => [
        trRich(TEXTS.ownPlace, ranking.getRankByRankId(trRich(TEXTS.unranked))),
        trRich(rank.ownValue, Number(ranking.me?.[rank.key] ?? 0)),
      ],
    });
  }

  #ranking({ type, valueHead, note }: SeasonRank): Board {
    return {
      columns: [TEXTS.place, TEXTS.name, valueHead].map((id) => tr(id)),
      cell: CommRankItem2,
      rows: (ranking) => (ranking.holdsOtherThan(type) ? [] : ranking.getRankListDatas(PLACE_X)),
      more: () => this.applyControllerFunc(ControllerConst.Rank, ProtoType.RANK_LOOK_REQ, type),
      note,
    };
  }
}

type Board = Omit<RankBoard, 'title' | 'own'>;

function rewardBoard({ activityId, rewards }: SeasonRank): Board {
  const lineOf = ({ rank, reward }: SeasonRankRow): RewardLine => {
    const { first, last } = readPlaces(rank);
    return {
      txt: trRich(TEXTS.places, first === last ? first : `${first}-${last}`),
      reward: strToCommIconRenderData(reward),
      ScrW: REWARDS_WIDTH,
      rankLbHor: PLACE_X,
    };
  };
  return {
    columns: [tr(TEXTS.place), tr(TEXTS.reward), ''],
    cell: CommRewardItem2,
    rows: () => ActivityUtil.getActivityModelById(activityId)?.rowsOf(rewards).map(lineOf) ?? [],
    note: trRich(TEXTS.note),
  };
}
