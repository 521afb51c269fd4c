import { clock } from '@/engine/clock';
import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type ItemPair, type Reward, renderDatatoPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { ModuleScope } from '@/framework/module/ModuleScope';
import type { Answer, ReplyBody } from '@/framework/module/rows';
import { services } from '@/framework/services';
import { tr } from '@/framework/tr';
import { Scope } from '@/framework/view/Scope';
import type { ActivityBaseModel } from '../activity/ActivityBaseModel';
import { GameUtils } from '../GameUtils';
import type { CommIconData } from '../item/CommIconRender';
import { keepAmounts } from '../item/keepAmounts';
import type { IconTextBtnData } from '../label/IconTextBtn';
import { payOrTip } from '../payOrTip';
import type { DrawResultRecord } from '../popup/result/CommDrawResultView';
import { pause } from './drawEffects';
import { type DrawPrice, type Payment, paymentFor } from './drawPrice';

const FREE_DRAW = 11307;
const DRAWS = 11308;

/**
 * What one draw differs in from the others. It is asked for anew at every step, so it may read the state. `Body` is what
 * the row of its request says of the reply.
 */
export interface DrawRules<Body extends ReplyBody = ReplyBody> {
  price(count: number): DrawPrice;
  /** Asks the server. The row of the request says `gains: false`, since the draw shows them. */
  send(payment: Payment): Promise<Answer<Body>> | null;

  /** The event whose end refuses draws, and puts out the lights of their buttons; left out where the server refuses. */
  event?: Pick<ActivityBaseModel, 'isEnd'> | undefined;
  /** In place of the usual check for a free grid in the bag; it tells the player why not. */
  may?(payment: Payment): boolean;
  /** What happens when the player can't pay, in place of `payOrTip`; 'send' leaves it to the server. */
  short?: ((cost: ItemPair) => void) | 'send';
  /** Asks the player first, and calls `go` if they agree. */
  confirm?(payment: Payment, go: () => void): void;

  /** The player's option that skips the effect. */
  skipId?: string | undefined;
  /** The milliseconds of an effect whose result comes no sooner, even when the screen closes meanwhile. */
  outlasts?: number;
  /** What the reply brought, as the result shows it; its `ob` unless told otherwise. */
  prizes?(body: Body): readonly CommIconData[];
  /** Comes between effect and result, also when the effect is skipped: rare prizes one by one. */
  reveal?(body: Body): Promise<unknown>;
  /** What flies up when the result closes, where that isn't just the prizes. */
  gains?(body: Body): Reward;
  /** False where the effect itself shows the prizes: no result opens, and the gains fly up after it. */
  hasResult?: boolean;
  /** Opens another result than the usual one, which lets the gains fly up by itself. */
  openResult?(body: Body): void;
  /** For draws that may bring nothing: the effect plays all the same, and this takes the place of the result. */
  blank?(): void;
  /** Follows when the usual result has closed and its gains fly up. */
  closed?(body: Body): void;
  /** A line of the result. */
  note?(body: Body): string | Rich;
  /** The numbers of draws that the result offers again. */
  again?: readonly number[];

  /** What a button reads. */
  label?(payment: Payment): string;
  /** Whether it glows; unless told otherwise while the draw is free or the tickets suffice. */
  glows?(payment: Payment): boolean;
  /** The texts of its cost, which get what is held and what is needed. */
  costTexts?: readonly [enough: number, short: number];
}

/** What a draw needs of the screen that it is on. */
export interface DrawStage<Body extends ReplyBody = ReplyBody> {
  rules(): DrawRules<Body>;
  /** Plays the effect, which ends with the scope that it is given. */
  effect?(body: Body, scope: Scope): Promise<unknown>;
  /** They go dead while a draw runs. */
  buttons?: readonly { setBtnEnable(enabled: boolean): void }[];
  /** The ways to the records, which name the prize before the effect does. They are shut while a draw runs. */
  records?: readonly { enabled: boolean }[];
  /** What else changes when a draw begins and ends. */
  lock?(isLocked: boolean): void;
}

/**
 * A draw from the tap to the gains: check, confirm, lock, send, effect or skip, result, unlock. The buttons come back
 * however the request ends. What was won is shown exactly once, also when the screen closes meanwhile.
 */
export class Draw<Body extends ReplyBody = ReplyBody> {
  #isBusy = false;
  #hurry: (() => void) | undefined;

  /** `owner` is the screen or part with whose end an effect is cut short. */
  constructor(
    private readonly owner: { readonly scope: Scope },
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
    const { event, may = () => GameUtils.isBagSpace(), short = payOrTip, confirm } = rules;
    const payment = paymentFor(count, rules.price(count));
    if (this.#isBusy || event?.isEnd(true) || !may(payment)) return;
    if (payment.cost && !payment.isEnough && short !== 'send') short(payment.cost);
    else if (confirm) confirm(payment, () => void this.#run(payment));
    else void this.#run(payment);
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
    const payment = paymentFor(count, rules.price(count));
    const { cost, kind, isEnough } = payment;
    const [i18id1, i18id2] = rules.costTexts ?? [];
    return {
      btnLb: labelOf(rules, payment),
      btnEff: !rules.event?.isEnd() && (rules.glows?.(payment) ?? (isEnough && kind !== 'currency')),
      itemId: cost?.k,
      needNum: cost?.v,
      i18id1,
      i18id2,
      backcall: () => this.start(count),
    };
  }

  async #run(payment: Payment): Promise<void> {
    if (this.#isBusy) return;
    const rules = this.stage.rules();
    this.#lock(true);
    const showAmounts = this.owner.scope.own(keepAmounts());
    try {
      const answer = await rules.send(payment);
      if (answer?.ok && !answer.repeated) await this.#present(rules, answer.body);
    } finally {
      showAmounts();
      this.#lock(false);
    }
  }

  async #present(rules: DrawRules<Body>, body: Body): Promise<void> {
    const rws = rules.prizes?.(body) ?? strToCommIconRenderData(body.ob as Reward | undefined, true);
    if (!rws.length && !rules.blank) return;
    const gains = rules.gains?.(body) ?? renderDatatoPair(rws);
    try {
      if (this.#isOpen && !this.isSkipped) await this.#playEffect(body, rules.outlasts);
      if (this.#isOpen) await rules.reveal?.(body);
    } finally {
      if (!rws.length) rules.blank?.();
      else if (rules.openResult) rules.openResult(body);
      else if (rules.hasResult === false) services.showItems(gains);
      else {
        App.ViewManager.open(ViewConst.CommDrawResultView, {
          rws,
          desLab: rules.note?.(body),
          okHandler: () => {
            if (gains.length) services.showItems(gains);
            rules.closed?.(body);
          },
          ...(this.#isOpen && this.#again()),
        });
      }
    }
  }

  async #playEffect(body: Body, outlasts = 0): Promise<void> {
    const end = clock.now() + outlasts;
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
    const left = end - clock.now();
    if (!this.#isOpen && left > 0) await pause(new ModuleScope(), left);
  }

  #again(): Pick<DrawResultRecord, 'btnData' | 'costData'> {
    const rules = this.stage.rules();
    const payments = (rules.again ?? []).map((count) => paymentFor(count, rules.price(count)));
    return {
      btnData: {
        num: payments.length,
        label: payments.map((payment) => labelOf(rules, payment)),
        handler: payments.map(
          ({ count }) =>
            () =>
              void (this.#isOpen ? this.start(count) : rules.event?.isEnd(true)),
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
    for (const button of this.stage.buttons ?? []) button.setBtnEnable(!isLocked);
    for (const way of this.stage.records ?? []) way.enabled = !isLocked;
    this.stage.lock?.(isLocked);
  }

  get #isOpen(): boolean {
    return !this.owner.scope.isEnded;
  }
}

function labelOf({ label }: Pick<DrawRules, 'label'>, payment: Payment): string {
  return label?.(payment) ?? (payment.kind === 'free' ? tr(FREE_DRAW) : tr(DRAWS, payment.count));
}
