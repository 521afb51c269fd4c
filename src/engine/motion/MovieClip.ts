import { Sprite, Spritesheet, Texture } from 'pixi.js';
import type { SheetData } from '../loader/readResource';
import { boxed, type Size } from '../ui/Box';
import { played, ROUNDING } from './played';
import { SharedData } from './SharedData';

/**
 * The data of a clip is a PixiJS spritesheet. Each of its `animations` is a part that can be played by name; the
 * first one is the whole clip.
 */
export interface ClipSheetData extends SheetData {
  meta: SheetData['meta'] & {
    /** Frames a second; 24 when not given. */
    frameRate?: number;
    /** Labels by animation and frame, counted from 1: `{ "act": { "2": "hit", "44": "blast" } }`. */
    labels?: Record<string, Record<string, string>>;
  };
}

type ClipSheet = Spritesheet<ClipSheetData>;

/** The data of all clips. */
export const clipData = new SharedData<ClipSheet>('_json', (resource) => {
  if (resource instanceof Spritesheet) return resource as ClipSheet;
  throw new Error('a clip must be a spritesheet');
});

const FRAME_RATE = 24;
const NO_FRAMES: readonly Texture[] = [];

/**
 * Plays pictures one after another: `new MovieClip('jyan_mc_tx')`, `clip.play('stand')`, `clip.play('attack1', 1)`.
 * It emits `label` with its name when a labelled frame is reached, also one that was skipped for lack of time.
 */
export class MovieClip extends played(boxed(Sprite), clipData) {
  #frames = NO_FRAMES;
  #labels: Record<string, string> | undefined;
  #shown = -1;
  #ownFrameRate = Number.NaN;
  #sheetFrameRate = FRAME_RATE;

  constructor(source = '') {
    super();
    this.eventMode = 'none';
    this.source = source;
  }

  /** Frames a second: the clip's own, until another is set; NaN goes back to its own. */
  get frameRate(): number {
    return Number.isNaN(this.#ownFrameRate) ? this.#sheetFrameRate : this.#ownFrameRate;
  }
  set frameRate(value: number) {
    this.keepPlace();
    this.#ownFrameRate = value;
  }

  /** The number of the frame shown, from 1; 0 when there is none. */
  get frame(): number {
    return this.#frames.length && (Math.max(0, this.#shown) % this.#frames.length) + 1;
  }

  protected override get pace(): number {
    return this.frameRate / 1000;
  }

  protected override begin(sheet: ClipSheet | undefined, part: string): number {
    const { animations = {}, data } = sheet ?? {};
    const name = Object.hasOwn(animations, part) ? part : (Object.keys(animations)[0] ?? '');
    const size = this.measure();
    this.#frames = animations[name] ?? NO_FRAMES;
    this.#labels = data?.meta.labels?.[name];
    this.#sheetFrameRate = data?.meta.frameRate || FRAME_RATE;
    this.#shown = -1;
    this.texture = this.#frames[0] ?? Texture.EMPTY;
    const { width, height } = this.measure();
    if (width !== size.width || height !== size.height) this.invalidateSize();
    return this.#frames.length;
  }

  protected override showAt(position: number, over: boolean): void {
    const frames = this.#frames;
    const last = Math.floor(position + ROUNDING) - (over ? 1 : 0);
    if (last === this.#shown) return;
    if (this.#labels) {
      for (let at = Math.max(this.#shown, last - frames.length) + 1; at <= last; at++) {
        this.#shown = at;
        const label = this.#labels[this.frame];
        if (label === undefined) continue;
        this.texture = frames[this.frame - 1]!;
        this.emit('label' as never, label as never);
        if (!this.playing || this.#shown !== at || this.#frames !== frames) return;
      }
    }
    this.#shown = last;
    this.texture = frames[this.frame - 1]!;
  }

  protected override measure(): Size {
    return this.#frames[0]?.orig ?? { width: 0, height: 0 };
  }

  protected override startOfBox(): { x: number; y: number } {
    return { x: -this.anchor.x * this.width, y: -this.anchor.y * this.height };
  }
}
