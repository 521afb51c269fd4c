import { anyOf } from '@sandbox/chance';
import { eventState, runEvents } from '@sandbox/events';
import { changed, paying } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { gift, granting, tierText } from '@sandbox/offers';
import { ActivityIds } from '@/common/activity/ActivityIds';

const ID = ActivityIds.welfareRecharge;
const GRADES = [6, 30, 68, 128];
const DRAWS = 5;

interface Lottery {
  g: number;
  lt: number;
}

/** The lottery of grades. The player has recharged enough for each. */
export default defineSandbox({
  tables: runEvents({
    [ID]: {
      icon: 'swap-bag red',
      atmp: { name: '充值福利', cost: `1,${DRAWS}`, reward: tierText(GRADES, (grade) => `${grade},10`) },
      state: { g: 0, lt: 0, dts: DRAWS, cids: Object.fromEntries(GRADES.map((grade) => [grade, grade])) },
    },
  }),
  replies: {
    WELFARE_CHARGE_LOTTERY_REQ: (_request, _state, player) => {
      const state = eventState<Lottery>(player, ID);
      return paying(player, !state.g && state.lt < DRAWS && [], () => {
        state.g = anyOf(GRADES)!;
        return { g: state.g, lt: ++state.lt };
      });
    },
    WELFARE_CHARGE_DRAW_REQ: (_request, _state, player) => {
      const state = eventState<Lottery>(player, ID);
      return granting(player, state.g > 0 && gift(GRADES.indexOf(state.g)), () => changed(state, { g: 0 }));
    },
    WELFARE_CHARGE_RESET_REQ: (_request, _state, player) => ({
      body: changed(eventState<Lottery>(player, ID), { g: 0 }),
    }),
  },
  texts: {
    7153: '重置成功',
    12142: '剩余次数：<font color="{0}">{1}</font>',
    12147: '充值记录',
    12148: '{0} 档：已充值 <font color="0x4c773a">{1}</font>',
  },
  titles: { czfl_fonts_title_png: '充值福利' },
  pictures: {
    czfl_img_bg_jpg: { kind: 'backdrop', tone: 'rose', place: 'dusk' },
    czfl_img_hero_png: { kind: 'hero', icon: 'swap-bag', tone: 'red' },
  },
  visits: [['WelfareRechargeMainView'], ['WelfareRechargeRecordView']],
});
