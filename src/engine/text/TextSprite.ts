import {
  extensions,
  type InstructionSet,
  roundPixelsBit,
  roundPixelsBitGl,
  Sprite,
  SpritePipe,
  Texture,
} from 'pixi.js';
import { wake } from './restingTexts';
import { paddingOf, type TextBand } from './TextBand';
import { type PaintedText, type TextUser, textTextures } from './textTextures';

/** A text that is enlarged by less still looks sharp; one that is enlarged by more isn't meant to be read. */
const NOTICED = 1.1;
const MOST = 3;

// A text in the middle often begins and ends halfway between two pixels. Both ends must go the same way, or it is
// stretched by one and blurs.
for (const { vertex } of [roundPixelsBit, roundPixelsBitGl]) {
  vertex.header = vertex.header.replace('+ 0.5) / targetSize', '+ 0.51) / targetSize');
}

/** Shows a band of text. It is painted when it is about to be drawn, so hidden texts cost nothing. */
export class TextSprite extends Sprite implements TextUser {
  override readonly renderPipeId = 'text-sprite';

  #band: TextBand | undefined;
  #padding = 0;
  #painted: PaintedText | undefined;
  #upToDate = true;

  constructor() {
    super(Texture.EMPTY);
    this.eventMode = 'none';
    // Between two pixels of the screen letters would blur.
    this.roundPixels = true;
  }

  get band(): TextBand | undefined {
    return this.#band;
  }
  set band(band: TextBand | undefined) {
    this.#band = band;
    this.#padding = band ? paddingOf(band) : 0;
    this.#upToDate = false;
    this.onViewUpdate();
  }

  /** Puts the first line's top left corner at this point. */
  place(x: number, y: number): void {
    this.position.set(x - this.#padding, y - this.#padding);
  }

  /** How much larger than the rest of the stage it is drawn, in few steps, so that texts can share their pictures. */
  get #enlargement(): number {
    const { a, b } = this.worldTransform;
    const exact = Math.hypot(a, b) / textTextures.scale;
    return exact > NOTICED ? Math.min(MOST, Math.ceil(exact * 2) / 2) : 1;
  }

  /** Called right before drawing; true when there is another picture than before. */
  paint(): boolean {
    if (this.#upToDate) return false;
    this.#upToDate = true;
    const old = this.#painted;
    this.#painted = this.#band && textTextures.take(this.#band, this, this.#enlargement);
    this.texture = this.#painted?.texture ?? Texture.EMPTY;
    // The same text again has the same picture, which must not be freed.
    if (old === this.#painted) return false;
    if (old) textTextures.giveBack(old, this);
    return true;
  }

  /** Gives the picture back; it is painted again when it is next drawn. */
  forget(): void {
    if (!this.#painted) return;
    textTextures.giveBack(this.#painted, this);
    this.#painted = undefined;
    this.texture = Texture.EMPTY;
    this.#upToDate = false;
    this.onViewUpdate();
  }

  override destroy(): void {
    wake(this);
    this.forget();
    // The texture may be another text's too, so no option of the caller reaches it.
    super.destroy();
  }

  /** The size is known before the picture is, for filters and cached groups that measure first. */
  protected override updateBounds(): void {
    const { width = 0, height = 0 } = this.#band ?? {};
    const bounds = this._bounds;
    bounds.minX = bounds.minY = 0;
    bounds.maxX = width + this.#padding * 2;
    bounds.maxY = height + this.#padding * 2;
  }
}

class TextSpritePipe extends SpritePipe {
  static override readonly extension = { ...SpritePipe.extension, name: 'text-sprite' } as never;

  override addRenderable(sprite: TextSprite, instructions: InstructionSet): void {
    sprite.paint();
    super.addRenderable(sprite, instructions);
  }

  override validateRenderable(sprite: TextSprite): boolean {
    if (sprite.globalDisplayStatus < 7) return false;
    // With the old picture still listed in what is drawn, the pool could not free it.
    return sprite.paint() || super.validateRenderable(sprite);
  }
}

extensions.add(TextSpritePipe);
