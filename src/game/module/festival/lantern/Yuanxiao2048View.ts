/*
 * Runs a timed sliding-tile game on top of `GameShell`, which calls back into the page to start,
 * count in, tick and settle. A swipe goes from pointerdown through `#release` to `#move`, which
 * computes the next board, adds and reports its points, locks input while the tiles slide, and
 * ends the game when no move is left. The clock can end it too. The score stays set after the end
 * until the server's answer arrives, and only then is the result shown.
 */
import type { FederatedPointerEvent } from 'pixi.js';
import { ItemConfig } from '@/common/config/ItemConfig';
import { setShown } from '@/common/display/setShown';
import { tellResult } from '@/common/fight/playThenResult';
import { ItemUtils } from '@/common/ItemUtils';
import { whenOnline } from '@/common/whenOnline';
import { clock } from '@/engine/clock';
import { Palette } from '@/engine/Palette';
import { joinRich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { registerComponents } from '@/engine/ui/registry';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { toHtmlStr } from '@/framework/helpers/format';
import type { Point } from '@/framework/helpers/MathUtils';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { GamePage } from '@/game/module/festival/shared/game/GamePage';
import { GameShell } from '@/game/module/festival/shared/game/GameShell';
import { playsLeft } from '@/game/module/festival/shared/holiday/holidayGame';
import { type LanternEvent, sectionOf, YuanxiaoType } from './LanternEvent';
import { checkMove, type Direction, directionOf, isHorizontal, newBoard, swipe, type Tile } from './tiles';
import { Yuanxiao2048Item } from './Yuanxiao2048Item';
import { YuanxiaoConfig } from './YuanxiaoConfig';

// Runs as the module loads, so the cell class is registered before a page of this class can be
// built.
registerComponents('lantern', { Yuanxiao2048Item });

const TEXTS = { total: 13842, toSpend: 13674, result: 13844 };

/** The seconds of a match that its count-in takes. */
const COUNT_IN = 3;
/** How long touches are ignored: for each cell of a swipe, on top of that, at least, and after a game. */
const LOCK = { across: 126, along: 123, extra: 50, least: 250, afterGame: 2000 };

/** Tiles slide by swipes, and two equal ones merge into the next. The points of each swipe are reported at once. */
export class Yuanxiao2048View extends skinned(GamePage<LanternEvent>, 'Yuanxiao2048Skin') {
  override readonly game = new GameShell(this, {
    // The flag tells the server whether this game uses up a free play.
    start: () => this.applyFunc(ProtoType.YUANXIAO_START_REQ, playsLeft(this.event) > 0),
    started: ProtoType.YUANXIAO_START_RES,
    // A score of 0 rather than undefined marks the game as begun, so even one without points is
    // owed an end.
    prepare: () => {
      this.score = 0;
      this.currentState = 'counting';
    },
    countIn: this.countIn.lasting(2640),
    begin: () => this.#begin(),
    clock: () => ({ tick: 1000 }),
    tick: () => this.#countDown(),
    score: () => this.score ?? 0,
    settle: () => this.applyFunc(ProtoType.YUANXIAO_END_REQ),
    ended: () => this.#gameOver(),
    // Compares with undefined, not with 0, for the reason given at `prepare`.
    isOwed: () => this.score !== undefined,
  });

  /** The points of a game, from its start until the server has taken its end. */
  score: number | undefined;
  /**
   * The board as the last swipe left it. The next swipe starts from the ids of these tiles, so it
   * has to change together with the list, which `#showTiles` sees to.
   */
  tiles: Tile[] = [];
  /**
   * Seconds left to count down, already lowered past the number on display.
   */
  #time = 0;
  /**
   * Where the current swipe began, in the board's own coordinates; undefined when no valid swipe
   * is under way.
   */
  #startPos: Point | undefined;
  /**
   * The time on `clock` before which a new touch doesn't count as a swipe.
   */
  #lockedUntil = 0;
  #stopLock: (() => void) | undefined;

  override open(...args: unknown[]): void {
    super.open(...args);
    const board = this.touchGp;
    strayTaps.allow(board);
    for (const part of [this.startGp, this.startBtn]) this.tap(part, () => void this.game.start());
    // The lock is checked when the finger goes down. A touch that starts during a slide is dropped
    // even if it is lifted after the slide is over.
    this.listen(board, 'pointerdown', (touch: FederatedPointerEvent) => {
      this.#startPos =
        this.#mayMove && clock.now() >= this.#lockedUntil ? board.toLocal(touch.global) : undefined;
    });
    this.listen(board, 'pointerup', (touch: FederatedPointerEvent) =>
      this.#release(board.toLocal(touch.global)),
    );
    // A finger lifted off the board or taken over by the system gives no end point, so the swipe
    // is forgotten and moves nothing.
    for (const lost of ['pointerupoutside', 'pointercancel']) this.listen(board, lost, () => this.#release());
    this.#initView();
  }

  override refresh(): void {
    const { totalPoints, currPoints } = this.event.state;
    const isLit = sectionOf(this.event, YuanxiaoType.bty)?.isRed ?? false;
    this.allScoreLb.textFlow = trRich(TEXTS.total, totalPoints);
    this.scoreLb.textFlow = trRich(TEXTS.toSpend, currPoints);
    MCUtils.getInstance().setBtnEffect(this.startBtn, jyan_mc_tx, isLit, { scale: 1.3 });
    this.#showCost();
  }

  override updateByModel(model: BaseModel, changeId?: unknown): void {
    // `#showResult` clears the score, so a repeated answer finds undefined here and shows no
    // second result.
    if (changeId === ProtoType.YUANXIAO_END_RES && this.score !== undefined) this.#showResult(this.score);
    super.updateByModel(model, changeId);
  }

  /**
   * `#countDown` lowers the time after showing it, so this is already false while the clock reads
   * 1.
   */
  get #mayMove(): boolean {
    return this.game.isPlaying && this.#time > 0;
  }

  /**
   * Shows what the next game takes, as "have/need". With 2 free plays of 3 it reads 2/3 without an
   * item picture; with none left, 5 items against a price of 10 read 5/10 in red.
   */
  #showCost(): void {
    const free = playsLeft(this.event);
    const { k, v } = toPair(YuanxiaoConfig.getInitValue('itemCost'));
    const [have, need] = free
      ? [free, YuanxiaoConfig.getInitNumber('freeTimes')]
      : [ItemUtils.getItemCount(k), v];
    const color = free || have >= need ? Palette.enough : Palette.red;
    setShown(this.iconImg, !free);
    setShown(this.freeLb, free > 0);
    this.iconImg.source = free ? '' : ItemConfig.getItemIcon(k);
    this.costGp.y = free ? 90 : 80;
    this.numLb.textFlow = joinRich([toHtmlStr(String(have), { color }), rich(need)], '/');
  }

  #initView(): void {
    this.currentState = '';
    this.#showTiles(newBoard());
  }

  #showTiles(tiles: Tile[]): void {
    this.tiles = tiles;
    this.mainList.items = tiles;
  }

  /**
   * With a `matchTime` of 60 the clock starts at 57. The first count is made here, so the number
   * stands there at once instead of after the first tick.
   */
  #begin(): void {
    this.#time = YuanxiaoConfig.getInitNumber('matchTime') - COUNT_IN;
    this.currentState = 'playing';
    this.#countDown();
  }

  #countDown(): void {
    this.timeBl.text = Math.max(0, this.#time);
    this.#time -= 1;
    // The call that shows 0 leaves -1 and ends the game, so the zero is seen before the board is
    // reset.
    if (this.#time < 0) this.game.end();
  }

  /**
   * Forgets the start before anything else, so one touch can cause one move at most. A start at
   * (100, 100) and an end at (180, 110) hand 80 and 10 to `directionOf`, which may also find no
   * direction.
   */
  #release(end?: Point): void {
    const start = this.#startPos;
    this.#startPos = undefined;
    const direction = start && end && this.#mayMove && directionOf(end.x - start.x, end.y - start.y);
    if (direction) this.#move(direction);
  }

  #move(direction: Direction): void {
    const { tiles, points, longest, isTop } = swipe(
      this.tiles.map(({ id }) => id),
      direction,
    );
    // A `longest` of 0 means that no tile moved, so nothing is scored or reported.
    if (longest) {
      // The limit holds for a single swipe, not for the whole game, and the capped number is both
      // added and sent, which keeps the shown score equal to the sum of the reports.
      const point = Math.min(points, YuanxiaoConfig.getInitNumber('scoreLimit'));
      this.score = (this.score ?? 0) + point;
      whenOnline(() => void this.applyFunc(ProtoType.YUANXIAO_SETTLE_REQ, point));
    }
    this.#showTiles(tiles);
    const pace = isHorizontal(direction) ? LOCK.across : LOCK.along;
    // Three cells across lock for 3 * 126 + 50 = 428 ms; one cell would give 176, so the least of
    // 250 applies.
    this.#lockedUntil = clock.now() + Math.max(pace * longest + LOCK.extra, LOCK.least);
    // Checked after the points are added, so the swipe that ends the game still counts in its
    // score.
    if (isTop || !checkMove(tiles.map(({ id }) => id))) this.game.end();
  }

  #showResult(score: number): void {
    this.score = undefined;
    tellResult({ text: trRich(TEXTS.result, score) });
  }

  /**
   * Puts a fresh board up and ignores touches for two seconds. The score is left alone, as the
   * server's answer may still be due.
   */
  #gameOver(): void {
    this.#startPos = undefined;
    this.interactiveChildren = false;
    // Stops the timer of an earlier game, which would otherwise turn touches back on too soon.
    this.#stopLock?.();
    this.#stopLock = this.after(LOCK.afterGame, () => {
      this.interactiveChildren = true;
    });
    this.#initView();
  }
}
