import type { OfflineReport } from './AvatarInfo';

/** How each resource has changed. Of one that was both lost and gained only the gain is told. */
export function earnings({ lost = [], ob = [] }: OfflineReport = {}): ReadonlyMap<number, number> {
  return new Map([...lost.map(({ k, v }) => [k, -v] as const), ...ob.map(({ k, v }) => [k, v] as const)]);
}
