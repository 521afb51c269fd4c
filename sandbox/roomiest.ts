import type { GridPos } from '@/common/map/GridPos';

const TRIES = 30;

/**
 * Of some places that are thrown, the one with the most room around it: on a map names must not cover each other. They are
 * wide and low, so that neighbours in a row need twice the room.
 */
export function roomiest(throwPlace: () => GridPos, taken: readonly GridPos[]): GridPos {
  const roomAt = ({ x, y }: GridPos) =>
    Math.min(...taken.map((other) => Math.hypot((other.x - x) / 2, other.y - y)));
  let best = throwPlace();
  for (let left = TRIES; left > 0; left--) {
    const next = throwPlace();
    if (roomAt(next) > roomAt(best)) best = next;
  }
  return best;
}
