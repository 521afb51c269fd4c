/*
 * Plays a game of three in a line in which the server makes the opponent's moves and judges the
 * end. A tap sends the square's index, and the board is then redrawn as a whole from `goBangArr`
 * in the model; no piece is drawn ahead of the reply. When the reply carries a result, the board
 * locks, the winning line and the verdict are shown, and `finish` closes the popup.
 */
import { clock } from '@/engine/clock';
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { RuinsEventRow } from './RuinsConfig';
import { RuinsGameView } from './RuinsGameView';

const SIDE = 3;
const PITCH = 148;
const OWN_PIECE = 1;
const TAP_GAP = 500;
const FIRST_DRAWN = 800;
const LINE_SHOWN = 1500;
const FADE = 300;
const RESULT_SHOWN = 3000;
/**
 * Indexed by `goBangRes`. Place 0 is empty because a result of 0 means that the game goes on.
 */
const RESULTS = ['', 'mgyj_fonts_sheng_png', 'mgyj_fonts_fu_png', 'mgyj_fonts_ping_png'];

/** Three in a line, against the server. */
export class RuinsPlayChessView extends skinned(RuinsGameView, 'RuinsPlayChessSkin') {
  readonly squares = Array.from({ length: SIDE * SIDE }, (_, index) => this.part<Image>(`img${index}`)!);
  /**
   * Lies infinitely far back, so that the first tap is never too early.
   */
  #lastTime = Number.NEGATIVE_INFINITY;
  #isOver = false;

  override open(row: RuinsEventRow): void {
    super.open(row);
    this.squares.forEach((square, index) => {
      square.alpha = 0;
      this.tap(square, () => this.#put(index));
    });
    this.after(FIRST_DRAWN, () => this.#draw());
  }

  #draw(): void {
    // A redraw starts the gap anew: after one at 1000 ms, a tap at 1400 is dropped and one at 1500
    // counts.
    this.#lastTime = clock.now();
    this.squares.forEach((square, index) => {
      const piece = this.model.goBangArr[index];
      square.alpha = piece ? 1 : 0;
      square.source = (piece === OWN_PIECE ? this.myChessImg : this.aiChessImg).source;
    });
  }

  async #put(index: number): Promise<void> {
    if (this.#isOver || clock.now() - this.#lastTime < TAP_GAP) return;
    this.#lastTime = clock.now();
    if (this.model.goBangArr[index]) return;
    const body = await this.play(() => this.applyFunc(ProtoType.RUINS_GOBANG_REQ, index));
    if (!body) return;
    this.#draw();
    if (!body.goBangRes) return;
    this.#isOver = true;
    // Kept before the line and the verdict are shown, so that a popup closed in the meantime still
    // hands the gains over.
    this.keepGains(body.ob);
    if (body.goBangSucKeys) await this.#showLine(body.goBangSucKeys);
    this.resultImg.source = RESULTS[body.goBangRes] ?? '';
    this.resultGp.visible = true;
    this.tween(this.resultGp).set({ alpha: 0 }).to({ alpha: 1 }, 200);
    this.after(RESULT_SHOWN, () => this.finish());
  }

  /** Dims all but the winning line for a while. */
  #showLine(line: readonly number[]): Promise<void> {
    this.rectGp.visible = true;
    let lit = 0;
    for (const index of this.squares.keys()) {
      const cover = this.part<Image>(`rect${index}`)!;
      cover.visible = !line.includes(index);
      if (cover.visible) this.tween(cover).wait(LINE_SHOWN).to({ alpha: 0 }, FADE);
      // The lights are dealt out in order to the squares of the line, and `lit` grows only for
      // those.
      const light = cover.visible ? undefined : this.part(`effGp${lit++}`);
      if (!light) continue;
      // Square 5 lies in column 2 and row 1, so its light moves by 296 and 148; square 0 adds
      // nothing.
      light.x += PITCH * (index % SIDE);
      light.y += PITCH * Math.floor(index / SIDE);
      this.clip(light, 'ruinsChess', { centred: true, playNum: 1 });
    }
    return this.wait(LINE_SHOWN + FADE);
  }
}
