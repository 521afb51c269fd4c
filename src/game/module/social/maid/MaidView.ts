/*
 * Shows either the offer to hire the maid or the time she still has, depending on whether
 * `getMailCd` is above 0. The time is redrawn every second. A spoken line is typed out at the
 * opening and again whenever the maid's own model changes.
 */
import { confirm } from '@/common/confirm';
import { typeOut } from '@/common/growth/effects';
import { buyProduct, findProduct, showPrice } from '@/common/products';
import { skinned } from '@/engine/ui/Component';
import { formatByType } from '@/framework/helpers/durationText';
import { formatTextFlow } from '@/framework/helpers/format';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr, trRich } from '@/framework/tr';
import { MaidConfig } from './MaidConfig';
import { MaidType } from './MaidConst';
import { MaidScreen } from './MaidScreen';

const PRICE = 10183;
const HIRE = 10179;
const TIME_LEFT = 10182;
const DAYS = 1421;

const DAY = 86_400;

/** Hires the maid, or shows how long she stays. */
export class MaidView extends skinned(MaidScreen, 'MaidSkin') {
  override open(): void {
    super.open();
    this.descLb.textFlow = formatTextFlow(MaidConfig.getConfVo(MaidType.DESC));
    this.#speak();
    this.every(1000, () => this.#showTime());
  }

  override updateByModel(model: BaseModel): void {
    super.updateByModel(model);
    // An update from another model must not make her start a new line.
    if (model === this.model) this.#speak();
  }

  override refresh(): void {
    const isHired = this.#isHired;
    showPrice(this.buyBtn, MaidConfig.getInitValue('waitressCard'), PRICE);
    this.buyBtn.visible = !isHired;
    this.employImg.visible = this.timeLb.visible = isHired;
    this.#showTime();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_maid');
    this.tap(this.buyBtn, () => void this.#hire());
  }

  get #isHired(): boolean {
    return this.model.getMailCd() > 0;
  }

  #speak(): void {
    const line = MaidConfig.getLine(this.#isHired ? MaidType.RECRUIT : MaidType.NO_RECRUIT);
    typeOut(this.scope, this.lineLb, line);
  }

  #showTime(): void {
    // One second is held back: 86,401 seconds left count as 86,400 and show as 1 day, while 86,400
    // left count as 86,399 and go to the finer format.
    const seconds = Math.max(0, this.model.getMailCd() - 1);
    // Only the first character of the text serves as the unit after the number.
    const days = `${Math.ceil(seconds / DAY)}${tr(DAYS).charAt(0)}`;
    this.timeLb.textFlow = trRich(TIME_LEFT, seconds >= DAY ? days : formatByType(seconds * 1000, 1));
  }

  async #hire(): Promise<void> {
    const card = findProduct(MaidConfig.getInitValue('waitressCard'));
    // An unknown product ends the purchase before any question is asked.
    if (!card || !(await confirm({ contStr: trRich(HIRE, card.price) }))) return;
    // An earlier payment may have arrived while the question stood there.
    if (!this.#isHired) await buyProduct(card.id);
  }
}
