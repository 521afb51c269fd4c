import { BufferImageSource, Rectangle, Texture } from 'pixi.js';
import { paintText } from './paintText';
import { paddingOf, type TextBand } from './TextBand';

/** A painted text. Texts that look the same share one. */
export interface PaintedText {
  readonly key: string;
  readonly texture: Texture;
  /** Told when the picture is no longer right and must be asked for again. */
  readonly users: Set<TextUser>;
}

export interface TextUser {
  forget(): void;
}

const LARGEST = 4096;
/** Pictures kept for a while after their last user, since lists and counters come back to the same texts. */
const MOST_SPARE = 64;

/** The pictures of all texts that are shown. */
class TextTextures {
  /** How large the stage is drawn, for texts on parts that are enlarged beyond that. */
  scale = 1;
  #resolution = 1;
  #painted = new Map<string, PaintedText>();
  /** Without a user, the longest unused first. */
  #spare = new Set<PaintedText>();

  /** Pixels for a point of the stage. When it changes, what is shown is painted anew. */
  get resolution(): number {
    return this.#resolution;
  }
  set resolution(value: number) {
    if (value === this.#resolution || !(value > 0)) return;
    this.#resolution = value;
    for (const { users } of [...this.#painted.values()]) for (const user of [...users]) user.forget();
    for (const painted of this.#spare) this.#destroy(painted);
  }

  /** How many pictures are held, spare ones included. */
  get size(): number {
    return this.#painted.size;
  }

  /** A text that is drawn larger than the rest of the stage is painted with so many times the pixels. */
  take(band: TextBand, user: TextUser, enlargement = 1): PaintedText {
    const key = `${enlargement} ${keyOf(band)}`;
    let painted = this.#painted.get(key);
    if (!painted) {
      painted = { key, texture: this.#paint(band, enlargement), users: new Set() };
      this.#painted.set(key, painted);
    }
    this.#spare.delete(painted);
    painted.users.add(user);
    return painted;
  }

  giveBack(painted: PaintedText, user: TextUser): void {
    if (!painted.users.delete(user) || painted.users.size) return;
    this.#spare.add(painted);
    if (this.#spare.size <= MOST_SPARE) return;
    for (const oldest of this.#spare) {
      this.#destroy(oldest);
      return;
    }
  }

  #paint(band: TextBand, enlargement: number): Texture {
    const padding = paddingOf(band);
    const largest = Math.max(band.width, band.height) + padding * 2;
    const resolution = Math.min(this.#resolution * enlargement, LARGEST / largest);
    const { data, width, height } = paintText(band, padding, resolution);
    return new Texture({
      source: new BufferImageSource({ resource: data, width, height, format: 'rgba8unorm' }),
      frame: new Rectangle(0, 0, width, height),
      orig: new Rectangle(0, 0, width / resolution, height / resolution),
    });
  }

  #destroy(painted: PaintedText): void {
    this.#spare.delete(painted);
    this.#painted.delete(painted.key);
    painted.texture.destroy(true);
  }
}

export const textTextures = new TextTextures();

function keyOf(band: TextBand): string {
  const parts: unknown[] = [band.width, band.height];
  for (const line of band.lines) {
    parts.push(line.x, line.y - band.y);
    for (const { text, run } of line.pieces) parts.push(text, ...Object.values(run.format));
  }
  return JSON.stringify(parts);
}
