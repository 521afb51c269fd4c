/*
 * Runs the card board: a tap on a card starts a draw, the reply turns the card, and the result is
 * shown before the board moves on. The view draws from its own `#board`, not straight from the
 * model, because the model already holds the new state while the old cards are still turning.
 * `#isLocked` covers the time from the tap until the result is closed; in that time `refresh`
 * updates the buttons, costs and totals but leaves the board alone. Closing the result asks for
 * the refresh that brings in the new board.
 */
import { claimableFirst, stampAlone, wordedRow } from '@/common/activity/goalRows';
import { CommTap } from '@/common/button/CommTap';
import { setShown } from '@/common/display/setShown';
import { CommTaskItem } from '@/common/label/CommTaskItem';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { pause } from '@/common/lottery/drawEffects';
import { prizesOf, showDrawn } from '@/common/lottery/showDrawn';
import { openHelp } from '@/common/popup/help/openHelp';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { Countdown } from '@/framework/module/Countdown';
import type { Answer } from '@/framework/module/rows';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { Scope } from '@/framework/view/Scope';
import {
  type Board,
  cardsOf,
  type Flop,
  type FlopBody,
  getTotalRed,
  type OctagramEvent,
  tableOf,
} from './OctagramEvent';
import { type FlopCard, flopTime } from './OctagramFlopItem';

const TEXTS = {
  helpTitle: 13632,
  help: 13633,
  round: 13636,
  item: 13638,
  gold: 13639,
  short: 13640,
  enough: 13641,
  time: 13642,
  over: 3377,
  dailyTaken: 13649,
  cannotPay: 13310,
};
const TOTAL = { title: 13643, below: 13644, reached: 13645, claim: 13646, go: 13650 };
/**
 * These values also go out with the turn request, so they are part of what the server is told.
 */
const PayKind = { item: 0, gold: 1 } as const;

const COLUMNS = 4;
/** The cards of more rows are smaller, so that they keep to the board. */
const ROWS_AT_FULL_SIZE = 3;

/** How long the board waits for the reply to a flop. */
const PATIENCE = 5000;

/** The board of cards, and on a second tab the rewards for rounds. It stays open when the event ends. */
export class OctagramMainView extends skinned(BaseView<OctagramEvent>, 'OctagramMainViewSkin') {
  #payKind: number = PayKind.item;
  /** The board as it is drawn. It stays so from a tap until the result of that has been seen. */
  #board: Board = { r: 1, c: [], o: {} };
  /**
   * The card last tapped. The draw is started with a count only, so `#send` and `#playFlop` find
   * the card here; it must not change while a flop runs.
   */
  #position = 0;
  /**
   * True while the result is open. The draw's own busy flag doesn't cover this time, so it is
   * tracked apart.
   */
  #showsResult = false;
  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: (body, scope) => this.#playFlop(body, scope),
  });

  override open(): void {
    this.setResGp('release_1141');
    super.open();
    // Each opening starts with payment by item, whatever was chosen before.
    this.#payKind = PayKind.item;
    this.#showTab('');
    const time = new Countdown(this.model.actData?.getActivityLeftCD() ?? 0);
    this.countdown(this.timeLb, time, { textId: TEXTS.time, format: 7, endText: trRich(TEXTS.over) });
    const press = new CommTap(this.dailyGp);
    // The press effect is made by hand, so the view has to own its clearing.
    this.own(() => press.clear());
    this.tap(this.dailyGp, () => this.#takeDaily());
    this.tap(this.flopBtn, () => this.#showTab(''));
    this.tap(this.totalBtn, () => this.#showTab('total'));
    this.tap(this.itemBtn, () => this.#payWith(PayKind.item));
    this.tap(this.goldBtn, () => this.#payWith(PayKind.gold));
    this.tap(this.helpBtn, () => openHelp(TEXTS.help, TEXTS.helpTitle));
    for (const part of [this.closeBtn, this.closeRect]) this.tap(part, () => this.closeSelf());
  }

  override refresh(): void {
    const { state, texts } = this.model;
    const { itemCost, goldCost } = texts.cost;
    const effects = MCUtils.getInstance();
    setShown(this.dailyGp, !state.t);
    for (const part of [this.flopBtn, this.dailyGp]) effects.setLight(part, !state.t);
    this.itemBtn.data = { isShow: this.#payKind === PayKind.item, text: trRich(TEXTS.item) };
    this.goldBtn.data = { isShow: this.#payKind === PayKind.gold, text: trRich(TEXTS.gold) };
    this.itemCost.setCommCost(itemCost.k, itemCost.v, TEXTS.enough, TEXTS.short);
    this.goldCost.setCommCost(goldCost.k, goldCost.v, TEXTS.enough, TEXTS.short);
    effects.setLight(this.totalBtn, getTotalRed(this.model));
    this.#showTotals();
    this.#settle();
  }

  /** Draws the board as the server has it, unless a flop is still being shown. */
  #settle(): void {
    // Without this, a refresh after the reply would show the new state at once: the flop would
    // play on the wrong cards, or on those of the next round.
    if (this.#isLocked) return;
    const { state, texts } = this.model;
    const forClearing = strToCommIconRenderData(tableOf(texts.more, state.r));
    this.#board = { r: state.r, c: state.c, o: state.o };
    this.roundLb.textFlow = trRich(TEXTS.round, state.r);
    this.rewardRow.show([
      ...forClearing.map((cell) => ({ ...cell, isShowJiaoBiao: true, jiaoBiaoSource: 'bzt_img_tg_png' })),
      ...strToCommIconRenderData(tableOf(texts.reward, state.r)?.map(({ item }) => item)),
    ]);
    this.#showCards();
  }

  /**
   * Redraws the cells from `#board`. With a flop given, the cards concerned animate; the cards are
   * returned so that the caller can tell how long that takes.
   */
  #showCards(flop?: Flop): FlopCard[] {
    const cards = cardsOf(this.#board, this.model.texts.reward, flop).map((card, position) => ({
      ...card,
      flop: () => this.#flop(position),
    }));
    this.cardList.items = cards;
    // 12 cards make 3 rows and keep full size; 16 make 4 rows and shrink to 3 / 4 = 0.75. An empty
    // board divides by 0, and `Math.min` turns that into 1.
    this.cardList.scale.set(Math.min(1, ROWS_AT_FULL_SIZE / Math.ceil(cards.length / COLUMNS)));
    return cards;
  }

  #showTotals(): void {
    const { state, texts } = this.model;
    // Sorts a copy, because `sort` works in place and would reorder the model's texts. Progress is
    // the number of finished rounds: with `state.r` at 4, a row for 3 is reached and a row for 5
    // stands at 3.
    const rows = [...texts.rank]
      .sort((one, other) => one.t - other.t)
      .map(({ t, rw }) =>
        wordedRow(TOTAL, {
          text: trRich(TOTAL.title, t),
          reward: rw,
          need: t,
          have: state.r - 1,
          isClaimed: state.g.some((round) => Number(round) === t),
          claim: () => this.applyFunc(ProtoType.EIGHT_DIAGRAMS_GET_TOTAL_REQ, t),
          go: () => this.#showTab(''),
        }),
      );
    this.totalPanel.show({ cell: CommTaskItem, rows: claimableFirst(rows).map(stampAlone) });
  }

  #showTab(tab: '' | 'total'): void {
    this.currentState = tab;
  }

  #payWith(kind: number): void {
    this.#payKind = kind;
    this.refresh();
  }

  #takeDaily(): void {
    if (this.model.state.t) toast(TEXTS.dailyTaken);
    else void this.applyFunc(ProtoType.EIGHT_DIAGRAMS_TAKE_DAILY_REQ);
  }

  #flop(position: number): void {
    if (this.#isLocked) return;
    // Must come before the start, since the draw reads the position back when it sends.
    this.#position = position;
    this.#draw.start(1);
  }

  #rules(): DrawRules<FlopBody> {
    const { itemCost, goldCost } = this.model.texts.cost;
    return {
      // Read when the price is asked for, so it follows the current choice of payment.
      price: () => ({ ticket: this.#payKind === PayKind.item ? itemCost : goldCost }),
      may: ({ cost }) => canPay(cost, says(TEXTS.cannotPay)),
      send: () => this.#send(),
      result: (body) => this.#openResult(body),
    };
  }

  /** A reply that comes too late plays nothing; its gains just fly up. */
  async #send(): Promise<Answer<FlopBody> | null> {
    const asked = this.applyFunc(ProtoType.EIGHT_DIAGRAMS_TURN_CARD_REQ, this.#payKind, this.#position);
    // The reply races against a wait of 5000. If `applyFunc` gives no promise, the race settles at
    // once with undefined, and the method returns null just as for a late reply.
    const answer = await Promise.race([asked, this.wait(PATIENCE)]);
    if (answer) return answer;
    // The request can't be called back, so its reply is still listened to. One that failed, is a
    // repeat or brings no `ob` shows nothing.
    void asked?.then(({ ok, repeated, body }) => ok && !repeated && body.ob && services.showItems(body.ob));
    return null;
  }

  #playFlop({ o }: FlopBody, scope: Scope): Promise<void> {
    const position = this.#position;
    // `#board` is still the one from before the flop, so the new key has to come from the reply.
    // With types 1, 2, 1, 2, card 0 turned and card 2 tapped, the partner is card 0: both animate
    // as a match for 1000. Had card 0 not been turned, card 2 would turn alone in 300.
    const card = this.#showCards({ position, key: o?.[position] })[position];
    return pause(scope, card ? flopTime(card) : 0);
  }

  #openResult(body: FlopBody): void {
    // Set before the result opens, so that no gap is left in the lock when the draw stops being
    // busy.
    this.#showsResult = true;
    showDrawn(prizesOf(body), {
      closed: () => {
        this.#showsResult = false;
        this.refreshSoon();
      },
    });
  }

  get #isLocked(): boolean {
    return this.#draw.isBusy || this.#showsResult;
  }
}
