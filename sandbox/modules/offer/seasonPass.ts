/*
 * Runs a season pass with levels and a growth fund, from their tables and starting state to
 * replies, updates and payments. Logins, time online and recharges go through progressed, which
 * moves the tasks of that kind. Claiming a finished task gives points for the boxes and
 * experience, which gainExp turns into levels with rewards to claim; bought levels and the
 * privilege lead to gainExp as well. The fund stands apart: a payment sets which one is owned, and
 * claimFund pays its tiers by the player's level or the number of buyers.
 */
import { eventState, runEvents, runsFor, secondsFor } from '@sandbox/events';
import { byId, changed, initTable, levels, numbered, paying } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import type { Answer, Body, Player } from '@sandbox/module';
import { defineSandbox } from '@sandbox/module';
import { storeProduct } from '@sandbox/modules/player/recharge';
import { banner, claimTier, gold, granting, inHub, products, tierText, visitPage } from '@sandbox/offers';
import { midnight, nextWeek, timeLeft } from '@sandbox/timeLeft';
import { ActivityIds } from '@/common/activity/ActivityIds';

const { VolumeAct, GrowupAct } = ActivityIds;

interface Task {
  id: number;
  /** Its progress, and 1 when it is done and when its reward is taken. */
  p: number;
  f: number;
  g: number;
}

interface Pass {
  lv: number;
  /**
   * Experience within the level, from 0 to 99, and 0 at TOP.
   */
  exp: number;
  p: number;
  up: number;
  /**
   * Levels whose usual reward is taken. urd lists those of the extra reward, so the two can be
   * claimed at different times.
   */
  rd: number[];
  urd: number[];
  prw: number[];
  um: Record<number, Task>;
  /** When the tasks of the week begin anew. */
  weekEnds: number;
}

const PRIVILEGE = itemIds('offer', 'VolumeAct')(1);
/**
 * The place here plus 1 is the number kept as fund, where 0 means none is bought, so the order
 * matters to paid and fundReward.
 */
const FUNDS = [1, 2].map(itemIds('offer', 'GrowupAct'));
const TOP = 20;
const LEVEL_EXP = 100;
const BOXES = [20, 40, 70, 100];
/** The targets of the fund's tiers: realm levels, and buyers on the server. */
const OWN_TIERS = [1, 10, 40, 80];
const SERVER_TIERS = [10, 50, 200];

const [DAY, WEEK, SEASON] = [1, 2, 3];
/** The kinds of tasks that count logins, seconds online, and what is recharged. */
const [LOGIN, ONLINE, RECHARGE] = [10, 570, 20];

/** Tab, mode, target, text, and how far a new player is. */
const TASKS = [
  [DAY, LOGIN, 1, '登录{0}次', 1],
  [DAY, ONLINE, 1800, '在线{0}分钟', 600],
  [DAY, RECHARGE, 60, '充值{0}仙石', 0],
  [WEEK, LOGIN, 3, '本周登录{0}天', 3],
  [WEEK, LOGIN, 5, '本周登录{0}天', 3],
  [WEEK, RECHARGE, 300, '本周充值{0}仙石', 0],
  [SEASON, LOGIN, 20, '赛季登录{0}天', 3],
  [SEASON, RECHARGE, 1280, '赛季充值{0}仙石', 0],
] as const;

/** Some levels pay several times over, which their rewards have in them. */
const TIMES: Readonly<Record<number, number>> = { 5: 2, 10: 3 };
const timesOf = (level: number) => TIMES[level] ?? 1;
const usual = (level: number) => (level % 5 ? `79001:${level * 500}` : `1007:${timesOf(level)}`);
/**
 * The remainder by 8 picks one of the items 1201 to 1208. Level 10 gives 1203:6;79000:60, as its
 * rewards count three times.
 */
const extra = (level: number) => `${1201 + (level % 8)}:${2 * timesOf(level)};79000:${20 * timesOf(level)}`;
const passOf = (player: Player) => eventState<Pass>(player, VolumeAct);

/** Counts something for the tasks of a kind, and returns those that have changed. */
function progressed({ um }: Pass, kind: number, more: number): Task[] {
  // The filter also changes the tasks it picks, so progress counts even where the result is
  // ignored, as in newDay. One recharge of 100 finishes the day's task at 60 and adds 100 to those
  // of the week and the season.
  return Object.values(um).filter((task) => {
    // An id is the place in TASKS plus 1, so reordering TASKS would give tasks already in a state
    // another kind and target.
    const [, mode, count] = TASKS[task.id - 1]!;
    if (mode !== kind || task.f) return false;
    task.p = Math.min(count, task.p + more);
    task.f = Number(task.p >= count);
    return true;
  });
}

/** The seconds that the season, the week and the day have left. */
const timeLeftOf = (player: Player): Body => ({
  srt: secondsFor(player, VolumeAct),
  wrt: Math.ceil(timeLeft(nextWeek()) / 1000),
  drt: Math.ceil(timeLeft(midnight()) / 1000),
});

function gainExp(pass: Pass, uexp: number) {
  // Levels are turned back into experience first, so that one gain can cross several: level 3 with
  // 40 and a gain of 500 make 840, which is level 8 with 40.
  const all = pass.lv * LEVEL_EXP + pass.exp + uexp;
  pass.lv = Math.min(TOP, Math.floor(all / LEVEL_EXP));
  // Needs the level set just above. At TOP nothing is carried over, so experience beyond it is
  // dropped.
  pass.exp = pass.lv === TOP ? 0 : all % LEVEL_EXP;
  return { lv: pass.lv, exp: pass.exp, uexp };
}

/**
 * Target 10 pays 100 + 50 = 150 from the first fund and 450 from the second.
 */
const fundReward = (fund: number, target: number) => `79000:${(100 + target * 5) * (fund === 1 ? 1 : 3)}`;
const fundText = (targets: number[]) =>
  targets.map((target) => `${target},${target},${fundReward(1, target)},${fundReward(2, target)}`).join('|');

/**
 * key chooses both the list of tiers already taken and the measure: nums goes by the buyers in
 * num, gifts by the level of the avatar. The request names the target itself, not its place.
 */
const claimFund =
  (key: 'gifts' | 'nums'): Answer<unknown> =>
  ({ tid }, _state, player) => {
    const state = eventState<{ fund: number; num: number; gifts: number[]; nums: number[] }>(
      player,
      GrowupAct,
    );
    const reached = key === 'nums' ? state.num : player.stateOf<{ l: number }>('avatar').l;
    const target = Number(tid);
    return granting(
      player,
      state.fund > 0 && reached >= target && !state[key].includes(target) && fundReward(state.fund, target),
      () => {
        state[key].push(target);
        return { [key]: state[key] };
      },
    );
  };

/** The season pass and the growth fund. */
export default defineSandbox({
  tables: {
    ...runEvents({
      [VolumeAct]: {
        atmp: { name: '历练之书' },
        // A function, so that weekEnds is read from the clock when the state is made. The daily
        // login starts with 1 of 1, so it is finished and can be claimed at once.
        state: () => ({
          pv: 1,
          lv: 3,
          exp: 40,
          p: 30,
          up: 0,
          rd: [1],
          urd: [],
          prw: [],
          weekEnds: nextWeek(),
          um: numbered(
            TASKS.map(([, , count, , p], place) => ({ id: place + 1, p, f: Number(p >= count), g: 0 })),
          ),
        }),
        tell: ({ weekEnds: _, ...pass }, player) => ({ ...pass, ...timeLeftOf(player) }),
        icon: 'scroll-unfurled gold',
      },
      [GrowupAct]: {
        atmp: {
          name: '成长基金',
          param: `0,${FUNDS.join()}`,
          reward: `${fundText(OWN_TIERS)}#${fundText(SERVER_TIERS)}`,
        },
        state: { fund: 0, num: 36, gifts: [], nums: [] },
        icon: 'bonsai-tree green',
        ...inHub(),
      },
    }),
    volume_init: initTable({
      goodsId: PRIVILEGE,
      giveExp: '67762:500',
      buyExp: '1:2',
      buyItem: 79000,
      doubleLevel: Object.entries(TIMES)
        .map((level) => level.join(':'))
        .join(),
      icon: ['奖励', '每日任务', '每周任务', '赛季任务']
        .map((name, tab) => `${name}:xxc_btn_tab${tab + 1}_png`)
        .join(),
      gradeReward: tierText(BOXES),
    }),
    volume_level: levels(1, TOP, (level) => ({
      ver: 1,
      level,
      exp: LEVEL_EXP,
      award: usual(level),
      exaward: extra(level),
    })),
    volume_task: numbered(
      TASKS.map(([belong, mode, count, txt2], place) => ({
        id: place + 1,
        belong,
        mode,
        count,
        txt2,
        reward: '79001:1000;1002:2',
        connect: mode === RECHARGE ? 1 : 0,
      })),
    ),
    sandbox_product: products([
      [PRIVILEGE, '历练特权', 68],
      [FUNDS[0]!, '成长基金', 30],
      [FUNDS[1]!, '至尊基金', 98],
    ]),
  },
  replies: {
    ACT_SEASONPASS_TASK_REQ: ({ tid }, _state, player) => {
      const pass = passOf(player);
      const task = pass.um[Number(tid)];
      // An unknown tid gives no task and fails the same test as an unfinished or claimed one. The
      // reward text is also written in volume_task, and the two must stay the same.
      return granting(player, task?.f === 1 && !task.g && '79001:1000;1002:2', () => {
        pass.p += 20;
        return {
          um: { [Number(tid)]: Object.assign(task ?? {}, { g: 1 }) },
          p: pass.p,
          ...gainExp(pass, 60),
        };
      });
    },
    ACT_SEASONPASS_REWARD_REQ: ({ lv }, _state, player) => {
      const [{ rd, urd, up, lv: reached }, level] = [passOf(player), Number(lv)];
      // Whoever took the usual reward before buying the privilege has just the extra one left:
      // with level 1 in rd and not in urd, a claim for level 1 gives extra(1).
      const due = [
        { taken: rd, reward: usual(level) },
        ...(up ? [{ taken: urd, reward: extra(level) }] : []),
      ].filter(({ taken }) => !taken.includes(level));
      return granting(player, level <= reached && due.map(({ reward }) => reward).join(';'), () => {
        // These are the pass's own arrays, so pushing into them is what records the claim.
        for (const { taken } of due) taken.push(level);
        return { rd, urd };
      });
    },
    ACT_SEASONPASS_BUY_REQ: ({ blv }, _state, player) => {
      const pass = passOf(player);
      // Experience already gained lowers the price. Two levels with 40 in hand need 200 - 40 = 160
      // and cost 80; with 45 in hand they need 155, and 77.5 is rounded up to 78. gainExp then
      // ends on the level asked for with exp 0.
      const missing = Number(blv) * LEVEL_EXP - pass.exp;
      return paying(
        player,
        missing > 0 && pass.lv + Number(blv) <= TOP && [gold(Math.ceil(missing / 2))],
        () => gainExp(pass, missing),
      );
    },
    ACT_SEASONPASS_POINT_REQ: claimTier(VolumeAct, { targets: BOXES, keys: ['pt', 'p', 'prw'] }),
    ACT_GROWFUND_GIFT_REQ: claimFund('gifts'),
    ACT_GROWFUND_NUM_REQ: claimFund('nums'),
  },
  newDay: (_state, player) => {
    const pass = passOf(player);
    // weekEnds must be read before it is set anew below, or the end of the week would be missed.
    // Season tasks are in neither list and keep their progress.
    const over = pass.weekEnds <= Date.now() ? [DAY, WEEK] : [DAY];
    for (const task of Object.values(pass.um))
      if (over.includes(TASKS[task.id - 1]![0])) Object.assign(task, { p: 0, f: 0, g: 0 });
    pass.weekEnds = nextWeek();
    // Comes after the reset, which would otherwise wipe out today's login.
    progressed(pass, LOGIN, 1);
    const { um } = pass;
    return {
      ACTIVITY_REFRESH_PUSH: {
        id: VolumeAct,
        ...changed(pass, { p: 0, prw: [] }),
        um,
        ...timeLeftOf(player),
      },
    };
  },
  // Of the time online it tells each whole minute.
  beat: (_state, player) => {
    if (!runsFor(player, VolumeAct)) return undefined;
    // Progress is kept at each beat though not told: from 601 to 659 nothing is pushed, at 660 it
    // is.
    const news = progressed(passOf(player), ONLINE, 1).filter(({ p, f }) => f || p % 60 === 0);
    return news.length ? { ACTIVITY_REFRESH_PUSH: { id: VolumeAct, um: byId(news) } } : undefined;
  },
  paid: (productId, _state, player) => {
    // indexOf gives -1 for other products, so fund becomes 0 and the checks below go on.
    const fund = FUNDS.indexOf(Number(productId)) + 1;
    const funds = eventState<{ fund: number; num: number }>(player, GrowupAct);
    if (fund)
      return {
        ACTIVITY_REFRESH_PUSH: { id: GrowupAct, ...changed(funds, { fund, num: funds.num + 1 }) },
      };
    const pass = passOf(player);
    // Other products count as a recharge; one that is unknown or brings none makes 0 and moves no
    // task.
    if (Number(productId) !== PRIVILEGE) {
      const amount = Number(storeProduct(productId)?.recharge ?? 0);
      const um = byId(amount ? progressed(pass, RECHARGE, amount) : []);
      return amount ? { ACTIVITY_REFRESH_PUSH: { id: VolumeAct, um } } : undefined;
    }
    // Opens the extra rewards of levels already reached too, as urd does not hold them yet.
    pass.up = 1;
    return { ACTIVITY_REFRESH_PUSH: { id: VolumeAct, up: 1, ...gainExp(pass, 500) } };
  },
  texts: {
    31: '购买成功',
    10283: '等级',
    10366: '未达成',
    12077: '活跃点不足',
    12079: '完成任务可得阅历，阅历满则升级。每级都有奖励，开通特权后另得一份。',
    12081: '每日任务，零点刷新',
    12082: '每周任务，周一刷新',
    12085: '开通即得{0}点阅历',
    12086: '并可领取本赛季全部特权奖励',
    12090: '购买等级',
    12091: '开通特权',
    12092: '普通奖励',
    12093: '特权奖励',
    12094: '{0}倍',
    12096: '达成目标，即可领取奖励',
    12103: '完成任务积累阅历，逐级领取奖励',
    12104: '特权领取',
    12105: '开通特权后方可领取',
    12108: '已达最高等级',
    12114: '{0}后刷新',
    12116: '成长奖励',
    12117: '全服奖励',
    12118: '{0}元购买',
    12120: '成长基金：随境界提升，分期返还仙石',
    12121: '至尊基金：每期返还为成长基金的三倍',
    12126: '一次投入，一路受益',
    12135: '两种基金任选其一。购买后，境界或全服购买人数达标即可领取仙石。',
    12136: '基金已购，达标即可领取',
    12141: '基金奖励已全部领取',
  },
  titles: { xxc_fonts_title_png: '历练之书' },
  pictures: {
    xxc_img_banner1_jpg: banner('scroll-unfurled amber', '行万里路'),
    xxc_img_banner2_jpg: banner('sundial orange', '日积月累'),
    xxc_img_banner3_jpg: banner('wood-pile jade', '勤修不辍'),
    xxc_img_banner4_jpg: banner('summits blue', '志在千里'),
    xxc_img_banner5_jpg: banner('mianguan purple', '尊享特权', 'popup'),
    'xxc_btn_tab*_png': {
      kind: 'skill',
      icon: ['present', 'sun', 'calendar', 'laurels-trophy'],
      tone: ['red', 'orange', 'jade', 'blue'],
    },
    czjj_img_banner_jpg: banner('bonsai-tree green', '一本万利'),
    czjj_img_czjj_png: {
      kind: 'card',
      icon: 'fruit-tree',
      tone: 'jade',
      text: '成长基金',
      size: [306, 350],
    },
    czjj_img_zgjj_png: { kind: 'card', icon: 'gold-stack', tone: 'gold', text: '至尊基金', size: [306, 350] },
  },
  visits: [
    ['VolumeActMainView', VolumeAct],
    { open: ['VolumeActView'], within: ['VolumeActMainView', 0] },
    { open: ['VolumeActDayTaskView', VolumeAct, 1], within: ['VolumeActMainView', 1] },
    ['VolumeActBuyPrivView'],
    ['VolumeActBuyLevelView'],
    visitPage('GrowupActView', GrowupAct),
    {
      ...visitPage('GrowupActView', GrowupAct),
      // Visits the view again with the first fund owned, where the state starts with none. void
      // drops what Object.assign returns.
      given: (_state, player) => void Object.assign(eventState(player, GrowupAct), { fund: 1 }),
    },
    ['GrowupPreView', GrowupAct, true],
  ],
});
