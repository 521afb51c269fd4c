/*
 * Runs the cave, whose houses turn workers and food into resources in cycles of 30 seconds.
 * Nothing happens between requests: work looks at how many cycles have passed since state.since,
 * settles them together and moves since forward. It is reached through settle while the player is
 * there and through the earnings hook for time away. Workers are one shared pool of free, hired
 * and self-come helpers, spread over the houses by num. The food values in houses appear again as
 * woodCost, ironCost and stoneCost in resource_init, so keep them equal.
 */
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { changed, initTable, levels, paying, REFUSED } from '@sandbox/growth';
import { defineSandbox, type Player, type Reply } from '@sandbox/module';
import { logged } from '@sandbox/modules/home/log';
import { earnings } from '@sandbox/modules/player/avatar';
import { ItemIds } from '@/common/config/ItemIds';
import { LogType } from '@/common/log/LogType';
import type { ItemPair } from '@/framework/helpers/rewards';
import { HouseVoIds, WorkerOpt } from '@/game/module/estate/cave/CaveConst';
import type { HouseVo } from '@/game/module/estate/cave/CaveModel';

const CYCLE = 30_000;
/** The client's clock may be a moment ahead. */
const EARLY = 500;
/**
 * Made by one worker in one cycle.
 */
const OUTPUT = 10;
const FREE_WORKERS = 3;
/** One of these comes each day. */
const HELPERS = 3;
/** Somebody found no food and didn't work. */
const HUNGRY = 232;

/** By house: what it makes, and the food that one of its workers eats. */
const houses = [
  { id: HouseVoIds.food, item: ItemIds.food, eats: 0 },
  { id: HouseVoIds.wood, item: ItemIds.wood, eats: 2 },
  { id: HouseVoIds.iron, item: ItemIds.iron, eats: 4 },
  { id: HouseVoIds.stone, item: ItemIds.stone, eats: 3 },
];

/**
 * A level 1 house stores 500,000, has room for 4 workers and asks 100 wood to reach level 2. All
 * four resource tables share these rows.
 */
const houseLevels = levels(1, 10, (lv) => ({
  capacity: lv * 500_000,
  workernum: 2 + lv * 2,
  reqwood: lv * 100,
}));
const hire = levels(1, 30, (count) => ({ cost: `${ItemIds.food}:${count * 50}` }));

interface State {
  /**
   * Hired workers, on top of the FREE_WORKERS.
   */
  ht: number;
  /** Helpers who came by themselves. */
  ha: number;
  hvs: HouseVo[];
  /** When this cycle began. */
  since: number;
  /** Somebody stood idle in the last one for want of food. */
  isHungry?: boolean;
}

/**
 * Milliseconds left in this cycle, at least 1 even when it is overdue.
 */
const cd = ({ since }: State) => Math.max(1, since + CYCLE - Date.now());
const houseOf = ({ hvs }: State, id: unknown) => hvs.find((house) => house.id === id);

/**
 * Settles the cycles that are over. A house stands still as soon as its workers find no food: while the player is
 * there they eat from his stores, while he is away only what the fields yield.
 */
function work(state: State, player: Player, isAway = false) {
  // Counts whole cycles, with the allowance for the client's clock: after 95 seconds three are
  // settled.
  const cycles = Math.floor((Date.now() + EARLY - state.since) / CYCLE);
  const bag = bagOf(player);
  const ob: ItemPair[] = [];
  // Food starts at zero for time away, so the stores are left alone and the workers live on what
  // the fields bring in.
  let [food, eaten, isHungry] = [isAway ? 0 : bag.count(ItemIds.food), 0, false];
  // Moves on by whole cycles instead of to the present, so a started cycle isn't lost.
  state.since += cycles * CYCLE;
  // The order of houses matters: the fields come first, so their harvest can feed the rest, and
  // then wood, iron and stone are served in turn from what is left.
  for (const { id, item, eats } of cycles > 0 ? houses : []) {
    const { num = 0, lv = 1 } = houseOf(state, id) ?? {};
    const room = (houseLevels[lv]?.capacity ?? 0) - bag.count(item);
    // A house without workers or with a full store is skipped, so its workers neither eat nor
    // count as hungry.
    if (!num || room <= 0) continue;
    // Two woodcutters eat 4 per cycle. With 10 food and three cycles due they work two, eat 8 and
    // make 40 wood, and the missing third cycle marks the cave as hungry.
    const worked = eats ? Math.min(cycles, Math.floor((food - eaten) / (num * eats))) : cycles;
    isHungry ||= worked < cycles;
    if (!worked) continue;
    eaten += worked * num * eats;
    // Output stops at the store's capacity, though the food for the worked cycles is eaten in
    // full.
    const made = Math.min(room, worked * num * OUTPUT);
    if (item === ItemIds.food) food += made;
    ob.push({ k: item, v: made });
  }
  const lost = eaten ? [{ k: ItemIds.food, v: eaten }] : [];
  // Giving comes before paying, because the food eaten may be part of this very harvest.
  bag.give(ob).pay(lost);
  return { ob, lost, isHungry };
}

// What was eaten of the harvest comes off it.
earnings.push((player) => {
  const { ob, lost } = work(player.stateOf<State>('cave'), player, true);
  const eaten = lost[0]?.v ?? 0;
  // The result can't go below zero, since workers of an absent player eat no more than the fields
  // made.
  return ob.map(({ k, v }) => ({ k, v: k === ItemIds.food ? v - eaten : v }));
});

function settle(state: State, player: Player): Reply {
  // Uses the same allowance as work, so that at least one cycle is due whenever work is called
  // below.
  if (Date.now() + EARLY < state.since + CYCLE) return { body: { cd: cd(state) } };
  const { isHungry, ob, lost } = work(state, player);
  // Compares with the last settlement before it is overwritten, so a lasting hunger is logged once
  // and again only after a settlement without it.
  const isNew = isHungry && !state.isHungry;
  state.isHungry = isHungry;
  const pushes = {
    ...(ob.length && bagOf(player).news()),
    ...(isNew && logged(player, LogType.CAVE, 304)),
  };
  return {
    ...(isHungry && { state: HUNGRY }),
    body: { ...(ob.length && { ob }), ...(lost.length && { lost }), cd: cd(state) },
    pushes,
  };
}

/** Enters a step that was taken in the log of the cave. */
function telling(player: Player, [tid, ...fills]: [number, ...unknown[]], reply: Reply): Reply {
  // A reply with a state is passed on as it is, and no log entry is written.
  if (reply.state) return reply;
  return { ...reply, pushes: { ...reply.pushes, ...logged(player, LogType.CAVE, tid, ...fills) } };
}

function employ(state: State): void {
  state.ht = 6;
  // Six workers in three houses use up exactly the six hired ones, which leaves the free ones
  // idle.
  for (const house of state.hvs) Object.assign(house, { lv: 3, num: house.id === HouseVoIds.stone ? 0 : 2 });
}

/** The cave, whose three workers are idle until the player sends them to a house. */
export default defineSandbox<State>({
  state: () => ({ ht: 0, ha: 0, hvs: houses.map(({ id }) => ({ id, lv: 1, num: 0 })), since: Date.now() }),
  veteran: employ,
  yesterday: employ,
  // Helpers gather day by day up to three.
  newDay: (state) => ({ RESOURCE_PUSH: changed(state, { ha: Math.min(HELPERS, state.ha + 1) }) }),
  replies: {
    RESOURCE_LOAD_REQ: (_request, state) => ({
      body: { ht: state.ht, ha: state.ha, hvs: state.hvs, cd: cd(state) },
    }),
    RESOURCE_PRURES_REQ: (_request, state, player) => settle(state, player),
    RESOURCE_HIRE_REQ: (_request, state, player) =>
      telling(
        player,
        [302],
        paying(player, hire[state.ht + 1]?.cost, () => ({ ht: ++state.ht })),
      ),
    RESOURCE_UPLV_REQ: ({ rid }, state, player) => {
      const house = houseOf(state, rid);
      // Without a row for the next level the house is at its top.
      if (!house || !houseLevels[house.lv + 1]) return REFUSED;
      const { name } =
        player.tables.item_resource?.[houses.find(({ id }) => id === house.id)?.item ?? 0] ?? {};
      // The price stands in the row of the present level. The upgrade has to run before telling is
      // called, because the log names the level reached.
      const reply = paying(player, `${ItemIds.wood}:${houseLevels[house.lv]?.reqwood}`, () => {
        house.lv++;
        return { hvs: [house] };
      });
      return telling(player, [303, name, house.lv], reply);
    },
    RESOURCE_OPTHIRE_REQ: ({ rid, state: operation }, state) => {
      const house = houseOf(state, rid);
      if (!house) return REFUSED;
      // Everybody not assigned to a house is idle: with six hired, one helper and six at work, 3 +
      // 6 + 1 - 6 leaves 4.
      const idle = state.hvs.reduce((left, { num }) => left - num, FREE_WORKERS + state.ht + state.ha);
      const num = house.num + (operation === WorkerOpt.ADD ? 1 : -1);
      // Refuses to go below zero, to add a worker when nobody is idle, or to exceed the room at
      // this level.
      if (num < 0 || num > house.num + idle || num > (houseLevels[house.lv]?.workernum ?? 0)) return REFUSED;
      house.num = num;
      return { body: { hvs: [house] } };
    },
  },
  tables: {
    resource_init: initTable({
      initWorker: FREE_WORKERS,
      productionQuantity: OUTPUT,
      stoneCost: 3,
      woodCost: 2,
      ironCost: 4,
    }),
    resource_hire: hire,
    resource_stone: houseLevels,
    resource_food: houseLevels,
    resource_wood: houseLevels,
    resource_iron: houseLevels,
  },
  texts: {
    16: '升级成功',
    21: '招得一名仆役',
    551: '<font color="0x4fdd67">+{0}</font>',
    552: '<font color="0xee9a82">-{0}</font>',
    700: '已满级',
    3184: '建造',
    3186: '材料不足',
    3189: '境界未到，尚不能建造',
    9090: '所需境界：<font color="{0}">{1}</font>',
    9091: '消耗：',
  },
  titles: { df_fonts_dongfu_png: '洞府', df_fonts_cangku_png: '仓库' },
  pictures: {
    df_bg_dfbjt_png: { kind: 'yard', place: 'mountains', text: '215,354 505,404 215,674 505,724' },
    df_bg_dfbjt2_png: { kind: 'yard', place: 'spring', text: '215,354 505,384 148,714 360,674 572,714' },
    df_bg_cangku_jpg: { kind: 'backdrop', place: 'hall', tone: 'bronze' },
    df_img_cangku_png: { kind: 'hero', icon: 'granary', tone: 'amber' },
    ...entries(
      {
        df_img_lds_png: ['炼丹室', 'tripod orange'],
        df_img_lqf_png: ['炼器房', 'anvil-impact blue'],
        df_img_yc_png: ['书斋', 'bookshelf jade'],
        df_img_ck_png: ['仓库', 'granary bronze'],
        df_img_jj_png: ['酒窖', 'cellar-barrels bronze'],
        df_img_xf_png: ['知己居', 'lovers pink'],
        df_img_jgs_png: ['机关兽', 'trojan-horse cyan'],
        df_img_lc_png: ['灵宠', 'fox orange'],
        df_img_hmmc_png: ['鸿蒙牧场', 'sea-dragon green'],
      },
      { kind: 'house', size: [196, 210] },
    ),
    df_btn_jtzuo_png: { kind: 'skill', icon: 'previous-button', tone: 'gold' },
    df_btn_jtyou_png: { kind: 'skill', icon: 'next-button', tone: 'gold' },
    df_db_kjz1_001_png: { kind: 'shine', size: [170, 170] },
    df_db_kjz1_002_png: { kind: 'runes', size: [120, 120] },
    df_db_kjz1_003_png: { kind: 'tag', text: '可建造', size: [108, 42] },
    df_font_guyong_png: { kind: 'tag', text: '雇佣', size: [84, 42] },
    df_img_qipao_png: { kind: 'skill', icon: 'present', tone: 'red' },
  },
  visits: [
    ['Cave'],
    ['Cave', 2],
    { open: ['Depot'], given: employ },
    [
      'CaveTips',
      {
        btnStr: '酒窖',
        content: '以灵泉酿酒，饮之可增长属性。',
        lvUnlock: '所需境界：炼气五重',
        cost: '消耗：',
        costData: [{ icon: `${ItemIds.wood}_png`, text: '200' }],
      },
    ],
  ],
});
