import { CommRewardItem2, type RewardLine } from '@/common/rank/CommRewardItem2';
import { type RankBoard, RankBoardView } from '@/common/rank/RankBoardView';
import { rich } from '@/engine/text/Rich';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { tr, trRich } from '@/framework/tr';
import { PlaceItem } from './PlaceItem';

/** What the places from the first to the last bring. */
export interface PlaceReward {
  first: number;
  last: number;
  reward: string;
}

export interface PlacesContent {
  /** The text ids of the two tabs. */
  tabs: readonly [ranking: number, rewards: number];
  ranking: Omit<RankBoard, 'cell' | 'tabs'>;
  rewards: Pick<RankBoard, 'title' | 'columns' | 'note'> & {
    rows: readonly PlaceReward[];
    /** The texts of a single place and of a range; both get the first and the last. */
    texts: readonly [single: number, range: number];
  };
}

/** Reads the places of a row, "4,10". */
export function readPlaces(rank: Numeric): Pick<PlaceReward, 'first' | 'last'> {
  const [first, last = first] = String(rank).split(',');
  return { first: toNumber(first), last: toNumber(last) };
}

/** A plain ranking of `PlaceLine`s, and behind a second tab what its places bring. */
export abstract class PlacesView extends RankBoardView {
  /** Opens on the ranking, or with 1 on the rewards. */
  override open(tab = 0): void {
    super.open(tab);
    this.showTab(tab);
  }

  protected abstract boards(): PlacesContent;

  protected showTab(chosen: number): void {
    const { tabs, ranking, rewards } = this.boards();
    this.list.items = [];
    this.showBoard({
      ...(chosen ? rewardBoard(rewards) : { ...ranking, cell: PlaceItem }),
      tabs: { names: tabs.map((id) => tr(id)), chosen, choose: (tab) => this.showTab(tab) },
    });
  }
}

function rewardBoard({ rows, texts: [single, range], ...board }: PlacesContent['rewards']): RankBoard {
  const lineOf = ({ first, last, reward }: PlaceReward): RewardLine => ({
    txt: trRich(first === last ? single : range, first, last),
    isStr: true,
    reward: strToCommIconRenderData(reward),
  });
  return { ...board, cell: CommRewardItem2, rows: () => rows.map(lineOf), own: () => [rich(''), rich('')] };
}
