/*
 * Plays a timed catching game on top of GameShell, which is given the stages of a round as
 * callbacks: start, prepare, begin, settle, ended. Once play begins, the step in #runClock drives
 * it: it drops props, shows the time, reports the score and ends the game. Catches raise goldNum
 * and ballNum, and the score is worked out from these whenever it is read. The arrows slide the
 * pot independently of the clock.
 */
import { removeTweens } from '@/engine/motion/tween';
import { stage } from '@/engine/Stage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { TimerManager } from '@/framework/timer/TimerManager';
import { trRich } from '@/framework/tr';
import { showClip } from '@/game/module/festival/shared/game/clips';
import { GamePage } from '@/game/module/festival/shared/game/GamePage';
import { GameShell } from '@/game/module/festival/shared/game/GameShell';
import type { WishEvent } from '../WishEvent';
import { WishSpringConfig } from '../WishSpringConfig';
import { WishSpringGameType } from '../WishSpringConst';
import { chancesLeft, getGameTotalRed } from '../wishRules';
import { dropSchedule, isCaught } from './catchRules';
import { Props } from './Props';

const TEXTS = { rules: 13742, noChance: 13743, chances: 13744, score: 13746, caught: 13747, total: 13782 };
const RESULT_COLOUR = 0xfbf0ca;

/** Figure and pot keep this far from the sides, and props fall this far beyond the bottom. */
const MARGIN = 50;
const BEYOND = 100;
/** Seconds from one report of the score to the next. */
const SAVE_PACE = 5;

type Side = 'left' | 'right';

const setting = (key: string) => WishSpringConfig.getInitNumber(key);
/**
 * Milliseconds for a distance at a configured speed per second, whatever the direction: 300 at a
 * speed of 200 takes 1500.
 */
const timeFor = (way: number, speedKey: string) => Math.floor((Math.abs(way) / setting(speedKey)) * 1000);

/** The god of wealth walks to and fro and drops gold and balls; the player slides a pot under the gold. */
export class WishSpringGameView extends skinned(GamePage<WishEvent>, 'WishSpringGameViewSkin') {
  readonly props = new Props(this.propGp, this.botEffectGp, this.topEffectGp);
  override readonly game = new GameShell(this, {
    start: () => {
      // The counts are reset at the start and not at the end, because #ended still reads them for
      // the result.
      this.goldNum = this.ballNum = 0;
      return this.applyFunc(ProtoType.CHUNJIE_GODSTART_REQ);
    },
    started: ProtoType.CHUNJIE_GODSTART_RES,
    prepare: () => this.#prepare(),
    countIn: this.countIn.lasting(3030),
    // Runs after #prepare has centred the figure, as #walk takes its starting point from where the
    // figure stands.
    begin: () => {
      this.#walk();
      this.#runClock();
    },
    score: () => this.score,
    settle: (score) => this.applyFunc(ProtoType.CHUNJIE_GODEND_REQ, score),
    ended: () => this.#ended(),
    isOwed: (phase) => phase !== 'idle',
  });
  goldNum = 0;
  ballNum = 0;
  readonly #pressed = { left: false, right: false };

  get score(): number {
    const points = this.goldNum * setting('score1') + this.ballNum * setting('score2');
    // The sum is held between 0 and `scoreLimit`. If a gold gave 10 and a ball -5, one gold and
    // three balls would make -5 and count as 0.
    return Math.max(0, Math.min(points, setting('scoreLimit')));
  }

  override open(): void {
    super.open();
    this.contentLb.textFlow = trRich(TEXTS.rules);
    this.tap(this.startBtn, () => void this.game.start());
    this.listen(stage, 'pause', () => this.removeGame());
    for (const side of ['left', 'right'] as const) {
      const button = this[`${side}Btn`];
      this.listen(button, 'pointerdown', () => this.#press(side, true));
      // A press can also end by being cancelled or by lifting the finger outside the button.
      // Without these the arrow would stay marked as held.
      for (const end of ['pointerup', 'pointercancel', 'pointerupoutside']) {
        this.listen(button, end, () => this.#press(side, false));
      }
    }
    showClip(this.scope, this.godGp, 'zdmx_mc_cs');
    showClip(this.scope, this.leftEffectGp, 'ghxc_mc_yhtx');
    showClip(this.scope, this.rightEffectGp, 'ghxc_mc_qifucj');
    this.currentState = '';
  }

  override refresh(): void {
    const { event } = this;
    const chances = chancesLeft(event);
    const effects = MCUtils.getInstance();
    this.scoreLb.textFlow = trRich(TEXTS.total, event.state.t);
    this.countLb.textFlow = chances > 0 ? trRich(TEXTS.chances, chances) : trRich(TEXTS.noChance);
    // The button is usable as long as chances are left; its light also needs the event to be
    // running.
    this.startBtn.setUsable(chances > 0);
    effects.setBtnEffect(this.totalBtn, jyan_mc_tx, getGameTotalRed(event), { scale: 0.7, y: 42 });
    effects.setLight(this.startBtn, chances > 0 && !event.isEnd());
  }

  /** Ends a game that is under way as if its time were up. */
  removeGame(): void {
    this.game.end();
  }

  #prepare(): void {
    this.timeBL.text = String(setting('gameTime'));
    this.#centre();
    this.currentState = 'playing';
  }

  #centre(): void {
    for (const part of [this.godGp, this.potGp]) {
      // Running tweens are removed first, or they would carry the figure or the pot away from the
      // centre again.
      removeTweens(part);
      part.x = this.gameGp.width / 2;
    }
    this.godGp.scaleX = 1;
  }

  #walk(): void {
    const [start, right] = [this.godGp.x, this.gameGp.width - MARGIN];
    // The walk goes from the start to the right edge, across to the left edge and back to the
    // start. The long middle leg covers both distances and so takes the sum of both times, which
    // keeps the speed even. With a width of 650 and a start at 325, the legs are 275, 550 and 275.
    const [toRight, fromLeft] = [timeFor(right - start, 'godSpeed'), timeFor(start - MARGIN, 'godSpeed')];
    this.game.scope
      .tween(this.godGp, { loop: true })
      .to({ x: right }, toRight)
      .set({ scaleX: -1 })
      .to({ x: MARGIN }, toRight + fromLeft)
      .set({ scaleX: 1 })
      .to({ x: start }, fromLeft);
  }

  /** The time is read off the clock, so slow frames neither lengthen the game nor lose a drop. */
  #runClock(): void {
    const gameTime = setting('gameTime');
    const drops = dropSchedule(WishSpringConfig.god.rows, gameTime);
    const startTime = DateUtils.getLoad();
    // With a game of 30 seconds the first report is due at 25 left, the next at 20, and so on.
    let saveTime = gameTime - SAVE_PACE;
    const step = () => {
      const elapsed = DateUtils.getLoad() - startTime;
      const left = Math.max(gameTime - Math.floor(elapsed / 1000), 0);
      // The drops are sorted by time, so looking at the first is enough. One step lets go of one
      // drop at most; after a long frame the overdue ones follow one per step.
      if (drops[0] && drops[0][0] <= elapsed) this.#drop(drops.shift()![1]);
      this.timeBL.text = String(left);
      // At zero the game ends instead of sending another interim report.
      if (left === 0) this.game.end();
      else if (left <= saveTime) {
        saveTime -= SAVE_PACE;
        void this.applyFunc(ProtoType.CHUNJIE_GODSAVE_REQ, this.score);
      }
    };
    const timers = TimerManager.getInstance();
    timers.doFrame(1, 0, step, this);
    // The clean-up is registered before the first step runs, because a step can itself end the
    // game. It must name the same function and owner as doFrame did.
    this.game.scope.own(() => timers.remove(step, this));
    step();
  }

  #drop(kind: WishSpringGameType): void {
    // Props aim at a point below the layer's bottom edge, so a missed one falls out of view. The
    // duration is worked out from this whole depth: a depth of 1000 at a speed of 500 takes 2000
    // ms.
    const endY = this.propGp.height + BEYOND;
    this.props.drop(kind, this.godGp, endY, timeFor(endY, 'dropSpeed'), (prop) => {
      // Props asks this at each step of the fall. Answering true stops the asking and starts the
      // effect, so the count is raised in the same call.
      if (!isCaught(prop, kind, this.potGp)) return false;
      if (kind === WishSpringGameType.gold) this.goldNum += 1;
      else this.ballNum += 1;
      return true;
    });
  }

  /** Each arrow has its own finger: when one is let go, the other that is still held takes over. */
  #press(side: Side, isDown: boolean): void {
    const other = side === 'left' ? 'right' : 'left';
    this.#pressed[side] = isDown;
    this[`${side}Btn`].bgStr = isDown ? 'wnyd_img_jtl_png' : 'wnyd_img_jt_png';
    // The current slide is stopped on every press and release. If no arrow is held afterwards, the
    // pot stays where it is.
    removeTweens(this.potGp);
    if (isDown) this.#slide(side);
    else if (this.#pressed[other] && this.game.isUnderWay) this.#slide(other);
  }

  #slide(side: Side): void {
    const x = side === 'left' ? MARGIN : this.gameGp.width - MARGIN;
    // The time follows from the distance still to go, so the pot is equally fast from wherever it
    // starts.
    this.tween(this.potGp).to({ x }, timeFor(x - this.potGp.x, 'walletSpeed'));
  }

  #ended(): void {
    const { goldNum, ballNum } = this;
    const [perGold, perBall] = [setting('score1'), setting('score2')];
    // The scene is tidied even when the page is no longer shown; only the result window depends on
    // that.
    this.#centre();
    this.props.clear();
    if (!this.isShow()) return;
    App.ViewManager.open(ViewConst.CommResultView, {
      descText: trRich(TEXTS.score, this.score),
      descTextY: 350,
      descColor: RESULT_COLOUR,
      text: trRich(TEXTS.caught, goldNum, perGold, goldNum * perGold, ballNum, perBall, ballNum * perBall),
      textColor: RESULT_COLOUR,
      closeClicked: () => {
        // The page may have been closed while the result was open, so this is checked again.
        if (this.isShow()) this.currentState = '';
      },
    });
  }
}
