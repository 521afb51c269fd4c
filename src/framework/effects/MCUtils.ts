import type { Container } from 'pixi.js';
import { clipData, MovieClip } from '@/engine/motion/MovieClip';
import { moving } from '@/engine/motion/moving';
import { services } from '../services';
import { Action } from './clipNames';
import * as descriptors from './descriptors';
import { type EffectArguments, type EffectOptions, readOptions } from './EffectOptions';
import { type EffectName, type EffectTarget, EffectUtils, nameOf } from './EffectUtils';
import { Highlight } from './Highlight';
import { MovieClipData, type MovieClipFactory } from './MovieClipData';

// The order of single arguments. An empty name is a place that nothing reads.
const EFFECT = [
  'x',
  'y',
  'playNum',
  'callBack',
  'thisObj',
  '',
  'scaleX',
  'scaleY',
  'aniName',
  'actionName',
  'offsetX',
  'offsetY',
  '',
  'completeFunc',
  '',
  'blendMode',
] as const;
const SKIN = ['x', 'y', 'scaleX', 'scaleY'] as const;
const HIGHLIGHT = ['scale', 'x', 'y'] as const;
const SET_HIGHLIGHT = ['scale', 'width', 'height', 'x', 'y'] as const;

/** How something glows that can be done now: true is the usual light of buttons and cells. */
export type Light = descriptors.EffectDescriptor | boolean;

const shared = new Map(Object.values(descriptors).map((descriptor) => [descriptor.mc, descriptor]));

/** Movie clips as effects: on screens, around buttons and cells, and as figures. */
export class MCUtils extends EffectUtils<MovieClip> {
  constructor() {
    super(MovieClip);
  }

  /** Plays a clip in the container with its top left corner at x and y, for ever unless told how often. */
  addUIEffect(
    container: EffectTarget,
    effect: EffectName,
    ...how: EffectArguments<typeof EFFECT>
  ): MovieClip | undefined {
    return this.addUIEffectS(container, effect, readOptions(EFFECT, how));
  }

  addUIEffectS(
    container: EffectTarget,
    effect: EffectName,
    options: EffectOptions = {},
  ): MovieClip | undefined {
    return this.add(container, effect, options);
  }

  /**
   * Shows the highlight or takes it off, for buttons and cells to call whenever something changes. It lies in the
   * middle of the target, or of an area of this width and height; x and y put its middle elsewhere.
   */
  setBtnEffect(
    target: EffectTarget,
    effect: EffectName,
    show: boolean,
    ...how: EffectArguments<typeof SET_HIGHLIGHT>
  ): void {
    if (show) this.#highlight(target, effect, readOptions(SET_HIGHLIGHT, how));
    else this.removeBtnEffect(target, effect);
  }

  /** Shows a light on a button or cell in place of any other, or takes it off. */
  setLight(target: Container, light: Light = false, options: EffectOptions = {}): void {
    const shown = light === true ? descriptors.fatxan_mc_txtx : light;
    for (const child of [...target.children])
      if (child instanceof Highlight && !(shown && child.name === shown.mc)) this.drop(child);
    if (shown) this.#highlight(target, shown, options);
  }

  addBtnEffect(target: EffectTarget, effect: EffectName, ...how: EffectArguments<typeof HIGHLIGHT>): void {
    this.#highlight(target, effect, readOptions(HIGHLIGHT, how));
  }

  removeBtnEffect(target: EffectTarget, effect: EffectName): void {
    this.removeEffect(target, effect);
  }

  /**
   * Shows the figure of a skin in an action, standing on x and y, and returns the name by which `removeEffect` takes
   * it away. An ending of `MovieName` says the action too.
   */
  addSkinEffect(
    container: EffectTarget,
    skin: number | string,
    movie: string = Action.Stand,
    ...how: EffectArguments<typeof SKIN>
  ): string {
    const name = this.getSkinEffectName(skin, movie);
    const action = actionOf(movie);
    const { anchorx, anchory, s2anchorx = anchorx, s2anchory = anchory } = services.figureSkin(skin) ?? {};
    const isSecond = action === Action.Stand2;
    this.addUIEffectS(container, name, {
      actionName: action,
      offsetX: isSecond ? s2anchorx : anchorx,
      offsetY: isSecond ? s2anchory : anchory,
      ...readOptions(SKIN, how),
    });
    return name;
  }

  /** The name that `addSkinEffect` would return. */
  getSkinEffectName(skin: number | string, movie: string): string {
    const picture = services.figureSkin(skin)?.picture ?? skin;
    return `${picture}_${actionOf(movie)}`;
  }

  /** Moves the effects of this name that are showing. */
  resetEffectPos(effect: EffectName, x: number, y: number): void {
    const name = nameOf(effect);
    for (const clip of moving) if (clip instanceof MovieClip && clip.name === name) clip.position.set(x, y);
  }

  /**
   * Loads a clip, then calls back with what makes data of it. It also calls back when the clip can't be had: then it
   * shows nothing and ends at once.
   */
  loadEffect(
    effect: EffectName,
    callBack: (factory: MovieClipFactory, name: string, anchorX: number, anchorY: number) => void,
    thisObj?: unknown,
    anchorX = 0,
    anchorY = 0,
  ): void {
    const name = nameOf(effect);
    const entry = clipData.take(name);
    const factory: MovieClipFactory = {
      factoryName: name,
      generateMovieClipData: (aniName) => new MovieClipData(name, aniName),
    };
    const waiting = {
      tick: () => {
        if (!entry.settled) return;
        moving.delete(waiting);
        try {
          callBack.call(thisObj, factory, name, anchorX, anchorY);
        } finally {
          clipData.release(entry);
        }
      },
    };
    moving.add(waiting);
  }

  /** Stops a clip, takes it off its parent and gives its data back. */
  removeMc(clip: MovieClip | null | undefined): void {
    if (clip) this.drop(clip);
  }

  removeGenerateMovieClipData(data: MovieClipData | null | undefined): void {
    data?.release();
  }

  #highlight(target: EffectTarget, effect: EffectName, options: EffectOptions): void {
    if (!target || target.destroyed) return;
    const descriptor = typeof effect === 'string' ? shared.get(effect) : effect;
    if (!descriptor) return void console.warn(`no highlight "${effect}"`);
    const { mc } = descriptor;
    let highlight = target.children.find((child) => child instanceof Highlight && child.name === mc);
    highlight ??= target.addChild(new Highlight(descriptor));
    (highlight as Highlight).fit(descriptor, options);
  }
}

function actionOf(movie: string): string {
  return movie.replace(/^_/, '');
}
