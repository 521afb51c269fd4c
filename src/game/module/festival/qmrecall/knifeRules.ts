/** Where a knife has landed: the ring, counted from the miss outside as 0, and the points that it is worth. */
export interface Landing {
  ring: number;
  points: number;
}

export const MISS: Landing = { ring: 0, points: 0 };

/** What a throw at this distance from the target hits. One that is closer than every ring has hit the innermost. */
export function landingAt(distanceMap: Readonly<Record<number, number>>, distance: number): Landing {
  const rings = Object.entries(distanceMap)
    .map(([points, least]) => ({ points: Number(points), least }))
    .sort((one, other) => one.points - other.points)
    .map((each, ring) => ({ ...each, ring }));
  const { ring, points } = rings.find(({ least }) => least <= distance) ?? rings.at(-1) ?? MISS;
  return { ring, points };
}

/** Milliseconds that a knife flies over a distance, in a play area of this height. */
export function flightTime(moveTime: number, height: number, distance: number): number {
  return Math.min(moveTime, (height / moveTime) * distance);
}
