/*
 * Lets a player pray and then bless the prayers of others, with isPray as the switch between the
 * two phases. A prayer stores its reward in hope, beat turns it into a claimable prayReward once
 * the wait is over, and the claim hands it out and opens the blessing phase. A blessing is paid
 * from the bag, takes a prayer off the tree and counts towards both the daily limit and the
 * standings. A new day brings the prayer phase back, while the total in given stays.
 */
import { bagOf } from '@sandbox/Bag';
import { chance } from '@sandbox/chance';
import { changed, initTable, REFUSED } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { satFor } from '@sandbox/modules/player/avatar';
import { renew, trade } from '@sandbox/modules/player/shop';
import { person } from '@sandbox/people';
import { standings } from '@sandbox/standings';
import { timeLeft } from '@sandbox/timeLeft';
import { ItemIds } from '@/common/config/ItemIds';
import { RankIds } from '@/common/rank/RankIds';
import { toPairList } from '@/framework/helpers/rewards';
import { BlessBrayState } from '@/game/module/social/worldtree/WorldTreeConst';
import type { Prayer } from '@/game/module/social/worldtree/WorldTreeModel';

const WRONG_PHASE = 552;
const PRAYER_GONE = 555;

/**
 * Tier n of deplete pays for tier n of blessingAward: 500 of 79001 bring 10 of 79018, and 50 of
 * 79000 bring 160. Both lists must keep the same order and length. The numbers are texts here, so
 * the code converts them before it compares.
 */
const settings = {
  // Here the time to pray ends with the answer.
  startTime: '得偿所愿',
  closingTime: '00:00',
  number2: '3',
  deplete: '79001:500;79000:10;79000:50',
  blessingAward: '79018:10;79018:30;79018:160',
  event: '<font color="0x833f03">{0}</font>为<font color="0x833f03">{1}</font>赐福，世界树降下{2}',
  robotAvatar: 'sjs_head_robot_png',
  robotName: '云游散仙',
};

/** What prayers for wealth, cultivation and treasures bring. The second is worth two hours of sitting. */
const answersTo = (cultivation: number) => [
  `${ItemIds.stone}:8000`,
  `${ItemIds.exp}:${cultivation}`,
  '1205:1;1004:2',
];
/**
 * The records are built once, before there is a player to ask satFor about, so they show a fixed
 * amount of cultivation.
 */
const answered = answersTo(3_200_000);

/**
 * Five records share three rewards, so the modulo wraps: index 3 gives 3 % 3 = 0, the first reward
 * again, and index 4 the second. The offset of 11 keeps the two names of a record apart.
 */
const records = [0, 1, 2, 3, 4].map((index) => ({
  p: person(index).n,
  w: person(index + 11).n,
  r: toPairList(answered[index % answered.length]),
}));

interface State {
  /**
   * True while prayers are taken, false while blessings are. Either request answers WRONG_PHASE in
   * the other's time.
   */
  isPray: boolean;
  /**
   * Goes from canPray through wait and canGet to hasGot; praying() puts it back to the start.
   */
  prayState: number;
  prayReward: ReturnType<typeof toPairList>;
  /** The blessings of the day, and all that the player has ever given. */
  count: number;
  given: number;
  /**
   * Keyed by place on the tree, 1 to 5. A blessed place is deleted, so a lookup that finds nothing
   * means the prayer is gone.
   */
  prayers: Record<number, Prayer>;
  buyNum: Record<number, number>;
  /** When somebody blesses the player's prayer, and what it brings. */
  hope?: { at: number; reward: State['prayReward'] } | undefined;
}

// The ranking reads the lifetime total straight from the state, which is why the reset of a new
// day leaves given alone.
standings.set(RankIds.BlessGive, (player) => player.stateOf<State>('worldtree').given);
const WAIT = 3000;

/**
 * Places 1 to 4 take four people in a row after first: prayers(10) shows persons 11 to 14. Place 5
 * holds the NPC whatever first is.
 */
function prayers(first: number): State['prayers'] {
  const players = [1, 2, 3, 4].map((place) => [place, { w: { avo: person(first + place) } }]);
  return { ...Object.fromEntries(players), 5: { isNpc: true } };
}

const blessing = (state: State) => changed(state, { isPray: false });
/** Prayers and blessings are those of one day. */
const praying = (state: State) =>
  changed(state, {
    isPray: true,
    prayState: BlessBrayState.canPray,
    prayReward: [],
    count: 0,
    hope: undefined,
  });

/** The world tree. A prayer is answered after a moment, and with its reward the time to bless begins. */
export default defineSandbox<State>({
  state: () => ({
    isPray: true,
    prayState: BlessBrayState.canPray,
    prayReward: [],
    count: 0,
    given: 0,
    prayers: prayers(0),
    buyNum: {},
  }),
  veteran: blessing,
  beat: (state) => {
    // A beat without a waiting prayer, or before its moment, pushes nothing.
    if (!state.hope || timeLeft(state.hope.at)) return undefined;
    const prayReward = state.hope.reward;
    // Cleared so that the next beat doesn't announce the same reward again. The reward has to be
    // read out before this.
    state.hope = undefined;
    return { WORLDTREE_PUSH: changed(state, { prayState: BlessBrayState.canGet, prayReward }) };
  },
  // praying() doesn't deal with buyNum, so it is renewed beside it.
  newDay: (state) => ({ WORLDTREE_PUSH: { ...praying(state), buyNum: renew(state.buyNum) } }),
  stages: {
    世界树: {
      祈愿: (state) => ({ WORLDTREE_PUSH: praying(state) }),
      赐福: (state) => ({ WORLDTREE_PUSH: blessing(state) }),
    },
  },
  replies: {
    // hope and given are held back from the client: a waiting reward shows itself only through the
    // push of beat.
    WORLDTREE_LOAD_REQ: (_request, { hope: _hope, given: _given, ...state }) => ({
      body: { ...state, records },
    }),
    WORLDTREE_PRAY_REQ: ({ type }, state, player) => {
      if (!state.isPray) return { state: WRONG_PHASE };
      // type counts from 1 and the list from 0, so type 2 takes the cultivation. The amount is
      // worked out at the time of the prayer and kept in hope, so it doesn't change if the player
      // grows before the claim.
      const reward = toPairList(answersTo(satFor(120, player))[Number(type) - 1]);
      state.hope = { at: Date.now() + WAIT, reward };
      return { body: changed(state, { prayState: BlessBrayState.wait }) };
    },
    WORLDTREE_CLAIM_REQ: (_request, state, player) => {
      if (state.prayState !== BlessBrayState.canGet) return REFUSED;
      // prayState is what refuses a second claim, so it moves on before the reward goes into the
      // bag.
      state.prayState = BlessBrayState.hasGot;
      const ob = state.prayReward;
      const pushes = { ...bagOf(player).give(ob).news(), WORLDTREE_PUSH: blessing(state) };
      return { body: { prayState: state.prayState, ob }, pushes };
    },
    // The payment is the last of the checks, and the state changes after it. A refused blessing
    // thus leaves the prayer on the tree and the count as it was.
    WORLDTREE_BLESSING_REQ: ({ pos, cost }, state, player) => {
      if (state.isPray) return { state: WRONG_PHASE };
      if (!state.prayers[Number(pos)]) return { state: PRAYER_GONE };
      if (state.count >= Number(settings.number2)) return REFUSED;
      // Cuts both lists at the same tier and keeps the result a list, as pay and give take one.
      // For cost 2 it is slice(1, 2): 10 of 79000 to pay, 30 of 79018 to get.
      const chosen = (text: string) => toPairList(text).slice(Number(cost) - 1, Number(cost));
      const bag = bagOf(player);
      if (!bag.pay(chosen(settings.deplete))) return REFUSED;
      delete state.prayers[Number(pos)];
      state.given++;
      const ob = chosen(settings.blessingAward);
      // The count goes up before it is read, so the third blessing of the day answers 3 and a
      // fourth is refused above.
      return { body: { count: ++state.count, ob }, pushes: bag.give(ob).news() };
    },
    WORLDTREE_REFRESH_REQ: (_request, state) => {
      // Fills all five places anew, the blessed ones too, but leaves the count of the day alone.
      state.prayers = prayers(chance(90));
      return { body: { prayers: state.prayers, cd: 10_000 } };
    },
    WORLDTREE_EXCHANGE_REQ: ({ id, num }, { buyNum }, player) => {
      const reply = trade(id, num, buyNum, bagOf(player));
      // The body of the trade is kept and buyNum added, so the client gets the counts together
      // with the outcome.
      return { ...reply, body: { ...reply.body, buyNum } };
    },
  },
  tables: {
    worldtree_init: initTable(settings),
  },
  texts: {
    1300: '世界树祈愿',
    1301: '心诚则灵，道友今日所求为何？',
    1302: '祈愿时间：每日 {0} 起，{1}为止',
    1303: '祈愿',
    1304: '请先选择一个心愿',
    1305: '心愿已挂上世界树',
    1306: '此时不可祈愿',
    1307: '心愿已许，静候赐福',
    1308: '心愿已挂上枝头，静候有缘人赐福。',
    1309: '世界树回应了你的心愿。',
    1310: '领取',
    1311: '今日心愿已了，明日再来吧。',
    1312: '祈愿录',
    1313: '赐福榜',
    1314: '世界树赐福',
    1315: '今日赐福次数已用完',
    1316: '选择供品',
    1317: '供品越是珍贵，所得祈福值越多',
    1318: '赐福',
    1319: '请先选择供品',
    1320: '可得 {0} {1}',
    1321: '{0}不足',
    1324: '轻点枝头的道友，为其赐福',
    1325: '每日 {0} 起祈愿，{1}后可为他人赐福',
    1326: '名次',
    1327: '道友',
    1328: '赐福次数',
    1329: '每日可祈愿一次：财富得灵石八千，修为抵静坐两个小时，宝物得万年温玉一块、培元丹两枚。<br/>有道友为你赐福后，便可领取世界树的回应。<br/>领取之后，再点世界树，便可为他人赐福。',
    1330: '每日可赐福三次，每次选一位道友的心愿。<br/>供品分三等，越贵重，所得祈福值越多：十点、三十点或一百六十点。<br/>祈福值可在商店兑换宝物。',
    1337: '此时不可赐福',
    3127: '{0}秒',
    3141: '行囊已满，请先整理',
    7152: '刷新',
  },
  pictures: {
    sjs_img_night_png: { kind: 'banner', place: 'night', size: [612, 440] },
    sjs_img_day_png: { kind: 'banner', place: 'forest', size: [612, 600] },
    sjs_img_tree_png: { kind: 'hero', icon: 'oak', tone: 'mint' },
    sjs_img_wish_png: { kind: 'item', icon: 'plaque+愿', tone: 'red' },
    sjs_head_robot_png: { kind: 'portrait', wears: ['yf_m_125', 'tz_m_hz2'] },
    sjs_btn_cf_png: { kind: 'badge', icon: 'gold-stack', tone: 'gold', text: '财富' },
    sjs_btn_xw_png: { kind: 'badge', icon: 'meditation', tone: 'cyan', text: '修为' },
    sjs_btn_bw_png: { kind: 'badge', icon: 'gems', tone: 'purple', text: '宝物' },
    sjs_btn_book_png: { kind: 'badge', icon: 'open-book', tone: 'amber', text: '祈愿录' },
    sjs_btn_board_png: { kind: 'badge', icon: 'podium', tone: 'amber', text: '赐福榜' },
    sjs_btn_shop_png: { kind: 'badge', icon: 'shop', tone: 'jade', text: '商店' },
  },
  visits: [
    ['BlessPray'],
    { open: ['BlessGive'], given: blessing },
    { open: ['BlessGiveSel', 1], given: blessing },
    ['BlessBook'],
    { open: ['BlessBookGive'], within: ['BlessBook'] },
  ],
});
