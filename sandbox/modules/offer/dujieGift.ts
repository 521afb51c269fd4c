/*
 * Hands out one fixed gift on request, a single time for each event state. The flag ig records the
 * claim, and no handler here clears it, so a later request is refused.
 */
import { bagOf } from '@sandbox/Bag';
import { eventState, runEvents } from '@sandbox/events';
import { REFUSED } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { toPairList } from '@/framework/helpers/rewards';

const ID = ActivityIds.DuJieGiftAct;
const GIFT = '1007:2;1004:3;1302:5;79001:8000';

export default defineSandbox({
  tables: runEvents({
    [ID]: { icon: 'lightning-storm purple', atmp: { name: '渡劫礼包', reward: GIFT }, state: { ig: false } },
  }),
  replies: {
    ACT_DUJIEGIFT_REWARD_REQ: (_request, _state, player) => {
      const state = eventState<{ ig: boolean }>(player, ID);
      if (state.ig) return REFUSED;
      // Set before the gift is given, so that the check above catches a repeat.
      state.ig = true;
      const ob = toPairList(GIFT);
      return { body: { ig: true, ob }, pushes: bagOf(player).give(ob).news() };
    },
  },
  pictures: {
    djlb_img_banner_png: {
      kind: 'banner',
      icon: 'lightning-storm',
      tone: 'purple',
      text: '助君渡劫',
      size: [540, 240],
    },
  },
  visits: [['DuJieGiftActView']],
});
