import { Palette } from '@/engine/Palette';
import type { Rich } from '@/engine/text/Rich';
import { trRich } from '../tr';
import { CollectType } from './CollectType';

const LIMIT_TEXT = 11943;
const COLOR_LEFT = 0x4c337a;
const COLOR_NONE = Palette.red;

/** The purchase-limit line of a shop row: nothing but "no limit", or how many of how many are left. */
export function getDifI18(kind: number, left: number, limit: number): Rich {
  return getDifI18T(kind, left, limit);
}

/** The purchase-limit line with texts of the caller's own: one for no limit, one for every other kind. */
export function getDifI18T(
  kind: number,
  left: number,
  limit: number,
  unlimitedId = LIMIT_TEXT + CollectType.Never,
  limitedId = LIMIT_TEXT + kind,
): Rich {
  if (kind === CollectType.Never) return trRich(unlimitedId);
  return trRich(limitedId, left > 0 ? COLOR_LEFT : COLOR_NONE, left, limit);
}
