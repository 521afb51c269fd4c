import { eventState, runEvents } from '@sandbox/events';
import { paying } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { claimTier, tierText } from '@sandbox/offers';
import { ownLook } from '@sandbox/people';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { drawn, poolsText, weighed, winners } from './draws';

const ID = ActivityIds.ValuablesAct;
const GRADES = [10, 30, 50, 75, 100];

export default defineSandbox({
  tables: runEvents({
    [ID]: {
      icon: 'crystal-cluster purple',
      atmp: { name: '奇珍异宝', cost: '60', rank: tierText(GRADES), reward: poolsText() },
      state: { t: 25, tt: 34, tx: 3540, g: [10], r: winners().map(({ name, ob }) => ({ name, ob: [ob] })) },
    },
  }),
  replies: {
    YIBAO_LOTTERY_REQ: ({ num }, _state, player) => {
      const [state, count] = [eventState<{ t: number; tt: number; r: object[] }>(player, ID), Number(num)];
      return paying(player, state.t >= count && [], () => {
        const ob = drawn(count, weighed());
        state.t -= count;
        state.tt += count;
        state.r.push({ name: ownLook(player).n, ob: ob.slice(0, 2) });
        return { t: state.t, tt: state.tt, r: state.r, ob };
      });
    },
    YIBAO_CLAIM_REQ: claimTier(ID, { targets: GRADES, keys: ['num', 'tt', 'g'] }),
  },
  texts: {
    12901: '累计次数',
    12902: '剩余时间：{0}',
    12903: '每充值{0}仙石，可寻宝{1}次',
    12904: '已充值',
    12905: '剩余次数',
    12906: '寻宝一次',
    12907: '寻宝十次',
    12908: '1. 充值可得寻宝次数。\n2. 累计次数达到刻度，可开启宝箱。',
    12909: '累计宝箱',
    12910: '累计寻宝{0}次可领取（<font color="0xbf4949">{1}</font>/{2}）',
    12911: '累计寻宝{0}次可领取（<font color="0x4c773a">{1}</font>/{2}）',
    12912: '领取',
    12913: '已领取',
    12914: '累计次数不足',
    12915: '寻宝次数不足',
  },
  titles: { qzyb_fonts_title_png: '奇珍异宝' },
  groups: { release_1112: ['qzyb_img_bg_jpg'] },
  pictures: {
    qzyb_img_bg_jpg: { kind: 'backdrop', tone: 'purple', place: 'cave' },
    qzyb_img_hero_png: { kind: 'hero', icon: 'crystal-cluster', tone: 'pink' },
    qzyb_bar_bszma_png: { kind: 'bar', tone: 'gold' },
    qzyb_bar_bszmb_png: { kind: 'bar', tone: 'gray' },
    xulz_mc_zqybyb: { motion: 'rising', tone: 'pink', size: [400, 400] },
    xulz_mc_zqyb: { motion: 'burst', tone: 'purple', size: [400, 400] },
  },
  visits: [['ValuablesActMainView'], ['ValuablesActPreviewRewardView'], ['ValuablesActSumTipView', 30]],
});
