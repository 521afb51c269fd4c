import { eventState, runEvents } from '@sandbox/events';
import { paying } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { defineSandbox } from '@sandbox/module';
import { counted, granting, inHub, products, visitPage } from '@sandbox/offers';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ExchangeType } from '@/common/popup/exchange/ExchangeType';
import { drawn, ownWin, renewing, winners } from './draws';

const ID = ActivityIds.TgslAct;
const TOKEN = 60093;
const own = itemIds('lottery', 'TgslAct');
/** Four pieces of pet equipment. */
const SHOWCASE = [31, 32, 33, 34].map((piece) => itemIds('growth', 'Petequip')(piece));

const HIGH = [
  { pid: own(1), price: 30, limit: 3, reward: `${TOKEN}:10;1007:2` },
  { pid: own(2), price: 98, limit: 1, reward: `${TOKEN}:35;1011:1;1207:1` },
];
const NORMAL = [
  { cost: '79000:60', reward: `${TOKEN}:1`, limit: 5 },
  { cost: '79000:280', reward: `${TOKEN}:5;1004:2`, limit: 2 },
];
const SHOP = [
  { cost: `${TOKEN}:20`, reward: '1011:1', limit: 1 },
  { cost: `${TOKEN}:2;79001:2000`, reward: '1007:2', limit: 0 },
];

type Counts = Record<string, number>;
type Furnace = { num: number; fNum: number } & Record<'sBuy' | 'tk' | 'cBuy' | 'ex', Counts>;

export default defineSandbox({
  tables: {
    sandbox_product: products(HIGH.map(({ pid, price }) => [pid, '神炉礼包', price])),
    ...runEvents({
      [ID]: {
        ...inHub(),
        icon: 'tripod orange',
        atmp: {
          name: '太古神炉',
          note: `${SHOWCASE.join(',')}|1012,1011,1207,1010,1007#11197,11198`,
          rank: HIGH.map(({ pid, price, limit, reward }) => `${pid},${price * 3},${limit},${reward}`).join(
            '|',
          ),
          more: NORMAL.map((pack) => Object.values(pack).join(',')).join('|'),
          desc: SHOP.map((row) => Object.values(row).join(',')).join('|'),
        },
        state: { num: 0, fNum: 1, sBuy: { [own(2)]: 1 }, tk: {}, cBuy: {}, ex: {}, rcos: winners() },
      },
    }),
  },
  supplies: `${TOKEN}:30`,
  newDay: renewing({ [ID]: { fNum: 1 } }),
  replies: {
    ACT_TGSHENLU_LOTTERY_REQ: ({ num, isFree }, _state, player) => {
      const [furnace, count] = [eventState<Furnace>(player, ID), Number(num)];
      return paying(player, isFree ? furnace.fNum > 0 && [] : `${TOKEN}:${count}`, () => {
        const ob = drawn(count);
        furnace.num += count;
        furnace.fNum -= Number(isFree);
        return { num: furnace.num, fNum: furnace.fNum, ob, rps: ownWin(player, ID, ob[0]) };
      });
    },
    ACT_TGSHENLU_BUY_REQ: ({ idx }, _state, player) => {
      const [{ cBuy }, pack] = [eventState<Furnace>(player, ID), NORMAL[Number(idx)]];
      return granting(
        player,
        pack && (cBuy[Number(idx)] ?? 0) < pack.limit && pack.reward,
        () => ({ cBuy: counted(cBuy, idx) }),
        pack?.cost,
      );
    },
    ACT_TGSHENLU_EXCHANGE_REQ: ({ idx }, _state, player) => {
      const [{ ex }, row] = [eventState<Furnace>(player, ID), SHOP[Number(idx)]];
      return granting(
        player,
        row && (!row.limit || (ex[Number(idx)] ?? 0) < row.limit) && row.reward,
        () => ({ ex: counted(ex, idx) }),
        row?.cost,
      );
    },
    ACT_TGSHENLU_TAKE_REQ: ({ id }, _state, player) => {
      const [{ sBuy, tk }, pack] = [
        eventState<Furnace>(player, ID),
        HIGH.find(({ pid }) => String(pid) === id),
      ];
      return granting(player, pack && (tk[pack.pid] ?? 0) < (sBuy[pack.pid] ?? 0) && pack.reward, () => ({
        tk: counted(tk, id),
      }));
    },
  },
  paid: (productId, _state, player) => {
    if (!HIGH.some(({ pid }) => String(pid) === productId)) return undefined;
    return {
      ACTIVITY_REFRESH_PUSH: { id: ID, sBuy: counted(eventState<Furnace>(player, ID).sBuy, productId) },
    };
  },
  texts: {
    102: '<font color="0x4c773a">{0}</font>',
    11173: '神炉兑换',
    11174: '神炉礼包',
    11176: '开炉记录',
    11177: '开炉一次',
    11178: '开炉十次',
    11181: '豪华礼包',
    11182: '普通礼包',
    11183: '{0}元',
    11184: '可购{0}次',
    11185: '<font color="0xbf4949">可购{0}次</font>',
    11186: '价值{0}元',
    11187: '购买之后，请回到此处领取',
    11188: '可购{0}次',
    11189: '<font color="0xbf4949">可购{0}次</font>',
    11191: '兑换',
    11192: '礼包',
    11193: '概率',
    11194: '记录',
    11195: '现价',
    11196: '原',
    11197: '太清神丹\n九转金丹\n紫府丹\n其他宝物',
    11198: '8.33%\n8.33%\n8.33%\n75%',
    11199: '每次开炉相互独立。',
    11202: '太古神炉将在{0}后关闭，请及时兑换。',
    11499: '概率公示',
  },
  pictures: {
    tgsl_img_banner_png: { kind: 'banner', tone: 'orange', place: 'volcano', size: [672, 880] },
    tgsl_img_hero_png: { kind: 'hero', icon: 'tripod', tone: 'amber' },
    tgsl_btn_shop_png: { icon: 'pagoda', tone: 'amber' },
    tgsl_btn_gift_png: { icon: 'present', tone: 'red' },
    tgsl_btn_odds_png: { icon: 'suanpan', tone: 'jade' },
    tgsl_btn_record_png: { icon: 'tied-scroll', tone: 'blue' },
    lb_img_tab_png: { kind: 'plate' },
  },
  visits: [
    visitPage('TgslMainView', ID),
    ['TgslGiftMainView'],
    { open: ['TgslTipsView'], cause: 'nothing: the furnace tells its odds in the common popup' },
    ['ExchangeView', ExchangeType.TgslAct],
  ],
});
