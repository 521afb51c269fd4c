/*
 * Offers a rating popup when the home screen greets the player, and holds the event's state and
 * texts for it. The constructor registers the greeting; `#offer` then checks the event, the role
 * and the host before it opens the view. The view sends the claim that is declared under
 * `requests`.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ActivityEventController } from '@/common/activity/ActivityEventController';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { fields, number } from '@/common/activity/readers';
import { SettingIds } from '@/common/config/SettingIds';
import { homeGreetings } from '@/common/frame/homePieces';
import { markSeen } from '@/common/markSeen';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { FunctionID } from '@/platform/FunctionID';
import { EvaluateHasGiftView } from './EvaluateHasGiftView';

/** `rr` is set once the reward is taken. */
const state = { rr: 0 };
const texts = { param: fields({ level: number }) };

/** Asks each role once to rate the game in the store. */
export class EvaluateHasGiftController extends ActivityEventController<typeof state, typeof texts> {
  constructor() {
    super({
      name: 'EvaluateHasGift',
      ids: [ActivityIds.EvaluateHasGift],
      popups: { EvaluateHasGiftView },
      state,
      texts,
      requests: { REVIEWS_REVIEWSREWARD_REQ: { gains: false } },
      gains: () => false,
    });
    homeGreetings.set(ControllerConst.EvaluateHasGift, () => this.#offer());
  }

  #offer(): void {
    const { model } = this;
    // Stops when the event is absent, the reward is taken or the role's level is too low.
    if (!model.isExist || model.state.rr || !AvatarUtil.getIsLvEnough(model.texts.param.level)) return;
    // `markSeen` comes last, so a role that fails an earlier check does not use up its one offer.
    if (!services.hasFeature(FunctionID.FANTI_H5) || !markSeen(SettingIds.Evaluate)) return;
    App.ViewManager.open(ViewConst.EvaluateHasGiftView);
  }
}
