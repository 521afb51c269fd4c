import { type Container, FederatedPointerEvent, updateRenderGroupTransforms } from 'pixi.js';
import { clock } from '@/engine/clock';
import { layOutNow } from '@/engine/ui/Box';
import { TouchBoundary } from '@/engine/ui/TouchBoundary';

/** Fingers on a scene in Node: the events take the road through PixiJS that they take in a browser. */
export class Touches {
  readonly #boundary: TouchBoundary;

  constructor(readonly root: Container) {
    root.enableRenderGroup();
    this.#boundary = new TouchBoundary(root);
  }

  /** A busy client hears of the tap later than it was made, which a time stamp says. */
  tap(x: number, y: number, timeStamp?: number): void {
    this.down(x, y);
    this.#send('pointerup', x, y, 1, timeStamp);
  }

  /** Drags with a steady hand, one step a frame; the clock must be manual. */
  drag(from: [number, number], to: [number, number], steps = 10): void {
    this.down(...from);
    for (let step = 1; step <= steps; step++) {
      clock.advance(16);
      this.move(from[0] + ((to[0] - from[0]) * step) / steps, from[1] + ((to[1] - from[1]) * step) / steps);
    }
    this.up(...to);
  }

  /** What a touch would meet there. */
  at(x: number, y: number): Container | null {
    this.#layOut();
    return this.#boundary.hitTest(x, y);
  }

  down(x: number, y: number, pointerId = 1): void {
    this.#send('pointerdown', x, y, pointerId);
  }
  move(x: number, y: number, pointerId = 1): void {
    this.#send('pointermove', x, y, pointerId);
  }
  up(x: number, y: number, pointerId = 1): void {
    this.#send('pointerup', x, y, pointerId);
  }
  /** The system takes the finger away. */
  cancel(pointerId = 1): void {
    this.#send('pointercancel', 0, 0, pointerId);
  }

  #send(type: string, x: number, y: number, pointerId: number, timeStamp?: number): void {
    this.#layOut();
    const event = new FederatedPointerEvent(this.#boundary);
    event.type = type;
    event.pointerId = pointerId;
    event.pointerType = 'touch';
    event.isPrimary = pointerId === 1;
    event.button = 0;
    event.global.set(x, y);
    event.screen.set(x, y);
    event.nativeEvent = { type, timeStamp } as PointerEvent;
    this.#boundary.mapEvent(event);
  }

  #layOut(): void {
    layOutNow();
    updateRenderGroupTransforms(this.root.renderGroup!, true);
  }
}
