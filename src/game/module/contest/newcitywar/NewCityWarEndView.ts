/*
 * Shows the outcome of the war: a portrait of the first in the chosen ranking, a short list and
 * the player's own place and value. MineBoards holds the chosen tab, the rows and the player's
 * entry. Opening or choosing a tab asks it to load, and refresh draws whatever it holds at that
 * moment.
 */
import { openHelp } from '@/common/popup/help/openHelp';
import { showTabs } from '@/common/tab/showTabs';
import { skinned } from '@/engine/ui/Component';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { CitywarRankItem } from '@/game/module/contest/shared/CitywarRankItem';
import { MineBoards } from './MineBoards';
import { NewcitywarConfig } from './NewcitywarConfig';

const PERIOD = 13909;
const HELP = 13910;
const OWN_PLACE = 13939;
const UNRANKED = 13940;
const OWN_VALUE = 13941;
const PLACES = 3;

/** After the war: the first three of each ranking, and the player's own place. */
export class NewCityWarEndView extends skinned(BaseView, 'NewCityWarEndViewSkin') {
  #boards!: MineBoards;

  override open(board?: number): void {
    super.open(board);
    // Made before the tabs and the first load, since both of them and refresh read from it.
    this.#boards = new MineBoards(this, PLACES, board);
    this.timeLb.textFlow = trRich(PERIOD, ...NewcitywarConfig.period.reverse());
    showTabs(this.tabList, this.#boards.names, this.#boards.tab, (tab) => this.#choose(tab));
    void this.#boards.load();
  }

  override refresh(): void {
    const { rows, heading, own } = this.#boards;
    this.ava.visible = rows.length > 0;
    this.ava.updatePeople(rows[0]?.act);
    this.intLb.text = tr(heading);
    this.list.items = rows;
    // That the player has no place is said only once the server has answered.
    const isKnown = rows.length > 0 || !this.awaitsReplies;
    // With no rows and a reply still awaited both lines stay blank. Once known, a place of 0 is
    // worded as unranked.
    this.meRankLb.textFlow = isKnown ? trRich(OWN_PLACE, own.place || trRich(UNRANKED)) : '';
    this.meIntrLb.textFlow = isKnown ? trRich(OWN_VALUE, trRich(heading), own.value) : '';
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.list.setCell(CitywarRankItem);
    this.tap(this.helpBtn, () => openHelp(HELP));
  }

  #choose(tab: number): void {
    // When no change is allowed the load is skipped, and the tab bar is set back to the tab that
    // the boards still hold. The refresh draws that state without waiting for a reply.
    if (this.#boards.mayChange) void this.#boards.load(tab);
    this.tabList.openSeclect(this.#boards.tab);
    this.refresh();
  }
}
