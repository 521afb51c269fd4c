import { setShown } from '@/common/display/setShown';
import { addArrows } from '@/common/popup/addArrows';
import { CommRewardItem2, type RewardLine } from '@/common/rank/CommRewardItem2';
import { showTabs } from '@/common/tab/showTabs';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { type BossReward, BossRewardTab, bossModes, SmallRankType } from './bossModes';
import { WorldBossRewardSpeicaItem } from './WorldBossRewardSpeicaItem';

const TABS = [10412, 10413, 10414];
const PLACES = 1073;
const PLAYERS_TIP = 10338;
const GUILDS_TIP = 10423;
const DEMON_GOD_TIP = 10624;

/** What the places in a boss's rankings bring, and what special deeds against the world boss do. */
export class WorldBossRewardView extends skinned(BaseView, 'WorldBossRewardSkin') {
  type: number = SmallRankType.WorldBoss;

  override open(type: number = SmallRankType.WorldBoss): void {
    super.open(type);
    this.type = type;
    const names = TABS.slice(0, type === SmallRankType.Crusade ? 2 : 3).map((id) => tr(id));
    showTabs(this.tabList, names, BossRewardTab.PERSON, (tab) => this.#showTab(tab));
    this.#showTab(BossRewardTab.PERSON);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    addArrows(this, this.listScr, this.list);
  }

  #showTab(tab: number): void {
    const config = bossModes.get(this.type)?.config;
    const isSpecial = tab === BossRewardTab.NORMAL;
    const isOfGuilds = tab === BossRewardTab.ALL;
    const tip = this.type === SmallRankType.Crusade ? DEMON_GOD_TIP : isOfGuilds ? GUILDS_TIP : PLAYERS_TIP;
    this.currentState = isSpecial ? 'special' : 'normal';
    this.tipLab.textFlow = isSpecial ? formatTextFlow('') : trRich(tip);
    setShown(this.headGp, !isSpecial);
    this.list.items = [];
    this.list.setCell(isSpecial ? WorldBossRewardSpeicaItem : CommRewardItem2);
    const places = isOfGuilds ? config?.getClanRw() : config?.getPersonRw();
    this.list.items = (isSpecial ? config?.getSpecialRw?.() : places?.map(lineOf)) ?? [];
    this.listScr.scrollY = 0;
  }
}

function lineOf({ rank1, rank2, tip, items }: BossReward): RewardLine {
  const txt = tip ? formatTextFlow(tip) : trRich(PLACES, rank1 === rank2 ? rank1 : `${rank1}-${rank2}`);
  return { txt, isStr: true, reward: strToCommIconRenderData(items) };
}
