/** The room of a chapter on the strip, and of the empty one at each end. */
export const SLOT = { width: 339, height: 571 };

const PITCH = 340;
const HALF = PITCH / 2;

/** The scroll position at which each chapter stands in the middle. */
export function stopsOf(chapters: readonly number[]): Map<number, number> {
  return new Map(chapters.map((id, place) => [id, PITCH * (place + 1) - HALF]));
}

/** The chapter that a drag aims at when it ends here. Halfway between two it keeps the current one. */
export function aimedAt(stops: ReadonlyMap<number, number>, position: number, current: number): number {
  const ascending = [...stops].sort(([one], [other]) => one - other);
  const near = ascending.find(([, stop]) => Math.abs(stop - position) < HALF);
  const [lowest, highest] = [ascending[0], ascending.at(-1)];
  if (near) return near[0];
  if (highest && position >= highest[1]) return highest[0];
  return lowest && position <= lowest[1] ? lowest[0] : current;
}
