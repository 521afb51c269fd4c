/*
 * Draws a line of text as a row of sprites, one for each character that has a picture. Setting the
 * font leads, at once or after loading, to #wear, which stores the sheet, renews the hold on it
 * and asks for a new size. Measuring and arranging both build the line afresh from the text and
 * the sheet, so neither keeps widths that could go stale. While the label is on the stage it holds
 * its sheet, or waits for one by name; off the stage it holds nothing.
 */
import { Container, Sprite, type Spritesheet, type Texture } from 'pixi.js';
import { resources } from '../loader/resources';
import { alignOffset, type TextAlign, type VerticalAlign } from '../text/alignment';
import { boxed, type Size } from './Box';

interface Character extends Size {
  texture?: Texture;
}

/**
 * One line written with pictures: the font is a spritesheet whose frames are named by their characters. A line that is
 * wider than the label gets smaller.
 */
export class BitmapLabel extends boxed(Container) {
  /**
   * What was asked for, while #sheet is what is worn. The two differ while a font loads, and the
   * earlier sheet stays in use until then.
   */
  #font: string | Spritesheet = '';
  #sheet: Spritesheet | undefined;
  /** Lets go of the font; there while it is on the stage. */
  #letGo: (() => void) | undefined;
  #text = '';
  #textAlign: TextAlign = 'left';
  #verticalAlign: VerticalAlign = 'top';
  /**
   * Grows to the longest line shown so far and is reused from the front; the rest are hidden, not
   * removed.
   */
  readonly #sprites: Sprite[] = [];

  constructor(text: string | number = '', font: string | Spritesheet = '') {
    super();
    this.interactiveChildren = false;
    this.text = text;
    this.font = font;
  }

  /** A resource name or a sheet. The text shows as soon as the font is there. */
  get font(): string | Spritesheet {
    return this.#font;
  }
  set font(value: string | Spritesheet) {
    if (value === this.#font) return;
    // Must be set before loading starts, because #load compares it with its own name to tell
    // whether its answer is still wanted.
    this.#font = value;
    if (typeof value === 'string') void this.#load(value);
    else this.#wear(value);
  }

  get text(): string {
    return this.#text;
  }
  set text(value: string | number | null | undefined) {
    // Null and undefined become an empty text, but 0 is written as "0".
    const text = String(value ?? '');
    if (text === this.#text) return;
    this.#text = text;
    this.invalidateSize();
  }

  get textAlign(): TextAlign {
    return this.#textAlign;
  }
  set textAlign(value: TextAlign) {
    this.#textAlign = value;
    // Alignment moves the line without changing its natural size, so a new layout is enough.
    this.invalidateLayout();
  }
  get verticalAlign(): VerticalAlign {
    return this.#verticalAlign;
  }
  set verticalAlign(value: VerticalAlign) {
    this.#verticalAlign = value;
    this.invalidateLayout();
  }

  protected override enterStage(): void {
    super.enterStage();
    this.#hold();
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#hold();
  }

  /**
   * The natural size, before any shrinking; arrange alone applies the scale.
   */
  protected override measure(): Size {
    const { width, height } = this.#line();
    return { width, height };
  }

  protected override arrange(width: number, height: number): void {
    const line = this.#line();
    // Never enlarges. A line of 100 in a width of 40 gets 0.4, in height as well as in width.
    const scale = line.width > width ? width / line.width : 1;
    let x = alignOffset(this.#textAlign, width - line.width * scale);
    const lineHeight = line.height * scale;
    // Characters of different heights stand on this common edge, so a comma sits low beside
    // digits.
    const bottom = alignOffset(this.#verticalAlign, height - lineHeight) + lineHeight;
    let used = 0;
    for (const { texture, width, height } of line.characters) {
      if (texture) {
        // The counter moves only for characters with a picture, so a space advances x without
        // using up a sprite.
        const sprite = (this.#sprites[used++] ??= this.addChild(new Sprite()));
        sprite.texture = texture;
        sprite.visible = true;
        sprite.scale.set(scale);
        sprite.position.set(x, bottom - height * scale);
      }
      x += width * scale;
    }
    for (const sprite of this.#sprites.slice(used)) sprite.visible = false;
  }

  async #load(name: string): Promise<void> {
    const sheet = resources.getRes<Spritesheet>(name);
    // An empty name means no font, and wearing undefined clears the text without asking the
    // loader.
    if (sheet || !name) {
      this.#wear(sheet);
      return;
    }
    const loaded = await resources.getResAsync<Spritesheet>(name);
    // During the wait the label may have been destroyed or given another font; a late answer must
    // not replace the newer one.
    if (!this.destroyed && this.#font === name) this.#wear(loaded);
  }

  #hold(): void {
    // Lets go of the earlier hold first, so however often this runs, at most one is kept.
    this.#letGo?.();
    this.#letGo = undefined;
    if (!this.onStage) return;
    const font = this.#sheet ?? this.#font;
    // One that couldn't be had is asked for anew.
    if (typeof font !== 'string') this.#letGo = resources.hold(font);
    else if (font) this.#letGo = resources.want(font, () => void this.#load(font));
  }

  #wear(sheet: Spritesheet | undefined): void {
    this.#sheet = sheet;
    // Comes after #sheet is set, since #hold reads it to decide between holding a sheet and
    // waiting for a name.
    this.#hold();
    this.invalidateSize();
  }

  #line(): Size & { characters: Character[] } {
    // Array.from splits by code points, so a character outside the basic plane stays whole.
    // Without a sheet nothing is found and the line measures 0 by 0.
    const characters = Array.from(this.#text).flatMap((character) => this.#find(character));
    const width = characters.reduce((sum, character) => sum + character.width, 0);
    const height = Math.max(0, ...characters.map((character) => character.height));
    return { characters, width, height };
  }

  /** A character that the font lacks is left out; a space is a gap in any font. */
  #find(character: string): Character[] {
    const textures = this.#sheet?.textures;
    if (!textures) return [];
    const texture = Object.hasOwn(textures, character) ? textures[character] : undefined;
    if (texture) return [{ texture, width: texture.orig.width, height: texture.orig.height }];
    if (character !== ' ') return [];
    // A space takes its height from the first picture and is a third of that wide: 20 high gives
    // about 6.7. Object.values lists digit names first, whatever their order in the sheet.
    const height = Object.values(textures)[0]?.orig.height ?? 0;
    return [{ width: height / 3, height }];
  }
}
