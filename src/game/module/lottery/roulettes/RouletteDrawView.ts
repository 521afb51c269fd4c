/*
 * Plays a roulette draw on a ring of prizes. `refresh` fills the buttons, locks or frees the main
 * screen and, when no draw runs, lays out the prizes and records; a reply then sends the light
 * over the cells that were laid out last. So the ring must not be refilled during a draw, or the
 * light would look for its prize among others than those the player saw.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { screenOf } from '@/common/frame/screenOf';
import { Draw } from '@/common/lottery/Draw';
import { runOnto } from '@/common/lottery/drawEffects';
import { perDraw } from '@/common/lottery/drawPrice';
import { showDrawn } from '@/common/lottery/showDrawn';
import { skinned } from '@/engine/ui/Component';
import type { ReplyBody } from '@/framework/module/rows';
import { trRich } from '@/framework/tr';
import type { Scope } from '@/framework/view/Scope';
import { LightDial } from '@/game/module/lottery/shared/LightDial';
import { coloredPrizes, gainsOf, recordLines } from '@/game/module/lottery/shared/prizes';
import { getFreeLeftTime, type RouletteEvent, showReward } from './RouletteEvent';
import type { RouletteMainView } from './RouletteMainView';

const TEXTS = { free: 12131, record: 12139 };

/** A ring of prizes with the records in its middle. A light runs round it onto the first prize of a draw. */
export class RouletteDrawView extends skinned(ActivityPage<RouletteEvent>, 'RouletteDrawSkin') {
  /**
   * Made by the first refresh that finds no draw running, and kept from then on.
   */
  #dial: LightDial | undefined;
  readonly #draw = new Draw(this, {
    rules: () => ({
      price: perDraw(this.event.texts.cost.itemCost, undefined, getFreeLeftTime(this.event)),
      send: ({ count }) => this.applyFunc(this.event.look.drawId, count),
      result: (body) => showDrawn(coloredPrizes(body)),
    }),
    effect: (body, scope) => this.#run(body, scope),
    buttons: [this.oneBtn.btn, this.tenBtn.btn, this.refreshBtn.btn],
  });

  override refresh(): void {
    const { event } = this;
    const [free, prizes] = [getFreeLeftTime(event), showReward(event)];
    this.oneBtn.data = { ...this.#draw.button(1), freeStr: free ? trRich(TEXTS.free, free) : '' };
    this.tenBtn.data = this.#draw.button(10);
    const { isBusy } = this.#draw;
    // Comes before the return below, so that the main screen is told both when a draw begins and
    // when it is over.
    (screenOf(this) as RouletteMainView | undefined)?.shut(isBusy);
    // The records would tell the prize before the light does.
    if (isBusy) return;
    this.#dial ??= this.dialGp.addChild(dialOn(event.look.disc));
    // At least one place, even when there are no prizes.
    this.#dial.ring.places = Math.max(1, prizes.length);
    this.#dial.show(prizes.map((rw) => ({ rw })));
    this.#dial.setRecord(recordLines(event.state.rcos, TEXTS.record));
  }

  async #run(body: ReplyBody, scope: Scope): Promise<void> {
    // Of a draw of ten, too, only the first gain decides where the light stops.
    const [won] = gainsOf(body);
    const shown = this.#dial?.ring.cells.map(({ prize }) => prize?.item) ?? [];
    // The same item may lie on the ring in several amounts, so item and amount are compared first.
    // If 5 of an item were won and the ring holds 1 and 10 of it, the light goes to the first of
    // these; with no such item it doesn't run at all.
    const exact = shown.findIndex((item) => item?.k === won?.k && item?.v === won?.v);
    const place = exact < 0 ? shown.findIndex((item) => item?.k === won?.k) : exact;
    if (place >= 0) await this.#dial?.showAction(scope, place);
  }
}

function dialOn(disc: string): LightDial {
  return new LightDial({
    disc,
    stays: runOnto,
    burstsOnPrize: true,
    clip: 'xyfw_mc_cjtx',
    hasRing: true,
    count: (count) => `X${count}`,
  });
}
