import { EventBoundary, type EventSystem, type FederatedEvent, FederatedPointerEvent } from 'pixi.js';
import { forgetFinger } from './drag';
import { strayTaps } from './StrayTaps';

/**
 * Finds whom a touch is for, as PixiJS does. It also tells when the system takes a finger away, for a call or a gesture
 * of its own: all that the finger had touched emit `pointercancel`, innermost first, and there is no tap.
 */
export class TouchBoundary extends EventBoundary {
  constructor(...root: ConstructorParameters<typeof EventBoundary>) {
    super(...root);
    this.addEventMapping('pointercancel', (event) => this.#cancel(event as FederatedPointerEvent));
    for (const end of ['pointerup', 'pointerupoutside', 'pointercancel']) {
      this.addEventMapping(end, (event) => forgetFinger((event as FederatedPointerEvent).pointerId));
    }
  }

  /** Takes the place of the one that a renderer brought. */
  static install(events: EventSystem): void {
    const boundary = new TouchBoundary();
    (events as { rootBoundary: EventBoundary }).rootBoundary = boundary;
    window.addEventListener('pointercancel', (native) => {
      const event = new FederatedPointerEvent(boundary);
      event.type = native.type;
      event.pointerId = native.pointerId;
      event.nativeEvent = native;
      boundary.mapEvent(event);
    });
  }

  override dispatchEvent(event: FederatedEvent, type?: string): void {
    const deliver = () => super.dispatchEvent(event, type);
    if (type === 'pointertap' && event instanceof FederatedPointerEvent) strayTaps.filter(event, deliver);
    else deliver();
  }

  #cancel(from: FederatedPointerEvent): void {
    const { pressTargetsByButton: pressed } = this.trackingData(from.pointerId);
    for (const button in pressed) {
      const target = this.findMountedTarget(pressed[button]!);
      delete pressed[button];
      const event = this.createPointerEvent(from, from.type, target);
      for (let at = target; at; at = at.parent!) {
        event.currentTarget = at;
        this.notifyTarget(event);
      }
      this.freeEvent(event);
    }
  }
}
