import { accAdd, accMul, accSub } from '@/framework/helpers/decimals';
import { below, type Chance } from '@/game/module/festival/shared/game/chance';
import type { Stretch } from './PrairieStyleConfig';

/** What the settings say of the way, in units of mileage. */
export interface Course {
  mapList: readonly Stretch[];
  /** Where the first group meets the runner. */
  refreshDistance: number;
  hurdleDistance: number;
  /** How many hurdles a group of each kind has. */
  type: Readonly<Record<number, number>>;
  /** The least gap after a group, and by how many tenths it may be wider. */
  refreshRange: { k: number; v: number };
}

/** Hurdles that come together, and the mileage at which they enter the track. */
export interface HurdleGroup {
  position: number;
  count: number;
}

/** The groups of a run in the order in which they enter. Each enters `lead` before it meets the runner. */
export function layOutCourse(course: Course, lead: number, chance?: Chance): HurdleGroup[] {
  const { mapList, refreshDistance, hurdleDistance, type, refreshRange } = course;
  const counts = new Map<number, number>();
  mapList.forEach((stretch, index) => {
    let position = accSub(index ? stretch[0] : refreshDistance, lead);
    for (const kind of kindsOf(stretch, chance)) {
      const count = type[kind] ?? 0;
      const gap = accAdd(refreshRange.k, accMul(below(refreshRange.v, chance), 0.1));
      counts.set(position, count);
      position = accAdd(position, accAdd(accMul(hurdleDistance, count), gap));
    }
  });
  const groups = [...counts].map(([position, count]) => ({ position, count }));
  return groups.sort((one, other) => one.position - other.position);
}

/** The stretch that a mileage lies on; beyond them all, the last. */
export function stretchAt(stretches: readonly Stretch[], mileage: number): Stretch | undefined {
  return stretches.find(([from, to]) => from - 1 < mileage && mileage <= to) ?? stretches.at(-1);
}

function kindsOf([, , , first, second, third, all]: Stretch, chance?: Chance): number[] {
  const kinds: number[] = [];
  [first, second, third].forEach((groups, index) => {
    for (let made = 0; made < groups; made++) kinds.splice(below(all, chance), 0, index + 1);
  });
  return kinds;
}
