import {
  type Container,
  EventBoundary,
  type EventSystem,
  type FederatedEvent,
  FederatedPointerEvent,
} from 'pixi.js';
import { Component } from './Component';
import { forgetFinger } from './drag';
import { List } from './List';
import { Pressable } from './Pressable';
import { FINGER, reachingTo } from './reach';
import { Scroller } from './Scroller';
import { strayTaps } from './StrayTaps';

/** Of the parts within a finger's reach, the nearest counts: the reach grows by so much until it has found one. */
const STEP = 8;

/**
 * Finds whom a touch is for, as PixiJS does, but what is small and tapped is reached from beside it, as far as its
 * neighbours leave room. It also tells when the system takes a finger away, for a call or a gesture of its own: all that
 * the finger had touched emit `pointercancel`, innermost first, and there is no tap.
 */
export class TouchBoundary extends EventBoundary {
  #isTouch = true;
  /** Whether parts are found too that take no touches just now. */
  #findsDisabled = false;

  constructor(...root: ConstructorParameters<typeof EventBoundary>) {
    super(...root);
    this.addEventMapping('pointercancel', (event) => this.#cancel(event as FederatedPointerEvent));
    for (const type of ['pointerdown', 'pointermove'])
      this.addEventMapping(type, (event) => strayTaps.follow(event as FederatedPointerEvent));
    for (const end of ['pointerup', 'pointerupoutside', 'pointercancel']) {
      this.addEventMapping(end, (event) => {
        const { pointerId } = event as FederatedPointerEvent;
        forgetFinger(pointerId);
        strayTaps.forget(pointerId);
      });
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

  override mapEvent(event: FederatedEvent): void {
    this.#isTouch = event.type !== 'pointermove';
    super.mapEvent(event);
    this.#isTouch = true;
  }

  /** Moves only ask what lies under the very point. */
  override hitTest(x: number, y: number): Container {
    const look = () => super.hitTest(x, y);
    const hit = look();
    if (!this.#isTouch || reachingTo(FINGER, look) === hit || this.#isOnDisabled(look)) return hit;
    // Between a button and a tapped word or picture, a finger means the button; in a tapped row it means the row.
    return nearest(hit, look, isButton) ?? (isTapped(hit) ? hit : (nearest(hit, look) ?? hit));
  }

  protected override hitTestRecursive(
    ...[target, mode, point, isHit, isPruned]: Parameters<EventBoundary['hitTestRecursive']>
  ): Container[] {
    const isDisabled = this.#findsDisabled && target instanceof Component && !target.enabled;
    if (isDisabled && target.visible && !isPruned(target, point) && isHit(target, point)) return [target];
    return super.hitTestRecursive(target, mode, point, isHit, isPruned);
  }

  override dispatchEvent(event: FederatedEvent, type?: string): void {
    const deliver = () => super.dispatchEvent(event, type);
    if (type === 'pointertap' && event instanceof FederatedPointerEvent) strayTaps.filter(event, deliver);
    else deliver();
  }

  /** A finger on a button that can't be used means that one, not a small neighbour of it. */
  #isOnDisabled(look: () => Container): boolean {
    this.#findsDisabled = true;
    const hit = look();
    this.#findsDisabled = false;
    return hit instanceof Component && !hit.enabled;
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

/** The part that a finger beside it reaches first, if what lies under the finger leaves it the tap. */
function nearest(hit: Container, look: () => Container, isMeant?: typeof isButton): Container | undefined {
  for (let size = STEP; size <= FINGER; size += STEP) {
    const reached = reachingTo(size, look, isMeant);
    if (reached !== hit && !isForItself(hit, reached)) return reached;
  }
  return undefined;
}

/** Buttons and check boxes, but no rows of lists. */
const isButton = (part: Container) => part instanceof Pressable && !(part.parent instanceof List);

/** Whether it, or something around it, wants taps; what scrolls only hears of them. */
function isTapped(hit: Container | null): boolean {
  for (let at = hit; at; at = at.parent)
    if (at.listenerCount('pointertap') > 0 && !(at instanceof Scroller)) return true;
  return false;
}

/** Whether what lies under the finger, or something around it that doesn't hold the other part too, wants the tap. */
function isForItself(hit: Container | null, other: Container): boolean {
  const around = new Set<Container>();
  for (let at: Container | null = other; at; at = at.parent) around.add(at);
  for (let at = hit; at && !around.has(at); at = at.parent)
    if (at.listenerCount('pointertap') > 0) return true;
  return false;
}
