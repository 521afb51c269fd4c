import { clock } from '../clock';

/** Something that changes from frame to frame. */
export interface Moving {
  tick(now: number): void;
}

/**
 * All that moves: tweens, clips and skeletons add themselves while they have something to do. What starts
 * during a frame gets its first tick in the next one.
 */
export const moving = new Set<Moving>();

clock.onFrame('motion', () => {
  const now = clock.now();
  for (const item of [...moving]) {
    if (!moving.has(item)) continue;
    try {
      item.tick(now);
    } catch (error) {
      // A listener that throws must not stop the others, nor keep its own flow waiting for an end.
      console.error(error);
    }
  }
});
