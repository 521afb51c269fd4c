/*
 * Plays the cart game: the shell leads it from the start request through the count-in and the
 * ticks to the settling, and calls back here for what each stage does. The field holds the pieces
 * and its round the rules and the score, and each game gets a new pair. A change that the field
 * reports updates the score and, through `#drive`, the speed of the cart, which turns at each edge
 * and crosses again.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { clock } from '@/engine/clock';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { ProtoType } from '@/framework/ids/ProtoType';
import { GamePage } from '@/game/module/festival/shared/game/GamePage';
import { GameShell } from '@/game/module/festival/shared/game/GameShell';
import { mayPlay } from '@/game/module/festival/shared/game/mayPlay';
import { playsLeft } from '@/game/module/festival/shared/holiday/holidayGame';
import { CartField } from './CartField';
import { CAR_MARGIN, CartRound } from './CartRound';
import { CelebrateConfig } from './CelebrateConfig';
import type { CelebrateEvent } from './CelebrateEvent';

const LOBBY = { texts: { title: 14683, rules: 14684, start: 14685 }, playsTexts: [14687, 14686] } as const;
const NO_PLAYS = 14688;

/** A cart shuttles over the roofs; each tap drops a gift from it. */
export class CelebrateGameView extends skinned(GamePage<CelebrateEvent>, 'CelebrateGameViewSkin') {
  override readonly game = new GameShell(this, {
    // A start needs a play that is left; `mayPlay` is asked before the request goes out.
    mayStart: () => mayPlay(this.event, playsLeft(this.event), NO_PLAYS),
    start: () => this.applyFunc(ProtoType.CHRISTMASTWO_START_REQ),
    started: ProtoType.CHRISTMASTWO_START_RES,
    prepare: () => this.#prepare(),
    countIn: this.countIn.lasting(3000),
    begin: () => {
      this.#drive();
      this.#rollBird();
    },
    clock: () => ({ tick: 100, length: this.#round.settings.ticks, savesEvery: 50 }),
    tick: (ticks) => this.#tick(ticks),
    // The round itself is handed over as the score; saving reads `score` from it, and settling
    // `dropMap` as well.
    score: () => this.#round,
    save: ({ score }) => this.applyFunc(ProtoType.CHRISTMASTWO_SAVE_REQ, score),
    settle: ({ score, dropMap }) => this.applyFunc(ProtoType.CHRISTMASTWO_END_REQ, score, dropMap),
    ended: () => {
      this.field.clear();
      this.currentState = '';
    },
  });
  /**
   * A first field is there before any game, because `open` and `refresh` read the settings through
   * its round.
   */
  field = this.#newField();
  #speed = 0;

  override open(...args: unknown[]): void {
    super.open(...args);
    this.haveImg.source = this.getImg.source = ItemConfig.getItemIcon(this.#round.settings.sockMax.k);
    strayTaps.allow(this.addGp);
    this.tap(this.lobby.startBtn, () => void this.game.start());
    this.tap(this.addGp, () => {
      // The order matters: an accepted drop starts the wait for the next, so the round is asked
      // only while a game is on.
      if (this.game.isPlaying && this.#round.drops(clock.now())) this.field.drop(this.carGp);
    });
  }

  override refresh(): void {
    this.lobby.show({ ...LOBBY, left: playsLeft(this.event) });
    this.haveLb.text = String(ItemUtils.getItemCount(this.#round.settings.sockMax.k));
  }

  get #round(): CartRound {
    return this.field.round;
  }

  #newField(): CartField {
    return new CartField(this.addGp, new CartRound(CelebrateConfig.game, this.addGp.width), () => {
      this.getLb.text = String(this.#round.score);
      this.#drive();
    });
  }

  #prepare(): void {
    this.currentState = 'playing';
    this.field = this.#newField();
    // Without this, a game that starts at the speed the last one ended with would look unchanged
    // to `#drive`, and no crossing would begin.
    this.#speed = 0;
    this.carGp.x = this.addGp.width / 2;
    this.carGp.scaleX = 1;
    this.getLb.text = '0';
    this.#showTime(0);
    this.field.fillTargets();
  }

  #tick(ticks: number): void {
    const { sockTicks } = this.#round.settings;
    this.#showTime(ticks);
    // A `sockTicks` of 0 means no stockings; at 30 one comes at ticks 30, 60, 90 and so on.
    if (sockTicks > 0 && ticks % sockTicks === 0) this.field.addSock();
    this.#rollBird();
  }

  #rollBird(): void {
    if (this.#round.rollsBird(clock.now())) this.field.addBird();
  }

  #showTime(ticks: number): void {
    // Ten ticks make a second, and a begun second counts in full: with 5 ticks left it still shows
    // 1.
    this.timeBL.text = String(Math.ceil(Math.max(this.#round.settings.ticks - ticks, 0) / 10));
  }

  /** At a new speed the cart goes on from where it is, the way that it faces. */
  #drive(): void {
    if (this.#round.carSpeed === this.#speed) return;
    this.#speed = this.#round.carSpeed;
    // The old crossing has to go first, or it would pull at the cart beside the new one and turn
    // it at its own end.
    removeTweens(this.carGp);
    if (this.#speed > 0) this.#cross();
  }

  #cross(): void {
    const { carGp } = this;
    // The side that the cart faces is its goal. The time follows from the way still to go: 286 at
    // a speed of 0.5 takes 572.
    const x = carGp.scaleX > 0 ? this.addGp.width - CAR_MARGIN : CAR_MARGIN;
    this.game.scope
      .tween(carGp)
      .to({ x }, Math.floor(Math.abs(x - carGp.x) / this.#speed))
      .call(() => {
        carGp.scaleX *= -1;
        this.#cross();
      });
  }
}
