import { Palette } from '@/engine/Palette';
import { Rich, type Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { Label } from '@/engine/ui/Label';
import { formatTextFlow } from '@/framework/helpers/format';
import { getXPairs, type ItemPair, type ItemVo } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ItemConfig } from '../../config/ItemConfig';
import { addIconText, type IconTextOptions } from '../../display/costs';
import { setShown } from '../../display/setShown';
import { ItemUtils } from '../../ItemUtils';
import { qualityName } from '../../item/qualityName';
import { goWithScreen } from '../goWithScreen';
import { typeOnPad } from './typeOnPad';

const DESCRIPTION = 3002;
const COUNT = 3003;
const AMOUNT = 3129;

/**
 * How far the frame's upper edge stands above the middle of the screen: a note about what is missing lies on the picture
 * there and covers no words, however many lines follow.
 */
const ABOVE_MIDDLE = 154;
/** The least room between the frame's lower edge and that of the screen, for which a long one stands higher. */
const BELOW = 12;

/** What there is to choose. */
export interface Offer {
  /** The largest count; 1 is shown also where there is none. */
  most: number;
  /** The count shown first; 1 unless given. */
  start?: number;
  /** What one costs; nothing where it is free. */
  price?: readonly ItemPair[];
}

/**
 * Core of the dialogs in which the player chooses a count of one thing and sees what it costs in all. Subclasses say
 * what it is, what there is to choose, and what the decision does.
 */
export abstract class CountDialog<Data> extends skinned(BaseView, 'CommonShopBuySkin') {
  /** What the opener asks for, as it is now. */
  protected data!: Data;
  #current!: () => Data;
  #price: readonly ItemPair[] = [];
  /** The count shown first hasn't been shown yet. */
  #isNew = true;

  /** The chosen count, at least 1. */
  get useNum(): number {
    return this.stepper.value;
  }

  /** The most that may be chosen. */
  get canUseNum(): number {
    return this.stepper.most;
  }

  /** Where limits or stocks may change while the player chooses, the opener hands over a function that reads them. */
  override open(data: Data | (() => Data)): void {
    super.open(data);
    this.#current = (typeof data === 'function' ? data : () => data) as () => Data;
    this.#isNew = true;
    void goWithScreen(this);
  }

  /** Shows the thing and the texts of the dialog; lines and buttons that it doesn't mention stay away. */
  protected abstract updateView(): void;

  protected abstract offer(): Offer;

  /** The player has decided. */
  protected abstract clickBuyBtn(): void;

  /** How each total is written, given whether the player can pay it. */
  protected priceLook(_isEnough: readonly boolean[]): IconTextOptions {
    return {};
  }

  /** The offer and its price follow what is left and what the player holds; the count that he has chosen stays. */
  override refresh(): void {
    this.data = this.#current();
    for (const part of [this.tipsLb, this.tipsLb2, this.freeLb, this.cancelBtn]) {
      setShown(part, false);
    }
    this.updateView();
    const { price = [], most, start = 1 } = this.offer();
    this.#price = price;
    this.stepper.most = most;
    this.updateCost();
    if (this.#isNew) this.stepper.value = start;
    this.#isNew = false;
  }

  /** Names, shows and describes an item. */
  protected showItem(item: ItemVo): void {
    const { name = '', desc = '', quality } = ItemConfig.getItemData(item.i) ?? {};
    this.commDlg.title = name;
    this.itemIcon.update(item, item.c > 1);
    this.nameLb.textFlow = qualityName(quality, name);
    this.descLb.textFlow = trRich(DESCRIPTION, new Rich(desc));
  }

  protected showLine(label: Label, text: Words | undefined): void {
    label.textFlow = text;
    setShown(label, label.text !== '');
  }

  /** Says in a line of its own how many are chosen. */
  protected showChosen(): void {
    this.showLine(this.tipsLb2, formatTextFlow('{0} {1}', trRich(AMOUNT), trRich(COUNT, this.useNum)));
  }

  /** How many the player has of what a price names. */
  protected held(itemId: number): number {
    return ItemUtils.getItemCount(itemId);
  }

  /** How many the player can pay; none where no price is known. */
  protected affordable(price: readonly ItemPair[]): number {
    if (!price.length) return 0;
    const times = price.map(({ k, v }) => (v > 0 ? Math.floor(this.held(k) / v) : Number.POSITIVE_INFINITY));
    return Math.min(...times);
  }

  /** What the chosen count costs. */
  protected total(): ItemPair[] {
    return getXPairs(this.#price, this.useNum);
  }

  protected updateCost(): void {
    const total = this.total();
    const isEnough = total.map(({ k, v }) => this.held(k) >= v);
    addIconText(this.costGp, total, 0, { size: 24, textColor: Palette.text, ...this.priceLook(isEnough) });
    setShown(this.costGp, total.length > 0);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const part of [this, this.commDlg.bgGrp]) part.on('resize', () => this.#place());
    this.stepper.on('change', () => this.updateCost());
    this.tap(this.cancelBtn, () => this.closeSelf());
    this.tap(this.buyBtn, () => this.clickBuyBtn());
    typeOnPad(this, this.stepper);
  }

  #place(): void {
    const { dlgHeight } = this.commDlg;
    this.commDlg.dlgVC = Math.min(dlgHeight / 2 - ABOVE_MIDDLE, (this.height - dlgHeight) / 2 - BELOW);
  }
}
