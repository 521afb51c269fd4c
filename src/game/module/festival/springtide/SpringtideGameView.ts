/*
 * Plays the stacking game: a tap drops the drifting stone into a Cairn, which works out what lies
 * and what breaks off, and the view swaps the stone for those pieces. The shell's hooks build a
 * fresh cairn and bring the first stone. From then on #letGo, #lay and #bringStone follow one
 * another until a stone misses, which ends the game. `drifting` gates the taps: it is set when a
 * stone comes in and emptied as soon as one is let go.
 */
import { Ease } from '@/engine/motion/Ease';
import { removeTweens } from '@/engine/motion/tween';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { Rect } from '@/engine/ui/Rect';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { ProtoType } from '@/framework/ids/ProtoType';
import { Field } from '@/game/module/festival/shared/game/Field';
import { GamePage } from '@/game/module/festival/shared/game/GamePage';
import { GameShell } from '@/game/module/festival/shared/game/GameShell';
import { mayPlay } from '@/game/module/festival/shared/game/mayPlay';
import type { Thing } from '@/game/module/festival/shared/game/Thing';
import type { HolidayEvent } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { playsLeft } from '@/game/module/festival/shared/holiday/holidayGame';
import { openShop } from '@/game/module/festival/shared/holiday/holidayShop';
import { Cairn, type Stone } from './Cairn';
import { SpringtideConfig } from './SpringtideConfig';

const PLAYS = [14409, 14408] as const;
const NO_PLAYS = 14421;

/** The height of a stone, how far it hovers above its place, and the layers from which the view rises with them. */
const LAYER = 52;
const HOVER = 36;
const IN_SIGHT = 7;

/** The layers below the first stone, which reach into the tide. */
const FOOT = 3;

/** The milliseconds until a stone lies, and until a broken piece has sunk. */
const LANDING = 110;
const SINKING = 700;

const COLOURS = [Palette.paper, Palette.bronzeLight, Palette.mist, Palette.noteOnInk, Palette.paperDark];

/** A stone drifts to and fro above the cairn; a tap lets it go. */
export class SpringtideGameView extends skinned(GamePage<HolidayEvent>, 'SpringtideGameViewSkin') {
  /**
   * The hooks are arrow functions that read `this.cairn` and the config when called, so they may
   * use fields set further down. Only `countIn.lasting(3000)` runs at once, while the view is
   * being built.
   */
  override readonly game = new GameShell(this, {
    mayStart: () => mayPlay(this.event, playsLeft(this.event), NO_PLAYS),
    start: () => this.applyFunc(ProtoType.SPRINGTIDE_START_REQ),
    started: ProtoType.SPRINGTIDE_START_RES,
    prepare: () => this.#prepare(),
    countIn: this.countIn.lasting(3000),
    begin: () => this.#bringStone(),
    clock: () => ({ tick: 1000, length: SpringtideConfig.gameTime }),
    tick: (seconds) => this.#showTime(seconds),
    // The cairn itself is the result; `settle` takes its score and layers from it.
    score: () => this.cairn,
    settle: ({ score, layers }) => this.applyFunc(ProtoType.SPRINGTIDE_END_REQ, score, layers),
    ended: () => {
      this.currentState = '';
      // Without a drifting stone a late tap does nothing, so the finished cairn's score stays as
      // it was settled.
      this.drifting = undefined;
      this.#stones.clear();
    },
  });
  /**
   * Replaced in #prepare for each game, so code that runs later must read it from the view and not
   * keep an old one.
   */
  cairn = new Cairn(SpringtideConfig);
  /** The stone that a tap lets go. */
  drifting: Thing<Stone> | undefined;
  readonly #stones = new Field<Stone>(this.cairnGp);

  override open(activityId?: number): void {
    super.open(activityId);
    this.tap(this.lobby.startBtn, () => void this.game.start());
    this.tap(this.lobby.shopBtn, () => openShop(this.event));
    this.listen(this.touchGp, 'pointerdown', () => this.#letGo());
  }

  override refresh(): void {
    this.lobby.show({ left: playsLeft(this.event), playsTexts: PLAYS });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fieldGp.mask = this.fieldMask;
    strayTaps.allow(this.touchGp);
  }

  #prepare(): void {
    const { scope } = this.game;
    this.cairn = new Cairn(SpringtideConfig);
    this.cairnGp.y = 0;
    this.praiseLb.alpha = 0;
    // Four full-width stones at layers -3 to 0. Layer 0 stands for the foot that the cairn starts
    // with, so the first stone to be laid takes layer 1.
    for (let layer = -FOOT; layer <= 0; layer++) this.#put(this.cairn.top, layer);
    scope
      .tween(this.tideGp, { loop: true })
      .to({ y: -14 }, 1300, Ease.sineInOut)
      .to({ y: 0 }, 1300, Ease.sineInOut);
    this.scoreLb.text = '0';
    this.#showTime(0);
    this.currentState = 'playing';
  }

  /**
   * The stone is as wide as the one it is to land on and hovers a little above its own layer: the
   * first one at -52 - 36 = -88. It swings between `drift.from` and its mirror image until its
   * tweens are removed.
   */
  #bringStone(): void {
    const { top, layers, drift } = this.cairn;
    const stone = this.#put({ x: drift.from, width: top.width }, layers + 1);
    stone.y -= HOVER;
    stone.scope
      .tween(stone, { loop: true })
      .to({ x: -drift.from }, drift.time)
      .to({ x: drift.from }, drift.time);
    this.drifting = stone;
  }

  #letGo(): void {
    const stone = this.drifting;
    if (!stone) return;
    // Emptied before anything else, so a second tap during the landing finds no stone and cannot
    // drop the same one twice.
    this.drifting = undefined;
    // The sideways swing has to stop before `x` is read, or the stone would drift on while it
    // falls.
    removeTweens(stone);
    const { laid, broken, points } = this.cairn.drop(stone.x);
    // A laid stone is already counted in `layers`, a missed one is not. Adding 1 for a miss gives
    // both the layer above which they hovered.
    const layer = this.cairn.layers + (laid ? 0 : 1);
    this.scoreLb.text = String(this.cairn.score);
    stone.scope.tween(stone).to({ y: -layer * LAYER }, LANDING, Ease.quadIn);
    this.game.scope.every(
      LANDING,
      () => {
        this.#stones.remove(stone);
        if (broken) this.#sink(this.#put(broken, layer));
        if (laid) this.#lay(this.#put(laid, layer), points);
        else this.game.scope.every(SINKING, () => this.game.end(), 1);
      },
      1,
    );
  }

  #lay(stone: Thing<Stone>, points: number): void {
    const { layers, streak } = this.cairn;
    const { scope } = this.game;
    if (streak) stone.clip('syhc_mc_wanmei', { playNum: 1 });
    this.praiseLb.text = streak ? `完美${streak > 1 ? ` ×${streak}` : ''}  +${points}` : `+${points}`;
    // Stops the fade of the last praise, which would otherwise work against the new one when
    // stones land quickly.
    removeTweens(this.praiseLb);
    scope.tween(this.praiseLb).set({ alpha: 1 }).wait(450).to({ alpha: 0 }, 250);
    // Moves the whole cairn down once it is higher than 7 layers: at 9 layers by 2 * 52 = 104,
    // while up to 7 it stays at 0.
    scope.tween(this.cairnGp).to({ y: Math.max(0, layers - IN_SIGHT) * LAYER }, 200, Ease.quadOut);
    this.#bringStone();
  }

  #sink(piece: Thing<Stone>): void {
    // The top is already the newly laid stone here, or the old one after a miss, so the sign tells
    // on which side the piece hangs over. With 20 laid and a piece at 170 it falls to the right.
    const side = Math.sign(piece.x - this.cairn.top.x);
    piece.scope
      .tween(piece)
      .to({ x: piece.x + side * 70, y: piece.y + 620, angle: side * 50, alpha: 0.4 }, SINKING, Ease.quadIn)
      .call(() => this.#stones.remove(piece));
  }

  /**
   * The thing stands on the middle of the stone and the rectangle is drawn around it, so `x` means
   * the same as in Cairn and a sinking piece turns about its own centre. Adding FOOT keeps the
   * colour index from going below 0 for the lowest layer, -3.
   */
  #put(stone: Stone, layer: number): Thing<Stone> {
    const thing = this.#stones.add(stone, { x: stone.x, y: -layer * LAYER });
    Object.assign(thing.addChild(new Rect()), {
      x: -stone.width / 2,
      y: -LAYER / 2,
      width: stone.width,
      height: LAYER,
      radius: Math.min(18, stone.width / 2),
      fillColor: COLOURS[(layer + FOOT) % COLOURS.length],
      strokeWidth: 3,
      strokeColor: Palette.inkLight,
    });
    return thing;
  }

  /**
   * Takes the seconds gone by and shows those that are left; 0 shows the full time.
   */
  #showTime(seconds: number): void {
    this.timeLb.text = String(SpringtideConfig.gameTime - seconds);
  }
}
