/*
 * Sends the soul on timed runs through a map for food, keeping the outing, the unlocked features
 * and the day's counts in one state. A start request pays and stores when the outing ends. It then
 * closes either by the beat, once that time has passed, or by a stop request before it. Both go
 * through comeBack, which counts the finished runs, clears the outing and hands out the loot.
 */
import { bagOf } from '@sandbox/Bag';
import { costTexts, initTable, levels, paying, REFUSED } from '@sandbox/growth';
import { defineSandbox, type Player, type Reply } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { logged } from '@sandbox/modules/home/log';
import { timeLeft } from '@sandbox/timeLeft';
import { EffectType } from '@/common/config/EffectType';
import { ItemIds } from '@/common/config/ItemIds';
import { LogType } from '@/common/log/LogType';

const FOOD = 20;
const UNLOCK = `${ItemIds.stone}:500`;
const INCENSE = 1617;
const items = sampleItems([
  [
    INCENSE,
    '引魂香',
    6,
    'incense cyan',
    '使用可增神游次数 1 次。',
    { canuse: 1, effecttype: EffectType.FOLWER },
  ],
]);
const features: Record<number, 'isLearn' | 'canShrinkTime' | 'canAutoSale'> = {
  [ItemIds.SOULOUT]: 'isLearn',
  [ItemIds.SOULOUT_QUICK]: 'canShrinkTime',
  [ItemIds.SENDSELL]: 'canAutoSale',
};

/** Why the tour may miss what chooses the next journey. */
const AT_HOME = 'there between two journeys only';

interface State {
  isLearn: boolean;
  canShrinkTime: boolean;
  canAutoSale: boolean;
  addNum: number;
  /**
   * Runs finished today, counted when an outing closes and not when it starts.
   */
  useNum: number;
  qList: number[];
  /**
   * Missing while the soul is at home. `interval` is the milliseconds of one run, fixed at the
   * start, so gaining canShrinkTime later doesn't shorten an outing under way.
   */
  out?: { map: number; interval: number; nowTotalNum: number; endsAt: number };
}

/**
 * `endTime` is the milliseconds still to go, not a moment. It stays at 1 or more even if the end
 * has passed and no beat has booked it yet.
 */
const outing = ({ out }: State) => out && { ...out, pos: 0, endTime: Math.max(1, out.endsAt - Date.now()) };

function whole(state: State) {
  const { out: _, ...told } = state;
  return { ...told, obing: outing(state) };
}

/** Books the runs that are done. */
function comeBack(state: State, player: Player, left = 0): Reply {
  // A run that has begun but not ended doesn't count, hence the rounding up of what is left: 5
  // runs of 20_000 with 70_000 left give 5 - 4 = 1. With the default of 0 left, the whole number
  // counts.
  const runs = state.out ? state.out.nowTotalNum - Math.ceil(left / state.out.interval) : 0;
  if (!state.out) return REFUSED;
  const place = player.tables.dragon_chapter?.[state.out.map]?.name;
  state.useNum += runs;
  state.out = undefined;
  // Called back before the first run was done: the outing is over, nothing is found and the food
  // stays spent.
  if (!runs) return { body: { useNum: state.useNum } };
  const ob = [
    { k: 1101, v: 3 * runs },
    { k: INCENSE, v: 1 },
  ];
  return {
    body: { useNum: state.useNum, ob },
    pushes: { ...bagOf(player).give(ob).news(), ...logged(player, LogType.EXPERIENCE, 603, place) },
  };
}

const learnt = (state: State) =>
  void Object.assign(state, { isLearn: true, canAutoSale: true, qList: [1, 2] });
const names = (first: number, words: string) =>
  Object.fromEntries(words.split(' ').map((word, index) => [first + index, word]));

/** The soul expedition. */
export default defineSandbox<State>({
  state: () => ({
    isLearn: false,
    canShrinkTime: false,
    canAutoSale: false,
    addNum: 0,
    useNum: 0,
    qList: [],
  }),
  veteran: learnt,
  yesterday: learnt,
  replies: {
    OB_LOAD_REQ: (_request, state) => ({ body: whole(state) }),
    OB_UNLOCK_REQ: ({ itemid, cid }, state, player) => {
      const feature = features[Number(itemid)];
      if (!feature || state[feature]) return REFUSED;
      // With a `cid` the item itself is used up, otherwise the stones of UNLOCK are the price. The
      // flag is set inside the callback.
      return paying(player, cid ? `${itemid}:1` : UNLOCK, () => ({ [feature]: (state[feature] = true) }));
    },
    OB_LIMIT_REQ: ({ itemid, num, cid }, state, player) => {
      const bag = bagOf(player);
      // The item is checked first, so that nothing is taken from the bag for another one. `cid`
      // counts from 1, takeFrom gets it one lower.
      if (itemid !== INCENSE || !bag.takeFrom(Number(cid) - 1, INCENSE, Number(num))) return REFUSED;
      state.addNum += Number(num);
      return { body: { addNum: state.addNum }, pushes: bag.news() };
    },
    OB_SELECT_REQ: ({ ids }, state) => {
      // Empty pieces are dropped, so that choosing nothing gives [] and not [0].
      state.qList = String(ids).split(',').filter(Boolean).map(Number);
      return {};
    },
    // While an outing is on, false goes to paying in place of a price. Three runs cost 60 food,
    // due at the start.
    OB_START_REQ: ({ map, num }, state, player) =>
      paying(player, !state.out && `${ItemIds.food}:${FOOD * Number(num)}`, () => {
        const interval = state.canShrinkTime ? 10_000 : 20_000;
        state.out = {
          map: Number(map),
          interval,
          nowTotalNum: Number(num),
          endsAt: Date.now() + interval * Number(num),
        };
        return { obing: outing(state) };
      }),
    OB_STOP_REQ: (_request, state, player) => comeBack(state, player, timeLeft(state.out?.endsAt ?? 0)),
  },
  beat: (state, player) => {
    // comeBack clears the outing, so its end is pushed once and later beats stop here.
    if (!state.out || state.out.endsAt > Date.now()) return undefined;
    const { body, pushes } = comeBack(state, player);
    return { ...pushes, OB_PUSH_END: body };
  },
  // An outing in progress is left alone: its runs count towards the day on which it closes.
  newDay: (state) => {
    Object.assign(state, { useNum: 0, addNum: 0 });
    return { OB_PUSH_ZERO: { useNum: 0, addNum: 0 } };
  },
  tables: {
    item_base: items.rows,
    outofbody_init: initTable({
      soulOut: `${ItemIds.SOULOUT},${UNLOCK}`,
      tourism: `${ItemIds.SOULOUT_QUICK},${UNLOCK}`,
      sell: `${ItemIds.SENDSELL},${UNLOCK}`,
      bodyOpen: 30,
      exploreTop: 15,
    }),
    outofbody_level: { 1: { level: 1, top: 5 }, 60: { level: 60, top: 10 } },
    outofbody_obody: levels(1, 7, () => ({ food: `${ItemIds.food}:${FOOD}` })),
  },
  texts: {
    3220: '今日再无收获',
    3261: '元神出窍',
    3262: '元神代你重游已通关的秘境，带回灵草，本尊照常修行。',
    3266: '前往：{0}',
    3267: '神完气足，收获无损',
    3268: '元神{0}，收获减少 {1}',
    ...names(3270, '微倦 疲惫 力竭'),
    3273: '再神游 {1} 次便会{0}，收获减少',
    3274: '每次消耗 {0} {1}',
    3275: '神游{0} 第 {1}/{2} 次',
    3276: '一趟至多 {0} 次（含额外 {1} 次）',
    3277: '出窍',
    3278: '归窍',
    3279: '自动寄售',
    3280: '勾选之物在神游途中自动售出',
    ...names(3281, '凡阶下品 凡阶中品 凡阶上品 灵阶下品 灵阶中品 灵阶上品 玄阶下品 玄阶中品 玄阶上品'),
    3291: '元神正在{0}神游，就此召回？',
    ...costTexts(3292, 3311),
    3293: '修习',
    3294: '神游次数 +{0}',
    3299: '已修得出窍之法',
    3301: '尚未修得出窍之法',
    3302: '本尊正在秘境之中，不可出窍',
    3303: '尚未通关此地',
    3306: '寄售已设好',
    3309: '今日已不能再神游',
    3310: '修得出窍之法，方可神游',
    3312: '查看特权',
    3313: '神游术可令每次神游快上一倍。',
  },
  pictures: {
    ...items.pictures,
    cq_img_yuanshen_png: { kind: 'hero', icon: 'meditation', tone: 'cyan' },
    cq_img_ditu_png: { kind: 'row' },
    cq_img_tuijian_png: { kind: 'tag', text: '推荐', size: [64, 28] },
  },
  visits: [
    { open: ['SoulOut'], given: learnt },
    {
      open: ['SoulOut'],
      given: (state) => void Object.assign(state, { isLearn: false, canAutoSale: false, qList: [] }),
    },
    {
      open: ['SoulOut'],
      given: (state) => {
        learnt(state);
        // 30 of 100 seconds have gone: one run is done and the second is half way.
        state.out = { map: 6, interval: 20_000, nowTotalNum: 5, endsAt: Date.now() + 70_000 };
      },
      idle: { plusBtn: AT_HOME, maxBtn: AT_HOME },
    },
    { open: ['SendSell'], given: learnt },
  ],
});
