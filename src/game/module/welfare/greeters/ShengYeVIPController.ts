/*
 * Decides when the contact popup opens by itself, in two steps joined by the flag own.isDue.
 * Incoming records raise the flag, and the controller later lowers it and opens the view, once the
 * home head is open. It tries both when the followed event is heard and when a scene is entered,
 * because either may come last.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ActivityEventController } from '@/common/activity/ActivityEventController';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ActivityRecord } from '@/common/activity/ActivityRecord';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { loginState } from '@/framework/loginState';
import { follow } from '@/framework/module/hearing';
import { LoadEvent } from '@/login/game/LoadEvent';
import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';
import { ShengYeVIPView } from './ShengYeVIPView';
import { popsUp, type VipState } from './vipContact';

/** The popup waits for the home screen. */
const own = { isDue: false };
type NoTexts = Record<never, never>;

const record: ActivityRecord<VipState, NoTexts, undefined, typeof own> = {
  name: 'ShengYeVIP',
  ids: [ActivityIds.ShengYeVIP],
  popups: { ShengYeVIPView },
  state: { sv: { rg1: 0, rg2: 0 }, m: 0, rg: 0, n: 0 },
  own,
  show: (event) => ({ showLoginEff: event.getDayLoginRed() > 0 }),
  taken(event, { sv }, messageId) {
    // A record without sv leaves the flag as it was, as does a platform with this function off.
    if (!sv || !platform.enableFunc(FunctionID.IS_WECHAT_ATTENTION)) return;
    const { state } = event;
    // A lost connection brings the list anew, and is no login.
    const isLogin = messageId === ProtoType.ACTIVITY_LOADOPERATE_RES && !loginState.accountData.reconnect;
    // Once due, the popup stays due, even if a later record gives no reason for it. With pt 4, n
    // at 1 is enough on any record; with pt 2 only the first login counts.
    event.own.isDue ||= popsUp(state.sv.pt, isLogin && AvatarUtil.isFirstLogin(), state.n === 1);
  },
};

/** The contact of customer service for players who have spent enough. Its popup may open by itself. */
export class ShengYeVIPController extends ActivityEventController<VipState, NoTexts, undefined, typeof own> {
  constructor() {
    super(record);
    follow(this.id, () => App.readyNotify && this.#popIfDue());
    App.MessageCenter.addListener(LoadEvent.SCENE_ENTER, this.#popIfDue, this);
  }

  #popIfDue(): void {
    const { own } = this.model;
    if (!own.isDue || !App.ViewManager.isOpen(ViewConst.HomeHead)) return;
    // Lowered before the view opens, so the next call finds nothing due and one raising opens one
    // popup.
    own.isDue = false;
    App.ViewManager.open(ViewConst.ShengYeVIPView);
  }
}
