/*
 * Defines the new year event: a login gift for each of seven days, a wheel the player fills with
 * chosen prizes, and tasks and tiers handed to the shared festival server. Login and wheel work on
 * the Progress kept under ID. The wheel runs in a cycle: a selection fills slots, each draw puts
 * one id into drawn, and the last draw empties both so that a new selection is accepted. A new day
 * raises day, which opens the next login gift.
 */
import { bagOf } from '@sandbox/Bag';
import { anyOf } from '@sandbox/chance';
import { eventState, runEvents } from '@sandbox/events';
import { changed, REFUSED } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { defineSandbox, type Player } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { counting } from '@sandbox/modules/festival/festivals/counting';
import { FestivalServer, firstProgress } from '@sandbox/modules/festival/festivals/FestivalServer';
import { festivalTables, festivalTemplate, write } from '@sandbox/modules/festival/festivals/festivalTables';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { toPairList } from '@/framework/helpers/rewards';
import { answering, sampleTabs, withTasks } from './taskServer';

const ID = ActivityIds.Yuandan;
const TICKET = itemIds('festival', 'Yuandan')(1);
/**
 * Place 0 is day 1. Every gift also carries one ticket for the wheel.
 */
const DAYS = ['1002:5', '1302:3', '1004:2', '1007:2', '1205:1', '1010:1', '1011:1'].map(
  (item) => `${item};${TICKET}:1`,
);
const GROUPS = [
  '1012:1;1011:1;1207:1',
  '1010:1;1206:1;1007:3;1205:2;1613:1',
  '1004:5;79001:5000;1302:2;1002:8;1502:2;1601:3',
];
/**
 * How many prizes of each group the wheel takes, eight in all.
 */
const LIMITS = [1, 3, 4];
/**
 * A slot id is a place in this list plus 1: ids 1 to 3 come from the first group, 4 to 8 from the
 * second, 9 to 14 from the third.
 */
const PRIZES = GROUPS.flatMap((group, place) => toPairList(group).map((item) => ({ item, place })));

interface Progress {
  day: number;
  loginTake: number[];
  slots: number[];
  drawn: number[];
}

const usual = festivalTables(ID, TICKET, ItemIds.prestige, 0);
/**
 * Tasks of mode 2 are dropped here, before the template, the counting and the server take the
 * tables, so that these agree on the tasks.
 */
const tables = { ...usual, tasks: usual.tasks.filter(({ mode }) => mode !== 2) };
const { more, desc } = festivalTemplate(tables);
const items = sampleItems(
  [[TICKET, '迎新福签', 9, 'fortune-sticks red', '可用来转动元旦转盘。']],
  `举庆元旦:${ID}`,
);
const tabs = sampleTabs('jqyd', { 七日登录: 'calendar', 自选转盘: 'cartwheel', 元旦任务: 'scroll-unfurled' });
const serve = answering(ID, tables);
const progressOf = (player: Player) => eventState<Progress>(player, ID);

export default defineSandbox({
  tables: {
    ...runEvents({
      [ID]: {
        icon: 'paper-lantern red',
        atmp: {
          name: '举庆元旦',
          note: tabs.note,
          more,
          desc,
          cost: write(DAYS.map((reward, place) => [place + 1, reward])),
          reward: GROUPS.join('|'),
          rank: write(
            LIMITS.map((most, place) => [place + 1, most]),
            ';',
          ),
          param: `${TICKET}:1`,
        },
        state: {
          ...firstProgress(tables),
          day: 3,
          loginTake: [1],
          slots: [1, 4, 5, 7, 9, 10, 12, 14],
          drawn: [],
        },
        tell: withTasks,
      },
    }),
    item_base: items.rows,
  },
  supplies: `${TICKET}:12`,
  ...counting({ id: ID, tables, tell: withTasks }),
  replies: {
    ACT_NYDAYGET_REQ: ({ tag }, _state, player) => {
      const { day, loginTake } = progressOf(player);
      const ob = toPairList(DAYS[Number(tag) - 1]);
      // Missed days stay open, as only days still to come are refused: with day 3 and loginTake
      // [1], tags 2 and 3 pass and 4 does not. A tag without a gift leaves ob empty.
      if (!ob.length || Number(tag) > day || loginTake.includes(Number(tag))) return REFUSED;
      loginTake.push(Number(tag));
      return { body: { loginTake, ob }, pushes: bagOf(player).give(ob).news() };
    },
    ACT_NYSEL_REQ: ({ idStr }, _state, player) => {
      const progress = progressOf(player);
      // Doubles go first, or one id sent three times would fill the three places of the second
      // group.
      const slots = [...new Set(String(idStr).split(',').map(Number))];
      const fits = LIMITS.every(
        (most, place) => slots.filter((id) => PRIZES[id - 1]?.place === place).length === most,
      );
      // Once a prize is drawn the selection is fixed until the wheel is empty.
      if (!fits || progress.drawn.length) return REFUSED;
      progress.slots = slots;
      return { body: { slots } };
    },
    ACT_NYDRAWSEL_REQ: (_request, _state, player) => {
      const progress = progressOf(player);
      const left = progress.slots.filter((id) => !progress.drawn.includes(id));
      const slot = anyOf(left);
      // slot is tested before pay, so an empty wheel costs no ticket. Ids start at 1, which makes
      // the falsy test enough.
      if (!slot || !bagOf(player).pay([{ k: TICKET, v: 1 }])) return REFUSED;
      const ob = [PRIZES[slot - 1]!.item];
      progress.drawn.push(slot);
      // left was taken before the push, so a length of 1 means the wheel has just given its last
      // prize. The lists are read after this and go out empty.
      if (left.length === 1) Object.assign(progress, { slots: [], drawn: [] });
      const { slots, drawn } = progress;
      return { body: { slot, slots, drawn, ob }, pushes: bagOf(player).give(ob).news() };
    },
    ACT_NYMISSGET_REQ: serve((server, { id }) => server.task(Number(id))),
    ACT_NYDRAWRECHARGE_REQ: serve((server, { tag }) => server.tier('recharge', Number(tag))),
    ACT_NYDRAWCOST_REQ: serve((server, { tag }) => server.tier('consume', Number(tag))),
  },
  newDay: (_state, player) => {
    const progress = progressOf(player);
    // day goes on past 7; tags above 7 simply have no gift in DAYS.
    const { day } = changed(progress, { day: progress.day + 1 });
    return { ACTIVITY_REFRESH_PUSH: { day, ...withTasks(new FestivalServer(ID, tables, player).nextDay()) } };
  },
  texts: {
    11698:
      '1. 活动期间每日可领取一份登录奖励，错过的也可补领。\n2. 自选八份奖励放上转盘，每转一次消耗一枚迎新福签。\n3. 抽中的奖励不再出现，全部抽完后可重新选择。',
    11706: '心仪奖励',
    11707: '珍品奖励',
    11708: '普通奖励',
    11709: '自选奖励',
    11717: '每日任务零点重置',
    11720: '请先选满转盘上的奖励',
    11724: '心仪奖励最多可选 {0} 份',
    11725: '珍品奖励最多可选 {0} 份',
    11726: '普通奖励最多可选 {0} 份',
  },
  titles: { jqyd_fonts_jqyd_png: '举庆元旦' },
  pictures: {
    ...items.pictures,
    ...tabs.pictures,
    jqyd_img_bg_jpg: { kind: 'backdrop', place: 'market', tone: 'orange' },
    jqyd_img_banner_jpg: {
      kind: 'banner',
      icon: 'firework-rocket',
      tone: 'red',
      text: '一元复始',
      size: [720, 272],
    },
    'jqyd_img_dl*_png': { kind: 'panel', size: [120, 160] },
    jqyd_img_zpb_png: { kind: 'tag', tone: 'purple', text: '珍品' },
    jqyd_img_lantern_png: { kind: 'item', icon: 'asian-lantern', tone: 'gold', size: [130, 130] },
    turntable: { motion: 'burst', tone: 'gold', size: [150, 150] },
  },
  visits: [
    ['YuandanMainView'],
    ['YuandanMainView', 2],
    ['YuandanMainView', 3],
    { open: ['YuandanSelectView'], within: ['YuandanMainView', 2] },
  ],
});
