/*
 * Shows the world boss's ranking board, with one tab for players and one for guilds. Each choice
 * of a tab builds the board anew through `showBoard`, with that tab's texts and with functions
 * that read the standing when they are called, not when the tab is chosen.
 */
import { CommRankItem2 } from '@/common/rank/CommRankItem2';
import { RankBoardView } from '@/common/rank/RankBoardView';
import { tr, trRich } from '@/framework/tr';
import { bossLines, shortDamage } from './bossLines';
import { BossRankTab, bossModes, SmallRankType } from './bossModes';

const TITLE = 10328;
const PLACE = 10331;
const DAMAGE = 10333;
const UNRANKED = 9181;
/** By `BossRankTab`. */
const TABS = [
  { name: 10329, who: 10332, ownPlace: 12895, ownTotal: 12896 },
  { name: 10330, who: 10510, ownPlace: 12893, ownTotal: 12894 },
] as const;

/** The players and the guilds that have hurt the world boss most, as last received. */
export class WorldBossRankView extends RankBoardView {
  override open(): void {
    super.open();
    this.#showTab(BossRankTab.PERSON);
  }

  #showTab(chosen: number): void {
    const { who, ownPlace, ownTotal } = TABS[chosen] ?? TABS[0];
    // The world boss must have entered itself in `bossModes` before this is called; otherwise the
    // lookup yields undefined and the call throws.
    const standing = () => bossModes.get(SmallRankType.WorldBoss)!.standing(chosen);
    this.showBoard({
      title: tr(TITLE),
      columns: [PLACE, who, DAMAGE].map((id) => tr(id)),
      tabs: { names: TABS.map(({ name }) => tr(name)), chosen, choose: (tab) => this.#showTab(tab) },
      cell: CommRankItem2,
      rows: () => bossLines(standing().rows, shortDamage),
      hasCome: () => true,
      own: () => {
        const { place, total } = standing();
        // A place of 0 or less means unranked, and a text stands in for the number.
        return [trRich(ownPlace, place > 0 ? place : trRich(UNRANKED)), trRich(ownTotal, shortDamage(total))];
      },
    });
  }
}
