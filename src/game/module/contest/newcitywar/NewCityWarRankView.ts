/*
 * Shows the rankings of the running war in the common ranking screen. MineBoards loads and holds
 * the data, #load describes the board to showBoard, and the reply reaches the screen as news of
 * the Rank model. A tap on a tab passes through #choose, which lets one load run at a time.
 */
import { goWithScreen } from '@/common/popup/goWithScreen';
import { RankBoardView } from '@/common/rank/RankBoardView';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr, trRich } from '@/framework/tr';
import { CitywarRankItem } from '@/game/module/contest/shared/CitywarRankItem';
import { MineBoards } from './MineBoards';
import { NewcitywarConfig } from './NewcitywarConfig';

const PLACE = 975;
const PLAYER = 1407;
const UNRANKED = 1335;
const OWN_PLACE = 10722;
const OWN_VALUE = 13959;
const REWARDS = 13917;

/** The rankings while the war runs. Its tabs rest until the server has answered, or failed to. */
export class NewCityWarRankView extends RankBoardView {
  #boards!: MineBoards;
  #isWaiting = false;

  override open(board?: number): void {
    super.open(board);
    this.#boards = new MineBoards(this, NewcitywarConfig.getInitNumber('rankNumber'), board);
    void this.#load(this.#boards.tab);
    // After the war the end screen asks for the first three of the same board.
    void goWithScreen(this);
  }

  override updateByModel(model: BaseModel): void {
    // A new board starts at its top, but other news must not pull the list away from where the
    // player has scrolled.
    super.updateByModel(model);
    // News of the war itself come all the time.
    if (model.controllerId === ControllerConst.Rank) this.listScr.scrollY = 0;
  }

  async #load(tab: number): Promise<void> {
    const boards = this.#boards;
    // Asked for first and awaited last, so the title, tabs and columns stand while the rows are
    // still on their way.
    const loaded = boards.load(tab);
    this.showBoard({
      title: tr(PLACE),
      columns: [tr(PLACE), tr(PLAYER), tr(boards.heading)],
      tabs: { names: boards.names, chosen: tab, choose: (next) => this.#choose(next) },
      cell: CitywarRankItem,
      // Given as functions, so that the rows and the player's own line are read anew at a later
      // drawing, when the reply has come.
      rows: () => boards.rows,
      isOnePage: true,
      // A place of 0 is worded as unranked.
      own: () => [
        trRich(OWN_PLACE, boards.own.place || trRich(UNRANKED)),
        trRich(OWN_VALUE, trRich(boards.heading), boards.own.value),
      ],
      button: { label: tr(REWARDS), call: () => App.ViewManager.open(ViewConst.NewCityWarRewardView) },
    });
    this.#isWaiting = true;
    await loaded;
    this.#isWaiting = false;
  }

  #choose(tab: number): void {
    // The tapped tab isn't loaded while an answer is awaited or a change isn't allowed; the bar
    // goes back to the tab that the boards hold.
    if (this.#isWaiting || !this.#boards.mayChange) this.tabList.openSeclect(this.#boards.tab);
    else void this.#load(tab);
  }
}
