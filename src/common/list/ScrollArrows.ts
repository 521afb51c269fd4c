import { clock } from '@/engine/clock';
import type { Box } from '@/engine/ui/Box';
import { Image } from '@/engine/ui/Image';
import { List } from '@/engine/ui/List';
import { type Scroller, scrollersIn } from '@/engine/ui/Scroller';
import { TimerManager } from '@/framework/timer/TimerManager';
import { type ArrowLook, type Side, SideArrow } from './SideArrow';

type ArrowImages = Readonly<Record<Side, Image>>;

/** Content this much beyond an edge is none: positions are no whole numbers. */
const NOTHING = 0.5;

/**
 * Arrows around a scroller that show where more lies; a tap on one goes there, a finger on it still scrolls. With
 * them comes what screens want of a scrolled list: its end, its rows, and rows that scroll themselves. The core of
 * `ArrowScroller`, `CommScroller`, `CommArrow` and `CommonListBase`.
 */
export class ScrollArrows {
  readonly look: ArrowLook = {
    set: 1,
    offset: { vertical: 0, horizontal: 0 },
    middle: {},
    blinkStart: clock.now(),
  };
  /** The rows scroll too: they stop when this one does. */
  isNest = false;
  /** Called whenever the content rests at its end or is new there. */
  endCallBack: (() => void) | undefined;
  /** Called after each look at the scroller, when the arrows are as they should be. */
  onDraw: (() => void) | undefined;

  #shown = false;
  #source = 'com_img_xialajt_png';
  #arrows: SideArrow[] = [];
  readonly #hasOwnImages: boolean;
  #undos: (() => void)[] = [];
  #stopSteps: (() => void) | undefined;
  #isDue = true;
  #knownSize = '';
  #waiting: number | undefined;

  /** Arrows of a skin may be given; else the first showing makes some. */
  constructor(
    readonly scroller: Scroller,
    images?: ArrowImages,
  ) {
    if (images) this.#take(images);
    this.#hasOwnImages = !images;
    this.#listen('scrollend', () => this.#rest());
    this.#listen('addedToStage', () => this.#start());
    this.#listen('removedFromStage', () => this.#stop());
    if (scroller.onStage) this.#start();
  }

  get content(): Box | undefined {
    return this.scroller.viewport;
  }

  get isShown(): boolean {
    return this.#shown;
  }
  set isShown(value: boolean) {
    this.#shown = value;
    if (value && !this.#arrows.length) this.#take(makeImages(this.#source));
    this.draw();
  }

  get source(): string {
    return this.#source;
  }
  set source(picture: string) {
    this.#source = picture;
    for (const { image } of this.#arrows) image.source = picture;
  }

  set blinks(value: boolean) {
    this.look.blinkStart = value ? clock.now() : undefined;
  }

  /** Sets the distance from all four edges. */
  setOffset(value: number): void {
    this.look.offset = { vertical: value, horizontal: value };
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
    const { outOfView, visible } = this.scroller;
    for (const arrow of this.#arrows) {
      arrow.image.visible = this.#shown && visible && outOfView[arrow.side] > NOTHING;
      if (arrow.image.visible) arrow.place(this.look);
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
    const place = content instanceof List ? placeInList(content, index) : content?.children[index];
    if (!place) return false;
    scroller.stop();
    if (scroller.horizontalPolicy !== 'off') scroller.scrollX = place.x;
    if (scroller.verticalPolicy !== 'off') scroller.scrollY = place.y;
    return true;
  }

  stopNested(): void {
    if (this.isNest) for (const inner of scrollersIn(this.scroller)) inner.stop();
  }

  destroy(): void {
    this.#stop();
    TimerManager.getInstance().removeByHandler(this.#waiting);
    for (const undo of this.#undos) undo();
    this.#undos = [];
    this.#shown = false;
    for (const arrow of this.#arrows) {
      arrow.release();
      if (this.#hasOwnImages) arrow.image.destroy();
    }
    this.#arrows = [];
    this.endCallBack = undefined;
  }

  #take(images: ArrowImages): void {
    const sides = Object.entries(images) as [Side, Image][];
    this.#arrows = sides.map(([side, image]) => new SideArrow(side, image, this.scroller));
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
    for (const { image } of this.#arrows) image.visible = false;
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
}

function makeImages(source: string): ArrowImages {
  const make = () => new Image(source);
  return { up: make(), down: make(), left: make(), right: make() };
}

/** Where to scroll for a row: it keeps the distance from the edge that the first one has, which its glow and frame need. */
function placeInList(list: List, index: number): { x: number; y: number } | undefined {
  if (index < 0 || index >= list.items.length) return undefined;
  const [first, { x, y }] = [list.placeOf(0), list.placeOf(index)];
  return { x: x - first.x, y: y - first.y };
}
