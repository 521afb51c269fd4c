import { NineSliceSprite, Texture } from 'pixi.js';
import { forSlices, Image } from '@/engine/ui/Image';

/** How much wider than high a picture must be to count as one with two ends. */
const LONG = 1.8;

/** Pictures that are almost in proportion are not worth cutting. */
const TOLERANCE = 0.02;

interface Slices {
  left: number;
  top: number;
  right: number;
  bottom: number;
  /** How much larger than in the picture the ends are drawn. */
  scale: number;
}

/**
 * The picture of a button, a bar or a plate: when it is stretched, its ends stay in shape, or the corners that
 * `grid` names. Shown in part, as in a progress bar, it becomes as long as the part.
 */
export class StretchImage extends Image {
  #corners = '';
  #from = 0;
  #to = 1;
  #sliced: NineSliceSprite | undefined;

  override get grid(): string {
    return this.#corners;
  }
  override set grid(value: string) {
    if (value === this.#corners) return;
    this.#corners = value;
    this.invalidateLayout();
  }

  override showPart(left: number, top: number, right: number, bottom: number): void {
    super.showPart(left, top, right, bottom);
    const isAlong = top === 0 && bottom === 1;
    this.#from = isAlong ? left : 0;
    this.#to = isAlong ? right : 1;
    this.#place(this.width, this.height);
  }

  protected override arrange(width: number, height: number): void {
    this.#place(width, height);
  }

  #place(width: number, height: number): void {
    const slices = width && height ? this.#slices(width, height) : undefined;
    if (!slices) {
      this.#unslice();
      return;
    }
    this.texture = Texture.EMPTY;
    this.#sliced ??= this.addChildAt(new NineSliceSprite(Texture.EMPTY), 0);
    const sliced = this.#sliced;
    const { scale } = slices;
    sliced.texture = forSlices(this.picture);
    sliced.leftWidth = slices.left;
    sliced.topHeight = slices.top;
    sliced.rightWidth = slices.right;
    sliced.bottomHeight = slices.bottom;
    sliced.scale.set(scale);
    sliced.setSize(((this.#to - this.#from) * width) / scale, height / scale);
    const { x, y } = this.startOfBox();
    sliced.position.set(x + this.#from * width, y);
    sliced.visible = this.#to > this.#from;
  }

  /** The parts that keep their shape, or nothing when the picture fits as a whole. */
  #slices(width: number, height: number): Slices | undefined {
    const { picture } = this;
    const { width: ownWidth, height: ownHeight } = picture.orig;
    if (picture === Texture.EMPTY || this.fill === 'repeat') return undefined;
    if (this.#corners) {
      const [left = 0, top = 0, right = left, bottom = top] = this.#corners.split(',').map(Number);
      return { left, top, right, bottom, scale: 1 };
    }
    if (ownWidth < ownHeight * LONG) return undefined;
    const scale = height / ownHeight;
    const isWhole = this.#from === 0 && this.#to === 1;
    if (isWhole && Math.abs(width / scale / ownWidth - 1) < TOLERANCE) return undefined;
    return { left: ownHeight / 2, top: 0, right: ownHeight / 2, bottom: 0, scale };
  }

  #unslice(): void {
    if (!this.#sliced) return;
    this.#sliced.destroy();
    this.#sliced = undefined;
    this.texture = this.picture;
  }
}
