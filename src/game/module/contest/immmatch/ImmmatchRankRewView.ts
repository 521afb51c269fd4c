import { type CommRewardData, CommRewardItem } from '@/common/cell/CommRewardItem';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toPair } from '@/framework/helpers/rewards';
import { tr, trRich } from '@/framework/tr';
import { type ListTab, TabbedListView } from '@/game/module/contest/shared/TabbedListView';
import { type BandRow, ImmmatchConfig } from './ImmmatchConfig';
import { ImmmatchRewardType } from './ImmmatchConst';

const TITLE = 13217;
const PLACE = 13223;
const PLACES = 13224;
const BY_PLACE = { heads: [13221, 13222], note: 13225, cell: CommRewardItem } as const;

const TABS: readonly ListTab[] = [
  { name: 13805, ...BY_PLACE, rows: () => bands(ImmmatchConfig.rankreward.rows, false) },
  { name: 13806, ...BY_PLACE, rows: () => bands(ImmmatchConfig.finalreward.rows, true) },
  {
    name: 13807,
    cell: CommRewardItem,
    rows: () => [single(13808, 'winReward'), single(13809, 'loseReward')],
  },
];

/** What points, placings and single fights bring. */
export class ImmmatchRankRewView extends TabbedListView {
  override open(tab: number = ImmmatchRewardType.jf): void {
    super.open(tab);
    this.showTabs(TITLE, TABS, tab, { itemW: 191, itemH: 56, gap: 5, labelSize: 24 });
  }
}

function bands(rows: readonly BandRow[], isNamed: boolean): CommRewardData[] {
  return rows
    .map((row) => ({ ...row, places: toPair(row.rank, ',') }))
    .sort((one, other) => one.places.k - other.places.k)
    .map(({ places: { k: first, v: last }, name, reward }) => ({
      txt: (isNamed && name) || (first === last ? trRich(PLACE, first) : trRich(PLACES, first, last)),
      reward: strToCommIconRenderData(reward),
      isStr: true,
    }));
}

function single(titleId: number, key: string): CommRewardData {
  return { txt: tr(titleId), reward: strToCommIconRenderData(ImmmatchConfig.getInitValue(key)), isStr: true };
}
