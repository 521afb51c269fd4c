/*
 * Runs a catching game on a page that switches between the states 'ready' and 'start'. The shell
 * drives a round: preparing resets the counters, then the beginning and each one-second tick run
 * the countdown, which changes the snowfall, reports interim points and ends the round when time
 * is up. Things dropped in between are tested against the catcher through the callback of their
 * movement. One calculation of points serves the reports, the final score and the result text.
 */
import { tellResult } from '@/common/fight/playThenResult';
import { ItemUtils } from '@/common/ItemUtils';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { toHtmlStr } from '@/framework/helpers/format';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { below } from '@/game/module/festival/shared/game/chance';
import { showClip } from '@/game/module/festival/shared/game/clips';
import { Field } from '@/game/module/festival/shared/game/Field';
import { GamePage } from '@/game/module/festival/shared/game/GamePage';
import { GameShell } from '@/game/module/festival/shared/game/GameShell';
import { boxAround, touches } from '@/game/module/festival/shared/game/hits';
import type { Thing } from '@/game/module/festival/shared/game/Thing';
import type { HolidayEvent } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { playsLeft } from '@/game/module/festival/shared/holiday/holidayGame';
import { Catcher } from './Catcher';
import { WarmActConfig } from './WarmActConfig';
import { getGameData } from './winterRules';

const LOBBY = { texts: { title: 13580, rules: 13571, start: 13579 }, playsTexts: [10696, 10696] } as const;
const RESULT = { lines: 13573, total: 13572, color: 0xffd88b, totalY: 350 };
const ARROW = { up: 'wnyd_img_jt_png', down: 'wnyd_img_jtl_png' };
/**
 * A pointer can also be lifted outside the arrow or be cancelled by the system. Without those two
 * events the arrow would stay held, and pressing the other one would stop the catcher instead of
 * turning it.
 */
const RELEASES = ['pointerup', 'pointerupoutside', 'pointercancel'];
const SIZES = { flake: 45, ball: 50 };

/** Seconds from one stage to the next, and from one report to the next. */
const STAGE = 10;
const REPORT = 5;

type Snow = keyof typeof SIZES;
/** How often a kind of points was earned, what it is worth, and their product. */
type Sum = Readonly<Record<'count' | 'rate' | 'points', number>>;

/** Snowflakes and snowballs fall down five lanes. The flakes bring points, the balls cost a heart. */
export class WarmActGameView extends skinned(GamePage<HolidayEvent>, 'WarmActGameSkin') {
  readonly snow = new Field<Snow>(this.qiuGp);
  override readonly game = new GameShell(this, {
    start: () => this.applyFunc(ProtoType.WINTER_START_REQ),
    started: ProtoType.WINTER_START_RES,
    prepare: () => this.#prepare(),
    countIn: this.countIn.lasting(2640),
    // The countdown runs once right here, so the first snowfall and report belong to the full time
    // and don't wait for a tick.
    begin: () => this.#countDown(),
    clock: () => ({ tick: 1000 }),
    tick: () => this.#countDown(),
    // Who leaves gets nothing for the hearts.
    score: () => total(this.#sums(this.isShow() ? this.hp : 0)),
    settle: (points) => this.applyFunc(ProtoType.WINTER_SETTLE_REQ, points),
    ended: () => this.snow.clear(),
  });
  readonly #catcher = new Catcher(this.headGp, this.qiuGp, this.scope);

  /** Seconds and hearts left, and the snowflakes caught. */
  gameTime = 0;
  hp = 0;
  getXuehua = 0;
  /** The snowflakes that the stage still drops before its snowballs. */
  #xuehua = 0;
  #stopSnow: (() => void) | undefined;
  #stopBurst: (() => void) | undefined;

  override open(...args: unknown[]): void {
    super.open(...args);
    this.currentState = 'ready';
    this.tap(this.lobby.startBtn, () => void this.game.start());
    for (const [side, arrow] of [
      [-1, this.leftBtn],
      [1, this.rightBtn],
    ] as const) {
      strayTaps.allow(arrow);
      this.listen(arrow, 'pointerdown', () => {
        arrow.bgStr = ARROW.down;
        this.#catcher.press(side);
      });
      for (const release of RELEASES) {
        this.listen(arrow, release, () => {
          arrow.bgStr = ARROW.up;
          this.#catcher.release(side);
        });
      }
    }
  }

  override refresh(): void {
    const item = WarmActConfig.getInitNumber('changeItem');
    this.iconText.initItem(item, String(ItemUtils.getItemCount(item)));
    this.lobby.show({ ...LOBBY, left: playsLeft(this.event) });
  }

  override updateByModel(model: BaseModel, changeId?: unknown): void {
    // Showing the result sets the state back to 'ready', so a second settle reply for the same
    // round shows nothing.
    if (changeId === ProtoType.WINTER_SETTLE_RES && this.currentState === 'start') this.#showResult();
    super.updateByModel(model, changeId);
  }

  #sums(hearts: number): Sum[] {
    // With 60 seconds set, 45 left, 2 hearts, 7 flakes and rates of 1, 10 and 5, the points are
    // 15, 20 and 35, together 70.
    const elapsed = WarmActConfig.getInitNumber('gameTime') - this.gameTime;
    // The order must match WarmActConfig.rates, since each count finds its rate by place; a
    // missing rate counts as 0.
    return [elapsed, hearts, this.getXuehua].map((count, place) => {
      const rate = WarmActConfig.rates[place] ?? 0;
      return { count, rate, points: count * rate };
    });
  }

  #prepare(): void {
    this.currentState = 'start';
    this.validateNow();
    this.getXuehua = 0;
    // The skin decides how many hearts a round has: one for each child of loveGp.
    this.hp = this.loveGp.children.length;
    this.gameTime = WarmActConfig.getInitNumber('gameTime');
    this.timeLb.text = this.gameTime;
    this.leftBtn.bgStr = this.rightBtn.bgStr = ARROW.up;
    this.#catcher.reset();
    this.#showHearts();
  }

  /**
   * Stage and report come before the second is taken off. From 60, stages begin at 60, 50, 40 and
   * so on, and reports go out at 60, 55, 50. The call that shows 1 brings the time to 0 and ends
   * the round, so no stage begins at 0.
   */
  #countDown(): void {
    this.timeLb.text = this.gameTime;
    if (this.gameTime % STAGE === 0) this.#beginStage();
    // Interim reports leave the hearts out, as these count only at the end; at 55 of 60 seconds
    // they hold 5 seconds and the flakes so far.
    if (this.gameTime % REPORT === 0)
      void this.applyFunc(ProtoType.WINTER_SAVETEMPDATA_REQ, total(this.#sums(0)));
    this.gameTime -= 1;
    if (this.gameTime <= 0) this.game.end();
  }

  #beginStage(): void {
    const stage = getGameData(this.event.rowsOf(WarmActConfig.game), this.gameTime);
    this.#stopSnow?.();
    // The last stage's snowfall is already stopped, so without a matching row or a finite interval
    // nothing new drops until the next stage.
    if (!stage || !Number.isFinite(stage.time)) return;
    this.#xuehua = toNumber(stage.conf.snowflake);
    this.#stopSnow = this.game.scope.every(stage.time, () => this.#drop());
  }

  #drop(): void {
    const { guiGp, qiuGp } = this;
    // The counter goes down with every drop, balls included: from 3 it runs 3, 2, 1, 0, -1, which
    // gives three flakes and then balls until the stage changes.
    const kind = this.#xuehua > 0 ? 'flake' : 'ball';
    const half = Math.floor(SIZES[kind] / 2);
    const lane = guiGp.children[below(guiGp.children.length)]!;
    const top = guiGp.y + half;
    // Whole seconds only: from a top of 100 in a field 1000 high at a speed of 250, 3.6 becomes 3,
    // and the fall takes 3000 ms.
    const seconds = Math.floor((qiuGp.height - top) / WarmActConfig.getInitNumber('dropSpeed'));
    const thing = this.snow.add(kind, { x: guiGp.x + lane.x, y: top + half });
    this.#xuehua -= 1;
    if (kind === 'flake') thing.picture('wnyd_img_xhdt_png');
    else thing.clip('wnyd_mc_xqgd');
    this.snow.move(thing, { y: qiuGp.height + half }, seconds * 1000, () => this.#testCatch(thing));
  }

  #testCatch(thing: Thing<Snow>): void {
    const size = SIZES[thing.data];
    // A thing already taken off the field must not count again, or one ball could cost two hearts.
    if (!this.snow.has(thing) || !touches(boxAround(thing, size, size), this.headGp)) return;
    this.snow.remove(thing);
    if (thing.data === 'flake') this.getXuehua += 1;
    else this.#hit();
    // Hearts go one at a time, so the count can't jump past 0.
    if (this.hp === 0) this.game.end();
  }

  #hit(): void {
    this.hp -= 1;
    this.#showHearts();
    // A second hit soon after the first cuts its burst and flash short and starts both afresh, so
    // they don't overlap.
    this.#stopBurst?.();
    this.#stopBurst = showClip(this.game.scope, this.bzEffGp, 'wnyd_mc_xqbz', { playNum: 1 });
    removeTweens(this.headBgImg);
    this.tween(this.headBgImg).set({ alpha: 0 }).to({ alpha: 0.51 }, 130).to({ alpha: 0 }, 330);
  }

  #showHearts(): void {
    for (const [place, heart] of this.loveGp.children.entries()) heart.visible = place < this.hp;
  }

  #showResult(): void {
    const sums = this.#sums(this.hp);
    this.currentState = 'ready';
    // One line for each sum, such as 15x1=15, in the order of #sums; the RESULT.lines text takes
    // them by place.
    const lines = sums.map(({ count, rate, points }) =>
      toHtmlStr(`${count}x${rate}=${points}`, { color: RESULT.color }),
    );
    tellResult({
      text: trRich(RESULT.lines, ...lines),
      descText: trRich(RESULT.total, total(sums)),
      descTextY: RESULT.totalY,
    });
  }
}

function total(sums: readonly Sum[]): number {
  return sums.reduce((sum, { points }) => sum + points, 0);
}
