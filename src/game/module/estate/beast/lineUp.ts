import type { Numeric } from '@/framework/helpers/rewards';

/** The beasts' uids by position. An empty position is missing, or holds what names no beast. */
export type LineUp = Readonly<Record<number, Numeric | null | undefined>>;

export const POSITIONS: readonly number[] = [1, 2, 3, 4, 5, 6];

const NOBODY = '0';

/** The uids that stand in a line-up. */
export function membersOf(sm: LineUp): string[] {
  return Object.values(sm).flatMap((uid) => (uid && uid !== NOBODY ? String(uid) : []));
}

export function standsIn(sm: LineUp, uid: Numeric): boolean {
  return membersOf(sm).includes(String(uid));
}

/** A line-up as the server takes it, from the uids in the order of the positions. */
export function lineUpText(uids: readonly (Numeric | undefined)[]): string {
  return POSITIONS.map((_pos, index) => uids[index] ?? NOBODY).join(',');
}
