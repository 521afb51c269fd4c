/*
 * Pays the gifts of two memberships, each with an event state of its own for what has been taken.
 * The module's state holds the level and ranks of the blue diamond, which one request fills in and
 * several gifts then depend on. Single gifts go through `giveOnce` and those for levels through
 * `giveTier`, both told which event and which key to use. `newDay` sets the keys of the daily
 * gifts back to 0.
 */
import { eventState, runEvents } from '@sandbox/events';
import { changed, initTable, REFUSED } from '@sandbox/growth';
import { defineSandbox, type GuardedVisit } from '@sandbox/module';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ViewConst } from '@/framework/ids/ViewConst';
import { giveOnce, giveTier } from './eventGift';

const { QQBlue, QQHall } = ActivityIds;

const settings = {
  blueRecharge: 0.8,
  blueNewPrice: '188仙石',
  blueNew: '79000:88;1002:10;1205:2;1601:2',
  blueLuxury: '79000:10;1004:1',
  blueYear: '79001:3000;1205:1',
  gameNew: '79000:50;1002:5;1601:1',
  gameDaily: '79001:1000;1002:1',
};
/**
 * Both amounts grow with the level: level 3 gives 79001:3000;1002:3. The table for levels 1 to 5
 * and the gift granted are both made here, so they stay equal.
 */
const dailyReward = (level: number) => `79001:${level * 1000};1002:${level}`;
const byLevel = {
  1: '79001:2000;1002:3',
  20: '79000:30;1004:2',
  60: '79000:80;1205:2',
  120: '1007:2;1011:1',
};
/**
 * `Object.entries` hands the levels over as strings, hence `Number`. Both level tables share these
 * rows, and both replies for levels are given `byLevel`, from which the rows are made.
 */
const levelRows = Object.fromEntries(
  Object.entries(byLevel).map(([lv, reward]) => [lv, { lv: Number(lv), reward }]),
);

/** The blue diamond and the game hall; `?host=hall` makes the player a member. */
export default defineSandbox({
  tables: {
    ...runEvents({
      [QQBlue]: {
        atmp: { name: '蓝钻特权' },
        state: { gifts: [] },
        icon: 'cut-diamond blue',
        entrance: { index: 4 },
      },
      [QQHall]: { atmp: { name: '大厅特权' }, state: { gifts: [] }, icon: 'gamepad cyan' },
    }),
    qqgame_init: initTable(settings),
    qqgame_bluedaily: Object.fromEntries(
      [1, 2, 3, 4, 5].map((bluelv) => [bluelv, { bluelv, reward: dailyReward(bluelv) }]),
    ),
    qqgame_bluelv: levelRows,
    qqgame_gamelv: levelRows,
  },
  // Until `BLUE_CHECKEBLUE_REQ` has filled these in, the zeros make the replies that read them
  // refuse.
  state: () => ({ isBlue: 0, isSuper: 0, isYear: 0, lv: 0 }),
  replies: {
    BLUE_CHECKEBLUE_REQ: (membership, state) => {
      // The fields are copied under the names they come with, so those have to be the names used
      // in the state.
      Object.assign(state, membership);
      return {};
    },
    BLUE_GETDAILYGIFT_REQ: (_request, { lv }, player) =>
      lv ? giveOnce(player, QQBlue, 'novice', settings.blueNew) : REFUSED,
    BLUE_GETREWARD_REQ: ({ type }, { isSuper, isYear, lv }, player) => {
      // Type 1 without a level falls through to the last line and is refused there, like a type
      // outside 1 to 3.
      if (type === 1 && lv) return giveOnce(player, QQBlue, 'dailyGift', dailyReward(lv));
      if (type === 2 && isSuper) return giveOnce(player, QQBlue, 'luxury', settings.blueLuxury);
      return type === 3 && isYear ? giveOnce(player, QQBlue, 'years', settings.blueYear) : REFUSED;
    },
    BLUE_GIFTS_REQ: ({ lv }, _state, player) => giveTier(player, QQBlue, 'gifts', lv, byLevel),
    HALL_GETNOVICE_REQ: (_request, _state, player) => giveOnce(player, QQHall, 'novice', settings.gameNew),
    HALL_GETDAILYGIFT_REQ: (_request, _state, player) =>
      giveOnce(player, QQHall, 'dailyGift', settings.gameDaily),
    HALL_GIFTS_REQ: ({ lv }, _state, player) => giveTier(player, QQHall, 'gifts', lv, byLevel),
  },
  // `novice` and `gifts` are not among the keys set back, so a new day does not renew them.
  newDay: (_state, player) => ({
    ACTIVITY_REFRESH_PUSH: [
      { id: QQBlue, ...changed(eventState(player, QQBlue), { dailyGift: 0, luxury: 0, years: 0 }) },
      { id: QQHall, ...changed(eventState(player, QQHall), { dailyGift: 0 }) },
    ],
  }),
  texts: {
    13356: '蓝钻贵族专享：新手礼包、每日礼包、成长礼包与充值折扣',
    13359: '<u>蓝钻官网</u>',
    13360: '新手礼包',
    13361: '每日礼包',
    13362: '等级礼包',
    13363: '从大厅进入即可领取',
    13364: '每日从大厅进入可领',
    13365: '境界达到{0}',
    13366: '领取',
    13367: '新手礼包',
    13368: '每日礼包',
    13369: '成长礼包',
    13370: '特权介绍',
    13371: '领取',
    13372: '蓝钻{0}级每日礼包',
    13373: '豪华蓝钻额外礼包',
    13374: '年费蓝钻额外礼包',
    13375: '境界达到{0}',
    13376: '蓝钻贵族特权',
    13377:
      '· 名字旁显示蓝钻标识<br/>· 充值享受折扣<br/>· 专属新手礼包与成长礼包<br/>· 每日礼包随蓝钻等级提升',
    13378: '更多特权，尽在官网',
    13379: '<u>前往蓝钻官网</u>',
    13380: '开通蓝钻后方可领取',
  },
  pictures: {
    qqlz_img_banner_png: { kind: 'banner', icon: 'cut-diamond', tone: 'blue', text: '蓝钻贵族' },
    qqdt_img_banner_png: { kind: 'banner', icon: 'rolling-dices', tone: 'cyan', text: '大厅专享' },
  },
  visits: [
    ['QQBlueMainView', QQBlue],
    ...(['QQBlueNoviceView', 'QQBlueDailyView', 'QQBlueGrowView', 'QQBluePrivilegeView'] as const).map(
      (tab): GuardedVisit<unknown> => ({ open: [tab], within: ['QQBlueMainView', ViewConst[tab]] }),
    ),
    { open: ['QQBlueTipsView'], cause: 'a mouse rests on the icon of the blue diamond' },
    ['QQHallMainView', QQHall],
  ],
});
