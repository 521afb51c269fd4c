/*
 * Shows the top places of one boss, for players or guilds depending on the tab. The boss type and
 * the tab are kept between calls, and `updateView` reads the standing afresh from `bossModes` to
 * fill the list.
 */
import { showTabs } from '@/common/tab/showTabs';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { BossRankTab, bossModes, SmallRankType } from './bossModes';
import { topPlaces } from './topList';
import { WorldBossSRankItem } from './WorldBossSRankItem';

const TABS = [12977, 12978];

/** The best ten against a boss, as a small panel for any screen. It hears no module: its host calls `updateView`. */
export class WorldBossSRankView extends skinned(BasePart, 'WorldBossSRankSkin') {
  type: number = SmallRankType.WorldBoss;
  readonly maxNum = 10;
  #tab: number = BossRankTab.PERSON;

  /**
   * Leaving out `type` switches back to the world boss, so a host showing another boss must pass
   * it each time. A boss without an entry gives an empty list.
   */
  updateView(toTop = false, type: number = SmallRankType.WorldBoss): void {
    this.type = type;
    this.list.items = topPlaces(bossModes.get(type)?.standing(this.#tab).rows ?? [], this.maxNum);
    if (toTop) this.listScr.scrollY = 0;
  }

  clickRank(): void {
    App.ViewManager.open(
      this.type === SmallRankType.Crusade ? ViewConst.CrusadeRankView : ViewConst.WorldBossRankView,
    );
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.list.setCell(WorldBossSRankItem);
    this.tap(this.rankGp, () => this.clickRank());
  }

  /**
   * Each entry to the stage returns to the players' tab and scrolls to the top, but keeps the boss
   * type.
   */
  protected override enterStage(): void {
    super.enterStage();
    const choose = (tab: number) => {
      this.#tab = tab;
      // Passes the current type on, since the default would turn a Crusade panel into the world
      // boss's.
      this.updateView(true, this.type);
    };
    showTabs(
      this.tabList,
      TABS.map((id) => tr(id)),
      BossRankTab.PERSON,
      choose,
      TabBtnType.TAB_BTN13,
    );
    choose(BossRankTab.PERSON);
  }
}
