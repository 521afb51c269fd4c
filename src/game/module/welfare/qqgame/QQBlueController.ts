/*
 * Passes the blue diamond membership between the host, the model and the server. When a message
 * brings the event's record, the host is asked, and its answer goes into the model's own part and
 * on to the server if it is news or an earlier report did not succeed. Pushes about the role
 * change the same own part directly. The views, the prices and other labels then read the
 * membership from there.
 */
import { OPENINGS } from '@/common/activity/ActivityBaseModel';
import { ActivityEventController } from '@/common/activity/ActivityEventController';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { sources } from '@/common/label/sources';
import { memberPrice } from '@/common/products';
import { registerComponents } from '@/engine/ui/registry';
import { ProtoType } from '@/framework/ids/ProtoType';
import { LayerManager } from '@/framework/view/layers';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';
import { type BlueEvent, blueState, getAllRed } from './blueGifts';
import { type BlueMembership, type HostMembership, takeHostAnswer } from './membership';
import { QQBlueMainView } from './QQBlueMainView';
import { QQBlueTipsView } from './QQBlueTipsView';
import { QQGameConfig } from './QQGameConfig';
import { QQGiftItem } from './QQGiftItem';

registerComponents('qqgame', { QQGiftItem });

/** The messages that bring the event's record. */
const RECORDS = [...OPENINGS, ProtoType.ACTIVITY_REFRESH_PUSH];

/** The membership as changes of the role tell it. */
interface RoleBadge {
  isb?: number;
  iss?: number;
  isy?: number;
  blv?: number;
}

/** The privileges of the host's blue diamond. The host knows who is a member; the client passes it on to the server. */
export class QQBlueController extends ActivityEventController<
  typeof blueState,
  Record<never, never>,
  undefined,
  BlueMembership
> {
  constructor() {
    super({
      name: 'QQBlue',
      ids: [ActivityIds.QQBlue],
      popups: { QQBlueMainView },
      state: blueState,
      own: {},
      outlasts: 'own',
      requests: {
        BLUE_GETREWARD_REQ: { body: (type: number) => ({ type }) },
        BLUE_GETDAILYGIFT_REQ: {},
        BLUE_GIFTS_REQ: { body: (lv: number) => ({ lv }) },
        BLUE_CHECKEBLUE_REQ: {
          body: (isBlue: number, isSuper: number, isYear: number, lv: number | undefined) => ({
            isBlue,
            isSuper,
            isYear,
            lv,
          }),
        },
      },
      red: getAllRed,
      // Asks the host only on messages that bring the record, so the reply to the membership
      // report does not start another round.
      taken: (event, _body, messageId) => RECORDS.includes(messageId) && askHost(event),
    });
    this.views(LayerManager.UI_Main, { QQBlueTipsView });
    // The automatic notice is off because role pushes also come for other changes; the handler
    // gives notice itself when the membership is concerned.
    this.pushes<RoleBadge>({
      AVATAR_UPDATE_PUSH: { merge: (role) => this.#updateBlue(role), notify: false },
    });
    memberPrice.factor = () => QQGameConfig.blueRecharge;
    // A function, so each call reads the current membership, with level 0 as long as none is
    // known.
    sources.membership = () => ({ ...this.model.own, level: this.model.own.blueLv ?? 0 });
  }

  #updateBlue({ isb, iss, isy, blv }: RoleBadge): void {
    // A push without any of these values leaves the membership alone and wakes no listeners.
    if (!isb && !iss && !isy && !blv) return;
    const { own } = this.model;
    // A field that is missing keeps its earlier value, while a 0 clears it: with isb 0 and blv 3
    // the member flag becomes false and the level 3.
    own.isBlue = Boolean(isb ?? own.isBlue);
    own.isLuxury = Boolean(iss ?? own.isLuxury);
    own.isYear = Boolean(isy ?? own.isYear);
    own.blueLv = blv ?? own.blueLv ?? 0;
    this.model.notify(ProtoType.BLUE_CHECKEBLUE_RES);
  }
}

function askHost(event: BlueEvent): void {
  void platform.fireEvent(FireEventType.BLUE_ROLEINFO, async (answer: HostMembership) => {
    const { own } = event;
    if (!takeHostAnswer(own, answer) && !own.isUnreported) return;
    // Set before the wait, so that a report that never gets its answer still counts as open and is
    // repeated at the next record.
    own.isUnreported = true;
    const reply = await event.applyFunc(
      ProtoType.BLUE_CHECKEBLUE_REQ,
      Number(own.isBlue),
      Number(own.isLuxury),
      Number(own.isYear),
      own.blueLv,
    );
    // No reply at all also leaves the report open.
    own.isUnreported = !reply?.ok;
  });
}
