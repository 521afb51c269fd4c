/*
 * Runs a campaign in which finished tasks earn money for a balance that can be drawn out. A task
 * first gets its mark `f` from `finishing`; `QQSPRING_MISSIONREWARD_REQ` then sets `g` and adds
 * the money, and `QQSPRING_DRAWCASH_REQ` moves money from `balance` to `withdraw`. All of this
 * lives in one event state, along with the lists of gains and withdrawals, of which the replies
 * send just the new entry. A second event holds a single exchange of coupons.
 */
import { eventState, runEvents } from '@sandbox/events';
import { changed, initTable, numbered, REFUSED } from '@sandbox/growth';
import { type Answer, defineSandbox, type Player } from '@sandbox/module';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { accAdd, accSub } from '@/framework/helpers/decimals';
import { giveOnce } from './eventGift';

const { QQSpring, QQSpringCard } = ActivityIds;

interface Campaign {
  balance: number;
  withdraw: number;
  /**
   * How often the reward of each task has been taken, by task id; a task without an entry counts
   * as 0.
   */
  mis: Record<number, number>;
  /**
   * `f` says that the task is done, `g` that its money has been taken, which needs `f` first.
   */
  missions: { id: number; f: boolean; g: boolean }[];
  takes: object[];
  draws: object[];
}

/**
 * The ids have to run from 1 without a gap and in this order: this list and `missions`, which is
 * made from it, are both looked up by id less one.
 */
const tasks = [
  { id: 1, type: 1, money: 0.5, limit: 900, describe: '登录游戏' },
  { id: 2, type: 2, money: 1.2, limit: 500, describe: '看完一次广告' },
  { id: 3, type: 3, money: 0.8, limit: 500, describe: '参与分享抽奖' },
  { id: 4, type: 4, money: 3, limit: 100, describe: '购买秒杀礼包' },
  { id: 5, type: 5, money: 5, limit: 20, describe: '邀请一位好友' },
];

const campaignOf = (player: Player) => eventState<Campaign>(player, QQSpring);

/**
 * Builds a reply that marks task `id` as done. `body` goes both into the campaign and into the
 * answer, so a purchase sets `buys` to 1 and tells of it at once. `um` carries just the one
 * mission that changed.
 */
const finishing =
  (id: number, body: object = {}): Answer<unknown> =>
  (_request, _state, player) => {
    const campaign = Object.assign(campaignOf(player), body);
    // For an id without a mission the mark lands on a throwaway object, instead of raising an
    // error.
    Object.assign(campaign.missions[id - 1] ?? {}, { f: true });
    return { body: { ...body, um: [{ id, f: true }] } };
  };

/** The spring campaign. `&launch={"springMod":2}` starts the game by a link of it, `{"act":"coupons"}` by that of the coupons. */
export default defineSandbox({
  tables: {
    ...runEvents({
      [QQSpring]: {
        atmp: { name: '新春红包' },
        state: {
          totalMoney: 5000,
          balance: 9.5,
          withdraw: 0,
          buys: 0,
          show: true,
          mis: { 1: 312, 5: 20 },
          missions: tasks.map(({ id }) => ({ id, f: id === 1, g: false })),
          // Together the balance.
          takes: [5, 4, 1, 1, 1].map((i, index) => ({
            u: index + 1,
            i,
            t: Date.now() - (5 - index) * 86_400_000,
            m: tasks[i - 1]!.money,
          })),
          draws: [],
        },
        icon: 'red-packet red',
      },
      [QQSpringCard]: { atmp: { name: '新春卡券' }, state: { exchange: 0 } },
    }),
    qqspring_init: initTable({ shortNum: 2, maxCash: 20, refreshTime: 60_000, seckillLimit: 1 }),
    qqspring_redbag: numbered(tasks),
  },
  replies: {
    QQSPRING_LOADJOIN_REQ: { body: { n: 25_816 } },
    QQSPRING_UPDATEINVITED_REQ: (_request, _state, player) => ({ body: { um: campaignOf(player).missions } }),
    QQSPRING_REGISTER_REQ: {},
    QQSPRING_SHOW_REQ: { body: { show: true } },
    QQSPRING_WATCHADS_REQ: finishing(2),
    QQSPRING_SHARE_REQ: finishing(3),
    QQSPRING_BUY_REQ: finishing(4, { buys: 1 }),
    QQSPRING_MISSIONREWARD_REQ: ({ id }, _state, player) => {
      const campaign = campaignOf(player);
      const [mission, task] = [campaign.missions[Number(id) - 1], tasks[Number(id) - 1]];
      // An unknown id, a task not yet done and one already paid are all refused. Task 1 starts out
      // done, so its 0.5 can be fetched at once and lifts the balance from 9.5 to 10.
      if (!task || !mission?.f || mission.g) return REFUSED;
      const taken = { u: campaign.takes.length + 1, i: id, t: Date.now(), m: task.money };
      mission.g = true;
      campaign.takes.push(taken);
      campaign.mis[task.id] = (campaign.mis[task.id] ?? 0) + 1;
      // The decimal helpers stand in for + and -, since plain floating point is inexact with
      // fractions: 0.1 + 0.2 does not equal 0.3.
      campaign.balance = accAdd(campaign.balance, task.money);
      return { body: { balance: campaign.balance, mis: campaign.mis, um: [{ id, g: true }], ut: [taken] } };
    },
    QQSPRING_DRAWCASH_REQ: ({ money }, _state, player) => {
      const campaign = campaignOf(player);
      const drawn = { u: campaign.draws.length + 1, t: Date.now(), m: Number(money) };
      if (drawn.m <= 0 || drawn.m > campaign.balance) return REFUSED;
      campaign.draws.push(drawn);
      // What leaves the balance enters `withdraw`, so their sum is kept: drawing 4 of 9.5 leaves
      // 5.5 and 4.
      campaign.balance = accSub(campaign.balance, drawn.m);
      campaign.withdraw = accAdd(campaign.withdraw, drawn.m);
      return { body: { balance: campaign.balance, withdraw: campaign.withdraw, ud: [drawn] } };
    },
    QQCARD_EXCHANGE_REQ: (_request, _state, player) => giveOnce(player, QQSpringCard, 'exchange', '79000:20'),
  },
  // `buys` alone goes back to 0; missions, balance and both lists carry over to the next day.
  newDay: (_state, player) => ({
    ACTIVITY_REFRESH_PUSH: {
      id: QQSpring,
      ...changed(eventState<{ buys: number }>(player, QQSpring), { buys: 0 }),
    },
  }),
  texts: {
    6126: '万',
    13590: '新春红包雨',
    13591: '好友邀你一同瓜分奖池',
    13592: '最高可得',
    13593: '元',
    13594: '人正在参与',
    13595: '恭喜获得',
    13596: '已存入余额，可随时提现',
    13597: '{0}元',
    13598: '提现成功',
    13599: '红包将在一日内到账',
    13600: '展开全部任务',
    13601: '<u>继续赚红包</u>',
    13602: '告诉好友',
    13603: '红包明细',
    13604: '提现记录',
    13605: '获得记录',
    13606: '提现到钱包',
    13607: '{0}-{1}-{2}',
    13608: '{0}元',
    13609: '新春红包',
    13610: '已有 {0} 位道友参与',
    13611: '奖池还剩',
    13612: '已提现',
    13613: '<u>查看明细</u>',
    13614: '余额',
    13615: '提现',
    13616: '余额请在活动结束前提现',
    13617: '<u>更多新春活动</u>',
    13618: '{0}元',
    13619: '红包会场',
    13620: '活动规则',
    13621: '红包已全部领完',
    13622: '多谢道友，新春大吉',
    13623: '邀请好友',
    13624: '收起任务',
    13625: '活动规则',
    13626:
      '一、活动期间完成任务，即可领取现金红包。<br/>二、每种红包数量有限，先到先得。<br/>三、余额可随时提现，单次至多 20 元。<br/>四、活动结束后，未提现的余额作废。',
    13627: '如有疑问，请联系客服',
    13628: '暂无可提现的余额',
    13629: '已完成 {0}/{1}，还可领',
    13630: '元',
    13631: '限量 {0} 份',
    13679: '元',
    13680: '单次至多提现 {0} 元',
  },
  pictures: {
    qqhb_img_banner_png: { kind: 'banner', icon: 'asian-lantern', tone: 'orange', text: '恭贺新禧' },
    qqhb_img_packet_png: { kind: 'hero', icon: 'red-packet', tone: 'gold' },
  },
  visits: [
    ['QQSpringMainView'],
    { open: ['QQSpringGoView', 5000, 258_000], cause: 'the game was started by a link of the prize pool' },
    ['QQSpringGetView', 0.5],
    ['QQSpringPutView', 9.5],
    ['QQSpringDetailView', 1],
    ['QQSpringRuleView'],
  ],
});
