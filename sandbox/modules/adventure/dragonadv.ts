/*
 * Runs a map adventure of four chapters together with what hangs on it: timed sweeps, sealed
 * bosses and their supply, absorbing, boss tasks and a store. Event and fight requests both go to
 * happen, which finds the block around the cell and settles it. Beating the boss switches the run
 * to its exit state, and the same block then leads to leave, which opens the next chapter. Most
 * handlers alter the state through change, which returns just the altered fields in the form that
 * replies use. Deadlines are stored as times and told as time left.
 */
import { entries } from '@sandbox/art/look';
import type { PlaceName } from '@sandbox/art/settings';
import { bagOf } from '@sandbox/Bag';
import { fightReport } from '@sandbox/fights/fightReport';
import { byId, initTable, levels, numbered, paying, REFUSED, range, SHORT } from '@sandbox/growth';
import type { Body } from '@sandbox/module';
import { defineSandbox, type Player, type Reply } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { alone, packOf } from '@sandbox/modules/common/common-npcs';
import { logged } from '@sandbox/modules/home/log';
import { timeLeft } from '@sandbox/timeLeft';
import { EffectType } from '@/common/config/EffectType';
import { ItemIds } from '@/common/config/ItemIds';
import { LogType } from '@/common/log/LogType';
import type { GridPos } from '@/common/map/GridPos';
import { MapMoveSt } from '@/common/map/MapMoveSt';
import { toPairList } from '@/framework/helpers/rewards';
import type { EventStars } from '@/game/module/adventure/dragonadv/DadvDataVo';
import { DragonadvEventType, DragonadvState } from '@/game/module/adventure/dragonadv/DragonadvConst';
import type { BossTask, SealedBoss } from '@/game/module/adventure/dragonadv/DragonadvModel';
import { cellsWith, mapRows, type Plan } from './maps';

/** The entrance, the boss, a shrine, a camp of bandits, a spring. */
const plan: Plan = [
  '...........',
  '...........',
  '.....B.....',
  '...........',
  '...........',
  '.f......w..',
  '...........',
  '...........',
  '..s........',
  '.....E.....',
];
/**
 * A chapter's id is its index plus one. The place also names the ground on which its fights are
 * shown.
 */
const chapters: [name: string, icon: string, place: PlaceName][] = [
  ['云梦泽', 'swamp', 'marsh'],
  ['星落原', 'falling-star', 'desert'],
  ['不周山', 'mountaintop', 'winter'],
  ['归墟海', 'big-wave', 'sea'],
];
/**
 * The position of a letter is the last digit of its event id: E is 0, B 1, s 2, f 3 and w 4. The
 * rows of events have to keep this order, or a block would carry the text of another.
 */
const letters = 'EBsfw';
/** Who is sealed away in each chapter, and who fights for the three stars of the camp. */
const SEALED = ['fox', 'lion', 'dragonKing'] as const;
/**
 * Picked by the chosen option minus one: option 1 meets a single scout, 2 a pack of them and 3 the
 * chief.
 */
const CAMP = [alone('scout'), packOf('scout'), alone('chief')] as const;
const { boss, event, fight } = DragonadvEventType;
/**
 * In the order of s, f and w. The position also picks the image, so the shrine has xl_build_1_png.
 * The last three texts are the options for one, two and three stars.
 */
const buildings = [
  [event, '荒废古祠', '香火已断多年，神像犹带余威。', '扫去积尘', '添一炷香', '重塑金身'],
  [fight, '妖修营寨', '一伙妖修在此拦路。', '击退哨探', '攻破寨门', '生擒寨主'],
  [event, '灵泉', '泉眼被乱石所堵。', '搬开乱石', '疏通泉脉', '汲取泉心'],
] as const;

/** Events are keyed by ten times their chapter and the place of their letter. */
const events = chapters.flatMap((_, index) =>
  [
    { type: DragonadvEventType.enter },
    { type: boss, monster: alone(SEALED[index % SEALED.length]!) },
    ...buildings.map(([type, name, desc, option1, option2, option3], place) => ({
      ...{
        type,
        name,
        desc,
        option1,
        option2,
        option3,
        monster: alone('scout'),
        building: `xl_build_${place + 1}_png`,
      },
    })),
  ].map((row, place) => ({ id: (index + 1) * 10 + place, ...row })),
);
/**
 * All chapters share one plan and differ only in the event ids behind the letters. In chapter 3
 * the letter w leads to 34.
 */
const map = mapRows(
  chapters.map(() => plan),
  (chapter) =>
    Object.fromEntries([...letters].map((letter, place) => [letter, String(chapter * 10 + place)])),
);
/** By turns for stones and for the rarer currency. Nobody gives as many stones for them as they cost here. */
const goods = ['1004:5=400', '1205:1=40', '1101:20=60', '1303:2=80', '1403:1=1000', '1601:1=120'].map(
  (good, index) => {
    // Left of the equals sign stands the item with its amount, right of it the bare price. The
    // second good, 1205:1=40, has index 1 and so costs 40 gold; an even index means stones.
    const [item, price] = good.split('=');
    return {
      ...{ id: 1, index: index + 1, item: item!, storage: index ? index : -1 },
      price: `${index % 2 ? ItemIds.gold : ItemIds.stone}:${price}`,
    };
  },
);
/**
 * What one boss costs to supply and what it gives back. The handler and the dragonadv_reiki table
 * share it.
 */
const SUPPLY = { cons: `${ItemIds.stone}:100`, reward: '1003:2' };
/**
 * Dropped by each beaten boss. Using one up adds a charge for absorbing.
 */
const PEARL = 1618;
const items = sampleItems([
  [
    PEARL,
    '蕴灵珠',
    8,
    'pearl-necklace purple',
    '珠中封着一缕灵蕴，可多吸取一次。',
    { canuse: 1, effecttype: EffectType.FYLY },
  ],
]);
/**
 * In milliseconds, as it is added to Date.now(). The init table divides by 1000 and tells 15
 * seconds.
 */
const CYCLE = 15_000;
const ABSORBING = 20_000;

interface Run {
  id: number;
  /**
   * Stands at boss until the boss is beaten, then at exit.
   */
  st: number;
  p: GridPos;
  /**
   * One entry for each event done in this run: s is the latest number of stars, sh the best.
   */
  devos: EventStars[];
}

interface State {
  ps: number[];
  /**
   * The best total of each chapter, taken over when a run ends.
   */
  stars: Record<number, number>;
  dvo?: Run;
  /**
   * The chapter being swept and the time, in milliseconds, at which the current cycle ends.
   */
  sweep?: { cid: number; endsAt: number };
  ds: number;
  dqs: number[];
  tvs: BossTask[];
  /**
   * One for each boss beaten, by event id. A rid means that its supply is due; paying removes it.
   */
  bvos: SealedBoss[];
  /**
   * Charges for absorbing. A beaten boss or a pearl adds one, and starting to absorb uses one.
   */
  sn: number;
  absorbsUntil?: number;
  /**
   * How many times each good was bought, by its index counted from one.
   */
  ss: Record<number, number>;
}

/**
 * The start is the E of the plan, counted from one: column 6, row 10. Moving the E means changing
 * these numbers too.
 */
const newRun = (id: number): Run => ({ id, st: DragonadvState.boss, p: { x: 6, y: 10 }, devos: [] });

/**
 * The two deadlines leave under other names, dtvo and stVo, with the time left instead of the end.
 * Without a deadline they are undefined.
 */
function tell({ sweep, absorbsUntil, ...rest }: Partial<State>) {
  return {
    ...rest,
    dtvo: sweep && { cid: sweep.cid, cd: timeLeft(sweep.endsAt) },
    stVo: absorbsUntil && { cd: timeLeft(absorbsUntil) },
  };
}

function whole(state: State) {
  // With only chapter 1 passed, chapters 1 and 2 are open.
  const os = range(1, chapters.length).filter((id) => id === 1 || state.ps.includes(id - 1));
  return { ...tell(state), os, sl: state.bvos.length };
}

/** Changes the state, and tells what has changed. */
function change(state: State, news: Partial<State>) {
  // A key given as undefined overwrites the old value, which is how a run, a sweep or an
  // absorption is ended.
  Object.assign(state, news);
  return tell(news);
}

/** The event whose block holds a cell. */
function letterAt({ x, y }: GridPos): string | undefined {
  // A block reaches one cell from its letter in each direction, diagonals included. The shrine at
  // 3,9 covers columns 2 to 4 and rows 8 to 10. The blocks of this plan don't overlap, so the
  // order of the search doesn't matter.
  return [...letters].find((letter) =>
    cellsWith(plan, letter).some((main) => Math.max(Math.abs(main.x - x), Math.abs(main.y - y)) <= 1),
  );
}

function happen({ x, y, opt }: Body, state: State, player: Player): Reply {
  const run = state.dvo;
  const letter = letterAt({ x: Number(x), y: Number(y) });
  if (!run || !letter) return REFUSED;
  // Has to come before the fight below, or the beaten boss would be fought again in place of
  // leaving.
  if (letter === 'B' && run.st === DragonadvState.exit) return leave(run, state);
  const eid = run.id * 10 + letters.indexOf(letter);
  const ground = `wilds_${chapters[run.id - 1]![2]}` as const;
  // A function, so that a report is made only for the branches that have a fight. Each of these is
  // won.
  const won = (group: number) => fightReport(player, { foe: { group }, won: true, ground });
  return paying(player, [], () => {
    if (letter === 'E') {
      // Leaving by the entrance keeps the stars but doesn't count the chapter as passed.
      return { ...change(state, { dvo: undefined, stars: starsWith(run, state) }), st: MapMoveSt.run };
    }
    if (letter !== 'B') {
      const best = run.devos.find((each) => each.eid === eid)?.sh ?? 0;
      // The option chosen is the number of stars. Option 3 followed by option 1 leaves s at 1 and
      // sh at 3.
      const stars = { eid, s: Number(opt), sh: Math.max(best, Number(opt)) };
      // The old entry is dropped first; otherwise a repeated event would be counted twice in
      // starsWith.
      run.devos = [...run.devos.filter((each) => each.eid !== eid), stars];
      return {
        dvo: run,
        ob: toPairList(`1101:2;${ItemIds.WHITEJADE}:20`),
        rst: letter === 'f' ? won(CAMP[Number(opt) - 1] ?? CAMP[0]) : undefined,
      };
    }
    run.st = DragonadvState.exit;
    // A boss beaten again replaces its entry, so it is listed once and its supply falls due anew.
    const bvos = [...state.bvos.filter(({ id }) => id !== eid), { id: eid, rid: 1 }];
    return {
      ...change(state, { dvo: run, bvos, sn: state.sn + 1 }),
      sl: bvos.length,
      rst: won(alone(SEALED[(run.id - 1) % SEALED.length]!)),
      ob: toPairList(`1206:1;${PEARL}:1;${ItemIds.WHITEJADE}:60`),
    };
  });
}

/** The best stars of each chapter, with those of a run that ends. */
function starsWith({ id, devos }: Run, { stars }: State): State['stars'] {
  // Adds up the latest stars, not the best ones. Three stars on all three buildings make 9, the
  // top step of star in the init table. A run with 6 leaves an earlier 7 in place.
  const earned = devos.reduce((sum, { s }) => sum + s, 0);
  return { ...stars, [id]: Math.max(stars[id] ?? 0, earned) };
}

/** By the exit. The first time it opens the next chapter. */
function leave(run: Run, state: State): Reply {
  const { id } = run;
  // Worked out while the run is still at hand, since the change below removes it.
  const stars = starsWith(run, state);
  const isNew = !state.ps.includes(id);
  const ps = isNew ? [...state.ps, id] : state.ps;
  // The push names the chapter that has just opened. It is left out on a repeat and after the last
  // chapter, which has no successor.
  return {
    body: { ...change(state, { dvo: undefined, ps, stars }), st: MapMoveSt.win },
    pushes: isNew && id < chapters.length ? { DADV_PUSH: { pId: id + 1 } } : undefined,
  };
}

/** Gives as many bosses their supply as the player can pay; the state in the body tells that it wasn't enough for all. */
function supply(state: State, player: Player, only?: unknown): Reply {
  // Without an id all bosses that are due are taken, which is how DADV_SUPPLYALL_REQ uses it.
  const due = state.bvos.filter(({ id, rid }) => rid && (!only || id === only));
  const bag = bagOf(player);
  // The filter pays as it goes, one boss at a time. With 250 stones and three due, two are paid,
  // 50 stones remain and the reply carries the state of SHORT.
  const paid = due.filter(() => bag.pay(toPairList(SUPPLY.cons)));
  if (!paid.length) return due.length ? SHORT : REFUSED;
  // These are the objects held in the state, so clearing rid here also settles them there and in
  // the reply.
  for (const sealed of paid) sealed.rid = undefined;
  const ob = paid.flatMap(() => toPairList(SUPPLY.reward));
  const st = paid.length < due.length ? SHORT.state : undefined;
  return { body: { ubs: paid, ob, st }, pushes: bag.give(ob).news() };
}

/**
 * Preset for the visits: chapter 2, with the shrine, event 22, done for two stars now and three at
 * best.
 */
const underWay = (state: State) => {
  state.dvo = { ...newRun(2), p: { x: 6, y: 7 }, devos: [{ eid: 22, s: 2, sh: 3 }] };
};
/** A shrine lies between the player and the middle of the map. */
const behindShrine = (state: State) => {
  state.dvo = { ...newRun(1), p: { x: 3, y: 10 } };
};
/**
 * Numbers the words upwards from the first id, so words(577, ...) with two words fills 577 and
 * 578. A text that contains a space has to be written out by itself.
 */
const words = (first: number, text: string) =>
  Object.fromEntries(text.split(' ').map((word, index) => [first + index, word]));

/** The map adventure, with its first chapter passed. */
export default defineSandbox<State>({
  // Begins with chapter 1 passed and its boss, event 11, waiting for supply. Both tasks refer to
  // row 1 of dragonadv_task and differ only in uid.
  state: () => ({
    ...{ ps: [1], stars: { 1: 7 }, ds: 0, dqs: [], sn: 2, ss: { 2: 1 }, bvos: [{ id: 11, rid: 1 }] },
    tvs: [1, 2].map((uid) => ({ uid, tid: 1, f: false, opt: 0 })),
  }),
  replies: {
    DADV_LOAD_REQ: (_request, state) => ({ body: whole(state) }),
    // Starts afresh and replaces a run under way, but not while a sweep is going on.
    DADV_RESET_REQ: ({ cid }, state) =>
      state.sweep ? REFUSED : { body: change(state, { dvo: newRun(Number(cid)) }) },
    DADV_MOVE_REQ: ({ x, y }, { dvo }) =>
      dvo ? { body: { dvo: Object.assign(dvo, { p: { x, y } }) } } : REFUSED,
    DADV_EVENT_REQ: happen,
    DADV_FIGHT_REQ: happen,
    DADV_SWEEPSTART_REQ: ({ cid }, state) => ({
      body: change(state, { sweep: { cid: Number(cid), endsAt: Date.now() + CYCLE } }),
    }),
    DADV_SWEEPPRU_REQ: (_request, state, player) => {
      const { cid = 1 } = state.sweep ?? {};
      // Passes an empty cost only if there is a sweep; the default cid above merely fills in when
      // there is none.
      const reply = paying(player, state.sweep && [], () => ({
        ...change(state, { sweep: { cid, endsAt: Date.now() + CYCLE } }),
        ob: toPairList('1101:1'),
      }));
      // A reply with a state is returned as it is, so nothing is logged for it.
      if (reply.state) return reply;
      const news = logged(player, LogType.SOULOUTADV, 1301, chapters[cid - 1]?.[0]);
      return { ...reply, pushes: { ...reply.pushes, ...news } };
    },
    DADV_SWEEPSTOP_REQ: (_request, state) => ({ body: change(state, { sweep: undefined }) }),
    DADV_SWEEPSEL_REQ: ({ ds }, state) => ({ body: change(state, { ds: Number(ds) }) }),
    // Splitting an empty text yields one empty part, which Number would turn into 0. The filter
    // drops it, so an empty choice becomes an empty list.
    DADV_SWEEPSELLRES_REQ: ({ ids }, state) => ({
      body: change(state, { dqs: String(ids).split(',').filter(Boolean).map(Number) }),
    }),
    DADV_SUPPLY_REQ: ({ id }, state, player) => supply(state, player, id),
    DADV_SUPPLYALL_REQ: (_request, state, player) => supply(state, player),
    // Needs a charge and no absorption in progress, even one that is finished but not yet
    // collected.
    DADV_SUCK_REQ: (_request, state) =>
      state.sn && !state.absorbsUntil
        ? { body: change(state, { sn: state.sn - 1, absorbsUntil: Date.now() + ABSORBING }) }
        : REFUSED,
    // Can be collected only once the time has run out. Clearing absorbsUntil lets the next
    // absorption start and keeps this one from paying twice.
    DADV_SUCKREWARD_REQ: (_request, state, player) =>
      paying(player, Boolean(state.absorbsUntil) && !timeLeft(state.absorbsUntil ?? 0) && [], () => ({
        ...change(state, { absorbsUntil: undefined }),
        ob: toPairList('1010:1'),
      })),
    DADV_SUCKITEM_REQ: ({ cid }, state, player) => {
      const bag = bagOf(player);
      // The request counts bag slots from one, takeFrom from zero.
      if (!bag.takeFrom(Number(cid) - 1, PEARL, 1)) return REFUSED;
      return { body: change(state, { sn: state.sn + 1 }), pushes: bag.news() };
    },
    // Option 3 costs 150 stones and gives 1003:3. The rows of dragonadv_task state the same prices
    // and rewards, so both have to change together.
    DADV_BOSSTASK_REQ: ({ uid, opt }, state, player) =>
      paying(player, `${ItemIds.stone}:${50 * Number(opt)}`, () => {
        state.tvs = state.tvs.filter((task) => task.uid !== uid);
        return { f: true, ob: toPairList(`1003:${opt}`) };
      }),
    // Dismisses a task without cost or reward.
    DADV_RMDBOSSTASK_REQ: ({ uid }, state) => {
      state.tvs = state.tvs.filter((task) => task.uid !== uid);
      return {};
    },
    DADV_STORE_REQ: ({ gid, num }, { ss }, player) => {
      const row = goods[Number(gid) - 1];
      // An unknown good is answered with the unchanged counts and not with a refusal.
      if (!row) return { body: { ss } };
      // Multiplies each amount in a list. Three of the second good cost 120 gold and give 1205:3,
      // and ss[2] grows by 3.
      const times = (text: string) => toPairList(text).map(({ k, v }) => ({ k, v: v * Number(num) }));
      return paying(player, times(row.price), () => {
        ss[row.index] = (ss[row.index] ?? 0) + Number(num);
        return { ss, ob: times(row.item) };
      });
    },
  },
  tables: {
    item_base: items.rows,
    dragonadv_init: initTable({
      ...{ mapMoveTime: 150, flightSize: 0.7, bossSize: 1, rewardTime: CYCLE / 1000, star: '3,6,9' },
      ...{ currency: `${ItemIds.stone},${ItemIds.gold}`, equipType: '1,2,3,4,5,6,7,8' },
    }),
    dragonadv_chapter: numbered(
      chapters.map(([name], index) => ({
        id: index + 1,
        name,
        icon: `xl_img_zj${index + 1}_png`,
        bgmap: `xl_map_zj${index + 1}_jpg`,
        isopen: 1,
      })),
    ),
    dragonadv_map: map,
    dragonadv_event: byId(events),
    dragonadv_card: levels(1, chapters.length, (id) => ({
      id,
      boss: id * 10 + 1,
      bossicon: `xl_card_${id}_png`,
      order: id,
    })),
    dragonadv_reiki: { 1: SUPPLY },
    dragonadv_task: {
      1: {
        name: '妖王讨酒',
        chat: '“关了这许多年，嘴里淡得很。你看着办罢。”',
        ...Object.fromEntries(
          ['浊酒', '清酒', '灵酒', '仙酿'].flatMap((wine, index) => [
            [`operation${index + 1}`, `1|花{0}买${wine}`],
            [`req${index + 1}`, `${ItemIds.stone}:${50 * (index + 1)}`],
            [`reward${index + 1}`, `1003:${index + 1}`],
          ]),
        ),
      },
    },
    dragonadv_store: numbered(goods),
  },
  texts: {
    ...words(401, '龙宫兑换 宝石 仙石'),
    408: '历练途中所得的白玉，可在此兑换',
    553: '最佳星数 {0}',
    556: '历练星级',
    559: '正在神游{0}',
    ...words(560, '寻宝 斩妖 采药'),
    563: '元神常驻已通关之地，每过一段时辰便带回一份收获。',
    564: '已得 {0} 星，收获寻常',
    565: '尚未选择',
    566: '神游方式',
    ...words(567, '武器 头冠 衣袍 腰带 鞋履 护腕 玉佩 戒指 饰物'),
    576: '请先选择神游方式',
    ...words(577, '开始神游 召回元神'),
    582: '已得 {0} 星，收获颇丰',
    583: '已得 {0} 星，收获极丰',
    585: '以灵石或仙石购买',
    ...words(1101, '封妖录 补充灵气 吸取灵蕴 妖事随记'),
    1105: '在{0}遇见妖王后解锁',
    1106: '补充',
    1107: '消耗 {0} {1}',
    1108: '可得 {0} {1}',
    1109: '全部补充',
    1110: '为封印补足灵气，妖王自有回赠',
    ...words(1122, '选择 可得 此事已了 妖王时有所求，如何应对由你'),
    1127: '暂无需要补充的封印',
    1128: '众妖安分，暂无事端',
  },
  titles: { xl_fonts_title_png: '仙界历练' },
  pictures: {
    ...items.pictures,
    ...Object.fromEntries(
      chapters.flatMap(([, icon, place], index) => [
        [`xl_img_zj${index + 1}_png`, { kind: 'banner', size: [672, 200], icon, place }],
        [`xl_map_zj${index + 1}_jpg`, { kind: 'ground', size: [1520, 2340], place }],
      ]),
    ),
    ...entries({
      xl_btn_fengyao_png: ['封妖', 'evil-book purple'],
      xl_btn_mulong_png: ['牧场', 'sea-dragon jade'],
      xl_btn_store_png: ['商店', 'shop amber'],
      xl_btn_task_png: ['星级', 'tied-scroll paper'],
    }),
    xl_bg_lilian_jpg: { kind: 'backdrop', place: 'heaven' },
    'xl_build_*_png': {
      kind: 'building',
      icon: ['pagoda', 'war-tent', 'waterfall'],
      tone: ['amber', 'red', 'cyan'],
      text: buildings.map(([, name]) => name),
    },
    'xl_card_*_png': {
      kind: 'card',
      size: [176, 210],
      icon: ['fox', 'lion', 'sea-dragon'],
      place: ['marsh', 'desert', 'winter'],
      tone: ['amber', 'cyan', 'red'],
      text: ' ',
    },
    'fb_img_-_png': { kind: 'card', size: [176, 210], icon: 'uncertainty', tone: 'gray', text: '未遇' },
    fb_img_sj07_png: { kind: 'token', icon: 'magic-portal', tone: 'cyan' },
    fs_mc_gwsx_gy_001_png: { kind: 'shine', size: [253, 252] },
    xl_img_hulu_png: { kind: 'hero', icon: 'gourd', tone: 'purple' },
    xl_img_done_png: { kind: 'stamp', text: '已完成' },
    xl_img_has_png: { kind: 'stamp', text: '已拥有' },
  },
  visits: [
    { open: ['Dragonadv'], given: underWay },
    { open: ['DragonadvMap'], given: underWay },
    { open: ['DragonadvMap'], given: behindShrine },
    { open: ['DragonadvTask', 22, 3, 9], given: underWay },
    {
      open: ['SoulOutAdv'],
      opensMore: true,
      // The deadline is worked out when the visit is prepared, so the view opens with a sweep of
      // chapter 1 that is just beginning.
      given: (state) => change(state, { ds: 1, sweep: { cid: 1, endsAt: Date.now() + CYCLE } }),
    },
    ['SendSellAdv'],
    ['DragonadvStore', 1],
    ['DragonStoreView'],
    ['FengYaoView'],
    ['FYbclqView'],
    ['FYxqlyView'],
    ['FYyssjView'],
  ],
});
