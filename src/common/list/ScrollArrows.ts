import { clock } from '../../engine/clock';
import type { Box } from '../../engine/ui/Box';
import { Image } from '../../engine/ui/Image';
import { List } from '../../engine/ui/List';
import { type Scroller, scrollersIn } from '../../engine/ui/Scroller';
import { TimerManager } from '../../framework/timer/TimerManager';

/** The way out of the scroller and the turn of a picture that points down. */
const SIDES = {
  up: { x: 0, y: -1, angle: 180 },
  down: { x: 0, y: 1, angle: 0 },
  left: { x: -1, y: 0, angle: 90 },
  right: { x: 1, y: 0, angle: -90 },
} as const;

type Side = keyof typeof SIDES;
export type ArrowImages = Readonly<Record<Side, Image>>;

/** Where the picture of the arrows points: 0 right, 1 down. */
export type ArrowSet = 0 | 1;

/** An arrow fades in for so many milliseconds and out again. */
const FADE = 1200;
/** How much of what is seen one tap on an arrow moves on. */
const PAGE = 0.8;
/** Content this much beyond an edge is none: positions are no whole numbers. */
const NOTHING = 0.5;

/**
 * Arrows around a scroller that show where more lies; a tap on one goes there, a finger on it still scrolls. With
 * them comes what screens want of a scrolled list: its end, its rows, and rows that scroll themselves. The core of
 * `CommScroller`, `CommArrow` and `CommonListBase`.
 */
export class ScrollArrows {
  /** Distance of the arrows from the edges inwards; below 0 they stand outside. */
  readonly offset = { vertical: 0, horizontal: 0 };
  /** Where the arrows stand from the middle of the scroller's parent, instead of beside the scroller's middle. */
  readonly middle: { x?: number; y?: number } = {};
  /** The rows scroll too: they stop when this one does. */
  isNest = false;
  /** Called whenever the content rests at its end or is new there. */
  endCallBack: (() => void) | undefined;
  /** Called after each look at the scroller, when the arrows are as they should be. */
  onDraw: (() => void) | undefined;

  #shown = false;
  #blinks = true;
  #blinkStart = clock.now();
  #set: ArrowSet = 1;
  #source = 'com_img_xialajt_png';
  #images: ArrowImages | undefined;
  readonly #hasOwnImages: boolean;
  #undos: (() => void)[] = [];
  #stopSteps: (() => void) | undefined;
  #isDue = true;
  #knownSize = '';
  #waiting: number | undefined;

  /** Arrows of a skin may be given; else the first showing makes some. */
  constructor(
    readonly scroller: Scroller,
    readonly content: Box,
    images?: ArrowImages,
  ) {
    if (images) this.#take(images);
    this.#hasOwnImages = !images;
    this.#listen('scrollend', () => this.#rest());
    this.#listen('addedToStage', () => this.#start());
    this.#listen('removedFromStage', () => this.#stop());
    if (scroller.onStage) this.#start();
  }

  get isShown(): boolean {
    return this.#shown;
  }
  set isShown(value: boolean) {
    this.#shown = value;
    if (value && !this.#images) this.#take(makeImages(this.#source));
    this.draw();
  }

  set source(picture: string) {
    this.#source = picture;
    for (const [, image] of this.#entries()) image.source = picture;
  }

  set arrowSet(value: ArrowSet) {
    this.#set = value;
    this.draw();
  }

  set blinks(value: boolean) {
    this.#blinks = value;
    this.#blinkStart = clock.now();
    this.draw();
  }

  /** Sets the distance from all four edges. */
  setOffset(value: number): void {
    this.offset.vertical = value;
    this.offset.horizontal = value;
  }

  /** Asks for `refresh` after the next layout. */
  refreshSoon(): void {
    this.#isDue = true;
  }

  /** Shows the arrows as they should be now and tells when the content rests at its end. */
  refresh(): void {
    this.#isDue = false;
    this.draw();
    const { contentWidth, contentHeight, outOfView } = this.scroller;
    if (contentWidth && contentHeight && outOfView.down <= NOTHING) this.endCallBack?.();
  }

  /** Shows the arrows that point to more, where they belong. */
  draw(): void {
    const { outOfView } = this.scroller;
    for (const [side, image] of this.#entries()) {
      image.visible = this.#shown && outOfView[side] > NOTHING;
      if (image.visible) this.#place(side, image);
    }
    this.onDraw?.();
  }

  /**
   * Calls back two frames from now, when a screen that opens has handed over its data. A newer call replaces one that
   * still waits.
   */
  later(call: () => void): void {
    const timers = TimerManager.getInstance();
    timers.removeByHandler(this.#waiting);
    this.#waiting = timers.doFrame(2, 1, () => call());
  }

  /** Scrolls a row to the start; false when there is none. */
  toIndex(index: number): boolean {
    const { content, scroller } = this;
    scroller.validateNow();
    const place = content instanceof List ? placeInList(content, index) : content.children[index];
    if (!place) return false;
    scroller.stop();
    if (scroller.horizontalPolicy !== 'off') scroller.scrollX = place.x;
    if (scroller.verticalPolicy !== 'off') scroller.scrollY = place.y;
    return true;
  }

  stopNested(): void {
    if (this.isNest) for (const inner of scrollersIn(this.content)) inner.stop();
  }

  destroy(): void {
    this.#stop();
    TimerManager.getInstance().removeByHandler(this.#waiting);
    for (const undo of this.#undos) undo();
    this.#undos = [];
    this.isShown = false;
    if (this.#hasOwnImages) for (const [, image] of this.#entries()) image.destroy();
    this.#images = undefined;
    this.endCallBack = undefined;
  }

  #entries(): [Side, Image][] {
    return Object.entries(this.#images ?? {}) as [Side, Image][];
  }

  #take(images: ArrowImages): void {
    this.#images = images;
    for (const [side, image] of this.#entries()) {
      image.visible = false;
      image.includeInLayout = false;
      image.anchor.set(0.5);
      image.eventMode = 'static';
      image.cursor = 'pointer';
      image.on('pointertap', () => this.#goOn(side));
      this.#undos.push(this.scroller.followDragsOn(image));
    }
  }

  #listen(event: string, handler: () => void): void {
    this.scroller.on(event, handler);
    this.#undos.push(() => this.scroller.off(event, handler));
  }

  /** Looks at the scroller after each layout: it may move, grow or be filled in many ways. */
  #start(): void {
    this.#stopSteps ??= clock.onFrame('layout', () => this.#step());
  }

  #stop(): void {
    this.#stopSteps?.();
    this.#stopSteps = undefined;
  }

  #step(): void {
    const size = `${this.scroller.contentWidth} ${this.scroller.contentHeight}`;
    if (size !== this.#knownSize || this.#isDue) {
      this.#knownSize = size;
      this.refresh();
    } else {
      this.draw();
    }
  }

  #rest(): void {
    this.stopNested();
    this.#isDue = true;
  }

  #place(side: Side, image: Image): void {
    const { scroller, middle, offset } = this;
    const { parent } = scroller;
    if (!parent) return;
    if (image.parent !== parent) parent.addChild(image);
    const { x, y, angle } = SIDES[side];
    const length = this.#set ? image.height * image.scale.y : image.width * image.scale.x;
    const inset = length / 2 + (y ? offset.vertical : offset.horizontal);
    image.angle = this.#set ? angle : angle + 90;
    image.x = scroller.x + scroller.width / 2 + x * (scroller.width / 2 - inset);
    image.y = scroller.y + scroller.height / 2 + y * (scroller.height / 2 - inset);
    if (y && middle.x !== undefined) image.x = parent.width / 2 + middle.x;
    if (x && middle.y !== undefined) image.y = parent.height / 2 + middle.y;
    const phase = ((clock.now() - this.#blinkStart) / FADE) % 2;
    image.alpha = this.#blinks ? 1 - Math.abs(1 - phase) : 1;
  }

  #goOn(side: Side): void {
    const { x, y } = SIDES[side];
    this.scroller.scrollBy(x * this.scroller.width * PAGE, y * this.scroller.height * PAGE);
  }
}

function makeImages(source: string): ArrowImages {
  const make = () => new Image(source);
  return { up: make(), down: make(), left: make(), right: make() };
}

function placeInList(list: List, index: number): { x: number; y: number } | undefined {
  if (index < 0 || index >= list.items.length) return undefined;
  return list.placeOf(index);
}
