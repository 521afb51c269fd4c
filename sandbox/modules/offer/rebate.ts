import { bagOf } from '@sandbox/Bag';
import { eventState, runEvents } from '@sandbox/events';
import { isNewcomer } from '@sandbox/levelOf';
import { type Answer, defineSandbox, type Player } from '@sandbox/module';
import { countPayment, countSpending } from '@sandbox/offers';
import { EntryId } from '@/common/activity/ActEnterConfig';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { toPairList } from '@/framework/helpers/rewards';

interface Progress {
  num: number;
  alGet: number[];
}

const NOT_REACHED = 400;
/** Both count what has been paid for. */
const RECHARGED = 700;

type Rewards = Readonly<Record<number, string>>;

const rewards: Rewards = {
  60: '79001:2000;1002:5',
  300: '79001:8000;1004:3;1601:2',
  680: '1612:1;1205:2;1302:5',
  1280: '1007:3;1411:1;1605:1',
  3280: '1010:2;1206:1;1504:2',
  6480: '1011:1;1207:1;1613:1',
};

/** A new server gives what helps beginners along. */
const openingRewards: Rewards = {
  60: '1001:10;1301:10',
  300: '1003:5;1503:3;79000:60',
  680: '1005:3;1204:3;1605:1',
  1280: '1008:2;1411:1;79000:200',
  3280: '1009:2;1303:30;1612:1',
  6480: '1011:2;1504:2;79000:1000',
};

/** A rebate whose player has come that far. */
const rebate = (name: string, num: number, entrance: object, given = rewards) => ({
  atmp: {
    name,
    reward: Object.entries(given)
      .map(([target, reward]) => `${target},${reward}`)
      .join('|'),
  },
  // Who begins just now has paid nothing yet.
  state: (player: Player) => ({ num: isNewcomer(player) ? 0 : num, alGet: [] }),
  entrance: { group: 0, lv: 1, imm: 0, ...entrance },
});

/** Gives the reward for a target that is reached and not yet taken. */
const claim =
  (activityId: number, given = rewards): Answer<unknown> =>
  ({ num }, _state, player) => {
    const progress = eventState<Progress>(player, activityId);
    const target = Number(num);
    if (progress.num < target || progress.alGet.includes(target)) return { state: NOT_REACHED };
    progress.alGet.push(target);
    const ob = toPairList(given[target]);
    return { body: { alGet: progress.alGet, ob }, pushes: bagOf(player).give(ob).news() };
  };

/** Three rebates, each with rewards to claim and in a hub of its own. */
export default defineSandbox({
  tables: runEvents({
    [ActivityIds.CULREBATEACT]: rebate('充值返利', RECHARGED, {
      enter: EntryId.WONDERFUL,
      img: 'hd_btn_czfl_png',
      index: 1,
    }),
    // After the packs, which are marked as new each day: the hub opens on its first page.
    [ActivityIds.CONREBATEACT]: rebate('消费返利', 320, {
      enter: EntryId.GIFT,
      img: 'hd_btn_xffl_png',
      index: 9999,
    }),
    // After the races, so that this hub doesn't open on the same banner as the other.
    [ActivityIds.OpenRebateAct]: rebate(
      '开服返利',
      RECHARGED,
      { enter: EntryId.OPENSERVICE, img: 'hd_btn_kffl_png', index: 20 },
      openingRewards,
    ),
  }),
  yesterday: (_state, player) => {
    for (const id of [ActivityIds.CULREBATEACT, ActivityIds.CONREBATEACT]) {
      const progress = eventState<Progress>(player, id);
      progress.alGet = Object.keys(rewards)
        .map(Number)
        .filter((target) => target <= progress.num);
    }
  },
  replies: {
    ACT_CONSUME_REBATE_REQ: claim(ActivityIds.CONREBATEACT),
    ACT_RECHARGE_REBATE_REQ: claim(ActivityIds.CULREBATEACT),
    ACT_RECHARGE_REBATE2_REQ: claim(ActivityIds.OpenRebateAct, openingRewards),
  },
  paid: (productId, _state, player) =>
    countPayment(productId, player, {
      [ActivityIds.CULREBATEACT]: 'num',
      [ActivityIds.OpenRebateAct]: 'num',
    }),
  sees: (_request, _body, _state, player) => countSpending(player, { [ActivityIds.CONREBATEACT]: 'num' }),
  texts: {
    10220: '累计充值 <font color="0x833f03">{0}</font> 仙石',
    10223: '活动期间达成目标，另有厚礼相赠',
    10224: '活动期间累计消费，花去多少，皆有回馈',
    10225: '累计消费 <font color="0x833f03">{0}</font> 仙石',
    10232: '充值后奖励可随时领取，活动结束后不再发放',
    10233: '消费后奖励可随时领取，活动结束后不再发放',
    11490: '开服期间累计充值，助道友早登仙途',
  },
  pictures: {
    hd_btn_czfl_png: { icon: 'gold-stack', tone: 'gold' },
    hd_btn_xffl_png: { icon: 'pay-money', tone: 'jade' },
    hd_btn_kffl_png: { icon: 'receive-money', tone: 'orange' },
    lcfl_bg_bjt_png: { kind: 'banner', icon: 'open-treasure-chest', tone: 'red', text: '积玉堆金' },
    lcfl_bg_bjt1_png: { kind: 'banner', icon: 'cornucopia', tone: 'purple', text: '千金复来' },
  },
  visits: [
    { open: ['CulRebateActView'], within: ['WonderfulAct', ActivityIds.CULREBATEACT] },
    { open: ['ConRebateActView'], within: ['GiftMainView', ActivityIds.CONREBATEACT] },
    { open: ['OpenRebateActView'], within: ['OpenServiceAct', ActivityIds.OpenRebateAct] },
  ],
});
