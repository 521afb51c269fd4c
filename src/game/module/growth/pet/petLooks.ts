import type { SlotData } from '@/common/growth/SlotIcon';
import { Palette } from '@/engine/Palette';
import type { Rich } from '@/engine/text/Rich';
import { toHtmlStr } from '@/framework/helpers/format';
import type { Numeric } from '@/framework/helpers/rewards';
import { PetConfig } from './PetConfig';
import { PetSkillQualityColor } from './PetConst';

/** What the steps of pets say when they can't be paid. */
export const SHORT = 1636;

/** A skill in the frame of its grade. */
export function skillSlot(id: Numeric | undefined, plainFrame = ''): SlotData {
  const { icon, skilllv } = PetConfig.getSkillBase(id) ?? {};
  return { icon, frame: PetConfig.frameOf('skillIcon', skilllv) ?? plainFrame };
}

/** A text in the colour of a skill's grade. */
export function inSkillColour(id: Numeric | undefined, text: Rich | string | undefined): Rich {
  return toHtmlStr(text, { color: PetSkillQualityColor[PetConfig.skillGrade(id)] ?? Palette.white });
}

/** The picture of a lock that is shut or open. */
export function lockPicture(isLocked: boolean): string {
  return isLocked ? 'jnxl_img_suos_png' : 'jnxl_img_jsuo_png';
}

/** "1:3" for each position that holds a pet. */
export function positionPairs(tids: readonly (number | undefined)[]): string[] {
  return tids.flatMap((tid, index) => (tid === undefined ? [] : [`${index + 1}:${tid}`]));
}
