/*
 * Describes the invitation event in one record and builds its controller from it. The record
 * supplies the popups, the state, the bodies of the requests and the rule for showing the entry.
 * On construction the controller leaves two callbacks with the framework, which are run later: one
 * tells whether the invitation page is open, the other reports the inviter when the home screen
 * greets.
 */
import { ActivityEventController } from '@/common/activity/ActivityEventController';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ActivityRecord } from '@/common/activity/ActivityRecord';
import { homeGreetings } from '@/common/frame/homePieces';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { FunctionID } from '@/platform/FunctionID';
import { page } from '@/platform/page';
import { getRemainNum, inviterOf, markClaimed, own, state, texts } from './invitations';
import { YqhlActDetailItem } from './YqhlActDetailItem';
import { YqhlActDetailView } from './YqhlActDetailView';
import { YqhlActFirendItem } from './YqhlActFirendItem';
import { YqhlActView } from './YqhlActView';

// Done while the module loads, so that skins can find both classes by name.
registerComponents('invitation', { YqhlActDetailItem, YqhlActFirendItem });

const record: ActivityRecord<typeof state, typeof texts, unknown, typeof own> = {
  name: 'YqhlAct',
  ids: [ActivityIds.YQHLACT],
  popups: { YqhlAct: YqhlActView, YqhlActDetailView },
  state,
  texts,
  own,
  requests: {
    ACT_SHARE_REQ: { repeats: true },
    ACT_SHARE_REGISTER_REQ: { body: (inviter: string) => ({ inviter }) },
    ACT_SHARE_REFRESH_REQ: {},
    ACT_SHARE_REWARD_REQ: { body: (ty: number, num: number) => ({ ty, num }) },
    ACT_NUMREWARD_REQ: { body: (n: number) => ({ n }) },
  },
  // Claims are added to the event's own data. A later record with an empty list doesn't take them
  // back.
  taken: (event, { rw }) => markClaimed(event, rw),
  // The glow lasts while invitations are missing from the top target: with a target of 10, a count
  // of 7 leaves 3, and 12 leaves 0.
  show: (event) => ({ isShow: services.hasFeature(FunctionID.SHARE), showEff: getRemainNum(event) > 0 }),
};

/** Rewards for bringing friends into the game. */
export class YqhlActController extends ActivityEventController<
  typeof state,
  typeof texts,
  unknown,
  typeof own
> {
  constructor() {
    super(record);
    services.isInviting = () => App.ViewManager.isOpen(ViewConst.YqhlAct);
    homeGreetings.set(ControllerConst.YqhlAct, () => this.getCpQuery());
  }

  /** Names the inviter, if the player came by somebody's link. The server knows whether it has been told before. */
  getCpQuery(): void {
    // Without a running event nothing is sent, even if the link names somebody.
    if (!this.model.isExist) return;
    const inviter = inviterOf(page.cpQuery, String(services.gameCfg.channel));
    if (inviter !== undefined) void this.applyFunc(ProtoType.ACT_SHARE_REGISTER_REQ, inviter);
  }
}
