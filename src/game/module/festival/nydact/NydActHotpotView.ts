/*
 * Runs a timed tapping game by handing `GameShell` its callbacks: `#prepare` resets the points,
 * `#cook` fills free spots at each tick, and `score` supplies the total to save and settle. The
 * foods share `pos` with this page: `#cook` takes a spot from it, and a food puts its spot back
 * when it leaves the stage.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { takeAny } from '@/game/module/festival/shared/game/chance';
import { showClip } from '@/game/module/festival/shared/game/clips';
import { GamePage } from '@/game/module/festival/shared/game/GamePage';
import { GameShell } from '@/game/module/festival/shared/game/GameShell';
import { playsLeft } from '@/game/module/festival/shared/holiday/holidayGame';
import { NydActConfig } from './NydActConfig';
import { NydActHotpotFoodItem, type Pot, SPOTS } from './NydActHotpotFoodItem';
import type { NydEvent } from './NydEvent';

const PLAYS_LEFT = 10696;
const NO_PLAYS = 14421;

/** Ticks in a second, and seconds from one report of the points to the next. */
const RATE = 10;
const REPORT = 5;

/** The points of the seven kinds of food. The last is a piece of wood. */
const POINTS = [10, 8, 6, 5, 3, 2, -10];

/** Foods come up in a hot pot, and are tapped before they sink. */
export class NydActHotpotView extends skinned(GamePage<NydEvent>, 'NydActHotpotViewSkin') implements Pot {
  readonly pos = SPOTS.map((_, place) => place + 1);
  override readonly game = new GameShell(this, {
    mayStart: () => {
      const isLeft = playsLeft(this.event) > 0;
      if (!isLeft) toast(NO_PLAYS);
      return isLeft;
    },
    start: () => this.applyFunc(ProtoType.YUANDAN_HOTPOTSTART_REQ),
    started: ProtoType.YUANDAN_HOTPOTSTART_RES,
    prepare: () => this.#prepare(),
    countIn: this.countIn.lasting(2640),
    // The length is in ticks too: 30 seconds make 300 ticks of 100 ms, with a save at each 50th.
    clock: () => ({ tick: 1000 / RATE, length: NydActConfig.hotpotTime * RATE, savesEvery: REPORT * RATE }),
    tick: (ticks) => this.#cook(ticks),
    score: () => this.points,
    save: (points) => this.applyFunc(ProtoType.YUANDAN_HOTPOTSAVE_REQ, points),
    settle: (points) => this.applyFunc(ProtoType.YUANDAN_HOTPOTREWARD_REQ, points),
    ended: () => {
      // Taking the foods off the stage also gives their spots back, so the next game starts with a
      // full `pos`.
      this.foodGp.removeChildren();
      this.currentState = '';
    },
  });

  points = 0;
  /** The tick at which foods came up last. */
  #lastFoods = 0;
  /** A food for each spot, made when it is first needed. */
  readonly #foods: NydActHotpotFoodItem[] = [];

  override open(...args: unknown[]): void {
    super.open(...args);
    this.tap(this.lobby.startBtn, () => void this.game.start());
    this.tap(this.lobby.rewardBtn, () => App.ViewManager.open(ViewConst.NydActIntegRewardView));
  }

  override refresh(): void {
    this.lobby.show({ left: playsLeft(this.event), playsTexts: [PLAYS_LEFT, PLAYS_LEFT] });
  }

  refreshLb(points: number): void {
    this.points += points;
    this.pointLb.text = this.points;
  }

  #prepare(): void {
    this.points = 0;
    // Makes the first wait infinite, so no `refresh` can hold back the first foods.
    this.#lastFoods = Number.NEGATIVE_INFINITY;
    this.currentState = 'playing';
    this.timeLb.text = NydActConfig.hotpotTime;
    this.refreshLb(0);
    showClip(this.game.scope, this.steamGp, 'hdyd_mc_yw');
  }

  #cook(ticks: number): void {
    const left = NydActConfig.hotpotTime - ticks / RATE;
    const kinds = NydActConfig.getHotpotFood(left, (ticks - this.#lastFoods) / RATE);
    // Rounded up just as the bands are: at tick 95 of 30 seconds, 20.5 are left, 21 is shown, and
    // the band "30,21" still holds.
    this.timeLb.text = Math.ceil(left);
    if (!kinds) return;
    // Set before spots are handed out, so the wait starts over even if the pot is full and the
    // remaining kinds are dropped.
    this.#lastFoods = ticks;
    for (const kind of kinds) {
      const spot = takeAny(this.pos);
      if (spot === undefined) return;
      // A spot is free only once its food has left, so that food can be used again.
      this.#foods[spot] ??= new NydActHotpotFoodItem(this);
      // Added before `setData`, which needs the stage for its tweens and timer.
      this.foodGp
        .addChildAt(this.#foods[spot], 0)
        .setData(spot, kind, `hdyd_img_food${kind}_png`, POINTS[kind - 1] ?? 0);
    }
  }
}
