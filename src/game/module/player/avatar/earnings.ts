import type { OfflineReport } from './AvatarInfo';

/** How each resource has changed. Of one that was both lost and gained only the gain is told. */
export function earnings({ lost, ob }: OfflineReport = {}): ReadonlyMap<number, number> {
  const losses = (lost ?? []).map(({ k, v }) => [k, -v] as const);
  return new Map([...losses, ...(ob ?? []).map(({ k, v }) => [k, v] as const)]);
}
