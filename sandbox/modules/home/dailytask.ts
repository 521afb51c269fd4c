/*
 * Counts a player's requests towards the tasks of the day and pays out gifts for the points they
 * bring. A request seen goes through count, which moves the progress and credits finished tasks to
 * both the daily and the weekly total; claim then measures a gift's limit against one of these
 * totals. Tasks and gifts are known by their position plus one, in the tables for the client as in
 * the state. A new day clears the daily part, and a Monday the weekly part as well.
 */
import { bagOf } from '@sandbox/Bag';
import { isNewcomer } from '@sandbox/levelOf';
import { type Body, defineSandbox, onlyKept, type Player, type Reply, type Row } from '@sandbox/module';
import { advance, newProgress, type Progress, type Quest } from '@sandbox/quests';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { toPairList } from '@/framework/helpers/rewards';
import type { MessageName } from '@/framework/ids/ProtoType';

const NOT_REACHED = 403;
const MONDAY = 1;

const { PackView, Shop, FishingView, ArenaView } = ViewMapingIndex;

/**
 * The position gives the id, so a row put in the middle renumbers those after it. The points add
 * up to 100, just what the highest gift of the day takes: with fewer, it would be out of reach.
 * What stands in the last field overrides the defaults of the table, as linktype 1 does for the
 * first task.
 */
const tasks: [name: string, describe: string, count: number, point: number, by: MessageName, more?: Row][] = [
  ['登门入室', '登录游戏', 1, 10, 'AVATAR_LOAD_REQ', { linktype: 1 }],
  ['吐纳有方', '服用一枚丹药', 1, 15, 'ITEM_BACKPACK_USE_REQ', { link: PackView }],
  ['归置行囊', '整理一次行囊', 1, 10, 'ITEM_BACKPACKZL_REQ', { link: PackView }],
  ['烟波钓徒', '钓起三尾鱼', 3, 20, 'FISHING_PULL_REQ', { link: FishingView }],
  ['坊市采买', '在坊市购买两件物品', 2, 20, 'STORE_BUY_REQ', { link: Shop }],
  ['以武会友', '在论剑台挑战三次', 3, 25, 'COMPETITIVE_MATCH_REQ', { link: ArenaView }],
];
/**
 * The same rules keyed by task id, for advance to match requests against and for count to look up
 * points.
 */
const quests: Record<number, Quest & { point: number }> = Object.fromEntries(
  tasks.map(([, , count, point, by], index) => [index + 1, { count, point, by }]),
);

/** The kind of each gift, the points that it takes, what is in it, and what an advert brings. */
const gifts: [type: number, limit: number, reward: string, totalgift: string][] = [
  [1, 20, `1621:1;79000:5;${ItemIds.XXianShi}:20`, '1621:1'],
  [1, 40, `1621:1;79000:10;${ItemIds.XXianShi}:30`, '1621:1'],
  [1, 60, '1621:1;1620:1', '1621:1'],
  [1, 80, `1621:2;79000:20;${ItemIds.XXianShi}:50`, '1621:2'],
  [1, 100, '1621:2;1601:1;1620:1', '1621:2'],
  [2, 150, '1621:2;1620:2', '1621:2'],
  [2, 300, '1621:3;1605:1;1620:3', '1621:3'],
  [2, 500, '1621:5;1613:1;1620:5', '1621:5'],
];

interface State {
  dts: Progress[];
  /**
   * Points of the day, measured against gifts of type 1.
   */
  ad: number;
  /**
   * Points of the week, which outlast the daily reset.
   */
  aw: number;
  dgs: number[];
  wgs: number[];
  /**
   * Gifts whose advert reward is taken. It is a list apart from dgs and wgs, so taking the one
   * reward doesn't bar the other.
   */
  avs: number[];
}

/**
 * Pays a gift once per list. An id without a gift, or one that is no number, falls back to type 0
 * and is refused. Gift 6, for example, is of type 2 with a limit of 150: it looks at aw, and at
 * 130 points the answer is 403.
 */
function claim(state: State, player: Player, giftId: number, taken: 'own' | 'avs'): Reply {
  const [type, limit, reward, totalgift] = gifts[giftId - 1] ?? [0, 0, '', ''];
  const lists = taken === 'avs' ? 'avs' : type === 1 ? 'dgs' : 'wgs';
  const points = type === 1 ? state.ad : state.aw;
  if (!type || points < limit || state[lists].includes(giftId)) return { state: NOT_REACHED };
  // Noted before the reply is built, so the list sent back already holds this gift.
  state[lists].push(giftId);
  const ob = toPairList(taken === 'avs' ? totalgift : reward);
  return { body: { [lists]: state[lists], ob }, pushes: bagOf(player).give(ob).news() };
}

/**
 * A function, so that each player and each day gets arrays of its own. It leaves out aw and wgs,
 * which lets newDay merge it without touching the week.
 */
const today = () => ({ dts: tasks.map((_, index) => newProgress(index + 1)), ad: 0, dgs: [], avs: [] });

/** Counts a request for the tasks that it belongs to, whose points are those of the day and of the week. */
function count(state: State, request: string, body: Body = {}): Progress[] {
  const moved = advance(quests, state.dts, request, body);
  // Only an entry with f set brings points; for task 4 that is 20 on both totals. Mere progress
  // adds 0 but is still returned, so that the client hears of it.
  for (const { id, f } of moved) {
    const points = f ? quests[id]!.point : 0;
    state.ad += points;
    state.aw += points;
  }
  return moved;
}

/** The tasks of the day, which count what the player does, and the gifts for their points. */
export default defineSandbox<State>({
  // Whoever isn't new starts 20 points short of the first weekly gift, which takes 150.
  state: (player) => ({ ...today(), aw: isNewcomer(player) ? 0 : 130, wgs: [] }),
  newDay: (state) => {
    // On other days the last argument is false, which Object.assign ignores. The reset has to come
    // before the login is counted, or it would wipe that out again.
    Object.assign(state, today(), new Date().getDay() === MONDAY && { aw: 0, wgs: [] });
    // Whoever is here has come today.
    count(state, 'AVATAR_LOAD_REQ');
    return { DAILY_PUSH: state };
  },
  unsent: onlyKept('DailyTaskModel.bid'),
  replies: {
    DAILY_LOAD_REQ: (_request, state) => ({ body: state }),
    DAILY_REWARD_REQ: ({ tid }, state, player) => claim(state, player, Number(tid), 'own'),
    DAILY_ADVERTISE_REWARD_REQ: ({ tid }, state, player) => claim(state, player, Number(tid), 'avs'),
  },
  // Sends just the entries that moved along with both totals, and nothing at all if the request
  // belongs to no task in progress.
  sees: (request, body, state) => {
    const mdys = count(state, request, body);
    return mdys.length ? { DAILY_PUSH: { ad: state.ad, aw: state.aw, mdys } } : undefined;
  },
  tables: {
    daily_daily: Object.fromEntries(
      tasks.map(([name, describe, count, point, , more], index) => [
        index + 1,
        { id: index + 1, name, describe, count, point, lv: 1, linktype: 2, ...more },
      ]),
    ),
    daily_dailygift: Object.fromEntries(
      gifts.map(([type, limit, reward, totalgift], index) => [
        index + 1,
        { id: index + 1, type, limit, reward, totalgift },
      ]),
    ),
  },
  texts: {
    9153: '{0}',
    9154: '活跃 +{0}',
    9155: '已完成',
    9156: '进行中',
    9157: '未开启',
    9159: '活跃 {0} 礼盒',
    12399: '再领一份',
    12400: '观影领取',
    12401: '<u>直接领取</u>',
  },
  pictures: {
    'mrrw_img_task*_png': {
      icon: ['temple-gate', 'gourd', 'swap-bag', 'fishing-hook', 'shop', 'crossed-swords'],
      tone: ['jade', 'green', 'amber', 'cyan', 'orange', 'blue'],
    },
  },
  visits: [
    { open: ['DailyTaskView'], within: ['ActivityMain', 9999] },
    {
      open: [
        'DailyTaskActivePoint',
        { id: 1, num: 20, reward: '79001:300;1001:3', isReceive: false, handler() {} },
      ],
      cause: 'a gift for active points, where the host shows adverts',
    },
  ],
});
