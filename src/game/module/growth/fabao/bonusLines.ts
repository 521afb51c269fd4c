/*
 * Turns the bonus of a group into one rich text of coloured names and values.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { joinRich, type Rich } from '@/engine/text/Rich';
import { attributeRows } from '@/framework/helpers/attributes';
import { trRich } from '@/framework/tr';
import type { ResonanceRow } from './FaBaoConfig';

const BONUS = 767;
const VALUE_COLOUR = '0x307607';
const NAME_COLOUR = '0x38332e';

/** The bonus of a group, a line for each attribute that is wanted. */
export function bonusLines(row: ResonanceRow | undefined, isWanted = (_index: number) => true): Rich {
  // The index is counted before the filter, so wanting just index 1 gives the second attribute of
  // the whole bonus.
  const lines = attributeRows(row?.addition)
    .filter((_pair, index) => isWanted(index))
    .map(({ k, v }) => trRich(BONUS, NAME_COLOUR, AvatarConfig.getAttrNameById(k), VALUE_COLOUR, v));
  return joinRich(lines);
}
