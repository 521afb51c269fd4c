import { type Container, type FederatedWheelEvent, Graphics } from 'pixi.js';
import { clock } from '../clock';
import { type Box, isBox } from './Box';
import { Component } from './Component';
import { type Draggable, makeDraggable } from './drag';

/** Whether an axis scrolls: when the content is larger, always (it springs back), or never. */
export type ScrollPolicy = 'auto' | 'on' | 'off';

/** Content that draws only what is seen, such as a list. */
export interface ScrollContent {
  showView(view: { x: number; y: number; width: number; height: number }): void;
}

/** How much of the content lies beyond each edge. */
interface OutOfView {
  up: number;
  down: number;
  left: number;
  right: number;
}

/** The part of its speed that a throw keeps each millisecond. */
const KEEP = 0.9975;
/** Slower than this, in points per millisecond, a throw stands. */
const STILL = 0.02;
/** How fast content beyond its end comes back: the share of the way left after a millisecond. */
const BACK = 0.985;

/** One axis of a scroller: where it stands, how far it may go, how it moves on its own. */
class Axis {
  position = 0;
  speed = 0;
  content = 0;
  view = 0;
  policy: ScrollPolicy = 'auto';
  target: number | undefined;
  /** The way that an even throw has still to go. */
  evenWay = 0;

  get limit(): number {
    return Math.max(0, this.content - this.view);
  }

  get scrolls(): boolean {
    return this.policy === 'on' || (this.policy === 'auto' && this.limit > 0.5);
  }

  get beyond(): number {
    if (this.position < 0) return this.position;
    return Math.max(0, this.position - this.limit);
  }

  /** What lies before and after the view; nothing on an axis that doesn't scroll. */
  get outOfView(): [before: number, after: number] {
    if (!this.scrolls) return [0, 0];
    return [Math.max(0, this.position), Math.max(0, this.limit - this.position)];
  }

  set(position: number): void {
    this.position = Math.min(this.limit, Math.max(0, position));
    this.speed = this.evenWay = 0;
    this.target = undefined;
  }

  drag(way: number): void {
    this.target = undefined;
    if (!this.scrolls) return;
    // Beyond the end the content follows the finger half as far, so that one feels the end.
    this.position -= this.beyond ? way / 2 : way;
  }

  /** Moves on by itself; true while there is something left to move. */
  step(time: number): boolean {
    if (this.evenWay) {
      const way = Math.max(-time, Math.min(time, this.evenWay));
      this.position += way;
      this.evenWay -= way;
      return Boolean(this.evenWay || this.beyond);
    }
    if (this.target !== undefined) {
      const rest = (this.target - this.position) * BACK ** time;
      this.position = this.target - rest;
      if (Math.abs(rest) > 0.5) return true;
      this.set(this.target);
      return false;
    }
    if (this.beyond && Math.abs(this.speed) <= STILL) {
      const rest = this.beyond * BACK ** time;
      this.position += rest - this.beyond;
      if (Math.abs(rest) > 0.5) return true;
      this.set(this.position);
      return false;
    }
    if (Math.abs(this.speed) <= STILL) return false;
    this.position += this.speed * time;
    this.speed *= (this.beyond ? 0.97 : KEEP) ** time;
    return true;
  }
}

/**
 * Shows a part of its one child and lets fingers and code move it. Emits `scrollstart`, `scroll` at every
 * change, `drag` when a finger made it, and `scrollend` when it has come to rest.
 */
export class Scroller extends Component {
  /** The longest way of one throw in points; 0 lets none go on. */
  throwLimit = Number.POSITIVE_INFINITY;
  /** Throws run a point a millisecond and end abruptly, instead of slowing down. */
  throwsEvenly = false;
  /** False keeps fingers from scrolling; code still can. */
  touchScroll = true;

  readonly #horizontal = new Axis();
  readonly #vertical = new Axis();
  readonly #window = new Graphics();
  readonly #draggable: Draggable = {
    takes: (dx, dy) => this.#takes(dx, dy),
    dragStart: () => this.#dragStart(),
    dragMove: (dx, dy) => this.#dragMove(dx, dy),
    dragEnd: (speedX, speedY) => this.#dragEnd(speedX, speedY),
  };
  #viewport: Box | undefined;
  #moving = false;
  #caught = false;
  #stepped = 0;
  #stopSteps: (() => void) | undefined;

  constructor() {
    super();
    this.addChild(this.#window);
    this.mask = this.#window;
    makeDraggable(this, this.#draggable);
    this.on('pointerdown', () => this.#catch());
    this.on('pointertapcapture', (event) => this.#caught && event.stopImmediatePropagation());
    this.on('wheel', (event) => this.#wheel(event));
  }

  /** What is scrolled: the first child that is a box. */
  get viewport(): Box | undefined {
    return this.#viewport;
  }
  set viewport(box: Box | undefined) {
    if (box === this.#viewport) return;
    if (this.#viewport?.parent === this) this.removeChild(this.#viewport);
    this.#viewport = box;
    if (box && box.parent !== this) this.addChild(box);
    this.invalidateSize();
  }

  get horizontalPolicy(): ScrollPolicy {
    return this.#horizontal.policy;
  }
  set horizontalPolicy(policy: ScrollPolicy) {
    this.#horizontal.policy = policy;
    this.invalidateLayout();
  }
  get verticalPolicy(): ScrollPolicy {
    return this.#vertical.policy;
  }
  set verticalPolicy(policy: ScrollPolicy) {
    this.#vertical.policy = policy;
    this.invalidateLayout();
  }

  /** How far the content is scrolled to the left; set, it is kept within what there is. */
  get scrollX(): number {
    return this.#horizontal.position;
  }
  set scrollX(value: number) {
    this.#set(this.#horizontal, value);
  }
  /** How far the content is scrolled up; set, it is kept within what there is. */
  get scrollY(): number {
    return this.#vertical.position;
  }
  set scrollY(value: number) {
    this.#set(this.#vertical, value);
  }

  get maxScrollX(): number {
    this.#settle();
    return this.#horizontal.limit;
  }
  get maxScrollY(): number {
    this.#settle();
    return this.#vertical.limit;
  }

  /** How large the content is by itself, as of the last layout. */
  get contentWidth(): number {
    return this.#horizontal.content;
  }
  get contentHeight(): number {
    return this.#vertical.content;
  }

  /** What lies beyond the edges, as of the last layout; nothing on an axis that doesn't scroll. */
  get outOfView(): OutOfView {
    const [left, right] = this.#horizontal.outOfView;
    const [up, down] = this.#vertical.outOfView;
    return { up, down, left, right };
  }

  /** Glides to a place instead of jumping there. */
  scrollTo(x: number, y: number): void {
    this.#settle();
    this.#horizontal.target = Math.min(this.#horizontal.limit, Math.max(0, x));
    this.#vertical.target = Math.min(this.#vertical.limit, Math.max(0, y));
    this.#start();
  }

  /** Glides on by this much from where it stands or is gliding to. */
  scrollBy(x: number, y: number): void {
    const { target: toX = this.scrollX } = this.#horizontal;
    const { target: toY = this.scrollY } = this.#vertical;
    this.scrollTo(toX + x, toY + y);
  }

  /** Fingers on another object, such as an arrow over the edge, drag the content too until the result is called. */
  followDragsOn(target: Container): () => void {
    return makeDraggable(target, this.#draggable);
  }

  /** Ends a throw at once, leaving the content where it is, within its ends. */
  stop(): void {
    this.#horizontal.set(this.#horizontal.position);
    this.#vertical.set(this.#vertical.position);
    this.#place();
    this.#rest();
  }

  /** True while a finger or a throw moves the content. */
  get isScrolling(): boolean {
    return this.#moving;
  }

  override addChild<T extends Parameters<Component['addChild']>>(...children: T): T[0] {
    const result = super.addChild(...children);
    const box = children.find((child) => isBox(child) && child !== this.#viewport);
    if (box && !this.#viewport) this.viewport = box as Box;
    return result;
  }

  protected override measure(knownWidth: number) {
    return this.#viewport?.preferred(knownWidth) ?? { width: 0, height: 0 };
  }

  protected override resized(width: number, height: number): void {
    this.#window.clear().rect(0, 0, width, height).fill(0xffffff);
  }

  protected override arrange(width: number, height: number): void {
    const viewport = this.#viewport;
    if (!viewport) return;
    this.#horizontal.view = width;
    this.#vertical.view = height;
    // A list must know what is seen of it before it makes its cells.
    this.#show(viewport);
    const across = this.#horizontal.policy === 'off' ? width : Number.NaN;
    const size = viewport.preferred(across);
    viewport.give(
      viewport.hasOwnWidth ? Number.NaN : Math.max(size.width, width),
      viewport.hasOwnHeight ? Number.NaN : Math.max(size.height, height),
    );
    this.#horizontal.content = size.width;
    this.#vertical.content = size.height;
    if (!this.#moving) {
      this.#horizontal.set(this.#horizontal.position);
      this.#vertical.set(this.#vertical.position);
    }
    this.#place();
  }

  protected override leaveStage(): void {
    this.stop();
  }

  #set(axis: Axis, value: number): void {
    this.#settle();
    const before = axis.position;
    axis.set(value);
    if (axis.position !== before) this.#changed();
  }

  /** Sizes must be known before a position can be kept within them. */
  #settle(): void {
    if (this.#viewport) this.validateNow();
  }

  #takes(dx: number, dy: number): boolean {
    if (!this.touchScroll) return false;
    const axis = Math.abs(dx) > Math.abs(dy) ? this.#horizontal : this.#vertical;
    if (!axis.scrolls) return false;
    const way = axis === this.#horizontal ? dx : dy;
    // At its end a scroller leaves the drag to the one around it, if that can go on.
    const atEnd = way > 0 ? axis.position <= 0 : axis.position >= axis.limit;
    return !atEnd || !this.#outerTakes(dx, dy);
  }

  #outerTakes(dx: number, dy: number): boolean {
    for (let outer = this.parent; outer; outer = outer.parent) {
      if (outer instanceof Scroller && outer.#takes(dx, dy)) return true;
    }
    return false;
  }

  /** A finger on moving content stops it. If that was fast, the touch taps nothing. */
  #catch(): void {
    this.#horizontal.target = undefined;
    this.#vertical.target = undefined;
    const flying = Math.max(Math.abs(this.#horizontal.speed), Math.abs(this.#vertical.speed)) > 0.1;
    this.#caught = flying && this.#moving && this.touchScroll;
    if (!this.#caught) return;
    this.#horizontal.speed = 0;
    this.#vertical.speed = 0;
  }

  #dragStart(): void {
    this.#endSteps();
    if (!this.#moving) this.emit('scrollstart');
    this.#moving = true;
  }

  #dragMove(dx: number, dy: number): void {
    this.#horizontal.drag(dx);
    this.#vertical.drag(dy);
    this.#changed();
    this.emit('drag');
  }

  #dragEnd(speedX: number, speedY: number): void {
    const throwWith = (axis: Axis, speed: number) => {
      // A throw runs speed / -ln(KEEP) points far.
      const fastest = this.throwLimit * -Math.log(KEEP);
      const start = axis.scrolls ? Math.max(-fastest, Math.min(fastest, -speed)) : 0;
      axis.speed = this.throwsEvenly ? 0 : start;
      axis.evenWay = this.throwsEvenly ? start / -Math.log(KEEP) : 0;
    };
    throwWith(this.#horizontal, speedX);
    throwWith(this.#vertical, speedY);
    this.#start();
  }

  #wheel(event: FederatedWheelEvent): void {
    if (!this.touchScroll) return;
    const vertical = this.#vertical.scrolls;
    const way = vertical ? event.deltaY : event.deltaX || event.deltaY;
    const [before, after] = (vertical ? this.#vertical : this.#horizontal).outOfView;
    // At its end it leaves the wheel to the scroller around it.
    if (!(way < 0 ? before : after)) return;
    event.stopPropagation();
    this.scrollBy(vertical ? 0 : way, vertical ? way : 0);
  }

  #start(): void {
    if (!this.#moving) this.emit('scrollstart');
    this.#moving = true;
    this.#stepped = clock.now();
    this.#stopSteps ??= clock.onFrame('motion', () => this.#step());
  }

  #step(): void {
    const time = clock.now() - this.#stepped;
    this.#stepped = clock.now();
    if (!time) return;
    const more = [this.#horizontal.step(time), this.#vertical.step(time)];
    this.#changed();
    if (!more.includes(true)) this.#rest();
  }

  #rest(): void {
    this.#endSteps();
    if (!this.#moving) return;
    this.#moving = false;
    this.emit('scrollend');
  }

  #endSteps(): void {
    this.#stopSteps?.();
    this.#stopSteps = undefined;
  }

  #changed(): void {
    this.#place();
    this.emit('scroll');
  }

  #place(): void {
    const viewport = this.#viewport;
    if (!viewport) return;
    viewport.position.set(-this.#horizontal.position, -this.#vertical.position);
    this.#show(viewport);
  }

  #show(viewport: Box & Partial<ScrollContent>): void {
    const { position: x, view: width } = this.#horizontal;
    const { position: y, view: height } = this.#vertical;
    viewport.showView?.({ x, y, width, height });
  }
}

/** All scrollers inside, such as the rows of rewards in the cells of a list. */
export function scrollersIn(container: Container): Scroller[] {
  return container.children.flatMap((child) => {
    const inside = scrollersIn(child);
    return child instanceof Scroller ? [child, ...inside] : inside;
  });
}
