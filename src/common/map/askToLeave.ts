import { ViewConst } from '@/framework/ids/ViewConst';
import { askOnMap } from './askOnMap';
import type { Halt } from './WalkRules';

/** The arrival on an exit at which its keeper asks whether the player is sure. */
export function askToLeave(): Halt {
  return { waits: true, ask: () => askOnMap(ViewConst.MapFriendTip) };
}
