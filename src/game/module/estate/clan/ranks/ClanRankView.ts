/*
 * Shows the ranking of clans or of disciples on one board. Each tab calls #show with its board's
 * type, which also decides the last column and the rewards that the button opens.
 */
import { RankBoardView } from '@/common/rank/RankBoardView';
import { RankIds } from '@/common/rank/RankIds';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr } from '@/framework/tr';
import { ClanRankItem } from './ClanRankItem';
import { ownPlace } from './clanBoard';

/**
 * Runs parallel to TABS: the index of a tab picks its board here, so both must keep the same order
 * and length.
 */
const BOARDS: readonly number[] = [RankIds.clan, RankIds.Disciple];
const TABS = [1413, 1414];
const COLUMNS = [1406, 1407, 1408];
const LEVEL = 1409;
const SCORE = 1410;
const REWARDS = 9210;

/** The rankings of clans and of disciples. */
export class ClanRankView extends RankBoardView {
  override open(type: number = RankIds.clan): void {
    super.open();
    this.#show(type);
  }

  #show(type: number): void {
    this.showBoard({
      type,
      title: '宗门排行',
      tabs: {
        names: TABS.map((id) => tr(id)),
        chosen: BOARDS.indexOf(type),
        // The index comes from the tabs named above, which are as many as the boards, so a board
        // is found for each.
        choose: (tab) => this.#show(BOARDS[tab]!),
      },
      columns: [...COLUMNS, type === RankIds.clan ? LEVEL : SCORE].map((id) => tr(id)),
      cell: ClanRankItem,
      own: ownPlace,
      button: { label: tr(REWARDS), call: () => App.ViewManager.open(ViewConst.ClanRankAwardView, type) },
    });
  }
}
