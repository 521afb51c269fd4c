import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ProtoType } from '@/framework/ids/ProtoType';

/** What an event remembers whose icon glows until its page is opened. */
export const unjoined = { isJoin: false };

/** The player has opened the page. */
export function setJoin(event: Pick<ActivityBaseModel, 'notify'> & { own: typeof unjoined }): void {
  if (event.own.isJoin) return;
  event.own.isJoin = true;
  event.notify(ProtoType.ACTIVITY_REFRESH_PUSH);
}
