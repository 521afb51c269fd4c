import { AvatarUtil } from '@/common/AvatarUtil';
import type { Numeric } from '@/framework/helpers/rewards';

/** Whether somebody is the player himself. */
export function isMe({ aid }: { aid: Numeric }): boolean {
  return String(aid) === String(AvatarUtil.getAid());
}
