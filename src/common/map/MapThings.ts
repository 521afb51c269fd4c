import type { Container } from 'pixi.js';
import { Ease } from '@/engine/motion/Ease';
import { removeTweens, tween } from '@/engine/motion/tween';
import type { Image } from '@/engine/ui/Image';
import { CellPictures } from './CellPictures';
import type { Grid } from './Grid';
import type { GridPos } from './GridPos';

/** The edge of an icon. */
const ICON = 80;
/** How far a thing rises that somebody takes. */
const LIFT = 44;

/** What lies on a map: it pops up as the fog lifts, and rises when it is taken or beaten. */
export class MapThings extends CellPictures {
  readonly #leaving = new Set<Image>();

  constructor(
    group: Container,
    grid: Grid,
    /** Hears where something goes. */
    private readonly onTaken: (cell: GridPos) => void,
  ) {
    super(group, grid, ICON);
  }

  popUp(cell: GridPos): void {
    const image = this.at(cell);
    if (!image) return;
    const { x: scale } = image.scale;
    tween(image)
      .set({ scale: scale * 0.4, alpha: 0 })
      .to({ scale, alpha: 1 }, 280, Ease.backOut);
  }

  override remove(cell: GridPos): void {
    const image = this.take(cell);
    if (!image) return;
    removeTweens(image);
    this.#leaving.add(image);
    this.onTaken(cell);
    tween(image)
      .to({ y: image.y - LIFT, alpha: 0 }, 300, Ease.quadIn)
      .call(() => this.putAway(image));
  }

  override clear(): void {
    for (const cell of this.cells) super.remove(cell);
    for (const image of this.#leaving) this.putAway(image);
  }

  protected override putAway(image: Image): void {
    this.#leaving.delete(image);
    super.putAway(image);
  }
}
