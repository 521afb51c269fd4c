/*
 * Ties the advert reward to its popup, its one request and a button on the home screen. The model
 * holds the rules on what is left and who has recharged, and the controller asks it whenever the
 * button's visibility is worked out.
 */
import { ActivityEventController } from '@/common/activity/ActivityEventController';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { enter } from '@/common/gates';
import { homeButtons } from '@/common/hubs/homeButtons';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { FunctionID } from '@/platform/FunctionID';
import { state, texts, VideoRewardModel } from './VideoRewardModel';
import { VideoRewardView } from './VideoRewardView';

/** A reward for watching an advert, a few times. */
export class VideoRewardController extends ActivityEventController<typeof state, typeof texts> {
  constructor() {
    super({
      name: 'VideoReward',
      ids: [ActivityIds.VideoReward],
      popups: { VideoRewardView },
      state,
      texts,
      requests: { WATCHREWARD_WATCH_REQ: {} },
    });
    this.model = new VideoRewardModel(this);
    // With a limit of 5 and 3 collected, 2 are left and the count allows the button; at 5
    // collected it is hidden.
    homeButtons.set('videoBtn', {
      isShown: () => this.model.isExist && this.model.getNum() > 0 && this.#canCollect(),
      tap: () => enter(ViewConst.VideoRewardView),
    });
  }

  /** Some channels have no adverts, and who has recharged enough needs none. */
  #canCollect(): boolean {
    return !services.hasFeature(FunctionID.VIDEO_BTN) || this.model.isRecharged();
  }

  override get model(): VideoRewardModel {
    return super.model as VideoRewardModel;
  }
  /**
   * The setter is needed beside the getter: a class that overrides the getter alone makes the
   * property read-only, and the assignment in the constructor would throw.
   */
  override set model(model: VideoRewardModel) {
    super.model = model;
  }
}
