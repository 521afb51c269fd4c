/*
 * Lists a fixed number of winning places on one page and fills in those that nobody holds. The
 * number comes from the activity's texts, the holders from the ranking, and the two are joined by
 * index.
 */
import { RankBoardView } from '@/common/rank/RankBoardView';
import { RankIds } from '@/common/rank/RankIds';
import type { RankItem, RankModel } from '@/common/rank/RankModel';
import { rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { tr, trRich } from '@/framework/tr';
import { placeLine } from '@/game/module/offer/shared/boards';
import { JdCardRankItem } from './JdCardRankItem';

/** The places that win the card, held or not. */
export class JdCardRankView extends RankBoardView {
  override open(): void {
    super.open();
    this.showBoard({
      type: RankIds.JDCard,
      title: tr(6177),
      columns: [tr(975), `${tr(1407)} / ${tr(10612, '').slice(0, 2)}`, tr(6178)],
      note: trRich(11346),
      cell: JdCardRankItem,
      isOnePage: true,
      rows: winningPlaces,
      own: () => [placeLine(6181, RankIds.JDCard, 9181), rich('')],
    });
  }
}

/** Those that nobody holds are told apart only once the board has come. */
function winningPlaces(ranking: RankModel): RankItem[] {
  // Until the answer comes the list stays empty, or places that are held would be drawn as vacant.
  if (!ranking.hasCome) return [];
  // The last place of the range is the number of rows: 1-3 gives three.
  const [, length] = App.ControllerManager.getControllerModel(ControllerConst.JdCard).texts.cost.places;
  const held = ranking.getRankListDatas();
  return Array.from({ length }, (_, index) => held[index] ?? ranking.parseRankItemData(undefined, index + 1));
}
