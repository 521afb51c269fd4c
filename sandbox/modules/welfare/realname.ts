/*
 * Pays one reward a single time, guarded by the flag `alGet` in the event state. The rewards
 * listed in that state and those granted both come from `REWARD`.
 */
import { eventState, runEvents } from '@sandbox/events';
import { giving } from '@sandbox/giving';
import { REFUSED } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { toPairList } from '@/framework/helpers/rewards';

const ID = ActivityIds.REALNAME;
const REWARD = '79000:100;1003:2';

/** The reward for a proven name. The developer's channel has both name and phone. */
export default defineSandbox({
  tables: runEvents({
    [ID]: {
      atmp: { name: '实名认证' },
      seconds: 3650 * 86_400,
      state: { alGet: 0, rewards: toPairList(REWARD) },
    },
  }),
  // Sets the flag without giving anything, so once this hook has run the claim below is refused.
  yesterday: (_state, player) => {
    eventState<{ alGet: number }>(player, ID).alGet = 1;
  },
  replies: {
    ACT_AUTH_AWARD_REQ: (_request, _state, player) => {
      const state = eventState<{ alGet: number }>(player, ID);
      if (state.alGet) return REFUSED;
      // Set before the reward goes out, and no `newDay` here clears it again.
      state.alGet = 1;
      return giving(player, REWARD, { alGet: 1 });
    },
  },
  texts: {
    3348: '实名认证',
    3349: '绑定手机',
    3350: '已领取',
    3351: '领取奖励',
    3352: '前往验证',
    3353: '账号已在渠道实名认证者，可领取以下奖励',
    3354: '账号已在渠道绑定手机者，可领取以下奖励',
    3355: '前往绑定',
  },
  pictures: { smrz_img_banner_jpg: { icon: 'id-card', tone: 'jade', text: '仙籍在册', size: [672, 300] } },
  visits: [{ open: ['RealAct', ID], within: ['ActivityMain', ID] }],
});
