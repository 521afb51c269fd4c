import { Palette } from '@/engine/Palette';
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { CellClass } from '@/engine/ui/List';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { BasePart } from '@/framework/view/BasePart';
import { setShown } from '../display/setShown';
import type { BannerData } from '../label/CommBanTimeRender';
import type { IconTextData } from '../label/IconText';
import { CommArrow } from '../list/CommArrow';
import { getTabListParam } from '../tab/getTabListParam';
import { TabBtnType } from '../tab/TabBtnType';

const COUNT = 11166;
const WALLET = 'com_panel_row_png';

/** The room that the inner tabs share. */
const TABS = { width: 624, height: 48, gap: 8 };
/** A popup shows no more of its list than this. */
const MOST_IN_POPUP = 700;

/** A list with what stands around it. */
interface RowList<Row> {
  rows: readonly Row[];
  /** In place of the usual cell. */
  cell?: CellClass;
  /** The headings above a ranking. */
  heads?: readonly [place: string, player: string, value: string];
  /** Called while the list rests at its end, for the next page. */
  onEnd?(): void;
  /** A line below the list. */
  note?: Words;
  /** How many of these items the player holds stands above it, on a strip that may have a picture of its own. */
  wallet?: { label: Words; items: readonly number[]; picture?: string; countText?: number };
}

/** One of several lists, behind an inner tab. */
export interface RowTab<Row> extends RowList<Row> {
  name: string;
  isRed?: boolean;
}

/** One list, or several as `tabs`; what those don't say themselves is taken from here. */
export interface RowsContent<Row> extends Partial<RowList<Row>> {
  tabs?: readonly RowTab<Row>[];
  /** The place of the tab to begin with, from 0. */
  firstTab?: number;
  /** The skin of the tabs, where it isn't the usual one. */
  tabSkin?: string;
  /** Hears the place of the inner tab whenever its list is shown. */
  onTab?(tab: number): void;
  /** For popups. */
  title?: string;
  /** For pages in a hub; the main screen of an event has the banner itself. */
  banner?: BannerData;
  /** A button below everything. */
  button?: { label: string; tap(): void };
  /** Every change of the event scrolls the list back to its top. */
  returnsToTop?: boolean;
}

/** A list of goals, packs or goods. Each row carries its own action. */
export class RowsPanel extends skinned(BasePart, 'RowsPanelSkin') {
  /** The cell of the rows. */
  cell: CellClass | undefined;
  readonly #arrows = new CommArrow(this.itemScr, this.itemList, 16);
  #content: RowsContent<unknown> = {};
  #tab: number | undefined;
  #shownCell: CellClass | undefined;

  constructor() {
    super();
    this.tap(this.btn, () => this.#content.button?.tap());
  }

  show(content: RowsContent<unknown>): void {
    const { banner, button, tabs = [], firstTab = 0 } = content;
    this.#content = content;
    this.#tab = Math.min(this.#tab ?? firstTab, Math.max(0, tabs.length - 1));
    setShown(this.banner, banner !== undefined);
    if (banner) this.banner.updateTime(banner);
    setShown(this.btn, button !== undefined);
    this.btn.label = button?.label ?? '';
    this.#showTabs(tabs, this.#tab);
    this.#showList({ ...content, ...tabs[this.#tab] });
    content.onTab?.(this.#tab);
  }

  /** Shows the list of an inner tab, counted from 0. */
  select(tab: number): void {
    if (tab === this.#tab) return;
    this.#tab = tab;
    // A popup grows with its rows, and one may come under the finger.
    strayTaps.guard();
    this.show(this.#content);
    this.#arrows.toTop();
  }

  /** Scrolls to a row, counted from 0, if the list has it. */
  toRow(index: number): void {
    if (index < this.itemList.items.items.length) this.#arrows.toIndex(index);
  }

  eventChanged(): void {
    if (this.#content.returnsToTop) this.#arrows.toTop();
  }

  fitPopup(): void {
    for (const part of [this, this.listGp, this.itemScr]) part.percentHeight = Number.NaN;
    this.itemScr.maxHeight = MOST_IN_POPUP;
    for (const label of [this.descLb, this.emptyLb]) label.color = Palette.note;
  }

  #showTabs(tabs: readonly RowTab<unknown>[], chosen: number): void {
    const { tabList } = this;
    setShown(tabList, tabs.length > 0);
    if (tabList.views.length !== tabs.length) {
      const names = tabs.map(({ name }) => name);
      const param = getTabListParam(names, [...tabs.keys()], (tab) => this.select(tab), TabBtnType.TAB_BTN1);
      const itemW = Math.floor((TABS.width + TABS.gap) / Math.max(3, tabs.length)) - TABS.gap;
      tabList.release();
      const skinName = this.#content.tabSkin ?? param.skinName;
      tabList.initData({ ...param, skinName, itemW, itemH: TABS.height, gap: TABS.gap, labelSize: 22 });
    }
    tabList.openSeclect(chosen);
    for (const [tab, { isRed = false }] of tabs.entries())
      tabList.setBtnEff(tab, null, fatxan_mc_txtx, isRed);
  }

  #showList({ rows = [], cell = this.cell, heads, onEnd, note, wallet }: Partial<RowList<unknown>>): void {
    if (cell && cell !== this.#shownCell) {
      this.itemList.items = [];
      this.itemList.setCell(stretched(cell));
    }
    this.#shownCell = cell;
    this.#arrows.setEndCallback(onEnd);
    setShown(this.headsGp, heads !== undefined);
    if (heads) [this.placeLb.text, this.playerLb.text, this.valueLb.text] = heads;
    this.itemList.items = rows;
    this.descLb.textFlow = note;
    setShown(this.descLb, Boolean(note));
    setShown(this.walletGp, wallet !== undefined);
    this.walletImg.source = wallet?.picture ?? WALLET;
    this.hasLb.textFlow = wallet?.label;
    this.walletList.items = (wallet?.items ?? []).map(
      (itemId): IconTextData => ({ itemId, i18Id: wallet?.countText ?? COUNT }),
    );
  }
}

/** Cells as wide as their list, whatever their skin says: pages and popups differ. */
function stretched(Cell: CellClass): CellClass {
  return class extends Cell {
    constructor() {
      super();
      this.width = Number.NaN;
    }
  };
}

/** Makes the panel of a list with these cells. */
export const listOf = (cell: CellClass) => () => Object.assign(new RowsPanel(), { cell });
