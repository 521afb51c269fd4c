import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { CellClass } from '@/engine/ui/List';
import { buttonEff } from '@/framework/effects/descriptors';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { setShown } from '../display/setShown';
import { getTabListParam } from '../tab/getTabListParam';
import { TabBtnType } from '../tab/TabBtnType';

/** A tab and its list. */
export interface ListTab {
  /** The text ids of its name, of the headings of both columns and of the line below. */
  name: number;
  heads?: readonly [place: number, reward: number];
  note?: number;
  cell: CellClass;
  rows(): readonly object[];
  /** The id of the text that stands there while it has none. */
  empty?: number;
  /** Two lines of the player's own. */
  own?(): readonly [left: Rich, right: Rich];
  /** Whether something waits for the player in it. */
  glows?(): boolean;
  /** Runs each time that it is chosen. */
  enter?(): void;
}

/** Rankings and their rewards in a dialog, a list for each tab. */
export abstract class TabbedListView extends skinned(BaseView, 'ContestTabsSkin') {
  #tabs: readonly ListTab[] = [];
  #current: ListTab | undefined;

  /** What the tab had asked for may have been lost with the connection. */
  override comeBack(): void {
    this.#current?.enter?.();
  }

  override refresh(): void {
    if (!this.#current) return;
    for (const [index, { glows }] of this.#tabs.entries()) {
      if (glows) this.mainTL.setBtnEff(index, null, buttonEff, glows());
    }
    const { rows, own, empty } = this.#current;
    this.mainList.items.replaceAll(rows());
    this.emptyLb.text = empty ? tr(empty) : '';
    setShown(this.ownGp, own !== undefined);
    if (own) [this.leftLb.textFlow, this.rightLb.textFlow] = own();
  }

  protected showTabs(titleId: number, tabs: readonly ListTab[], first = 0, look = {}): void {
    this.commDlg.textId = titleId;
    this.#tabs = tabs;
    this.#current = undefined;
    const names = tabs.map(({ name }) => tr(name));
    const select = (index: number) => this.#select(index);
    this.mainTL.initData({
      ...getTabListParam(names, [...tabs.keys()], select, TabBtnType.TAB_BTN1),
      ...look,
    });
    this.own(() => this.mainTL.release());
    select(first);
  }

  #select(index: number): void {
    const tab = this.#tabs[index];
    if (!tab) return;
    // The popup may grow with a longer list, but doesn't shrink under the finger.
    const shown = this.#current ? [this.bodyGp, this.listScr] : [];
    for (const part of shown) part.minHeight = Math.max(part.minHeight, part.height);
    this.#current = tab;
    tab.enter?.();
    const { heads, note } = tab;
    this.mainTL.openSeclect(index);
    setShown(this.topGp, heads !== undefined);
    if (heads) [this.rankLb.text, this.rewardLb.text] = [tr(heads[0]), tr(heads[1])];
    setShown(this.tipsLb, note !== undefined);
    if (note) this.tipsLb.textFlow = trRich(note);
    this.mainList.items = [];
    this.mainList.setCell(tab.cell);
    this.listScr.scrollY = 0;
    this.refresh();
  }
}
