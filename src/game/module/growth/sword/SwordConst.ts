import { HOLDINGS } from '@/common/item/holdings';
import { ControllerConst } from '@/framework/ids/ControllerConst';

/** The orders of the main screen, each at its place in the box. */
export const SwordListSortType = { quality: 0, level: 1, star: 2, power: 3 } as const;

/** The parts of a sword that are tempered. */
export const SWORD_PARTS = [1, 2, 3, 4] as const;

/** What the screens of sword spirits show depends on these. */
export const SWORDS_AND_HOLDINGS: readonly number[] = [ControllerConst.Sword, ...HOLDINGS];
