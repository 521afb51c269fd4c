/*
 * Turns a table of poses into endless tweens, one chain for each picture. A chain sets its start
 * pose, then runs its waits and moves in order and begins again. The steps of each entry add up to
 * 9300 ms (2700 + 5400 + 1200 in the first), and this equal length keeps the handovers in step
 * round after round. Whoever changes one time must make up for it within the same entry.
 */
import type { Image } from '@/engine/ui/Image';
import type { Scope } from '@/framework/view/Scope';

interface Pose {
  alpha?: number;
  scale?: number;
  angle?: number;
  x?: number;
  y?: number;
}

/** Where a picture starts, then its moves and pauses in milliseconds. */
type Loop = readonly [start: Pose, ...steps: ([to: Pose, time: number] | number)[]];

/** Six wisps rise from the censer, and three lights turn behind it; each takes over where another ends. */
const LOOPS: readonly Loop[] = [
  [
    { alpha: 0, scale: 1.24, angle: 0, x: 322, y: 692 },
    [{ alpha: 1, scale: 1.1, angle: -3.7, y: 606 }, 2700],
    [{ scale: 0.83, angle: -11, y: 435 }, 5400],
    [{ alpha: 0.56, scale: 0.768, angle: -12.7, y: 397 }, 1200],
  ],
  [
    { alpha: 0.56, scale: 0.768, angle: -12.7, x: 322, y: 397 },
    [{ alpha: 0, scale: 0.69, angle: -15, y: 348 }, 1500],
    7800,
  ],
  [
    { alpha: 0, scale: 1.24, angle: 0, x: 396, y: 699 },
    3000,
    [{ alpha: 1, scale: 1.1, angle: 7.3, y: 613 }, 2700],
    [{ scale: 0.92, angle: 17.1, y: 499 }, 3600],
  ],
  [
    { alpha: 1, scale: 0.92, angle: 17.1, x: 396, y: 499 },
    [{ scale: 0.83, angle: 22, y: 441 }, 1750],
    [{ alpha: 0, scale: 0.68, angle: 30, y: 349 }, 2750],
    4800,
  ],
  [
    { alpha: 0, scale: 1.24, angle: 0, x: 322, y: 692 },
    6250,
    [{ alpha: 1, scale: 1.1, angle: -9.8, y: 606 }, 2750],
    [{ scale: 1.085, angle: -11.1, y: 595 }, 300],
  ],
  [
    { alpha: 1, scale: 1.085, angle: -11.1, x: 322, y: 595 },
    [{ scale: 0.83, angle: -29.4, y: 435 }, 4950],
    [{ alpha: 0, scale: 0.68, angle: -40, y: 342 }, 2750],
    1600,
  ],
  [{ alpha: 0, scale: 2.6, angle: 0 }, [{ alpha: 0.5, angle: 120 }, 9300]],
  [{ alpha: 0.5, scale: 2.6, angle: 120 }, [{ angle: 240 }, 9300]],
  [{ alpha: 0.5, scale: 2.6, angle: 240 }, [{ alpha: 0, angle: 360 }, 9300]],
];

/** Moves the pictures of the sect's yard, counted from 1, until the scope ends. */
export function playScenery(scope: Scope, pictureOf: (place: number) => Image | undefined): void {
  LOOPS.forEach(([start, ...steps], index) => {
    const picture = pictureOf(index + 1);
    if (!picture) return;
    // Scaling and turning go about the middle of the picture.
    picture.pivot.set(picture.width / 2, picture.height / 2);
    // The lights name no x or y, so they stay where the picture already is.
    let pose = { alpha: 1, scale: 1, angle: 0, x: picture.x, y: picture.y, ...start };
    const chain = scope.tween(picture, { loop: true }).set(pose);
    for (const step of steps) {
      if (typeof step === 'number') chain.wait(step);
      else {
        // A step names only what changes; the rest carries over. The first wisp's second move
        // gives scale, angle and y, and so keeps alpha 1 and x 322 from before.
        pose = { ...pose, ...step[0] };
        chain.to(pose, step[1]);
      }
    }
  });
}
