import {
  type BoundsData,
  type DestroyOptions,
  NineSliceSprite,
  Rectangle,
  Sprite,
  Texture,
  TilingSprite,
} from 'pixi.js';
import { boxed, type Size } from './Box';
import './PictureMask';
import { setGray } from './filters';
import { pictures } from './pictures';

type Fill = 'scale' | 'repeat' | 'cover';

/** A part of the picture as shares of its width and height. */
type Part = readonly [left: number, top: number, right: number, bottom: number];

const NOTHING: Size = { width: 0, height: 0 };

const WHOLE: Part = [0, 0, 1, 1];

/**
 * A picture by resource name. It has its natural size unless told otherwise, and fills its box: stretched,
 * with kept corners (`grid`), repeated, or in its own proportions and cropped (`fill="cover"`). While a new one is on its
 * way it shows nothing, and keeps its size. Emits `load` when the picture is there and its size is known.
 */
export class Image extends boxed(Sprite) {
  #source: string | Texture = '';
  #grid = '';
  #fill: Fill = 'scale';
  #gray = false;
  #backs = false;
  #shown: Part = WHOLE;
  #picture: Texture = Texture.EMPTY;
  /** The size of the last picture; while the next one loads, nothing around it moves. */
  #natural: Size = NOTHING;
  /** The name of a picture that couldn't be had. */
  #missing = '';
  /** Lets go of the picture, or no longer wants the missing one; there while it is on the stage. */
  #letGo: (() => void) | undefined;
  /** The shown part of the picture. */
  #cut: Texture | undefined;
  /** No `#` name: PixiJS's constructor already asks for it, through `onViewUpdate`. */
  private filler: NineSliceSprite | TilingSprite | undefined;
  readonly #drawn: BoundsData = { minX: 0, minY: 0, maxX: 0, maxY: 0 };

  constructor(source: string | Texture = '') {
    super();
    this.allowChildren = true;
    if (source) this.source = source;
  }

  /** A resource name, an address, or a texture; empty shows nothing. */
  get source(): string | Texture {
    return this.#source;
  }
  set source(value: string | Texture) {
    this.#turnTo(value, false);
  }

  /**
   * The source again. A new one is another look of the same thing, such as a pressed button's: who sees the old one sees
   * it until then.
   */
  get look(): string | Texture {
    return this.#source;
  }
  set look(value: string | Texture) {
    this.#turnTo(value, true);
  }

  /** The picture shown, empty until it is loaded. */
  get picture(): Texture {
    return this.#picture;
  }

  /** Whether its picture is still on its way, and nothing is shown instead. */
  get isComing(): boolean {
    const source = this.#source;
    return this.#picture === Texture.EMPTY && typeof source === 'string' && pictures.isComing(source);
  }

  /** Corners that keep their size when the picture is stretched: "left,top,right,bottom" in points. */
  get grid(): string {
    return this.#grid;
  }
  set grid(value: string) {
    if (value === this.#grid) return;
    this.#grid = value;
    this.#refill();
  }

  get fill(): Fill {
    return this.#fill;
  }
  set fill(value: Fill) {
    if (value === this.#fill) return;
    this.#fill = value;
    this.#refill();
  }

  /** Lies behind what its group holds: the group is as large as that, also where the picture itself is larger. */
  get backs(): boolean {
    return this.#backs;
  }
  set backs(value: boolean) {
    this.#backs = value;
    this.invalidateSize();
  }

  /**
   * Shows only this part of the picture, in its place, as progress bars do: half of it from the left is
   * `showPart(0, 0, 0.5, 1)`. Pictures with a grid or repeated ones show as a whole.
   */
  showPart(left: number, top: number, right: number, bottom: number): void {
    this.#shown = [left, top, right, bottom];
    this.#crop();
  }

  /** Shown without colour. */
  get gray(): boolean {
    return this.#gray;
  }
  set gray(value: boolean) {
    if (value === this.#gray) return;
    this.#gray = value;
    setGray(this, value);
  }

  get anchorX(): number {
    return this.anchor.x;
  }
  set anchorX(value: number) {
    this.anchor.x = value;
  }
  get anchorY(): number {
    return this.anchor.y;
  }
  set anchorY(value: number) {
    this.anchor.y = value;
  }

  override destroy(options?: DestroyOptions): void {
    super.destroy(options);
    this.#cut?.destroy();
  }

  protected override enterStage(): void {
    super.enterStage();
    this.#hold();
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#hold();
  }

  protected override onViewUpdate(): void {
    super.onViewUpdate();
    this.filler?.anchor.copyFrom(this.anchor);
  }

  /** What is drawn: the texture stretched over the box, its cut-off transparent rim left out. */
  override get visualBounds(): BoundsData {
    const { orig, trim } = this.texture;
    const { width, height } = this;
    const drawn = this.#drawn;
    drawn.minX = -this._anchor.x * width;
    drawn.minY = -this._anchor.y * height;
    drawn.maxX = drawn.minX + width;
    drawn.maxY = drawn.minY + height;
    if (this.#shown !== WHOLE) {
      const [left, top, right, bottom] = this.#shown;
      const { minX, minY } = drawn;
      drawn.minX = minX + left * width;
      drawn.minY = minY + top * height;
      drawn.maxX = minX + right * width;
      drawn.maxY = minY + bottom * height;
      return drawn;
    }
    if (!trim || !orig.width || !orig.height) return drawn;
    const scaleX = width / orig.width;
    const scaleY = height / orig.height;
    drawn.minX += trim.x * scaleX;
    drawn.minY += trim.y * scaleY;
    drawn.maxX = drawn.minX + trim.width * scaleX;
    drawn.maxY = drawn.minY + trim.height * scaleY;
    return drawn;
  }

  protected override updateBounds(): void {
    const { x, y } = this.startOfBox();
    this._bounds.minX = x;
    this._bounds.minY = y;
    this._bounds.maxX = x + this.width;
    this._bounds.maxY = y + this.height;
  }

  protected override startOfBox(): { x: number; y: number } {
    return { x: -this.anchor.x * this.width, y: -this.anchor.y * this.height };
  }

  protected override measure(): Size {
    return this.#backs ? NOTHING : this.#natural;
  }

  protected override resized(width: number, height: number): void {
    this.onViewUpdate();
    this.filler?.setSize(width, height);
    if (this.#fill === 'cover') this.#crop(width, height);
  }

  #turnTo(value: string | Texture, keepsOld: boolean): void {
    if (value === this.#source) return;
    this.#source = value;
    this.#missing = '';
    const ready = typeof value !== 'string' ? value : value ? pictures.get(value) : Texture.EMPTY;
    if (ready) {
      this.#show(ready);
      return;
    }
    if (!keepsOld || !this.onStage) this.#paint(Texture.EMPTY);
    void this.#load(value as string);
  }

  async #load(name: string): Promise<void> {
    const texture = await pictures.load(name);
    if (this.destroyed || this.#source !== name) return;
    this.#missing = texture ? '' : name;
    this.#show(texture ?? Texture.EMPTY);
  }

  /** What is on the stage stays in memory, or is asked for anew. */
  #hold(): void {
    this.#letGo?.();
    this.#letGo = undefined;
    const name = this.#missing;
    if (!this.onStage) return;
    this.#letGo = name ? pictures.want(name, () => void this.#load(name)) : pictures.hold(this.#picture);
  }

  #show(texture: Texture): void {
    this.#natural = texture === Texture.EMPTY ? NOTHING : texture.orig;
    this.#paint(texture);
    this.invalidateSize();
    if (texture !== Texture.EMPTY) this.emit('load');
  }

  #paint(texture: Texture): void {
    this.#picture = texture;
    this.#hold();
    this.#refill();
    this.invalidateLayout();
  }

  #refill(): void {
    this.filler?.destroy();
    this.filler = undefined;
    const texture = this.#picture;
    const special = texture !== Texture.EMPTY && (this.#grid || this.#fill === 'repeat');
    this.texture = special ? Texture.EMPTY : texture;
    if (!special) {
      this.#crop();
      return;
    }
    this.filler = this.#grid ? sliced(texture, this.#grid) : new TilingSprite({ texture });
    this.filler.anchor.copyFrom(this.anchor);
    this.filler.setSize(this.width, this.height);
    this.addChildAt(this.filler, 0);
  }

  #crop(width?: number, height?: number): void {
    const { source, frame } = this.#picture;
    if (this.filler || this.#picture === Texture.EMPTY) return;
    const part =
      this.#fill === 'cover' ? covering(frame, width ?? this.width, height ?? this.height) : this.#shown;
    if (part === WHOLE) return;
    const [left, top, right, bottom] = part;
    this.#cut ??= new Texture({ source, frame: new Rectangle() });
    if (this.#cut.source !== source) this.#cut.source = source;
    // It hears of a new size of its file, which pictures never get. That would keep it as long as the file.
    source.off('resize', this.#cut.update, this.#cut);
    this.#cut.frame.x = frame.x + left * frame.width;
    this.#cut.frame.y = frame.y + top * frame.height;
    this.#cut.frame.width = (right - left) * frame.width;
    this.#cut.frame.height = (bottom - top) * frame.height;
    this.#cut.updateUvs();
    this.texture = this.#cut;
    this.onViewUpdate();
  }
}

/** The middle of a picture that has the proportions of a box. */
function covering(picture: Size, width: number, height: number): Part {
  if (!width || !height) return WHOLE;
  const scale = Math.max(width / picture.width, height / picture.height);
  const left = (1 - width / scale / picture.width) / 2;
  const top = (1 - height / scale / picture.height) / 2;
  return [left, top, 1 - left, 1 - top];
}

/**
 * A picture that is drawn in slices has no smaller copies: where its middle is squeezed one of them would be drawn, in which
 * the middle is mixed with the edges.
 */
export function forSlices(texture: Texture): Texture {
  const { source } = texture;
  if (source.autoGenerateMipmaps) {
    Object.assign(source, { autoGenerateMipmaps: false, mipLevelCount: 1 });
    source.style.update();
  }
  return texture;
}

function sliced(texture: Texture, grid: string): NineSliceSprite {
  const [leftWidth = 0, topHeight = 0, rightWidth = leftWidth, bottomHeight = topHeight] = grid
    .split(',')
    .map(Number);
  return new NineSliceSprite({ texture: forSlices(texture), leftWidth, topHeight, rightWidth, bottomHeight });
}
