/*
 * Sets up the shared ranking board for one tower, choosing the ranking by the tower's type, and
 * supplies the line about the player himself.
 */
import { RankBoardView } from '@/common/rank/RankBoardView';
import { RankIds } from '@/common/rank/RankIds';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { tr, trRich } from '@/framework/tr';
import { Tower } from './TeavenlyTowerConst';
import { TeavenlyTowerRankItem } from './TeavenlyTowerRankItem';

const TITLE = 10513;
const COLUMNS = [975, 1407, 10283, 10353];
const MY_PLACE = 1411;
const UNRANKED = 1412;
const MY_FLOOR = 10344;

/**
 * Keyed by tower type; a type that is missing here falls back to the ranking of the first tower.
 */
const BOARDS: Readonly<Record<number, number>> = {
  [Tower.TDTower]: RankIds.tower,
  [Tower.DZTower]: RankIds.DZTower,
  [Tower.SLTower]: RankIds.SLTower,
  [Tower.XLTower]: RankIds.XLTower,
  [Tower.YHTower]: RankIds.YHTower,
};

/** Who has climbed a tower highest. */
export class TeavenlyTowerRankView extends RankBoardView {
  override open(type: number): void {
    super.open(type);
    this.showBoard({
      type: BOARDS[type] ?? RankIds.tower,
      title: tr(TITLE),
      columns: COLUMNS.map((id) => tr(id)),
      cell: TeavenlyTowerRankItem,
      // No entry and a place of 0 both read as unranked. The floor comes from the tower's model
      // instead of the ranking, so an unranked player sees it as well: with floor 7 current, it is
      // 6.
      own: (ranking) => {
        const place = ranking.getMyRank()?.r ?? 0;
        const floor = App.ControllerManager.getControllerModel(ControllerConst.tower).getFloorReached(type);
        return [place > 0 ? trRich(MY_PLACE, place) : trRich(UNRANKED), trRich(MY_FLOOR, floor)];
      },
    });
  }
}
