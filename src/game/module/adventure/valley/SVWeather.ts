/*
 * Draws the moving weather over the grid: repeated clips for wind, snow and rain, and three
 * flashes for a storm. A call of show begins a scope and picks one effect by number; a number
 * outside 1 to 4 draws nothing. Every piece added and every fog tile moved registers its undoing
 * through own.
 */
import type { Container } from 'pixi.js';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { BasePart } from '@/framework/view/BasePart';

const Weather = { wind: 1, snow: 2, rain: 3, storm: 4 };

/** The flashes of a storm: picture, anchor, scale, and the milliseconds dark, lighting up and fading. */
const FLASHES = [
  { source: 'lei_mc_su4c_001_png', anchor: [180, 320], scale: 2, times: [0, 830, 830] },
  { source: 'lei_mc_su4c_002_png', anchor: [240, 426.5], scale: 1.5, times: [0, 830, 830] },
  { source: 'lei_mc_su4c_003_png', anchor: [240, 426.5], scale: 1.5, times: [410, 590, 660] },
] as const;
const FLASH_X = 360 + 90;

/** The weather over the grid. */
export class SVWeather extends BasePart {
  show(weather: number, fog: readonly Container[]): void {
    this.beginScope();
    if (weather === Weather.wind) this.#doWind(fog);
    if (weather === Weather.snow) this.#cover('cjg_mc_xxue', [-50, 200], [50, 400, 750]);
    if (weather === Weather.rain) this.#cover('cjg_mc_xy', [20, 350], [20, 200, 400, 600, 800]);
    if (weather === Weather.storm) this.#doStorm();
  }

  #doWind(fog: readonly Container[]): void {
    this.#cover('cjg_mc_df', [22], [210, 465, 720]);
    for (const tile of fog) {
      // Taken before the tween starts: the tile bobs between y and y - 7, and the undoing has to
      // bring it back to this resting height.
      const { y } = tile;
      this.own(() => tile.position.set(tile.x, y));
      this.tween(tile, { loop: true })
        .to({ y: y - 7 }, 410)
        .to({ y }, 420);
    }
  }

  #doStorm(): void {
    // Each loop lasts 1660 ms (830 + 830, or 410 + 590 + 660), so the three flashes stay in step.
    for (const { source, anchor, scale, times } of FLASHES) {
      const flash = this.#add(new Image(source));
      const [dark, rising, fading] = times;
      flash.blendMode = 'add';
      flash.pivot.set(...anchor);
      flash.scale.set(scale);
      // The pivot's x times the scale is 360 for each picture, so its origin lands at 450 - 360 =
      // 90 across, and at 0 down.
      flash.position.set(FLASH_X, anchor[1] * scale);
      this.tween(flash, { loop: true })
        .set({ alpha: 0 })
        .wait(dark)
        .to({ alpha: 1 }, rising)
        .to({ alpha: 0 }, fading);
    }
  }

  /** A container holds an endless clip only once, so each gets a group of its own. */
  #cover(clip: string, columns: readonly number[], rows: readonly number[]): void {
    // One group for each crossing of a column and a row: rain makes 2 x 5 = 10.
    for (const x of columns) for (const y of rows) this.clip(this.#add(new Group()), clip, { x, y });
  }

  #add<Piece extends Group | Image>(piece: Piece): Piece {
    piece.includeInLayout = false;
    this.addChild(piece);
    this.own(() => piece.removeFromParent());
    return piece;
  }
}
