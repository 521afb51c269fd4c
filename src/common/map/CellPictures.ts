import type { Container } from 'pixi.js';
import type { Image } from '@/engine/ui/Image';
import { popImage, pushImage } from '../display/pool';
import { CellMap } from './CellMap';
import type { Grid } from './Grid';
import type { GridPos } from './GridPos';

/** Pictures from the pool, at most one a cell, each in the middle of its cell: icons, lights, fog, floors. */
export class CellPictures {
  readonly #images = new CellMap<Image>();

  /** Without a size the pictures keep their own. */
  constructor(
    private readonly group: Container,
    private readonly grid: Grid,
    private readonly size = Number.NaN,
  ) {}

  get cells(): GridPos[] {
    return this.#images.entries.map(([cell]) => cell);
  }

  at(cell: GridPos): Image | undefined {
    return this.#images.get(cell);
  }

  /** Shows a picture on a cell, in place of the one that is there. */
  show(cell: GridPos, picture: string, zoom = 1): Image {
    const image = this.at(cell) ?? this.#add(cell);
    image.source = picture;
    image.scale.set(zoom);
    return image;
  }

  remove(cell: GridPos): void {
    const image = this.#images.take(cell);
    if (!image) return;
    image.removeFromParent();
    pushImage(image);
  }

  clear(): void {
    for (const cell of this.cells) this.remove(cell);
  }

  #add(cell: GridPos): Image {
    const image = Object.assign(popImage(), { width: this.size, height: this.size, includeInLayout: false });
    // Between two pixels, a line would show where the fog of neighbours meets.
    image.roundPixels = true;
    image.anchor.set(0.5);
    image.position.copyFrom(this.grid.centreOf(cell));
    this.#images.set(cell, image);
    return this.group.addChild(image);
  }
}
