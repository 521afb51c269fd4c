import { clock } from '@/engine/clock';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { ModuleScope } from '@/framework/module/ModuleScope';
import { inPassing } from '@/framework/module/Phase';
import type { Answer, ReplyBody } from '@/framework/module/rows';
import { services } from '@/framework/services';
import { Scope } from '@/framework/view/Scope';
import type { ActivityBaseModel } from '../activity/ActivityBaseModel';
import { GameUtils } from '../GameUtils';
import type { IconTextBtnData } from '../label/IconTextBtn';
import { canPay, helps } from '../shortage';
import { type DrawButtonLook, drawButton, drawLabel } from './drawButton';
import { pause } from './drawEffects';
import { type DrawPrice, type Payment, paymentFor } from './drawPrice';
import { type DrawAgain, prizesOf, showDrawn } from './showDrawn';

/**
 * What one draw differs in from the others. It is asked for anew at every step, so it may read the state. `Body` is what
 * the row of its request says of the reply.
 */
export interface DrawRules<Body extends ReplyBody = ReplyBody> extends DrawButtonLook {
  price(count: number): DrawPrice;
  /**
   * Asks the server. Nothing is drawn if it gives nothing: the player may be asked first. The row of the request says
   * `gains: false`, since the draw shows them.
   */
  send(payment: Payment): Promise<Answer<Body> | null> | null;
  /** The event whose end refuses draws, and puts out the lights of their buttons; left out where the server refuses. */
  event?: Pick<ActivityBaseModel, 'isEnd'> | undefined;
  /** Whether the player may draw, else it tells him why not. He needs a free grid in the bag and the price, unless told otherwise. */
  may?(payment: Payment): boolean;
  /** The player's option that skips the effect. */
  skipId?: string | undefined;
  /** For so many milliseconds of the effect the result still opens, in its time, when the screen closes. */
  outlasts?: number;
  /** Shows the finest prizes one by one before the result, also where the effect is skipped. */
  announce?(body: Body): Promise<unknown>;
  /** Shows what the draw has brought: the popup of the reply's `ob`, unless told otherwise. */
  result?(body: Body, again: DrawAgain): unknown;
  /** The numbers of draws that the popup offers again. */
  again?: readonly number[];
}

/** What a draw needs of the screen that it is on. */
interface DrawStage<Body extends ReplyBody = ReplyBody> {
  rules(): DrawRules<Body>;
  /** Plays the effect, which ends with the scope that it is given. */
  effect?(body: Body, scope: Scope): Promise<unknown>;
  /** They take no taps while a draw runs: its own, and the ways to records, which name the prize before the effect does. */
  buttons?: readonly { enabled: boolean }[];
}

/**
 * A draw from the tap to the gains: check, lock, send, effect or skip, result, unlock. The buttons come back however the
 * request ends. What was won is shown exactly once. When the screen closes meanwhile, which cuts the effect short, no
 * result opens over the next one: what would follow its closing comes at once, as the gains that fly up.
 * The screen is refreshed as a draw begins and ends: what would tell the prize too early waits there while `isBusy`.
 */
export class Draw<Body extends ReplyBody = ReplyBody> {
  #isBusy = false;
  #hurry: (() => void) | undefined;

  constructor(
    private readonly owner: { readonly scope: Scope; refreshSoon(): void },
    private readonly stage: DrawStage<Body>,
  ) {}

  /** From the request until the result opens. */
  get isBusy(): boolean {
    return this.#isBusy;
  }

  get isSkipped(): boolean {
    const { skipId } = this.stage.rules();
    return skipId !== undefined && services.hasSetting(skipId) === true;
  }

  /** Draws so many times, if the player may. */
  start(count: number): void {
    const rules = this.stage.rules();
    const { event, price, may = hasRoomAndPays } = rules;
    const payment = paymentFor(count, price(count));
    if (!this.#isBusy && !event?.isEnd(true) && may(payment)) void this.#run(payment, rules);
  }

  /** Ends a running effect: the result comes at once. */
  hurry(): void {
    this.#hurry?.();
  }

  /** Switches the option that skips the effect. The screen hears of it from the settings. */
  toggleSkip(): void {
    const { skipId } = this.stage.rules();
    if (skipId) applyFunc(ProtoType.SETTING_SELECT_REQ, skipId);
  }

  /** The record of an `IconTextBtn` for so many draws. */
  button(count: number): IconTextBtnData {
    const rules = this.stage.rules();
    const data = drawButton(rules, paymentFor(count, rules.price(count)));
    return { ...data, btnEff: data.btnEff && !rules.event?.isEnd(), backcall: () => this.start(count) };
  }

  async #run(payment: Payment, rules: DrawRules<Body>): Promise<void> {
    this.#lock(true);
    try {
      const answer = await rules.send(payment);
      if (answer?.ok && !answer.repeated) await this.#present(answer.body, rules);
    } finally {
      this.#lock(false);
    }
  }

  async #present(body: Body, rules: DrawRules<Body>): Promise<void> {
    const { outlasts = 0, announce, result = showPrizes } = rules;
    const end = clock.now() + (this.#isOpen ? outlasts : 0);
    try {
      if (this.#isOpen && !this.isSkipped) await this.#playEffect(body);
      if (this.#isOpen) await announce?.(body);
    } finally {
      const left = end - clock.now();
      if (this.#isOpen) result(body, this.#again());
      else if (left > 0) {
        await pause(new ModuleScope(), left);
        result(body, {});
      } else inPassing.during(() => result(body, {}));
    }
  }

  /** Plays until the effect is over, somebody hurries it or the screen closes. */
  async #playEffect(body: Body): Promise<void> {
    const scope = new Scope();
    const cutShort = new Promise<void>((resolve) => {
      this.#hurry = this.owner.scope.own(resolve);
    });
    try {
      await Promise.race([this.stage.effect?.(body, scope), cutShort]);
    } finally {
      this.hurry();
      scope.end();
    }
  }

  /** The buttons of the result, which draw as those of the screen do. */
  #again(): DrawAgain {
    const rules = this.stage.rules();
    const payments = (rules.again ?? []).map((count) => paymentFor(count, rules.price(count)));
    return {
      btnData: {
        num: payments.length,
        label: payments.map((payment) => drawLabel(rules, payment)),
        handler: payments.map(
          ({ count }) =>
            () =>
              this.start(count),
        ),
      },
      // What the draw took may come off the tickets only after its reply, so the result chooses by itself.
      costData: payments.map(({ count, kind }) => {
        const { ticket, currency = ticket } = rules.price(count);
        return { isFree: kind === 'free', itemData: ticket, rsData: currency };
      }),
    };
  }

  #lock(isLocked: boolean): void {
    this.#isBusy = isLocked;
    for (const button of this.stage.buttons ?? []) button.enabled = !isLocked;
    this.owner.refreshSoon();
  }

  get #isOpen(): boolean {
    return !this.owner.scope.isEnded;
  }
}

function hasRoomAndPays({ cost }: Payment): boolean {
  return GameUtils.isBagSpace() && canPay(cost, helps());
}

function showPrizes(body: ReplyBody, again: DrawAgain): void {
  showDrawn(prizesOf(body), again);
}
