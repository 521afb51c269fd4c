/*
 * Runs the fuse game on the screen: it deals a board, turns the pieces that are tapped and burns
 * chains that reach from top to bottom. FuseBoard decides what is joined, while `#shown` ties its
 * pieces to their pictures. Control goes from `#search` to `#burn`, then `#refill`, and back to
 * `#search` until no chain is left; the next tap starts it again. `#isBusy` holds off taps and
 * searches while pieces blink or fall. GameShell is given the hooks for start, clock and
 * settlement.
 */
import type { FederatedPointerEvent } from 'pixi.js';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { below } from '@/game/module/festival/shared/game/chance';
import { showClip } from '@/game/module/festival/shared/game/clips';
import { Field } from '@/game/module/festival/shared/game/Field';
import { GamePage } from '@/game/module/festival/shared/game/GamePage';
import { GameShell } from '@/game/module/festival/shared/game/GameShell';
import { mayPlay } from '@/game/module/festival/shared/game/mayPlay';
import type { Thing } from '@/game/module/festival/shared/game/Thing';
import type { HolidayEvent } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { playsLeft } from '@/game/module/festival/shared/holiday/holidayGame';
import { openShop } from '@/game/module/festival/shared/holiday/holidayShop';
import { type Chain, FuseBoard, type Piece } from './FuseBoard';
import { MidsummerConfig } from './MidsummerConfig';

const TEXTS = { score: 14468, noPlays: 14421 };
const PLAYS_TEXTS = [14409, 14408] as const;

const CELL = 87;
/** Milliseconds in which a piece falls by one row. */
const FALL = 300;
const BLINK = 100;
/** Seconds of a game, where the settings say nothing. */
const GAME_TIME = 60;

/** Pieces of fuse are turned until they lead from the fire at the top to the rockets below. */
export class MidsummerGameView extends skinned(GamePage<HolidayEvent>, 'MidsummerGameViewSkin') {
  override readonly game = new GameShell(this, {
    mayStart: () => mayPlay(this.event, playsLeft(this.event), TEXTS.noPlays),
    start: () => this.applyFunc(ProtoType.MIDSUMMER_START_REQ),
    started: ProtoType.MIDSUMMER_START_RES,
    prepare: () => this.#prepare(),
    countIn: this.countIn.lasting(2640),
    begin: () => this.#search(),
    clock: () => ({ tick: 1000, length: gameTime() }),
    tick: (seconds) => this.#showTime(seconds),
    score: () => this.score,
    settle: (score) => this.applyFunc(ProtoType.MIDSUMMER_SETTLE_REQ, score),
    // True from `#prepare` until `#clear` empties the state.
    isOwed: () => this.currentState === 'playing',
  });
  board = newBoard();
  score = 0;
  readonly #field = new Field<Piece>(this.imgGp);
  /**
   * Keyed by the piece object itself, so the board must hand out the same objects that `refill`
   * made.
   */
  readonly #shown = new Map<Piece, { thing: Thing<Piece>; image: Image }>();
  /** A chain burns, or new pieces fall. */
  #isBusy = false;

  override open(...args: unknown[]): void {
    super.open(...args);
    this.tap(this.lobby.startBtn, () => void this.game.start());
    this.tap(this.lobby.shopBtn, () => openShop(this.event));
    this.listen(this.imgGp, 'pointertap', (touch: FederatedPointerEvent) => {
      const { x, y } = this.imgGp.toLocal(touch.global);
      // A tap at x 200, y 100 lands in column 2, row 1. Outside the board `at` gives undefined,
      // which `#turn` accepts.
      this.#turn(this.board.at(Math.floor(y / CELL), Math.floor(x / CELL)));
    });
    strayTaps.allow(this.imgGp);
    this.imgGp.mask = this.maskRect;
    this.own(() => this.#clear());
  }

  override refresh(): void {
    const itemId = toPair(MidsummerConfig.getInitValue('transformation')).k;
    this.lobby.show({ left: playsLeft(this.event), playsTexts: PLAYS_TEXTS });
    this.scoreLb.textFlow = trRich(TEXTS.score, this.score);
    this.iconText.initItem(itemId, String(ItemUtils.getItemCount(itemId)));
  }

  override updateByModel(model: BaseModel, changeId?: unknown): void {
    if (changeId === ProtoType.MIDSUMMER_SETTLE_RES) this.#clear();
    super.updateByModel(model, changeId);
  }

  #prepare(): void {
    this.currentState = 'playing';
    this.score = 0;
    this.board = newBoard();
    this.#showTime(0);
    this.refresh();
    this.#refill();
  }

  #clear(): void {
    this.currentState = '';
    this.#field.clear();
    this.#shown.clear();
  }

  #turn(piece: Piece | undefined): void {
    if (!piece || !DateUtils.isGreaterThan() || !this.game.isPlaying || this.#isBusy) return;
    if (!this.board.turn(piece)) return;
    // The turn wraps from 3 to 0, so the picture goes from 270 degrees to 0, not to 360.
    this.#shown.get(piece)!.image.angle = 90 * piece.turn;
    this.#search();
  }

  #refill(): void {
    const made = this.board.refill();
    this.#isBusy = true;
    for (const piece of made) {
      const { row, column, kind, turn } = piece;
      // Starts with its centre half a cell above the board; in row 3 it comes to rest at y 304.5.
      const thing = this.#field.add(piece, { x: CELL * (column + 0.5), y: -CELL / 2 });
      const image = Object.assign(thing.picture(kind.picturename), {
        width: CELL,
        height: CELL,
        angle: 90 * turn,
      });
      thing.name = `${row}_${column}`;
      thing.scope.tween(thing).to({ y: CELL * (row + 0.5) }, FALL * (row + 1));
      this.#shown.set(piece, { thing, image });
    }
    // Row 5 takes longest, 6 × 300 = 1800 ms. The 0 keeps the result finite when nothing was made.
    const longest = Math.max(0, ...made.map(({ row }) => FALL * (row + 1)));
    this.#later(longest, () => {
      this.#isBusy = false;
      this.#search();
    });
  }

  /** Lights the board anew, and burns a chain that is complete. One that lies ready during the count-in waits. */
  #search(): void {
    // Nothing is lost by returning: the timer in `#refill` searches again once the pieces lie
    // still.
    if (this.#isBusy) return;
    const lights = this.board.lights();
    for (const [piece, { image }] of this.#shown) {
      const { picturename, yellowname, redname } = piece.kind;
      image.source = { w: picturename, y: yellowname, r: redname }[lights.get(piece) ?? 'w'];
    }
    // The pictures are set first, so a chain blinks in its lit colours.
    const chain = this.game.isPlaying && this.board.chain();
    if (!chain) return;
    // With settings of, say, 50 a rocket and 10 a piece, 8 pieces that reach 2 rockets add 180.
    this.score +=
      MidsummerConfig.getInitNumber('fireworksPoints') * chain.rockets.length +
      MidsummerConfig.getInitNumber('leadIntegration') * chain.pieces.length;
    // Sends the total so far, not the gain, and does not wait for the reply.
    void this.applyFunc(ProtoType.MIDSUMMER_SAVETEMPDATA_REQ, this.score);
    this.refresh();
    this.#burn(chain);
  }

  #burn({ pieces, rockets }: Chain): void {
    const things = pieces.map((piece) => this.#shown.get(piece)!.thing);
    this.#isBusy = true;
    for (const thing of things) {
      const blink = thing.scope.tween(thing);
      for (const alpha of [0.38, 1, 0.38, 1]) blink.to({ alpha }, BLINK);
    }
    // Four blinks of 100 ms end first. The cells must be emptied before `#refill`, which fills
    // only empty ones, and `#isBusy` stays set until the new pieces have landed.
    this.#later(4 * BLINK, () => {
      for (const thing of things) {
        this.board.remove(thing.data);
        this.#shown.delete(thing.data);
        this.#field.remove(thing);
      }
      this.#refill();
      for (const rocket of rockets) this.#fire(rocket);
      this.#later(1000, () => {
        [this.yhGp0, this.yhGp1, this.yhGp2].forEach((sky, index) => {
          showClip(this.game.scope, sky, `sxxs_mc_yh${index + 1}`, { playNum: 1 });
        });
      });
    });
  }

  #fire(rocket: number): void {
    const { scope } = this.game;
    const [image, launch] = [this.part(`hjImg${rocket}`)!, this.part(`fasheGp${rocket}`)!];
    launch.position.set(image.x + 33, image.y - 40);
    image.visible = false;
    showClip(scope, launch, 'sxxs_mc_yhfs', { playNum: 1 });
    const showAgain = scope.own(() => {
      image.visible = true;
    });
    // A chain always takes a piece from row 5, so the next one fires 1800 + 400 ms later at the
    // earliest, when this rocket is back.
    this.#later(2000, showAgain);
  }

  #later(milliseconds: number, call: () => void): void {
    this.game.scope.every(milliseconds, call, 1);
  }

  #showTime(seconds: number): void {
    this.timeLb.text = String(gameTime() - seconds);
  }
}

function gameTime(): number {
  // With `||` a setting of 0 or NaN also gives 60 seconds.
  return MidsummerConfig.getInitNumber('gameTime') || GAME_TIME;
}

function newBoard(): FuseBoard {
  // The `!` needs at least one row in the table of pieces; with none, `getGameConf` returns
  // undefined.
  return new FuseBoard(() => ({ turn: below(4), kind: MidsummerConfig.getGameConf()! }));
}
