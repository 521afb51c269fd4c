/*
 * Lists the hunt's rewards in three tabs, for places, kills and boxes. The tabs hold functions
 * instead of finished rows, so the configuration is read when a tab asks for its rows.
 */
import { GrandHuntRewardSpecialItem, type SpecialReward } from '@/common/cell/GrandHuntRewardSpecialItem';
import { NpcConfig } from '@/common/config/NpcConfig';
import { placesTab, RewardTabsView } from '@/common/popup/reward/RewardTabsView';
import type { ListTab } from '@/common/popup/TabbedListView';
import { joinRich, rich } from '@/engine/text/Rich';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { trRich } from '@/framework/tr';
import { GrandHuntConfig } from './GrandHuntConfig';
import { GrandHuntMonsterType, GrandHuntRewardType } from './GrandHuntConst';

const FOR_KILLING = 13226;
const AND = 13227;
const FOR_OPENING = 13228;

/** By `GrandHuntRewardType`. */
const TABS: readonly ListTab[] = [
  placesTab(13218, () => GrandHuntConfig.totalrank.rows),
  { name: 13219, cell: GrandHuntRewardSpecialItem, rows: killRows },
  { name: 13220, cell: GrandHuntRewardSpecialItem, rows: boxRows },
];

/** What places, kills and boxes bring. */
export class GrandHuntRewardView extends RewardTabsView {
  override open(tab: number = GrandHuntRewardType.rank): void {
    super.open(tab);
    this.showRewards(TABS, tab);
  }
}

function killRows(): SpecialReward[] {
  // The order of `bossGroup` matters: two lesser monsters, then the great one. A group without a
  // name gives an empty string.
  const [first = '', second = '', great = ''] = GrandHuntConfig.bossGroup.map(
    (group) => NpcConfig.getBoss(group)?.name,
  );
  // Two guards of the same name are named once; otherwise both names are joined by the text for
  // "and".
  const lesser = first === second ? first : joinRich([rich(first), trRich(AND), rich(second)], '');
  // The rows are copied because `sort` works in place and would reorder the shared configuration.
  // Higher `wintimes` come first.
  return [...GrandHuntConfig.final.rows]
    .sort((one, other) => Number(other.wintimes) - Number(one.wintimes))
    .map(({ wintimes, reward }) => {
      // `wintimes` serves here as the kind of monster, and any value other than that of the boss
      // gets the lesser name.
      const titleStr = Number(wintimes) === GrandHuntMonsterType.boss ? great : lesser;
      return { titleStr, tipsStr: trRich(FOR_KILLING, titleStr), reward: strToCommIconRenderData(reward) };
    });
}

function boxRows(): SpecialReward[] {
  return GrandHuntConfig.boxdrop.map(({ name, reward }) => ({
    titleStr: name,
    tipsStr: trRich(FOR_OPENING),
    reward: strToCommIconRenderData(reward),
  }));
}
