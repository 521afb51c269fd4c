import { ControllerConst, type ControllerName } from '@/framework/ids/ControllerConst';

const RANGE = 1_000_000;

/** The areas, in the order of their ranges. */
const AREAS = [
  'player',
  'home',
  'battle',
  'growth',
  'estate',
  'social',
  'adventure',
  'contest',
  'welfare',
  'festival',
  'offer',
  'lottery',
] as const;

/**
 * The ids of a module's sample items: `const id = itemIds('growth', 'Acupoint')`, then `id(1)` to `id(999)`. Each area
 * has a million, and in it each controller a thousand, so nobody has to ask which are free. Below a million lie the
 * common samples and the items that code knows by number.
 */
export function itemIds(area: (typeof AREAS)[number], controller: ControllerName) {
  const first = (AREAS.indexOf(area) + 1) * RANGE + ControllerConst[controller] * 1000;
  return (place: number): number => first + place;
}

/** Whether a sample item is one of an area's. */
export const isOfArea = (area: (typeof AREAS)[number], itemId: number) =>
  Math.floor(itemId / RANGE) === AREAS.indexOf(area) + 1;
