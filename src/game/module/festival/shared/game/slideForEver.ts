import type { Container } from 'pixi.js';
import { removeTweens } from '@/engine/motion/tween';
import type { Scope } from '@/framework/view/Scope';

/**
 * Slides scenery from where it is to the end of its way, and from then on over the whole way again and again, at so many
 * points a millisecond. Called anew, it goes on at the new speed.
 */
export function slideForEver(
  scope: Scope,
  scenery: Container,
  axis: 'x' | 'y',
  [start, end]: readonly [number, number],
  speed: number,
): void {
  const at = (place: number) => (axis === 'x' ? { x: place, y: scenery.y } : { x: scenery.x, y: place });
  removeTweens(scenery);
  if (speed <= 0) return;
  scope
    .tween(scenery)
    .to(at(end), Math.abs(end - scenery[axis]) / speed)
    .call(() => {
      scenery[axis] = start;
      scope
        .tween(scenery, { loop: true })
        .to(at(end), Math.abs(end - start) / speed)
        .set(at(start));
    });
}
