import { screenOf } from '@/common/frame/screenOf';
import type { SkipBtnData } from '@/common/label/SkipBtn';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { skinned } from '@/engine/ui/Component';
import { TapGuard } from '@/framework/helpers/TapGuard';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import type { Scope } from '@/framework/view/Scope';
import { type DrawnBody, drawnIds } from '@/game/module/festival/shared/DrawnBody';
import { showShortCosts } from '@/game/module/festival/shared/holiday/luckyPrizes';
import type { Jubilee } from './jubilee';
import type { PrizeDraw } from './PrizeDraw';

export interface DrawBarContent {
  event: Jubilee;
  prizeDraw: PrizeDraw;
  skipLook?: SkipBtnData;
  /** Plays the effect for the rows that were drawn. */
  effect(ids: readonly number[], scope: Scope): Promise<unknown>;
}

/** The foot of a `PrizeDraw`: a count of draws, two buttons with their costs, and the skip box. */
export class PrizeDrawBar extends skinned(BasePart, 'PrizeDrawBarSkin') {
  #content!: DrawBarContent;
  readonly #guard = new TapGuard();
  readonly draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: (body, scope) => this.#content.effect(drawnIds(body), scope),
  });

  constructor() {
    super();
    this.tap(this.skipBtn, () => this.draw.toggleSkip());
  }

  show(content: DrawBarContent): void {
    const { most, texts } = content.prizeDraw.options;
    this.#content = content;
    // The count starts anew with a win, so it mustn't tell of one before the effect does.
    if (!this.draw.isBusy) this.countLb.text = String(Math.max(0, most() - content.event.state.ts));
    this.skipBtn.data = { ...content.skipLook, isShow: this.draw.isSkipped, text: trRich(texts.skip) };
    this.oneBtn.data = this.draw.button(1);
    this.tenBtn.data = this.draw.button(10);
    showShortCosts([this.oneBtn, this.tenBtn], texts.enough, texts.short);
  }

  /** Lets its screen show it anew. */
  refreshSoon(): void {
    screenOf(this)?.refreshSoon();
  }

  #rules(): DrawRules<DrawnBody> {
    const { event, prizeDraw } = this.#content;
    const rules = prizeDraw.rules(event);
    return { ...rules, send: (payment) => (this.#guard.isGreaterThan() ? rules.send(payment) : null) };
  }
}
