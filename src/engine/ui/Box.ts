// PixiJS brings touch events with its renderer; components need them from the first object on.
import 'pixi.js/events';
import type { Container } from 'pixi.js';
import { clock } from '../clock';
import { isInReach } from './reach';

export interface Size {
  width: number;
  height: number;
}

/** What ties a box to the box that holds it. NaN means not tied. */
export interface Constraints {
  left: number;
  right: number;
  top: number;
  bottom: number;
  horizontalCenter: number;
  verticalCenter: number;
  percentWidth: number;
  percentHeight: number;
}

const FREE: Readonly<Constraints> = Object.freeze({
  left: Number.NaN,
  right: Number.NaN,
  top: Number.NaN,
  bottom: Number.NaN,
  horizontalCenter: Number.NaN,
  verticalCenter: Number.NaN,
  percentWidth: Number.NaN,
  percentHeight: Number.NaN,
});

// biome-ignore lint/suspicious/noExplicitAny: the language asks mixins to take any arguments
export type MixinArguments = any[];

type ContainerClass = abstract new (...args: MixinArguments) => Container;

/** Boxes whose inside must be arranged before the next frame is drawn. */
const waiting = new Set<Box>();
const stages = new WeakSet<Container>();

/**
 * Gives a PixiJS class a layout box: `width` and `height` are the size of the box and never scale what is in
 * it. A box is as large as its own `width` and `height` say, else as its constraints make it, else as its
 * content. Subclasses override `measure` to tell the size of their content, `arrange` to place what is inside.
 */
export function boxed<B extends ContainerClass>(Base: B) {
  abstract class BoxClass extends Base {
    /** Marks every class made by `boxed`; see `isBox`. */
    readonly isLayoutBox = true;
    #name = '';
    #ownWidth = Number.NaN;
    #ownHeight = Number.NaN;
    #givenWidth = Number.NaN;
    #givenHeight = Number.NaN;
    #lastWidth = Number.NaN;
    #lastHeight = Number.NaN;
    #minWidth = 0;
    #minHeight = 0;
    #maxWidth = Number.POSITIVE_INFINITY;
    #maxHeight = Number.POSITIVE_INFINITY;
    #constraints: Constraints = FREE;
    #includeInLayout = true;
    #onStage = false;
    #dirty = true;
    #contentFor: number | undefined;
    #contentWidth = 0;
    #contentHeight = 0;

    constructor(...args: MixinArguments) {
      super(...args);
      this.on('added', added, this);
      this.on('removed', removed, this);
    }

    /** A name for code to find the object by; PixiJS's `label` stays what it is. */
    override get name(): string {
      return this.#name;
    }
    override set name(value: string) {
      this.#name = value;
    }

    override get width(): number {
      const { percentWidth } = this.#constraints;
      if (!Number.isNaN(this.#ownWidth) && Number.isNaN(percentWidth)) return this.#ownWidth;
      const width = Number.isNaN(this.#givenWidth) ? this.content(Number.NaN).width : this.#givenWidth;
      return Math.min(this.#maxWidth, Math.max(this.#minWidth, width));
    }
    /** Points, or NaN to follow the content. Skins may also say "50%"; code sets `percentWidth`. */
    override set width(value: number | string) {
      const percent = percentOf(value);
      this.#constrain('percentWidth', percent);
      const width = Number.isNaN(percent) ? Number(value) : Number.NaN;
      if (Object.is(width, this.#ownWidth)) return;
      this.#ownWidth = width;
      this.invalidateSize();
    }

    override get height(): number {
      const { percentHeight } = this.#constraints;
      if (!Number.isNaN(this.#ownHeight) && Number.isNaN(percentHeight)) return this.#ownHeight;
      const height = Number.isNaN(this.#givenHeight)
        ? this.content(this.#knownWidth()).height
        : this.#givenHeight;
      return Math.min(this.#maxHeight, Math.max(this.#minHeight, height));
    }
    /** Points, or NaN to follow the content. Skins may also say "50%"; code sets `percentHeight`. */
    override set height(value: number | string) {
      const percent = percentOf(value);
      this.#constrain('percentHeight', percent);
      const height = Number.isNaN(percent) ? Number(value) : Number.NaN;
      if (Object.is(height, this.#ownHeight)) return;
      this.#ownHeight = height;
      this.invalidateSize();
    }

    override setSize(value: number | { width: number; height?: number }, height?: number): void {
      const size = typeof value === 'number' ? { width: value, height: height ?? value } : value;
      this.width = size.width;
      this.height = size.height ?? size.width;
    }
    override getSize(out: Size = { width: 0, height: 0 }): Size {
      out.width = this.width;
      out.height = this.height;
      return out;
    }

    /** True when the width was set, so that neither content nor parent decides it. */
    get hasOwnWidth(): boolean {
      return !Number.isNaN(this.#ownWidth);
    }
    get hasOwnHeight(): boolean {
      return !Number.isNaN(this.#ownHeight);
    }

    /** True while only the content decides the width. */
    get hasFreeWidth(): boolean {
      return !this.hasOwnWidth && Number.isNaN(this.#givenWidth);
    }

    get minWidth(): number {
      return this.#minWidth;
    }
    set minWidth(value: number) {
      this.#minWidth = value;
      this.invalidateSize();
    }
    get minHeight(): number {
      return this.#minHeight;
    }
    set minHeight(value: number) {
      this.#minHeight = value;
      this.invalidateSize();
    }
    get maxWidth(): number {
      return this.#maxWidth;
    }
    set maxWidth(value: number) {
      this.#maxWidth = value;
      this.invalidateSize();
    }
    get maxHeight(): number {
      return this.#maxHeight;
    }
    set maxHeight(value: number) {
      this.#maxHeight = value;
      this.invalidateSize();
    }

    get left(): number {
      return this.#constraints.left;
    }
    set left(value: number) {
      this.#constrain('left', value);
    }
    get right(): number {
      return this.#constraints.right;
    }
    set right(value: number) {
      this.#constrain('right', value);
    }
    get top(): number {
      return this.#constraints.top;
    }
    set top(value: number) {
      this.#constrain('top', value);
    }
    get bottom(): number {
      return this.#constraints.bottom;
    }
    set bottom(value: number) {
      this.#constrain('bottom', value);
    }
    get horizontalCenter(): number {
      return this.#constraints.horizontalCenter;
    }
    set horizontalCenter(value: number) {
      this.#constrain('horizontalCenter', value);
    }
    get verticalCenter(): number {
      return this.#constraints.verticalCenter;
    }
    set verticalCenter(value: number) {
      this.#constrain('verticalCenter', value);
    }
    get percentWidth(): number {
      return this.#constraints.percentWidth;
    }
    set percentWidth(value: number) {
      this.#constrain('percentWidth', value);
    }
    get percentHeight(): number {
      return this.#constraints.percentHeight;
    }
    set percentHeight(value: number) {
      this.#constrain('percentHeight', value);
    }
    get constraints(): Readonly<Constraints> {
      return this.#constraints;
    }

    /** False leaves the box where code puts it: the parent's layout passes it over. */
    get includeInLayout(): boolean {
      return this.#includeInLayout;
    }
    set includeInLayout(value: boolean) {
      if (this.#includeInLayout === value) return;
      this.#includeInLayout = value;
      this.#tellParent();
    }

    get scaleX(): number {
      return this.scale.x;
    }
    set scaleX(value: number) {
      this.scale.x = value;
    }
    get scaleY(): number {
      return this.scale.y;
    }
    set scaleY(value: number) {
      this.scale.y = value;
    }
    get skewX(): number {
      return this.skew.x;
    }
    set skewX(value: number) {
      this.skew.x = value;
    }

    /** Whether the box hangs, through all its parents, on a stage that is drawn. */
    get onStage(): boolean {
      return this.#onStage;
    }

    /** The size that the content asks for, where the width is known (else NaN). Measured once until it changes. */
    content(knownWidth: number): Size {
      if (this.#contentFor === undefined || !Object.is(this.#contentFor, knownWidth)) {
        const size = this.measure(knownWidth);
        this.#contentWidth = size.width;
        this.#contentHeight = size.height;
        this.#contentFor = knownWidth;
      }
      return { width: this.#contentWidth, height: this.#contentHeight };
    }

    /** The size that this box would take if nothing stretched it. */
    preferred(knownWidth: number): Size {
      const width = this.hasOwnWidth ? this.#ownWidth : knownWidth;
      const content = this.hasOwnWidth && this.hasOwnHeight ? { width: 0, height: 0 } : this.content(width);
      const clampedWidth = Math.min(this.#maxWidth, Math.max(this.#minWidth, content.width));
      const clampedHeight = Math.min(this.#maxHeight, Math.max(this.#minHeight, content.height));
      return {
        width: Number.isNaN(width) ? clampedWidth : width,
        height: this.hasOwnHeight ? this.#ownHeight : clampedHeight,
      };
    }

    /** To be called when the content's size may have changed: this box and those around it are laid out anew. */
    invalidateSize(): void {
      this.#contentFor = undefined;
      this.invalidateLayout();
      this.#tellParent();
    }

    /** To be called when only the inside must be arranged anew, before the next frame. */
    invalidateLayout(): void {
      this.#dirty = true;
      waiting.add(this as unknown as Box);
    }

    /** A child's size, place or presence changed. */
    childChanged(): void {
      if (this.hasOwnWidth && this.hasOwnHeight) this.invalidateLayout();
      else this.invalidateSize();
    }

    /**
     * Lays out this box at once, for callers that need sizes before the next frame. A box of fixed size that lies in it
     * and whose own content has changed still waits for the frame, unless it is asked itself.
     */
    validateNow(): void {
      let top = this as unknown as Box;
      for (let box: Container | null = this; box; box = box.parent) {
        if (isBox(box) && waiting.has(box)) top = box;
      }
      top.arrangeNow();
      if (this.#dirty) this.arrangeNow();
    }

    /**
     * Tells a box of free width how much room there is for it, before it is placed; the height is 0 where others may stand
     * above or below. Texts that need more get smaller. True when that changed the size.
     */
    fitInto(_width: number, _height: number): boolean {
      return false;
    }

    /** The content's size changed by `fitInto`: those around the box are being laid out already. */
    protected forgetContent(): void {
      this.#contentFor = undefined;
      this.#dirty = true;
    }

    /** The parent's layout gives the size; NaN leaves that side to the box itself. */
    give(width: number, height: number): void {
      this.#givenWidth = width;
      this.#givenHeight = height;
      if (this.#dirty || this.width !== this.#lastWidth || this.height !== this.#lastHeight)
        this.arrangeNow();
    }

    arrangeNow(): void {
      const { width, height } = this;
      const resized = width !== this.#lastWidth || height !== this.#lastHeight;
      this.#lastWidth = width;
      this.#lastHeight = height;
      this.#dirty = false;
      waiting.delete(this as unknown as Box);
      if (resized) this.resized(width, height);
      this.arrange(width, height);
      if (resized) this.emit('resize');
    }

    /** Puts the box with its drawn top left corner at this place of the parent; NaN keeps a coordinate. */
    moveTo(x: number, y: number): void {
      const corner = this.corner();
      if (!Number.isNaN(x)) this.x = x - corner.x;
      if (!Number.isNaN(y)) this.y = y - corner.y;
    }

    /** The room that the box takes in its parent: its size under scale and rotation. */
    room(): Size {
      if (this.#plain()) return { width: this.width, height: this.height };
      const { a, b, c, d } = this.#matrix();
      const { width, height } = this;
      return {
        width: Math.abs(a * width) + Math.abs(c * height),
        height: Math.abs(b * width) + Math.abs(d * height),
      };
    }

    /** Where the drawn top left corner lies, seen from `x` and `y`. */
    protected corner(): { x: number; y: number } {
      const { width, height } = this;
      const offset = this.startOfBox();
      if (this.#plain()) return { x: offset.x - this.pivot.x, y: offset.y - this.pivot.y };
      const { a, b, c, d } = this.#matrix();
      const left = offset.x - this.pivot.x;
      const top = offset.y - this.pivot.y;
      return {
        x: a * left + c * top + Math.min(0, a * width) + Math.min(0, c * height),
        y: b * left + d * top + Math.min(0, b * width) + Math.min(0, d * height),
      };
    }

    /** The box's own top left corner in its own coordinates; pictures with an anchor start left of 0. */
    protected startOfBox(): { x: number; y: number } {
      return { x: 0, y: 0 };
    }

    /** The size of the content. `knownWidth` is the width that it will get, or NaN when it is free. */
    protected measure(_knownWidth: number): Size {
      return { width: 0, height: 0 };
    }

    /** Places what is inside a box of this size. */
    protected arrange(_width: number, _height: number): void {}

    /** The size changed; called before `arrange`. */
    protected resized(_width: number, _height: number): void {}

    /** The box came onto the stage. */
    protected enterStage(): void {}

    /** The box left the stage. */
    protected leaveStage(): void {}

    /** Called by the tree, not by hand. */
    setOnStage(value: boolean): void {
      if (this.#onStage === value) return;
      this.#onStage = value;
      if (value) this.enterStage();
      else this.leaveStage();
      this.emit(value ? 'addedToStage' : 'removedFromStage');
    }

    containsPoint(point: { x: number; y: number }): boolean {
      const { x, y } = this.startOfBox();
      return isInReach(this, { x: point.x - x, y: point.y - y });
    }

    #constrain(key: keyof Constraints, value: number): void {
      if (Object.is(this.#constraints[key], value)) return;
      if (this.#constraints === FREE) this.#constraints = { ...FREE };
      this.#constraints[key] = value;
      this.#tellParent();
    }

    #tellParent(): void {
      const { parent } = this;
      if (parent && isBox(parent)) parent.childChanged();
    }

    #knownWidth(): number {
      return this.hasOwnWidth ? this.#ownWidth : this.#givenWidth;
    }

    /**
     * True while the box is drawn as laid out. A transform about an `origin` is a visual effect, such as the
     * shrinking of a pressed button, and moves nothing around it.
     */
    #plain(): boolean {
      const { scale, origin } = this;
      if (origin.x || origin.y) return true;
      return scale.x === 1 && scale.y === 1 && !this.rotation && !this.skew.x && !this.skew.y;
    }

    #matrix(): { a: number; b: number; c: number; d: number } {
      this.updateLocalTransform();
      return this.localTransform;
    }
  }
  return BoxClass;
}

/** What every component of this engine is: a PixiJS container with a layout box. */
export type Box = InstanceType<ReturnType<typeof boxed<typeof Container>>>;

export function isBox(value: Container): value is Box {
  return 'isLayoutBox' in value;
}

/** Makes this container the root of what is drawn: everything below it is on the stage. */
export function markStage(root: Container): void {
  stages.add(root);
  tellStage(root, true);
}

/** Lays out everything that changed since the last frame, outer boxes first. */
export function layOutNow(): void {
  // Arranging may change boxes again, rarely more than once; a layout that never settles must not hang the game.
  for (let round = 0; waiting.size && round < 8; round++) {
    const boxes = [...waiting].map((box) => ({ box, depth: depthOf(box) }));
    boxes.sort((one, other) => one.depth - other.depth);
    for (const { box } of boxes) {
      if (box.destroyed) waiting.delete(box);
      else if (waiting.has(box)) box.arrangeNow();
    }
  }
}

clock.onFrame('layout', layOutNow);

function added(this: Container, parent: Container): void {
  if (isBox(parent) && (this as Box).includeInLayout) parent.childChanged();
  if (isOnStage(parent)) tellStage(this, true);
}

function removed(this: Container, parent: Container): void {
  const box = this as Box;
  if (isBox(parent) && box.includeInLayout) parent.childChanged();
  if (box.onStage) tellStage(box, false);
}

function isOnStage(container: Container): boolean {
  for (let at: Container | null = container; at; at = at.parent) {
    if (stages.has(at)) return true;
    if (isBox(at)) return at.onStage;
  }
  return false;
}

function tellStage(container: Container, value: boolean): void {
  if (isBox(container)) container.setOnStage(value);
  // A child that reacts may change the list of children.
  for (const child of [...container.children]) if (child.parent === container) tellStage(child, value);
}

function depthOf(box: Container): number {
  let depth = 0;
  for (let at = box.parent; at; at = at.parent) depth++;
  return depth;
}

function percentOf(value: number | string): number {
  return typeof value === 'string' && value.endsWith('%') ? Number.parseFloat(value) : Number.NaN;
}
