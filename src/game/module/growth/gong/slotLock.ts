import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import type { Rich } from '@/engine/text/Rich';
import { trRich } from '@/framework/tr';

const OPENS_AT = 12773;

/** What an open slot says while it holds nothing. */
export const VACANT = 12772;

/** What a slot says that opens at this realm level; nothing once it is open. */
export function slotLock(level = 0): Rich | undefined {
  return AvatarUtil.getIsLvEnough(level)
    ? undefined
    : trRich(OPENS_AT, CultivationConfig.getBoundaryName(level));
}
