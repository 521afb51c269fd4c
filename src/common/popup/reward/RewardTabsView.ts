import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { type CommRewardData, CommRewardItem } from '../../cell/CommRewardItem';
import { type ListTab, TabbedListView } from '../TabbedListView';

const TITLE = 13217;
const PLACE = 13223;
const PLACES = 13224;
const HEADS = [13221, 13222] as const;
const NOTE = 13225;

/** What the places from one to another bring: "4,10". */
interface RewardBand {
  rank: string;
  reward: string;
  /** Stands in place of the numbers. */
  rankStr?: string;
}

/** All that a mode gives, in three tabs. */
export abstract class RewardTabsView extends TabbedListView {
  protected showRewards(tabs: readonly ListTab[], first: number): void {
    this.showTabs(TITLE, tabs, first, { itemW: 191, itemH: 56, gap: 5, labelSize: 24 });
  }
}

/** The tab of the rewards by place. */
export function placesTab(name: number, bands: () => readonly RewardBand[]): ListTab {
  return { name, heads: HEADS, note: NOTE, cell: CommRewardItem, rows: () => bandRows(bands()) };
}

function bandRows(bands: readonly RewardBand[]): CommRewardData[] {
  return bands
    .map((band) => ({ ...band, places: toPair(band.rank, ',') }))
    .sort((one, other) => one.places.k - other.places.k)
    .map(({ places: { k: first, v: last }, rankStr, reward }) => ({
      txt: rankStr || trRich(first === last ? PLACE : PLACES, first, last),
      reward: strToCommIconRenderData(reward),
      isStr: true,
    }));
}
