/*
 * Pays a fixed reward for each request until the day's limit is used up. The count `t` in the
 * event state rises with each payment and goes back to 0 in `newDay`.
 */
import { eventState, runEvents } from '@sandbox/events';
import { giving } from '@sandbox/giving';
import { changed, REFUSED } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { ActivityIds } from '@/common/activity/ActivityIds';

const ID = ActivityIds.VideoReward;
/**
 * Also goes into the event's `param`, so that text and reply share one limit.
 */
const LIMIT = 5;
const REWARD = '79000:20;79001:2000;1002:1';

/** A reward for an advert, which `?host=qq` plays. */
export default defineSandbox({
  tables: runEvents({
    [ID]: {
      atmp: { name: '视频福利', param: `${LIMIT},0,600`, reward: `1-999,${REWARD}` },
      state: { t: 0, c: 0 },
    },
  }),
  replies: {
    WATCHREWARD_WATCH_REQ: (_request, _state, player) => {
      const state = eventState<{ t: number }>(player, ID);
      // The reply carries the count after the payment, 1 to 5; a sixth request is refused.
      return state.t < LIMIT ? giving(player, REWARD, { t: ++state.t }) : REFUSED;
    },
  },
  newDay: (_state, player) => ({
    ACTIVITY_REFRESH_PUSH: { id: ID, ...changed(eventState<{ t: number }>(player, ID), { t: 0 }) },
  }),
  texts: {
    9173: '今日次数已用完',
    11791: '视频福利',
    11792: '看完一段视频即可领取奖励，\n今日还可领取 {0} 次。\n累计充值 {1} 元可免看直领。',
    13487: '直接领取',
  },
  pictures: { spfl_img_hero_png: { kind: 'hero', icon: 'bronze-mirror', tone: 'purple' } },
  visits: [['VideoRewardView']],
});
