/*
 * Lists a boss's rewards under tabs: places of players, places of guilds and, where the boss has
 * them, special deeds. The boss type given to `open` picks the config in `bossModes`, and `lineOf`
 * turns each range of places into a row.
 */
import { type CommRewardData, CommRewardItem } from '@/common/cell/CommRewardItem';
import { GrandHuntRewardSpecialItem } from '@/common/cell/GrandHuntRewardSpecialItem';
import { type ListTab, TabbedListView } from '@/common/popup/TabbedListView';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { trRich } from '@/framework/tr';
import { type BossReward, bossModes, SmallRankType } from './bossModes';

const TITLE = 1049;
const HEADS = [10331, 10335] as const;
const PLAYERS = 10412;
const GUILDS = 10413;
const DEEDS = 10414;
const PLACES = 1073;
const PLAYERS_TIP = 10338;
const GUILDS_TIP = 10423;
const DEMON_GOD_TIP = 10624;

/** What the places in a boss's rankings bring, and what special deeds against the world boss do. */
export class WorldBossRewardView extends TabbedListView {
  override open(type: number = SmallRankType.WorldBoss): void {
    super.open(type);
    const config = bossModes.get(type)?.config;
    // For the Crusade both tabs carry the same note, whatever `tip` says. Without a config the
    // rows come out empty.
    const places = (name: number, tip: number, rewards: () => BossReward[]): ListTab => ({
      ...{ name, heads: HEADS, note: type === SmallRankType.Crusade ? DEMON_GOD_TIP : tip },
      ...{ cell: CommRewardItem, rows: () => rewards().map(lineOf) },
    });
    // Undefined where the boss has no special rewards, which leaves the third tab out; an empty
    // array would still add it.
    const deeds = config?.getSpecialRw?.();
    this.showTabs(TITLE, [
      places(PLAYERS, PLAYERS_TIP, () => config?.getPersonRw() ?? []),
      places(GUILDS, GUILDS_TIP, () => config?.getClanRw() ?? []),
      ...(deeds ? [{ name: DEEDS, cell: GrandHuntRewardSpecialItem, rows: () => deeds }] : []),
    ]);
  }
}

function lineOf({ rank1, rank2, tip, items }: BossReward): CommRewardData {
  // A `tip` wins over the range. Otherwise ranks 4 and 10 read "4-10", while equal ranks show one
  // number.
  const txt = tip ? formatTextFlow(tip) : trRich(PLACES, rank1 === rank2 ? rank1 : `${rank1}-${rank2}`);
  return { txt, isStr: true, reward: strToCommIconRenderData(items) };
}
