/*
 * Runs a holiday whose draws plant nine plots, and hands it to sampleHoliday with the usual tables
 * and messages for the rest. plant serves both draw requests, for one plot or the whole board, and
 * changes the player's event state, which begins as board. It uses free draws first and tickets
 * after, and gives one prize per plot without repeats within a round.
 */
import { anyOf } from '@sandbox/chance';
import { eventState } from '@sandbox/events';
import { numbered, REFUSED } from '@sandbox/growth';
import type { Reply } from '@sandbox/module';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { toPair } from '@/framework/helpers/rewards';
import type { HolidayServer } from './HolidayServer';
import { WORDS } from './holidays';
import { holidayItems } from './holidayTables';
import { sampleHoliday } from './sampleHoliday';
import { DAYS, helpText, PLAYS, usualMessages, usualTables } from './usualHoliday';

const ID = ActivityIds.QMRecall;
const { ticket, coin, best } = holidayItems('QMRecall');

const FREE_DRAWS = 2;
/**
 * The tickets for each paid planting, by how many were paid for before in this round. puzzleFree
 * lists the same prices with places from 1.
 */
const COSTS = [1, 1, 2, 2, 3, 3, 4, 4, 5];
const PLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9];
const COMMON = [`${coin}:30`, '1004:1', '1302:2', `${ItemIds.stone}:5000`, '1002:5', '1007:1', '1601:1'];
const ROUNDS = [
  ['1010:1', '1206:1'],
  [`${best}:1`, '1207:1'],
];
/**
 * Each round has nine rows, seven common and two rare, as many as there are plots, so a draw finds
 * a prize left even for the last plot. wids keeps a row's place from 1: 1 to 9 in round 1, 10 to
 * 18 in round 2.
 */
const WILLOWS = ROUNDS.flatMap((rare, round) =>
  [...COMMON, ...rare].map((reward) => ({ reward, turn: round + 1, israre: Number(rare.includes(reward)) })),
);

const board = { willow: 0, costNum: 0, turn: 1, wids: {} as Record<number, number> };

/** Plants those of the plots that are empty. A full board is followed by the next round. */
function plant(server: HolidayServer, wanted: readonly number[]): Reply {
  const state = eventState<typeof board>(server.player, ID);
  // Plots outside 1 to 9 or already planted drop out, so a request for the whole board plants just
  // the rest.
  const plots = wanted.filter((plot) => PLOTS.includes(plot) && !state.wids[plot]);
  const free = Math.min(plots.length, FREE_DRAWS - state.willow);
  // On a new board with both free draws left, 2 of 9 plots are free and the others cost
  // 1+1+2+2+3+3+4 = 16 tickets.
  const price = plots.slice(free).reduce((sum, _plot, step) => sum + (COSTS[state.costNum + step] ?? 5), 0);
  // The counters and plots are changed only after this check, so a refusal leaves the board as it
  // was.
  if (!plots.length || (price > 0 && !server.pay(`${ticket}:${price}`))) return REFUSED;
  state.willow += free;
  state.costNum += plots.length - free;
  const ob = plots.map((plot) => {
    const left = WILLOWS.filter(
      ({ turn }, place) => turn === state.turn && !Object.values(state.wids).includes(place + 1),
    );
    const won = anyOf(left)!;
    // Noted at once, since the filter above has to leave this prize out for the next plot of the
    // same request.
    state.wids[plot] = WILLOWS.indexOf(won) + 1;
    return toPair(won.reward);
  });
  // Taken before the state moves on, so that the reply shows the full board while the push brings
  // the empty one.
  const { willow, costNum, turn, wids } = state;
  const reply = server.give(ob, { willow, costNum, turn, wids });
  if (PLOTS.some((plot) => !wids[plot])) return reply;
  // willow is left out, so free draws that were used stay used in the new round. After round 2, 2
  // % 2 + 1 leads back to round 1.
  const next = { costNum: 0, turn: (turn % ROUNDS.length) + 1, wids: {} };
  Object.assign(state, next);
  return { ...reply, pushes: { ...reply.pushes, ACTIVITY_REFRESH_PUSH: { id: ID, ...next } } };
}

export default sampleHoliday({
  controller: 'QMRecall',
  id: ID,
  main: 'QMRecallMainView',
  tabs: [
    ['QMRecallLoginView', '签到', 'calendar'],
    ['QMRecallTaskView', '任务', 'scroll-unfurled'],
    ['QMRecallGiftView', '礼包', 'present'],
    ['QMRecallGameView', '飞刀', 'thrown-knife'],
    ['QMRecallDrawView', '插柳', 'willow-tree'],
  ],
  popups: ['QMRecallShopView'],
  init: [
    'qingming_init',
    {
      shootTimes: PLAYS,
      getItem: coin,
      willowTimes: FREE_DRAWS,
      puzzleFree: COSTS.map((cost, place) => `${place + 1},${ticket}:${cost}`).join(';'),
    },
  ],
  usual: usualTables('qingming'),
  tables: { qingming_willow: numbered(WILLOWS) },
  keys: { shoot: 'gameTimes' },
  progress: board,
  answers: {
    ...usualMessages('QINGM', (score) => `${coin}:${score}`),
    QINGM_DRAW_REQ: (server, { land }) => plant(server, [Number(land)]),
    QINGM_ONEDRAW_REQ: (server) => plant(server, PLOTS),
  },
  name: '清明追忆',
  slogan: '细雨润新柳',
  scene: { tone: 'jade', place: 'forest' },
  emblem: 'kite',
  art: {
    title: 'qmzy_fonts_title_png',
    background: 'qmzy_img_main_bg_jpg',
    banner: 'qmzy_img_main_banner_jpg',
  },
  ticket: ['柳枝', 'tree-branch green'],
  coin: ['艾团', 'green-balls jade'],
  delicacy: ['子推饼', 'bread amber'],
  texts: {
    14050: '剩余 {0}',
    14051: '活动说明',
    14052: helpText('清明追忆', '掷飞刀', '插柳先用免费次数，之后消耗柳枝；九块地种满后进入下一轮。'),
    14053: '第{0}天',
    14054: '未开启',
    14055: '领取',
    14056: '补签',
    14057: WORDS.recharge,
    14058: WORDS.consume,
    14059: WORDS.below,
    14060: WORDS.reached,
    14061: WORDS.shop,
    14062: WORDS.held,
    14063: WORDS.unlimited,
    14064: WORDS.limited,
    14065: WORDS.note,
    14072: '插柳一次',
    14073: '全部插柳',
    14074: '跳过动画',
    14075: '<font color="0xee9a82">{0}</font>/{1}',
    14076: '<font color="0x4fdd67">{0}</font>/{1}',
    14079: '{0}元',
    14081: '这块地已经种上柳树了',
    14083: '本次免费',
    14084: '全部免费',
  },
  pictures: {
    'qmzy_fonts_xz*_png': { kind: 'caption', tone: 'ink', text: DAYS },
    'qmzy_img_qd*_png': { kind: 'panel' },
    qmzy_img_liushu_png: { kind: 'building', icon: 'willow-tree', tone: 'mint', size: [170, 170] },
    qmzy_img_miao_png: { kind: 'item', icon: 'sprout', tone: 'green' },
  },
});
