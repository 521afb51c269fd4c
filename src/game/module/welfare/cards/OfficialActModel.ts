import { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { type CardState, OfficialActVo } from './OfficialActVo';

/** The event that holds the player's cards. Nothing in it counts as waiting, yet its icon glows for the salary. */
export class OfficialActModel extends ActivityBaseModel<CardState> {
  readonly cards = new OfficialActVo(this.state);

  /** The two-tier gift, which is entered from the cards; undefined when there is nothing left to see. */
  get gift(): ActivityBaseModel | undefined {
    const gift = ActivityUtil.getActivityModelById(ActivityIds.TtzlAct);
    return gift?.isExist && gift.getShowData().isShow ? gift : undefined;
  }

  override getActEff(): boolean {
    return (!this.state.rwe && this.cards.isGetReward()) || (this.gift?.getActEff() ?? false);
  }
}
