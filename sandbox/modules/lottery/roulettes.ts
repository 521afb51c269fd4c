import { shuffled } from '@sandbox/chance';
import { eventState, runEvents } from '@sandbox/events';
import { paying } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { type Answer, defineSandbox } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { claimTier, countPayment, gift, granting, tierText } from '@sandbox/offers';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { type ItemPair, toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { drawn, ownWin, PRIZES, poolsText, renewing, winners } from './draws';

const { ScxbAct: SPRING, XyfwAct: LUCKY } = ActivityIds;
const own = itemIds('lottery', 'ScxbAct');
const [TICKET, NAMES, CHANCES, NOTE] = [own(1), own(2), own(3), own(4)];
const items = sampleItems([[TICKET, '福缘签', 7, 'fortune-sticks green', '可转动一次赏春寻宝或幸运福轮。']]);

const FREE = 2;
const REFRESH = '79000:20';
/** What else can lie on the lucky roulette once its prizes are changed. */
const OTHERS = toPairList('1208:1;1613:1;1404:1;1206:2;1305:2;1204:3');
const MISSIONS = [
  { id: 1, kind: 1, need: 600 },
  { id: 2, kind: 1, need: 3600 },
  { id: 3, kind: 2, need: 5 },
];
const UNBEGUN = Object.fromEntries(MISSIONS.map(({ id }) => [id, { p: 0, f: 0, g: 0 }]));
const TARGETS = [60, 300, 980];

const atmp = { cost: `${TICKET}:1,20,100,${FREE}`, reward: poolsText(), note: `${NAMES},${CHANCES},${NOTE}` };

const draw =
  (id: number): Answer<unknown> =>
  ({ num }, _state, player) => {
    const state = eventState<{ fn: number; ls?: ItemPair[] }>(player, id);
    const isFree = num === 1 && state.fn < FREE;
    return paying(player, isFree ? [] : `${TICKET}:${num}`, () => {
      const ob = drawn(Number(num), state.ls);
      state.fn += Number(isFree);
      return { fn: state.fn, ob, rps: ownWin(player, id, ob[0]) };
    });
  };

const claimRecharge = claimTier(LUCKY, { targets: TARGETS, keys: ['tg', 'rgx', 'rgs'] });
const claimSpending = claimTier(LUCKY, { targets: TARGETS, keys: ['tg', 'csx', 'css'] });

/** The spring roulette and the lucky one, with the same prizes and one ticket for both. */
export default defineSandbox({
  tables: {
    item_base: items.rows,
    ...runEvents({
      [SPRING]: {
        icon: 'flower-twirl pink',
        atmp: { ...atmp, name: '赏春寻宝' },
        state: { fn: 0, rcos: winners() },
      },
      [LUCKY]: {
        icon: 'ruyi purple',
        atmp: {
          ...atmp,
          name: '幸运福轮',
          rank: MISSIONS.map(({ id, kind, need }) => `${id},${kind},${need},${gift(id)}`).join('|'),
          more: tierText(TARGETS),
          desc: tierText(TARGETS),
          param: REFRESH,
        },
        state: {
          fn: 0,
          rcos: winners(),
          ot: 720,
          ms: { 1: { p: 600, f: 1, g: 0 }, 3: { p: 2, f: 0, g: 0 } },
          rgx: 120,
          csx: 400,
          rgs: [],
          css: [60],
        },
      },
    }),
  },
  supplies: `${TICKET}:60`,
  newDay: renewing({ [SPRING]: { fn: 0 }, [LUCKY]: { fn: 0, ot: 0, ms: UNBEGUN } }),
  replies: {
    ACT_SPRINGROULETTE_LOTTERY_REQ: draw(SPRING),
    ACT_LUCKYROULETTE_LOTTERY_REQ: draw(LUCKY),
    ACT_LUCKYROULETTE_REFRESH_REQ: (_request, _state, player) =>
      paying(player, REFRESH, () => {
        const ls = shuffled([...PRIZES, ...OTHERS]).slice(0, PRIZES.length);
        Object.assign(eventState(player, LUCKY), { ls });
        return { ls };
      }),
    ACT_LUCKYROULETTE_MISSION_REQ: ({ tid }, _state, player) => {
      const { ms } = eventState<{ ms: Record<string, { f: number; g: number }> }>(player, LUCKY);
      const mission = ms[String(tid)];
      return granting(player, mission?.f === 1 && !mission.g && gift(Number(tid)), () => {
        mission!.g = 1;
        return { ms };
      });
    },
    ACT_LUCKYROULETTE_GET_REQ: (request, state, player) => {
      const claim = request.ty === 1 ? claimRecharge : claimSpending;
      return typeof claim === 'function' ? claim(request, state, player) : claim;
    },
  },
  paid: (productId, _state, player) => countPayment(productId, player, { [LUCKY]: 'rgx' }),
  texts: {
    11485: '任务每日 {0} 点重置',
    11486: '今日已在线 {0} 分钟',
    11491: '消费',
    11492: '在线{0}分钟',
    11493: '历练{0}次',
    11494: '累计充值{0}仙石',
    11495: '累计消费{0}仙石',
    [NAMES]: '转盘上的每件宝物',
    [CHANCES]: '8.33%',
    [NOTE]: '每次转动相互独立。',
  },
  titles: { scxb_fonts_title_png: '赏春寻宝', xyfw_fonts_title_png: '幸运福轮' },
  pictures: {
    ...items.pictures,
    scxb_img_bg_jpg: { kind: 'backdrop', tone: 'pink', place: 'spring' },
    xyfw_img_bg_jpg: { kind: 'backdrop', place: 'stars', tone: 'purple' },
    scxb_img_disc_png: { kind: 'dialDisc', text: '12', tone: 'rose' },
    xyfw_img_disc_png: { kind: 'dialDisc', text: '12', tone: 'purple' },
  },
  visits: [
    ['ScxbActMainView', SPRING],
    ['XyfwActMainView', LUCKY],
    { open: ['ScxbActDrawView', SPRING], within: ['ScxbActMainView'] },
    { open: ['XyfwActDrawView', LUCKY], within: ['XyfwActMainView'] },
    { open: ['XyfwActMissionView', LUCKY], within: ['XyfwActMainView', ViewConst.XyfwActMissionView] },
  ],
});
