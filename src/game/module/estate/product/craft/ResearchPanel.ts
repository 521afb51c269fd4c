/*
 * Shows a craft's level, experience and yearly gain, with either the two research offers or the
 * progress of the research under way. `show` fills everything and, during research, sets the timer
 * that keeps the bar moving; the buttons act on the craft it stored last. A tap on an offer only
 * issues the request, and the panel changes over to the bar when `show` is called with the
 * research running.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { shortOf } from '@/common/shortage';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { formatByType } from '@/framework/helpers/durationText';
import { type ItemPair, toNumber, toPair } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { ProductConfig } from '../ProductConfig';
import { production } from '../production';
import { sectBonus } from './bonuses';
import type { Craft } from './Craft';

const EXP = 13019;
const YEARS = 13018;
const TIME_LEFT = 13035;
const SHORT_OF = 855;
const BUSY = 9020;

/** A craft's level, the two ways to research it, and the research that runs. */
export class ResearchPanel extends skinned(BasePart, 'ResearchPanelSkin') {
  #craft: Craft | undefined;

  /**
   * The order matters: a button's index picks its offer from the price setting in `#option`.
   */
  readonly #options = [
    { button: this.tenbtn, icon: this.icten, count: this.ctten },
    { button: this.baibtn, icon: this.icbai, count: this.ctbai },
  ];

  show(craft: Craft): void {
    const { kind, nextExp, isResearch } = craft;
    const gain = ProductConfig.getInitNumber(kind.settings.exp) + production().bonus(kind.treasureBonus);
    const ofSect = sectBonus(kind);
    this.#craft = craft;
    this.title1img.source = craft.levelImage;
    this.maxlb.visible = nextExp === undefined;
    this.lvlb.visible = !this.maxlb.visible;
    this.lvlb.textFlow = trRich(EXP, craft.exp, nextExp);
    this.lb1.textFlow = trRich(kind.texts.yearlyGain, 1, `+${gain}`);
    this.lb2.textFlow = ofSect === undefined ? trRich(kind.texts.noSect) : trRich(kind.texts.sect, ofSect);
    this.#options.forEach(({ button, icon, count }, index) => {
      const { price } = this.#option(craft, index);
      const isPayable = ItemUtils.isItemEnough(price);
      icon.source = ItemConfig.getItemIcon(price.k);
      count.text = String(price.v);
      count.color = isPayable ? Palette.text : Palette.red;
      button.setRefusal(() => shortOf(price, SHORT_OF));
    });
    this.bargp.visible = isResearch;
    // The offers are hidden while a research runs and also at the top level, where no experience
    // is left to gain.
    this.tengp.visible = this.baigp.visible = !isResearch && !this.maxlb.visible;
    this.beginScope();
    if (!isResearch) return;
    this.#showBar(craft);
    this.every(1000, () => this.#showBar(craft));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.#options.forEach(({ button }, index) => void this.tap(button, () => this.#start(index)));
  }

  #option({ kind }: Craft, index: number): { id: number; price: ItemPair } {
    // Offers are separated by `|`, and each holds its id before the comma and its price after it,
    // so index 1 reads the second offer.
    const [id, price] = splitMuilt(ProductConfig.getInitValue(kind.settings.price), '|', ',')[index] ?? [];
    return { id: toNumber(id), price: toPair(price) };
  }

  #showBar(craft: Craft): void {
    this.bar.maximum = ProductConfig.yearLength;
    this.bar.value = craft.upperResearchValue;
    // The year in progress counts from 1, so during year 4 the text tells of 3 finished years.
    this.xiuliantip.textFlow = trRich(YEARS, craft.researchYear - 1);
    // The bar covers the current year alone, but this text covers the whole research: in year 4 of
    // 10 it is six full years plus the rest of the fourth.
    this.bartip.textFlow = trRich(TIME_LEFT, formatByType(craft.surplusTime, 1));
  }

  #start(index: number): void {
    if (!this.#craft) return;
    // Asked again at the tap, because a research may have begun since `show` last decided which
    // parts are visible.
    if (this.#craft.isResearch) toast(BUSY);
    else applyFunc(this.#craft.kind.requests.research, this.#option(this.#craft, index).id);
  }
}
