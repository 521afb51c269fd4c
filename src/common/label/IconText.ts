import { clock } from '@/engine/clock';
import { Palette } from '@/engine/Palette';
import { parseColor } from '@/engine/text/parseColor';
import { type Rich, rich, type Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import type { Label } from '@/engine/ui/Label';
import { LineLayout } from '@/engine/ui/layouts';
import { toHtmlStr } from '@/framework/helpers/format';
import { type ItemPair, type Numeric, toNumber } from '@/framework/helpers/rewards';
import { apart, Reading } from '@/framework/module/hearing';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { ItemConfig } from '../config/ItemConfig';
import { setShown } from '../display/setShown';
import { costText, namedPrice } from '../growth/costText';
import { ItemUtils } from '../ItemUtils';
import { openItemDetail } from '../item/openItemDetail';

/** Held and needed, on paper. */
const ENOUGH = 174;
const SHORT = 175;

export interface IconTextData {
  itemId: Numeric;
  /** The text that the number is filled into. */
  i18Id?: number;
  /** A price, which is red while the player holds less; without it the text says how many he holds. */
  showNum?: Numeric;
}

/**
 * An icon with a text beside it: a price, a cost, how much the player holds, which it follows. A tap tells about the
 * item.
 */
export class IconText extends skinned(BaseCell<IconTextData>, 'IconTextSkin', {
  lbColor: Palette.white as Numeric,
  lbSize: '20' as Numeric,
  lbStrokeColor: 0 as Numeric,
  lbStroke: 0 as Numeric,
}) {
  #tapped: (() => void) | undefined;
  /** Words what the player holds. */
  #read: (() => Words) | undefined;
  /** What that was worked out from, while it is on the stage. */
  readonly #reading = new Reading(() => this.#recountSoon());
  #isDue = false;

  constructor() {
    super();
    this.tap(this.costGrp, () => this.#tapped?.());
  }

  /** Shows what is given and hides the rest. */
  initData(icon?: string, text?: Words): void {
    this.#read = undefined;
    this.iconImg.source = icon ?? '';
    this.textLb.textFlow = text;
    setShown(this.iconImg, Boolean(icon));
    setShown(this.textLb, Boolean(text));
  }

  /** Shows an item's icon with a text. A tap opens the item's details, unless told not to. */
  initItem(itemId: Numeric, text?: Words, noTap = false): void {
    this.initData(ItemConfig.getItemIcon(itemId), text);
    this.setCallBack(noTap ? undefined : itemId);
  }

  /** The same with a text that says how many the player holds, and goes on saying so. */
  initHeld(itemId: Numeric, read: () => Words, noTap = false): void {
    this.initItem(itemId, apart(read), noTap);
    this.#read = read;
    if (this.onStage) this.recount();
  }

  /** The same with words for the count alone. */
  initCount(itemId: Numeric, words: (held: number) => Words): void {
    this.initHeld(itemId, () => words(ItemUtils.getItemCount(itemId)));
  }

  /** The player may hold more or less than before. */
  recount(): void {
    this.#isDue = false;
    if (this.#read) this.textLb.textFlow = this.#reading.note(this.#read);
  }

  /** Shows what something costs: how many the player holds and how many it takes. */
  setCommCost(itemId: Numeric, need: Numeric, enoughTextId?: number, shortTextId?: number): void {
    const texts = enoughTextId && shortTextId ? [enoughTextId, shortTextId] : [ENOUGH, SHORT];
    this.initCount(itemId, (held) => trRich(texts[held >= toNumber(need) ? 0 : 1]!, held, need));
  }

  /** The same with the name of what it takes. */
  setNamedCost({ k, v }: ItemPair): void {
    this.initCount(k, (held) => namedPrice({ k }, costText({ k, v, held })));
  }

  /** Shows a price, in red while the player can't pay it. */
  setPrice({ k, v }: ItemPair, noTap = false): void {
    this.initHeld(k, () => this.#priceText(k, rich(String(v)), v), noTap);
  }

  /** Shows a text filled with the number, or with how many the player holds. */
  setItemById(itemId: Numeric, textId: number, count?: Numeric): void {
    if (count !== undefined) this.initItem(itemId, trRich(textId, count));
    else this.initCount(itemId, (held) => trRich(textId, held));
  }

  /** What a tap does: with an item its details, else the action. */
  setCallBack(itemId: Numeric | undefined, action?: () => void): void {
    this.#tapped = itemId ? () => openItemDetail(itemId) : action;
  }

  getIcon(): Image {
    return this.iconImg;
  }

  getLab(): Label {
    return this.textLb;
  }

  isBold(bold = false): void {
    this.textLb.bold = bold;
  }

  color(colour: number): void {
    this.textLb.color = colour;
  }

  setLbColor(colour?: Numeric, strokeColour?: Numeric, stroke = 1): void {
    if (strokeColour !== undefined) Object.assign(this.textLb, { stroke, strokeColor: strokeColour });
    if (colour !== undefined) this.textLb.color = parseColor(colour) ?? this.textLb.color;
  }

  /** Puts the text at this distance from the icon's left edge. */
  setTextLeft(left: number): void {
    const gap = Math.max(0, left - this.iconImg.width);
    this.costGrp.layout = new LineLayout(false, { gap, align: 'center' });
  }

  protected override enterStage(): void {
    super.enterStage();
    this.recount();
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#reading.clear();
  }

  #priceText(itemId: Numeric, text: Rich, price: Numeric): Rich {
    if (ItemUtils.isItemEnough(itemId, price)) return text;
    // What is written in light colours stands on ink.
    const isOnInk = [Palette.white, Palette.cream].includes(this.textLb.color);
    return toHtmlStr(text, { color: isOnInk ? Palette.shortOnInk : Palette.short });
  }

  #recountSoon(): void {
    if (this.#isDue) return;
    this.#isDue = true;
    clock.beforeRender(() => {
      if (this.#isDue && this.onStage) this.recount();
    });
  }

  protected override dataChanged(): void {
    const { itemId, i18Id, showNum } = this.data;
    if (!i18Id) return;
    if (showNum === undefined) this.setItemById(itemId, i18Id);
    else this.initHeld(itemId, () => this.#priceText(itemId, trRich(i18Id, showNum), showNum));
  }
}
