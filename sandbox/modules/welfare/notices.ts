import { eventState, runEvents } from '@sandbox/events';
import { giving } from '@sandbox/giving';
import { REFUSED } from '@sandbox/growth';
import { defineSandbox, type Player } from '@sandbox/module';
import { ActivityIds } from '@/common/activity/ActivityIds';

const { EvaluateHasGift, FollowAct } = ActivityIds;
const REWARD = '79000:100;1005:1';

const rating = (player: Player) => eventState<{ rr: number }>(player, EvaluateHasGift);

/** The request for a rating, and the notice about the public account. */
export default defineSandbox({
  tables: runEvents({
    // It counts as taken until the stage below asks for it: it would lie over every first visit of the home screen.
    [EvaluateHasGift]: {
      atmp: { name: '评价有礼', param: '1', reward: REWARD },
      seconds: 3650 * 86_400,
      state: { rr: 1 },
    },
    [FollowAct]: {
      atmp: { name: '关注礼包' },
      state: {
        av: {
          txt: '一、搜索公众号<font color="0xbf4949">“仙途小报”</font>\\n 二、点击关注，回复“礼包”\\n 三、凭礼包码领取以下奖励',
          aw: '79000:88;1003:2;1205:1',
        },
      },
      icon: 'newspaper green',
    },
  }),
  replies: {
    REVIEWS_REVIEWSREWARD_REQ: (_request, _state, player) => {
      if (rating(player).rr) return REFUSED;
      rating(player).rr = 1;
      return giving(player, REWARD, { rr: 1 });
    },
  },
  stages: {
    评价有礼: {
      邀请评价: (_state, player) => {
        rating(player).rr = 0;
        return { ACTIVITY_REFRESH_PUSH: { id: EvaluateHasGift, rr: 0 } };
      },
    },
  },
  texts: { 12398: '关注公众号', 13137: '前往评价', 13138: '下次再说' },
  pictures: {
    pjyl_img_hero_png: { kind: 'hero', icon: 'stars-stack', tone: 'gold' },
    gzgg_img_hero_png: { kind: 'hero', icon: 'brush-scroll', tone: 'green' },
  },
  visits: [
    { open: ['EvaluateHasGiftView'], cause: 'the home screen opens, once a role, where there is a store' },
    ['FollowActView'],
  ],
});
