import { setShown } from '@/common/display/setShown';
import type { Wording } from '@/common/growth/wording';
import { richOf, say } from '@/common/growth/wording';
import type { CommIconData } from '@/common/item/CommIconRender';
import type { Price } from '@/common/label/PriceLine';
import { revealCell } from '@/common/list/revealCell';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { Palette } from '@/engine/Palette';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { CellClass } from '@/engine/ui/List';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { BasePart } from '@/framework/view/BasePart';
import type { OfferAction } from './OfferButton';
import type { HeadContent } from './OfferHead';
import { OfferItem } from './OfferItem';

/** How high the head is above a list, and in a popup without one. A page without a list gives it all the room left. */
const HEAD = { aboveList: 190, inPopup: 320 };
const LIST_IN_POPUP = 568;
const TAB = { itemW: 148, itemH: 56, gap: 5, labelSize: 22 };

export interface OfferTabs {
  tabs: readonly { name: string; isRed?: boolean }[];
  /** The place of the one that is shown, from 0. */
  chosen: number;
  choose(place: number): void;
  look?: TabBtnType;
}

/** All that the screen of an offer can show, from top to bottom. What isn't said takes no room. */
export interface OfferContent extends HeadContent {
  /** For popups; the event's name unless given. */
  title?: string;
  tabs?: OfferTabs;
  /** A card with lines to read, a reward, a price and a bar. */
  lines?: readonly Wording[];
  reward?: readonly CommIconData[];
  price?: Price;
  bar?: { value: number; maximum: number; hasLabel?: boolean };
  /** Cells side by side. */
  strip?: { cell: CellClass; items: readonly unknown[] };
  /** A list of `OfferRow`, unless it has a cell of its own. */
  rows?: readonly unknown[];
  cell?: CellClass;
  tip?: Wording;
  secondAction?: OfferAction;
  action?: OfferAction;
}

/** What fills the pages and popups of offers. It knows no event: rows and buttons carry their actions. */
export class OfferPanel extends skinned(BasePart, 'OfferPanelSkin') {
  #content: Partial<OfferContent> = {};
  #isInPopup = false;

  show(content: OfferContent): void {
    const last = this.#content;
    const { rows, cell = OfferItem, strip, tabs, tip, action, secondAction } = content;
    this.#content = { ...content, cell };
    this.#showHead(content);
    this.#showTabs(tabs, last.tabs);
    this.#showCard(content);
    setShown(this.stripScr, strip !== undefined);
    if (strip && strip.cell !== last.strip?.cell) this.stripList.setCell(strip.cell);
    this.stripList.items = strip?.items ?? [];
    setShown(this.listGp, rows !== undefined);
    if (cell !== last.cell) this.itemList.setCell(cell);
    this.itemList.items = rows ?? [];
    if (tabs?.chosen !== last.tabs?.chosen) this.toTop();
    say(this.tipLb, tip);
    setShown(this.buttonGp, Boolean(action ?? secondAction));
    this.mainBtn.show(action);
    this.secondBtn.show(secondAction);
  }

  toTop(): void {
    this.itemScr.stop();
    this.itemScr.scrollY = 0;
  }

  /** It lies on the paper of a popup, and is as high as what it holds. */
  fitPopup(): void {
    this.#isInPopup = true;
    for (const part of [this, this.listGp, this.itemScr]) part.percentHeight = Number.NaN;
    this.itemScr.maxHeight = LIST_IN_POPUP;
    for (const label of [this.tipLb, this.emptyLb]) label.color = Palette.note;
  }

  #showHead(content: OfferContent): void {
    const { head } = this;
    const isTall = !content.rows && !content.strip;
    head.currentState = isTall ? 'tall' : '';
    if (isTall && !this.#isInPopup) head.percentHeight = 100;
    else head.height = isTall ? HEAD.inPopup : HEAD.aboveList;
    head.isCropped = isTall !== this.#isInPopup;
    head.show(content);
  }

  #showTabs(now: OfferTabs | undefined, last: OfferTabs | undefined): void {
    const { tabScr, tabList } = this;
    setShown(tabScr, now !== undefined);
    if (!now) return;
    const { tabs, chosen, look = TabBtnType.TAB_BTN1 } = now;
    const names = tabs.map(({ name }) => name);
    if (names.join() !== last?.tabs.map(({ name }) => name).join()) {
      tabList.release();
      tabList.initData({
        ...getTabListParam(names, [...names.keys()], (place) => this.#content.tabs?.choose(place), look),
        ...TAB,
      });
    }
    tabList.openSeclect(chosen);
    if (chosen !== last?.chosen) revealCell(tabScr, tabList.list, chosen);
    for (const [place, { isRed = false }] of tabs.entries())
      tabList.setBtnEff(place, null, fatxan_mc_txtx, isRed);
  }

  #showCard({ lines = [], reward = [], price, bar }: OfferContent): void {
    setShown(this.cardGp, Boolean(lines.length || reward.length || price || bar));
    say(this.linesLb, lines.length ? joinLines(lines) : undefined);
    this.rewardRow.show(reward);
    this.price.show(price);
    setShown(this.bar, bar !== undefined);
    if (!bar) return;
    const { value, maximum, hasLabel = false } = bar;
    this.bar.labelVis = hasLabel;
    // The label goes on counting where the bar is full.
    this.bar.textFor = () => `${value}/${maximum}`;
    this.bar.maximum = maximum;
    this.bar.value = value;
  }
}

export function joinLines(lines: readonly Wording[]): Rich {
  return new Rich(lines.map((line) => String(richOf(line))).join('\n'));
}
