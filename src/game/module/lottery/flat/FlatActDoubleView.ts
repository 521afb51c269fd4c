/*
 * Offers multipliers as rows to choose from and buys the chosen one. The choice lives in this
 * view: a tap on a row calls back into `#choose`, which stores it and rebuilds all rows. Buying
 * reads that choice, asks first if it would replace another multiplier that still runs, and then
 * sends the request.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { confirm } from '@/common/confirm';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import type { Multiplier } from './FlatActAddItem';
import type { FlatEvent } from './FlatEvent';

const TEXTS = { row: 12164, notSold: 12202, noChoice: 12257, replaces: 12206 };
const ROWS = 3;

/**
 * Only full hours count: 5400 seconds give 1.
 */
const hours = (seconds: number) => Math.floor(seconds / 3600);

/** Sells a multiplier for a time. */
export class FlatActDoubleView extends skinned(ActivityPage<FlatEvent>, 'FlatActDoubleViewSkin') {
  #choice: number | undefined;

  override open(activityId?: number): void {
    super.open(activityId);
    this.#choice = undefined;
    this.tap(this.buyBtn, () => this.#buy());
  }

  /** It opens on the multiplier in force. Peaches that ripen meanwhile leave the player's choice alone. */
  override refresh(): void {
    const { state, texts } = this.event;
    // An earlier choice wins. Without one it is the multiplier in the state, and if that is 0, the
    // first on sale.
    this.#choose(this.#choice ?? (state.muls || texts.rank[0]?.mul));
  }

  /** The multiplier whose time still runs. */
  get #inForce(): number | undefined {
    const { state, own } = this.event;
    // `muls` alone isn't enough, since it can still be set after its countdown has run out here.
    return state.muls && own.resTime.left() ? state.muls : undefined;
  }

  #choose(choice: number | undefined): void {
    const { state, texts, own } = this.event;
    this.#choice = choice;
    // `first` and `second` are in seconds but `allMuls` is in milliseconds, hence the division
    // before `hours`. A multiplier missing there counts as 0.
    this.list.items = texts.rank.slice(0, ROWS).map(
      ({ mul, first, second, cost }): Multiplier => ({
        text: trRich(TEXTS.row, mul, hours(first), hours((state.allMuls[mul] ?? 0) / 1000), hours(second)),
        cost,
        isChosen: mul === choice,
        inForce: mul === this.#inForce ? own.resTime : undefined,
        choose: () => this.#choose(mul),
      }),
    );
  }

  async #buy(): Promise<void> {
    // Both are read before the question is asked, so the answer applies to the choice that the
    // player saw.
    const inForce = this.#inForce;
    const choice = this.#choice;
    if (this.event.state.isDrop !== 1) toast(TEXTS.notSold);
    else if (!choice) toast(TEXTS.noChoice);
    else if (!inForce || inForce === choice || (await confirm({ contStr: trRich(TEXTS.replaces) }))) {
      // The popup stays open: who taps on doesn't mean to pay for the same again.
      if (await this.answerTo(this.applyFunc(ProtoType.PEACH_BUYMULS_REQ, choice)))
        strayTaps.guard(this.buyBtn);
    }
  }
}
