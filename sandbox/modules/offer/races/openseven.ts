/*
 * Runs a competition with one theme a day for seven days, all of it derived from the rows of
 * `days`: the order of those rows fixes the ids of tasks and gifts, the icons and the tables. A
 * player's progress lives in the event state, where `d` is the day reached, `m` holds the task
 * records and `gm` counts the gifts by id. Requests noticed in `sees` raise the records, and a
 * finished one is paid out once on request. Gifts go out by request or after a store payment, and
 * both ways end in `hand`. `newDay` settles the board of the day that ends before it opens the
 * next.
 */
import { bagOf } from '@sandbox/Bag';
import { eventState, runEvents, runsFor } from '@sandbox/events';
import { giving } from '@sandbox/giving';
import { byId, REFUSED, SHORT } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { strong } from '@sandbox/markup';
import type { Player } from '@sandbox/module';
import { defineSandbox } from '@sandbox/module';
import { placeOn } from '@sandbox/modules/common/rank';
import { mailPrize } from '@sandbox/modules/social/mail';
import { products } from '@sandbox/offers';
import { person } from '@sandbox/people';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { TaskRecord } from '@/common/activity/tasks';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { RankIds } from '@/common/rank/RankIds';
import { CollectType } from '@/framework/helpers/CollectType';
import { type Numeric, toPairList } from '@/framework/helpers/rewards';
import { placeRanges, prize } from './prizes';

const ID = ActivityIds.OpenSevenAct;
/**
 * Asked with the day's number from 1, both for the gift rows and for `sandbox_product`, so that
 * `paid` can lead a product back to its gift.
 */
const productOf = itemIds('offer', 'OpenSevenAct');

/** What is measured, on which board, the requests that raise it, and the jump to where it grows, if there is one. */
const days: readonly (readonly [name: string, board: number, raises: RegExp, jump?: number])[] = [
  [
    '战力',
    RankIds.inactivityXianLi,
    /^(EQUIP|PET|METHOD|FABAO|SWORD)_(STRENGTH|ADVANCE|UP|UPGRADE|LEVELUP)_REQ$/,
    ViewMapingIndex.AvatarAttribute,
  ],
  ['灵宠', RankIds.inactivityPet, /^PET_(UP|EVO|EVOONE|TALENTUP|XUEMAI)_REQ$/],
  ['功法', RankIds.GongFa, /^METHOD_(UPGRADE|UP_MIFA|UP_MOVE)_REQ$/, ViewMapingIndex.Shop],
  ['法宝', RankIds.FaBao, /^FABAO_(ACT|UP|PARTUP|JING|CAST|CASTALL)_REQ$/, ViewMapingIndex.FaBaoMain],
  ['灵童', RankIds.Ltxl, /^CHILD_(ADVANCE|SKILL_UP|SKIN_STAR|STUDY|STUDYALL)_REQ$/],
  [
    '灵宝',
    RankIds.LingBaoAllXianLi,
    /^SOULTREASURE_(ACTIVE|ONE_LEVEL|STAR|BREACH)_REQ$/,
    ViewMapingIndex.LingBaoMainView,
  ],
  ['剑灵', RankIds.Sword, /^SWORD_(LEVELUP|STAR|HUANSTAR|CUILIAN|WAKE)_REQ$/],
];
/**
 * Read by the index of the row, so it needs one character for each row of `days`: index 2 gives
 * 第三天. An eighth row would print "undefined" until a character is added here.
 */
const NUMERALS = '一二三四五六七';

/**
 * The id carries the day in its tens and the step in its units, so day 3 has tasks 31, 32 and 33
 * with counts of 5, 10 and 15. `dayOf` and `begin` rely on that scheme. Rewards wrap round in
 * `prize`: step 3 of day 7 asks for 9 and gets the prize at index 3.
 */
const tasks = days.flatMap(([name, , , jump], index) =>
  [1, 2, 3].map((step) => ({
    id: (index + 1) * 10 + step,
    count: step * 5,
    describe: `提升${name}{1} {0}`,
    target: -1,
    reward: prize(step + index),
    getlink: jump ? `前往:${jump}` : '未达成:',
  })),
);

/**
 * Ids follow the scheme of the tasks but count from 0, so day 2 has 20, 21 and 22. They may equal
 * task ids, as 21 does, without harm: purchases are counted in `gm` and tasks in `m`. `lable` 1
 * marks what a request can buy; the row with `recharge` goes through `paid`.
 */
const gifts = days.flatMap(([name], index) =>
  [
    { name: '每日赠礼', lable: 1, dedicate: '', num: 1 },
    { name: `${name}礼包`, lable: 1, dedicate: '79000:120', num: 3 },
    { name: `${name}豪礼`, lable: 2, recharge: productOf(index + 1), num: 1 },
  ].map((gift, kind) => ({
    ...gift,
    id: (index + 1) * 10 + kind,
    days: index + 1,
    type: CollectType.Forever,
    reward: prize(kind * 2),
  })),
);

/** The same as letters need it. */
const placePrizes = placeRanges.map(([rank, reward]) => ({ rank, reward }));

/**
 * Undoes the numbering of `tasks`: 32 gives 3. It holds while a day has fewer than ten ids.
 */
const dayOf = (task: Numeric) => Math.floor(Number(task) / 10);

/**
 * Callers write straight into what this returns and hand nothing back, so they count on it being
 * the stored state itself.
 */
const progressOf = (player: Player) =>
  eventState<{ d: number; m: TaskRecord[]; gm: Record<string, number> }>(player, ID);

/**
 * Raises the count before the answer is built, so `v` is the number bought including this one: the
 * first purchase tells 1. A gift never bought has no entry in `gm` and starts from 0.
 */
function hand(player: Player, { id, reward }: (typeof gifts)[number]) {
  const { gm } = progressOf(player);
  gm[id] = (gm[id] ?? 0) + 1;
  return giving(player, reward, { ug: { k: id, v: gm[id] } });
}

/** What a day begins with: its tasks count the same thing, and the first is done. */
const begin = (day: number): TaskRecord[] =>
  [1, 2, 3].map((step) => ({ id: day * 10 + step, p: 5, f: step === 1 ? 1 : 0, g: 0 }));

/** The seven-day competition on its third day. */
export default defineSandbox({
  tables: {
    ...runEvents({
      [ID]: {
        atmp: { name: '七日比拼' },
        icon: 'plaque+七 gold',
        // Two of its days are over.
        seconds: 5 * 86_400,
        state: {
          d: 3,
          gm: {},
          m: [1, 2, 3].flatMap(begin),
        },
      },
    }),
    compete_init: { refresh: { value: '30' } },
    compete_competition: Object.fromEntries(
      days.map(([name], index) => [
        index + 1,
        {
          days: index + 1,
          task: [1, 2, 3].map((step) => (index + 1) * 10 + step).join(','),
          rankstr: `${name} {0}`,
          icon: `qrbp_fonts_day${index + 1}_png`,
          daystr: `第${NUMERALS[index]}天`,
          namestr: name,
        },
      ]),
    ),
    compete_detailtask: byId(tasks),
    compete_gift: byId(gifts),
    compete_ranking: Object.fromEntries(
      days.map(([name, board], index) => [
        board,
        { days: index + 1, describe: `${name}评分达到 100`, rankname: `${name}比拼` },
      ]),
    ),
    compete_rank: byId(
      days.flatMap(([, rankid]) =>
        placeRanges.map(([ranking, rankreward], index) => ({
          id: rankid * 10 + index,
          rankid,
          ranking,
          rankreward,
        })),
      ),
    ),
    sandbox_product: products(days.map(([name], index) => [productOf(index + 1), `${name}豪礼`, 30])),
  },
  replies: {
    // A record must be finished (`f`) and not yet taken (`g`). An id of a day that has not begun
    // finds no record and is refused as well. `g` is set before the answer, which sends the same
    // record back.
    HUSONG_MISSIONREWARD_REQ: ({ id }, _state, player) => {
      const record = progressOf(player).m.find((task) => task.id === id);
      if (!record?.f || record.g) return REFUSED;
      record.g = 1;
      return giving(player, tasks.find((task) => task.id === id)!.reward, { um: [record] });
    },
    // Store gifts have `lable` 2 and are turned away here. The limit is checked before the bag
    // pays, and the purchase is counted only after it has paid, so neither refusal costs the
    // player a purchase. With `num` 3, a fourth request is refused.
    HUSONG_GIFTBUY_REQ: ({ id }, _state, player) => {
      const gift = gifts.find((row) => row.id === id && row.lable === 1);
      if (!gift || (progressOf(player).gm[gift.id] ?? 0) >= gift.num) return REFUSED;
      return bagOf(player).pay(toPairList(gift.dedicate)) ? hand(player, gift) : SHORT;
    },
  },
  // No request is waiting for an answer here, so the body travels as a push under the name of the
  // usual response. Products that belong to no gift give undefined.
  paid: (productId, _state, player) => {
    const gift = gifts.find(({ recharge }) => String(recharge) === productId);
    if (!gift) return undefined;
    const { body, pushes } = hand(player, gift);
    return { ...pushes, HUSONG_GIFTBUY_RES: body };
  },
  sees: (request, _body, _state, player) => {
    if (!runsFor(player, ID)) return undefined;
    // Each unfinished record is tested against the pattern of its own day, so earlier days go on
    // counting. Patterns overlap: `METHOD_UPGRADE_REQ` fits days 1 and 3 and raises 12, 13, 32 and
    // 33 together.
    const um = progressOf(player).m.filter(({ id, f }) => !f && days[dayOf(id) - 1]?.[2].test(request));
    for (const task of um) {
      task.p = (task.p ?? 0) + 1;
      // All begin at 5, so task 32 with its count of 10 is done after five matching requests and
      // 33 after ten.
      task.f = Number(task.p >= tasks.find(({ id }) => id === task.id)!.count);
    }
    return um.length ? { ACTIVITY_REFRESH_PUSH: { id: ID, um } } : undefined;
  },
  newDay: (_state, player) => {
    if (!runsFor(player, ID)) return undefined;
    const progress = progressOf(player);
    // `d` still names the day that ends, so the letter must be made before it is raised. Past the
    // last row there is no board, and thus no letter.
    const [name, board] = days[progress.d - 1] ?? [];
    const letter = board && mailPrize(player, `${name}比拼`, placeOn(board, player), placePrizes);
    progress.d += 1;
    // From day 3 this adds tasks 41 to 43. After the seventh day nothing is added, and `begin`
    // isn't asked for rows that `tasks` lacks.
    const um = progress.d <= days.length ? begin(progress.d) : [];
    progress.m.push(...um);
    return { ...letter, ACTIVITY_REFRESH_PUSH: { id: ID, d: progress.d, um } };
  },
  stages: {
    七日比拼: {
      任务达成: (_state, player) => {
        // The list is taken before `f` changes, so the push holds just the records finished here.
        // Days that have not begun have no records and stay untouched.
        const um = progressOf(player).m.filter(({ f }) => !f);
        for (const task of um)
          Object.assign(task, { p: tasks.find(({ id }) => id === task.id)!.count, f: 1 });
        return { ACTIVITY_REFRESH_PUSH: { id: ID, um } };
      },
    },
  },
  texts: {
    10610: '未入道',
    10611: '肉身：{0}',
    10612: '境界：{0}',
    10613: '道途：{0}',
    10617: '战力：{0}',
    12920: '剩余时间：{0}',
    12921: '每日任务',
    12922: '超值礼包',
    12923: '{0} / {1}',
    12924: '排行榜',
    12925: '排名奖励',
    12926: `我的名次：${strong('{0}')}`,
    12927: '上榜条件：{0}',
    12928: '暂时无人上榜',
    12929: `我的名次：${strong('{0}')}`,
    12930: '上榜条件：{0}',
    12931: '未上榜',
    12932: '排名奖励',
    12933: '名次',
    12934: '奖励',
    12935: '第{0}名',
    12936: '{0}-{1}名',
    12937: '排名奖励在当日结束后送到信箱',
    12938: '领取',
    12939: '免费',
    12940: '{0}元',
    12941: '<font color="0x4c773a">（{0}/{1}）</font>',
    12942: '<font color="0xbf4949">（{0}/{1}）</font>',
    12944: '虚位以待',
    12945: '这一天的比拼尚未开启',
    12947: '比拼规则',
    12948: '1. 每天开启一项比拼，各有任务、礼包和榜单。\n2. 已开启的任务和礼包，在活动结束前都可完成和购买。',
  },
  titles: {
    qrbp_fonts_qrbp_png: '七日比拼',
    ...Object.fromEntries(days.map(([name], index) => [`qrbp_fonts_day${index + 1}_png`, `${name}比拼`])),
  },
  pictures: {
    qrbp_img_bg_jpg: { kind: 'backdrop', place: 'stairs', tone: 'blue' },
    qrbp_img_banner_jpg: { kind: 'banner', icon: 'calendar', tone: 'blue', size: [720, 190] },
  },
  visits: [
    ['OpenSevenMainView', ID],
    {
      open: ['OpenSevenRankView', RankIds.GongFa],
      within: ['OpenSevenMainView'],
      idle: { rightBtn: 'the tour has closed the screen behind, which holds the ranking' },
    },
    ['OpenSevenRewardView', ID, RankIds.GongFa],
    [
      'OpenSevenRankMsgView',
      {
        rankType: RankIds.GongFa,
        paiMing: 1,
        isMe: false,
        rank: { r: 1, n: person(1).n, act: { ...person(1), bl: 12 }, xl: 96_420, gfxl: 8905 },
      },
    ],
  ],
});
