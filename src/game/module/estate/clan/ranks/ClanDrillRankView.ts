/*
 * Shows the drill's ranking or its rewards on one board and swaps them by tab. Both tabs share
 * title, tabs and note; the first lists ranked clans by type, while the second supplies its own
 * rows, built from the configured tiers. Choosing a tab runs #show again with its index, so the
 * values of ClanDrillRankType must match the order of the tab names.
 */
import { RankBoardView } from '@/common/rank/RankBoardView';
import { RankIds } from '@/common/rank/RankIds';
import { rich } from '@/engine/text/Rich';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { tr, trRich } from '@/framework/tr';
import { ClanDrillRankItem } from './ClanDrillRankItem';
import { ClanDrillRewardItem } from './ClanDrillRewardItem';
import { ownPlace, tiersOf } from './clanBoard';

export const ClanDrillRankType = { Rank: 0, Reward: 1 } as const;

const RANKING = 975;
const REWARD = 1049;
const CLAN = 12629;
const SCORE = 12630;
const TIP = 12631;
const PLACES = 1073;
const RANGE = 12607;

/** The ranking of the drill, and what its places bring. */
export class ClanDrillRankView extends RankBoardView {
  override open(tab: number = ClanDrillRankType.Rank): void {
    super.open();
    this.#show(tab);
  }

  #show(chosen: number): void {
    const tabs = { names: [tr(RANKING), tr(REWARD)], chosen, choose: (tab: number) => this.#show(tab) };
    const both = { title: tr(RANKING), tabs, note: trRich(TIP) };
    if (chosen === ClanDrillRankType.Rank) {
      const columns = ['', tr(CLAN), tr(SCORE)];
      this.showBoard({ ...both, type: RankIds.clanPVP, columns, cell: ClanDrillRankItem, own: ownPlace });
      return;
    }
    // A tier of one place shows just that number; one from 4 to 10 first goes through RANGE, and
    // the result is set into PLACES.
    const rows = tiersOf(RankIds.clanPVP).map(({ rank1, rank2, items }) => ({
      rankType: RankIds.clanPVP,
      isMe: false,
      txt: trRich(PLACES, rank1 === rank2 ? rank1 : trRich(RANGE, rank1, rank2)),
      reward: strToCommIconRenderData(items),
    }));
    this.showBoard({
      ...both,
      columns: ['', '', tr(REWARD)],
      cell: ClanDrillRewardItem,
      rows: () => rows,
      // The rewards have no place of one's own, so both parts of that line stay empty.
      own: () => [rich(''), rich('')],
    });
  }
}
