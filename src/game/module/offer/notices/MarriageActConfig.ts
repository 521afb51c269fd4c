import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { toNumber } from '@/framework/helpers/rewards';

/** What the event that makes weddings cheaper means for their prices. Hear `ControllerConst.MarriageAct`. */
export class MarriageActConfig {
  static isRunning(): boolean {
    return ActivityUtil.getActivityModelById(ActivityIds.MARRIAGEACT)?.isEnd() === false;
  }

  /** The factor of a wedding's price; 1 while the event doesn't run. */
  static getActDiscout(): number {
    const event = ActivityUtil.getActivityModelById(ActivityIds.MARRIAGEACT);
    return (this.isRunning() && toNumber(event?.actData?.cost)) || 1;
  }
}
