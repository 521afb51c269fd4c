import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { anyOf } from '@sandbox/chance';
import { initTable, REFUSED, SHORT } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import common from '@sandbox/modules/common/common-items';
import { logged } from '@sandbox/modules/home/log';
import { renew, trade } from '@sandbox/modules/player/shop';
import { ownLook } from '@sandbox/people';
import { ItemIds } from '@/common/config/ItemIds';
import { LogType } from '@/common/log/LogType';
import { getXPairs, type ItemPair, sumListItem, toPair, toPairList } from '@/framework/helpers/rewards';
import { FIRE, GOLD, IRON, SAND, SPIRIT, TRUE_FIRE, tables } from './fabao/treasures';

const settings = {
  openLv: 10,
  imm: 1,
  aTime1: `${ItemIds.Smelt}:10`,
  aTime2: `${ItemIds.gold}:50`,
  fTime1: `${ItemIds.Smelt}:45`,
  fTime2: `${ItemIds.gold}:225`,
  lotteryReward: `${ItemIds.Smelt}:5`,
  show: `${GOLD}:1;${TRUE_FIRE}:1;${FIRE}:2;${SPIRIT}:3;${IRON}:5;${SAND}:10;1004:2;1101:5`,
};
const prizes = toPairList(settings.show);
const goods = { ...common.tables?.item_base, ...tables.fabao_item };
const names = prizes.map(({ k }) => String(goods[k]?.name));
/** How many of a hundred draws bring each. */
const odds = [2, 3, 8, 12, 15, 20, 20, 20];
const lots = prizes.flatMap((prize, index) => Array<ItemPair>(odds[index] ?? 0).fill(prize));

interface State {
  c: ItemPair[];
  has: Record<number, number>;
  dailyFree: number;
}

/** The furnace, whose prizes wait in its own bag. */
export default defineSandbox<State>({
  state: () => ({ c: [], has: {}, dailyFree: 1 }),
  newDay: (state) => {
    state.dailyFree = 1;
    return { LIANBAO_UPDATE_RES: { dailyFree: 1, has: renew(state.has) } };
  },
  replies: {
    LIANBAO_LOAD_REQ: (_request, { c, has, dailyFree }) => ({ body: { c, has, dailyFree, msgs: [] } }),
    LIANBAO_DRAW_REQ: ({ isFive, type }, state, player) => {
      const bag = bagOf(player);
      const [ticket, currency] = isFive
        ? [settings.fTime1, settings.fTime2]
        : [settings.aTime1, settings.aTime2];
      if (!type && (isFive || !state.dailyFree)) return REFUSED;
      if (type && !bag.pay([toPair(ticket)]) && !bag.pay([toPair(currency)])) return SHORT;
      if (!type) state.dailyFree--;
      const ob = Array.from({ length: isFive ? 5 : 1 }).flatMap(() => anyOf(lots) ?? []);
      state.c.unshift(...ob);
      bag.give(getXPairs(toPairList(settings.lotteryReward), ob.length));
      const won = names.filter((_name, index) => ob.some(({ k }) => k === prizes[index]?.k));
      const fills = [ownLook(player).n, won.join('、')];
      const msgs = [{ tid: 901, fills, st: Math.floor(Date.now() / 1000) }];
      return {
        body: { ob, newc: ob, msgs, dailyFree: state.dailyFree },
        pushes: { ...bag.news(), ...logged(player, LogType.SMELTTREASURE, 901, ...fills) },
      };
    },
    LIANBAO_EXCHANGE_REQ: ({ id, num }, { has }, player) => {
      const reply = trade(id, num, has, bagOf(player));
      return { ...reply, body: { ...reply.body, has } };
    },
    LIANBAO_SORT_REQ: (_request, state) => {
      state.c = sumListItem(state.c).sort((a, b) => b.k - a.k);
      return { body: { c: state.c } };
    },
    LIANBAO_COLLECT_REQ: (_request, state, player) => ({
      body: { c: [] },
      pushes: bagOf(player).give(state.c.splice(0)).news(),
    }),
  },
  tables: {
    lianbao_init: initTable(settings),
    chat_lianbao: {
      901: { content: '<font color="0x833f03">{0}</font>开炉炼得<font color="0x4c773a">{1}</font>' },
    },
  },
  texts: {
    3490: '×{0}',
    3494: '兑换成功',
    3550: '开炉可得',
    3551: '炼宝一次',
    3552: '炼宝五次',
    3553: '每次必得{0}',
    3554: '炼宝概率',
    3555: '宝物',
    3556: '概率',
    3557: names.join('\n'),
    3558: odds.map((share) => `${share}%`).join('\n'),
    3563: '炼宝仓库',
    3568: '炼宝材料不足，是否花费{0}炼宝？',
    6120: '{0}不足，是否前往充值？',
    9147: '每次结果互不影响',
    11530: '余额不足',
  },
  titles: { smelt_fonts_title_png: '炼宝炉' },
  pictures: {
    smelt_img_bg_jpg: { kind: 'backdrop', tone: 'red', place: 'crater' },
    smelt_img_furnace_png: { kind: 'hero', icon: 'tripod', tone: 'amber' },
    ...entries({
      smelt_btn_odds_png: ['概率', 'rolling-dices amber'],
      smelt_btn_duihuan_png: ['兑换', 'trade gold'],
      smelt_btn_cailiao_png: ['材料', 'swap-bag jade'],
      smelt_btn_cangku_png: ['仓库', 'chest orange'],
    }),
  },
  visits: [
    ['SmeltTreasure'],
    ['SmeltTreasureItemShow'],
    { open: ['SmeltTreasureBag'], given: (state) => void state.c.push(...prizes) },
  ],
});
