/*
 * Builds the fixed data of the valley when the module loads: what lies on each site, which guard
 * keeps it, and the client tables that describe both. Fifteen chapters come from three swords at
 * five difficulties, and the sword and the difficulty are worked out from the chapter number. The
 * replies in valley.ts read the same layouts, bosses, rewards and settings that `tables` hands to
 * the client, so a change here moves both sides together.
 */
import { figureRow } from '@sandbox/art/figures/figureRow';
import { pick, seeded } from '@sandbox/art/random';
import { initTable, levels, numbered, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { alone } from '@sandbox/modules/common/common-npcs';
import { ItemIds } from '@/common/config/ItemIds';
import { CellKind, MIDDLE_BOSS } from '@/game/module/adventure/valley/SwordValleyConst';

export const own = itemIds('adventure', 'SwordValley');

/**
 * Goes to the client as swordvalley_init and also drives the replies. In extraCost the position is
 * the number of paid entries so far: 20, 40, then 80, which stays the price from there on.
 */
export const settings = {
  openLv: 17,
  openDay: 1,
  freeTimes: 2,
  extraItem: ItemIds.gold,
  extraCost: '1:20;2:40;3:80',
  freeFound: 4,
  foundItem: ItemIds.gold,
  foundCost: '1:10;2:20',
  cellNums: 4,
  boxOpen: 1,
  keyName: '拾得一把剑匣钥匙',
  boxIcon: 'cjg_icon_box_png',
  keyIcon: 'cjg_icon_key_png',
  fingerIcon: 'cjg_icon_finger_png',
  buffIcon: 'cjg_icon_buff_png',
  shopIcon: 'cjg_icon_shop_png',
  eventIcon: 'cjg_icon_event_png',
  castIcon: 'cjg_icon_cast_png',
};

const SWORDS = ['青锋', '赤霄', '玄冥'];
const PLACES = ['剑冢', '剑池', '剑崖', '剑狱', '剑渊'];
const KEEPERS = ['guard', 'golem', 'skeleton', 'ghost'] as const;
const CHAPTERS = SWORDS.length * PLACES.length;
const { pickup, box, key, guess, buff, shop, event, casting } = CellKind;
const SITES = 28;
/** The only site without a guard. */
const OPEN_SITE = 12;
/**
 * Nine finds and the pickup on the open site make ten cells in a chapter. The order matters,
 * because each find draws from the same random sequence: moving one shifts the sites of those
 * after it.
 */
const FINDS = [key, pickup, buff, box, guess, event, casting, shop, pickup];
/** What lies on which site, by chapter, the same in every run. */
export const layouts = levels(1, CHAPTERS, (chapter) => {
  // Seeding by chapter number gives the same layout on every load, so sites stored in a run keep
  // matching it.
  const random = seeded(`valley ${chapter}`);
  const free = range(1, SITES).filter((site) => site !== OPEN_SITE);
  const layout: Record<string, number> = { [OPEN_SITE]: pickup };
  for (const kind of FINDS) {
    const site = pick(random, free);
    // Takes the site out of the pool, so no two finds share one.
    free.splice(free.indexOf(site), 1);
    layout[site] = kind;
  }
  return layout;
});
/** Where this kind of thing lies in a chapter. */
export const sitesOf = (chapter: number, kind: number) =>
  Object.keys(layouts[chapter]!)
    .map(Number)
    .filter((site) => layouts[chapter]![site] === kind);

/** The sites that each guard keeps under fog. */
export const GUARDED = [range(1, 6), [7, 8, 9, 10, 11, 13], range(14, 20), range(21, 28)];

/**
 * Chapter 5, place 3 gives 53. The ids stay unique as long as places are below 10.
 */
export const bossId = (chapter: number, place: number) => chapter * 10 + place;
const swordOf = (chapter: number) => ((chapter - 1) % SWORDS.length) + 1;

export const bosses = Object.fromEntries(
  range(1, CHAPTERS).flatMap((layerid) =>
    range(1, MIDDLE_BOSS).map((setpoint) => {
      const id = bossId(layerid, setpoint);
      // Neighbouring places take neighbouring keepers, so the four guards of a chapter all differ.
      // Chapter 5 starts with index 6 % 4 = 2, the skeleton.
      const keeper = alone(KEEPERS[(layerid + setpoint) % KEEPERS.length]!);
      const keepers = range(1, GUARDED.length).map((place) => bossId(layerid, place));
      // The middle boss shows the sword of the chapter and lists the four guards as its condition,
      // in chapter 5 "51,52,53,54". The others get the sites they keep instead.
      const role =
        setpoint === MIDDLE_BOSS
          ? { showid: own(swordOf(layerid)), attackcondition: keepers.join(',') }
          : { showid: keeper, guardsite: GUARDED[setpoint - 1]?.join(',') };
      return [id, { id, layerid, setpoint, groupid: String(role.showid), ...role }] as const;
    }),
  ),
);

/**
 * The order counts in these three lists, since valley.ts picks an entry by its position.
 */
export const pickups = ['1203:2', '1204:1', '1303:2'];
export const boxed = ['1205:1', '1007:1', '1206:1'];
export const prizes = ['1107:1', '1008:1', '1305:1'];
/**
 * Numbers the entries from 1: the pickups become "1,100,1203:2|2,100,1204:1|3,100,1303:2".
 */
const listed = (items: string[]) => items.map((item, index) => `${index + 1},100,${item}`).join('|');

export const offers = numbered(
  ['1203:5', '1204:3', '1205:1', '1007:1', '1303:3', '1402:1'].map((item, index) => ({
    id: index + 1,
    item,
    price: `${ItemIds.gold}:${10 + index * 5}`,
    discount: [5, 0, 8][index % 3],
  })),
);

/**
 * The words promise what each answer brings, but the items themselves are in FINDINGS in
 * valley.ts, under A, B and C.
 */
export const events = numbered([
  {
    des: '一柄断剑斜插石中，剑身低鸣，似有未了之愿。石旁枯骨盘坐，怀中还抱着半卷剑谱。',
    answera: '拔出断剑，熔得赤铜精',
    answerb: '安葬枯骨，承其青莲剑典',
    answerc: '翻看剑谱，得页间清心符',
  },
]);

export const tables = {
  swordvalley_init: initTable(settings),
  swordvalley_chapter: levels(1, CHAPTERS, (id) => {
    // Three chapters share a difficulty while the sword changes with each: chapter 5 has
    // difficulty 2 and sword 2, hence the name 赤霄剑池.
    const difficulty = Math.ceil(id / SWORDS.length);
    const sword = swordOf(id);
    return {
      id,
      difficulty,
      name: `${SWORDS[sword - 1]}${PLACES[difficulty - 1]}`,
      recommend: id * 12_000,
      viewreward: [...pickups.slice(0, 2), ...boxed].join(';'),
      model: own(sword),
      swordicon: `cjg_img_sealed${sword}_png`,
      swordicon1: `cjg_img_drawn${sword}_png`,
      swordicon2: `cjg_img_spirit${sword}_png`,
      flyframe: 'cjg_mc_fly',
    };
  }),
  swordvalley_weather: numbered([
    { name: '狂风', desc: '身法', num: 0.1 },
    { name: '飞雪', desc: '防御', num: -0.05 },
    { name: '骤雨', desc: '气血', num: 0.05 },
    { name: '雷暴', desc: '攻击', num: -0.1 },
  ]),
  swordvalley_incident: {},
  swordvalley_buff: {},
  swordvalley_text: {},
  swordvalley_boss: bosses,
  swordvalley_shop: offers,
  swordvalley_event: events,
  swordvalley_reward: levels(1, CHAPTERS, (layerid) => ({
    layerid,
    pickup: listed(pickups),
    box: listed(boxed),
    mora: listed(prizes),
  })),
  skin_skin: Object.fromEntries(
    SWORDS.map((_, index) => [own(index + 1), figureRow(`cjg_jianling${index + 1}`)]),
  ),
  npc_group: Object.fromEntries(SWORDS.map((_, index) => [own(index + 1), { pos3: own(index + 1) }])),
  npc_monster: Object.fromEntries(
    SWORDS.map((name, index) => [
      own(index + 1),
      { id: own(index + 1), name: `${name}剑灵`, model: own(index + 1), level: 30, racetye: 2 },
    ]),
  ),
};
