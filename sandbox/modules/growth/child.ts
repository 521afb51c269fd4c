/*
 * Raises a spirit child for a sandbox player: feeding, washing, skins, skills, lessons, journeys
 * and timed adventures. One state object holds it all, and most requests pay through a shared
 * helper whose callback changes that state and returns the part that changed. Journeys run through
 * the trip: setting out spends energy, each further request tells one event, and the rewards
 * gather in a bag until collected. Adventures run through the risk, and one has to be collected
 * before the next can start. The formulas for costs, ids and attributes are shared by the replies
 * and the tables, so a change to one reaches both.
 */
import { figureRow } from '@sandbox/art/figures/figureRow';
import { wishOf } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import {
  changed,
  initTable,
  levels,
  numbered,
  pairsText,
  paying,
  REFUSED,
  range,
  SHORT,
  tabPictures,
} from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { keptUp } from '@sandbox/levelOf';
import { type Body, defineSandbox, type Player, type Reply, type Row } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { timeLeft } from '@sandbox/timeLeft';
import { AttrId } from '@/common/config/AttrId';
import { ItemIds } from '@/common/config/ItemIds';
import { getXPairs, type ItemPair, toPair, toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';

const { GONGJI, FANGYU, QIXUE } = AttrId;
/**
 * The numbers are dealt out in blocks: 1 to 5 for supplies, 11 to 14 for skin tokens, 21 to 24 for
 * keepsakes. Other code computes ids from these offsets, so the blocks must stay where they are.
 */
const id = itemIds('growth', 'Child');
const [FRUIT, DEW, SCROLL, BOOK, CANDY] = [id(1), id(2), id(3), id(4), id(5)];
const FIRST_MODEL = 6301;
/**
 * The order matters: position plus one is the skin's type, and from it follow its token id, its
 * model and the names of its pictures.
 */
const skins = [
  ['莲花童子', 4, 'lotus pink', '莲华绽'],
  ['青鸾童子', 5, 'hummingbird cyan', '鸾鸣'],
  ['玉兔童子', 6, 'rabbit snow', '捣月'],
  ['金龙童子', 7, 'sea-dragon gold', '龙吟'],
] as const;
/**
 * Position plus one is the place number, from which event ids and keepsake ids are built, so a
 * reordering would change what each place gives.
 */
const places = [
  ['桃花源', 'spring', '桃木簪', 'hairpin bronze'],
  ['东海', 'sea', '夜明珠', 'oyster-pearl cyan'],
  ['昆仑', 'winter', '雪莲', 'jasmine blue'],
  ['大漠', 'desert', '驼铃', 'ringing-bell amber'],
] as const;
/**
 * The last number is the child's level at which the adventure opens; position plus one is the cj
 * of the requests.
 */
const risks = [
  ['青丘', 'forest', 1],
  ['月窟', 'cave', 5],
  ['炎谷', 'volcano', 15],
] as const;
const items = sampleItems([
  [FRUIT, '人参果', 5, 'ginseng-fruit amber', '喂给灵童，增长经验。'],
  [DEW, '洗髓露', 6, 'dew cyan', '洗炼灵童的资质。'],
  [SCROLL, '童子诀', 6, 'brush-scroll purple', '提升灵童的辅助技能。'],
  [BOOK, '启蒙书', 4, 'open-book paper', '供灵童学习。'],
  [CANDY, '糖葫芦', 4, 'dango red', '哄灵童玩耍。'],
]);
const tokens = sampleItems(
  skins.map(([name, quality, look], index) => [
    id(11 + index),
    `${name}契`,
    quality,
    look,
    `激活${name}，或为其升星。`,
  ]),
);
const keepsakes = sampleItems(
  places.map(([place, , name, look], index) => [id(21 + index), name, 5, look, `来自${place}的纪念品。`]),
);

/**
 * RISK_TIME is in seconds, as setOut multiplies it by 1000. EVENTS is both the number of events in
 * a journey and the energy it costs, so with an ENERGY of 6 a rested child can make two.
 */
const [EVO_EXP, ENERGY, EVENTS, EVENT_TIME, ENERGY_TIME, RISK_TIME, RISKS, TOP] = [
  10, 6, 3, 6000, 20_000, 20, 3, 10,
];
/** Too little energy for a journey. */
const TIRED = { state: 418 };
/** What the request says that feeds whatever the child can take. */
const ALL = 2;
/**
 * Serves as the price charged for a double reward and as the one shown in the adventure table.
 */
const DOUBLE = `${ItemIds.gold}:10`;
/**
 * The unit of nearly all the child's attributes: skins, skills, lessons and keepsakes each give
 * some multiple of it.
 */
const base = { [GONGJI]: 40, [FANGYU]: 20, [QIXUE]: 400 };
/**
 * What one point of each quality is worth. The initial table tells the page the same numbers, so
 * 10 points of the first quality give 200.
 */
const [STRONG, TOUGH, HALE] = [20, 10, 200];
/** How many times as much as at first each feeding gives. */
const worthAt = (lv: number) => Math.min(3, lv);
/**
 * Each exp is a multiple of EVO_EXP, so feeding lands exactly on it and no remainder is lost when
 * the level rises. Level 1 needs (2 + 1) * 1 * 10 = 30, or three feedings; level 14 needs (2 + 4)
 * * 5 * 10 = 300.
 */
const upgrade = levels(1, 30, (lv) => ({
  exp: (2 + Math.ceil(lv / 4)) * Math.ceil(lv / 3) * EVO_EXP,
  // The same at each level: by that the page tells the experience of several.
  cost: 1,
  attr: pairsText(base, worthAt(lv)),
}));
/** What a child has of all its feedings, in those of the first level. */
const fedWith = ({ lv, exp }: { lv: number; exp: number }) =>
  range(1, lv - 1).reduce((sum, each) => sum + worthAt(each) * (upgrade[each]?.exp ?? 0), worthAt(lv) * exp) /
  EVO_EXP;
/**
 * The ceiling of each quality goes up by 100 at every tenth level: 100 at level 9, 200 at 14, 400
 * at 30.
 */
const limitAt = (lv: number) => 100 * (1 + Math.floor(lv / 10));
/**
 * The price of going from lv to the next level, or false at the top. Level 0 costs 1 and level 9
 * costs 10. The tables turn the false into -1.
 */
const stepCost = (item: number, lv: number) => lv < TOP && `${item}:${lv + 1}`;
/**
 * Every fourth star brings the next rank of the skill: skin 2 with 8 stars has 203. Stars 0 to 12
 * thus give four ranks, as many as the skill table lists for each skin.
 */
const mainSkill = (skin: number, star: number) => skin * 100 + 1 + Math.floor(star / 4);
/**
 * Type 1 at level 2 gives 1102. Main skills end at 404, so both kinds fit in one table without
 * clashing.
 */
const sideSkill = (type: number, lv: number) => 1000 + type * 100 + lv;
/**
 * The tens of an event are its place and the ones its turn: event 23 gives the keepsake of place 2
 * and 300 stones.
 */
const eventReward = (event: number) =>
  `${id(20 + Math.floor(event / 10))}:1;${ItemIds.stone}:${(event % 10) * 100}`;
/**
 * The second adventure, for instance, gives 10 FRUIT and 4 DEW.
 */
const riskReward = (risk: number) => `${FRUIT}:${risk * 5};${DEW}:${risk * 2}`;
/**
 * Level 0 has a row too, so that a lesson not yet begun has attributes and a first price to show.
 */
const lessons = (names: string[], icon: string, item: number) =>
  numbered(
    names.flatMap((name, index) =>
      range(0, TOP).map((lv) => ({
        ...{ type: index + 1, lv, name, icon: `lt_${icon}${index + 1}_png` },
        ...{ attr: pairsText(base, lv * 2), cost: stepCost(item, lv) || -1 },
      })),
    ),
  );
/**
 * The studylv column reads 0, 1, 3, 5, 7, 9 and must agree with masteryOf: a lowest lesson of 5
 * gives floor(6 / 2) = 3, and the row for 3 asks for 5.
 */
const masteries = levels(0, 5, (lv) => ({
  studylv: Math.max(0, lv * 2 - 1),
  attr: pairsText(base, lv * 10),
}));

/**
 * A missing key is read as level 0, except among the skins, where it means the skin is not owned
 * and 0 means owned without a star.
 */
type Levels = Record<number, number>;

/** The mastery of four lessons, which their lowest level decides. */
const masteryOf = (held: Levels) =>
  Math.min(5, Math.floor((Math.min(...range(1, 4).map((one) => held[one] ?? 0)) + 1) / 2));

/**
 * The load reply spreads told, trip and risk into one body, so their field names must not overlap.
 * That is also why riskEnd stands apart: the client gets the time left, not the moment it ends.
 */
interface Child {
  told: { ch: { lv: number; exp: number; skId: number }; n: string; a: number; d: number; b: number };
  skins: Levels;
  skills: Levels;
  st: Levels;
  pl: Levels;
  /**
   * While s is 1 the child is away. The events in rs run from newest to oldest, act is the energy
   * left, bag holds rewards not yet collected, and sm counts the keepsakes used by item id.
   */
  trip: { s: number; p: number; act: number; rs: { id: number; t: number }[]; bag: ItemPair[]; sm: Levels };
  /**
   * A cj of 0 means no adventure; otherwise it names the one under way or waiting to be collected,
   * with ct as its reward. The day's remaining tries are in atNum, and rc is the log.
   */
  risk: { cj: number; ct: ItemPair[]; atNum: number; rc: Row[] };
  riskEnd: number;
}

const listOf = (held: Levels, key: string) =>
  Object.entries(held).map(([name, lv]) => ({ [key]: Number(name), lv }));
/**
 * These are full intervals and not what remains of them; 0 means there is nothing to wait for.
 */
const times = ({ s, act }: Child['trip']) => ({
  rcd: s ? EVENT_TIME : 0,
  acd: act < ENERGY ? ENERGY_TIME : 0,
});

/** Raises each of these lessons that can be paid for. */
function teach(key: 'st' | 'pl', ids: number[], child: Child, player: Player): Reply {
  const [held, bag] = [child[key], bagOf(player)];
  // Paying happens while filtering, so earlier lessons have first call on the supplies. With
  // lessons at 4, 3, 0, 0 and 8 books, the first takes 5, the second needs 4 and is passed over,
  // and the last two take 1 each.
  const raised = ids.filter((one) => {
    const cost = stepCost(key === 'st' ? BOOK : CANDY, held[one] ?? 0);
    return cost && bag.pay(toPairList(cost));
  });
  for (const one of raised) held[one] = (held[one] ?? 0) + 1;
  const told = raised.map((one) => ({ id: one, lv: held[one] }));
  // Lessons at the top have no price and count as not raised, so this answer covers them as well
  // as empty pockets.
  return raised.length ? { body: { [key]: told }, pushes: bag.news() } : SHORT;
}

/**
 * Activating and adding a star are the same step here, because a skin not owned counts as -1 and
 * so comes out at star 0. Activation and the first star cost one token each, the second star two,
 * and so on up to twelve.
 */
function raiseSkin({ tid }: Body, { skins: held }: Child, player: Player): Reply {
  const lv = (held[Number(tid)] ?? -1) + 1;
  return paying(player, lv <= 12 && `${id(10 + Number(tid))}:${lv || 1}`, () => {
    held[Number(tid)] = lv;
    return { skn: [{ tid, lv }] };
  });
}

/** The next event of the journey; with the last one the child is home. */
function happen({ trip }: Child) {
  // Built from the number of events so far, so it must come before rs grows. The second event at
  // place 2 is 22, a key of the child_travel table.
  const ur = { id: trip.p * 10 + trip.rs.length + 1, t: Math.floor(Date.now() / 1000) };
  trip.rs = [ur, ...trip.rs];
  trip.bag = [...trip.bag, ...toPairList(eventReward(ur.id))];
  // Stays 1 after the first two events and falls to 0 with the third.
  trip.s = Number(trip.rs.length < EVENTS);
  return { ur, s: trip.s, bag: trip.bag, rcd: times(trip).rcd };
}

/**
 * Uses up one of the day's tries and fixes the reward at the start. The seconds can be given so
 * that a visit may show an adventure still running, with 3600, or already over, with 0.
 */
function setOut(child: Child, cj: number, seconds = RISK_TIME) {
  child.riskEnd = Date.now() + seconds * 1000;
  const begun = { cj, ct: toPairList(riskReward(cj)), atNum: child.risk.atNum - 1 };
  return { ...changed(child.risk, begun), nt: seconds * 1000 };
}

/**
 * Plays a whole journey at once without touching the energy. It counts on an empty rs, from which
 * the events come out as 11, 12 and 13.
 */
function travelled(child: Child): void {
  child.trip.p = 1;
  for (const _event of range(1, EVENTS)) happen(child);
}

/**
 * The keys become the group column of child_juben. Group 6 is built there instead, with the same
 * two lines for each of the four places.
 */
const scripts = {
  1: ['{0}，我饿啦！', '我要快快长大，保护{0}。'],
  2: ['洗一洗，更聪明。', '{0}，水有点凉。'],
  5: ['{0}，这身好看吗？', '我想穿新衣裳。'],
};

/** A child of the first level in its first skin, with all its energy. */
export default defineSandbox<Child>({
  supplies: `${FRUIT}:300;${DEW}:60;${SCROLL}:30;${BOOK}:40;${CANDY}:40;${id(11)}:6;${id(12)}:4`,
  firstSupplies: `${FRUIT}:12;${BOOK}:1;${CANDY}:1`,
  state: () => ({
    told: { ch: { lv: 1, exp: 0, skId: 1 }, n: '', a: 10, d: 10, b: 10 },
    ...{ skins: { 1: 0 }, skills: {}, st: {}, pl: {} },
    trip: { s: 0, p: 0, act: ENERGY, rs: [], bag: [], sm: {} },
    risk: { cj: 0, ct: [], atNum: RISKS, rc: [] },
    riskEnd: 0,
  }),
  // The qualities lie below the limit of 200 for level 14, and 40 is short of the 300 that level
  // needs. Two lessons of each kind are missing, so both masteries are still 0.
  veteran: ({ told, skins, st, pl }) => {
    Object.assign(told, { ch: { lv: 14, exp: 40, skId: 1 }, a: 96, d: 58, b: 134 });
    Object.assign(skins, { 1: 3 });
    Object.assign(st, { 1: 4, 2: 3 });
    Object.assign(pl, { 1: 3, 2: 3 });
  },
  // It came home not long ago.
  yesterday: ({ trip, told: { ch } }, player) => {
    trip.act -= EVENTS;
    // Lifts the level but does not lower it. The exp can stay as it is, since no higher level
    // needs less than a lower one.
    ch.lv = Math.max(ch.lv, keptUp(player, 18));
  },
  // One entry for each source of strength, with the same multiples as the tables. Feeding counts
  // through fedWith: level 3 with 10 exp is 3 * 1 + 3 * 2 + 1 * 3 = 12 times the base. A keepsake
  // counts by its place, found by subtracting id(20), so three from place 2 give 6 times the base.
  attributes: ({ told: { ch, a, d, b }, skins, skills, st, pl, trip: { sm } }) => [
    { [GONGJI]: a * STRONG, [FANGYU]: d * TOUGH, [QIXUE]: b * HALE },
    pairsText(base, fedWith(ch)),
    ...Object.entries(skins).map(([type, lv]) => pairsText(base, (lv + 2) * (Number(type) + 2))),
    ...Object.values(skills).map((lv) => pairsText(base, lv * 3)),
    ...[...Object.values(st), ...Object.values(pl)].map((lv) => pairsText(base, lv * 2)),
    ...[st, pl].map((held) => pairsText(base, masteryOf(held) * 10)),
    ...Object.entries(sm).map(([item, used]) => pairsText(base, (Number(item) - id(20)) * used)),
  ],
  // Only the tries are renewed; an adventure under way or waiting for its reward goes on.
  newDay: ({ risk }) => ({ CHILD_PUSH: changed(risk, { atNum: RISKS }) }),
  replies: {
    CHILD_LOAD_REQ: (_request, child) => ({
      body: {
        ...{ ...child.told, ...child.trip, ...child.risk, ...times(child.trip) },
        ...{ skn: listOf(child.skins, 'tid'), skl: listOf(child.skills, 'type') },
        ...{
          st: listOf(child.st, 'id'),
          pl: listOf(child.pl, 'id'),
          nt: timeLeft(child.riskEnd),
        },
      },
    }),
    // At the last level there is no next row, so the price is undefined and not a list.
    CHILD_ADVANCE_REQ: ({ type }, { told: { ch } }, player) => {
      const price = [{ k: FRUIT, v: 1 }];
      const reply = paying(player, upgrade[ch.lv + 1] && price, () => {
        // The first feeding is already covered by the price above, so the loop feeds before it
        // pays again. Twelve FRUIT take a new child through levels 1 and 2 with three each and 3
        // with three more, and leave it at level 4 with 30 of 60.
        do {
          ch.exp += EVO_EXP;
          if (ch.exp >= (upgrade[ch.lv]?.exp ?? 0)) Object.assign(ch, { lv: ch.lv + 1, exp: 0 });
        } while (type === ALL && upgrade[ch.lv + 1] && bagOf(player).pay(price));
        return { ch };
      });
      return { ...reply, pushesFirst: true };
    },
    CHILD_WASH_REQ: ({ num }, { told }, player) =>
      paying(player, `${DEW}:${num}`, () => {
        // Each quality is capped on its own: at level 14, 60 DEW would bring 96 to 216, which is
        // cut to 200, while 58 rises to 118.
        const washed = (value: number, each: number) =>
          Math.min(limitAt(told.ch.lv), value + each * Number(num));
        return changed(told, { a: washed(told.a, 2), d: washed(told.d, 1), b: washed(told.b, 3) });
      }),
    CHILD_RENAME_REQ: ({ n }, { told }) => (n ? { body: changed(told, { n: String(n) }) } : REFUSED),
    CHILD_SKIN_ACTIVE_REQ: raiseSkin,
    CHILD_SKIN_STAR_REQ: raiseSkin,
    CHILD_SKIN_CHANGE_REQ: ({ tid }, { told: { ch } }) => ({
      body: { ch: Object.assign(ch, { skId: tid }) },
    }),
    // A skill absent from the record starts at 0, so its first level costs one SCROLL.
    CHILD_SKILL_UP_REQ: ({ type }, { skills }, player) => {
      const lv = skills[Number(type)] ?? 0;
      return paying(player, stepCost(SCROLL, lv), () => {
        skills[Number(type)] = lv + 1;
        return { skl: [{ type, lv: lv + 1 }] };
      });
    },
    CHILD_STUDY_REQ: (request, child, player) => teach('st', [Number(request.id)], child, player),
    CHILD_STUDYALL_REQ: (_request, child, player) => teach('st', range(1, 4), child, player),
    CHILD_PLAY_REQ: (request, child, player) => teach('pl', [Number(request.id)], child, player),
    CHILD_PLAYALL_REQ: (_request, child, player) => teach('pl', range(1, 4), child, player),
    // One request starts both kinds of outing: with cj an adventure, without it a journey to place
    // p. Every outcome, refusals included, names the same message for its answer.
    CHILD_ADVENTURE_REQ: ({ p, cj }, child) => {
      const { trip, risk } = child;
      const message = 'CHILD_TRAVEL_RES';
      // An adventure is refused until the last one's reward is collected, as cj is cleared only
      // then. A journey is refused only while another is under way; the two do not block each
      // other.
      if (cj ? risk.cj || risk.atNum < 1 : trip.s) return { ...REFUSED, message };
      if (!cj && trip.act < EVENTS) return { ...TIRED, message };
      if (cj) return { message, body: setOut(child, Number(cj)) };
      // The log starts afresh, so that event numbers begin at 1 again, but the bag is kept and
      // unclaimed rewards pile up over several journeys.
      Object.assign(trip, { s: 1, p, act: trip.act - EVENTS, rs: [] });
      return { message, body: { s: 1, p, act: trip.act, ...times(trip) } };
    },
    // Each request tells one event; the third ends the journey, and a further one is refused.
    CHILD_CREATE_REQ: (_request, child) => (child.trip.s ? { body: happen(child) } : REFUSED),
    // Gives back one point for each request, up to 6, where the returned waiting time becomes 0.
    CHILD_RECOVER_REQ: (_request, { trip }) => {
      trip.act = Math.min(ENERGY, trip.act + 1);
      return { body: { act: trip.act, acd: times(trip).acd } };
    },
    CHILD_USE_REQ: (request, { trip: { sm } }, player) =>
      paying(player, String(request.items), () => {
        // The same text is the price and the tally: what is paid from the bag is what gets counted
        // as used.
        const { k, v } = toPair(String(request.items));
        sm[k] = (sm[k] ?? 0) + v;
        return { sm };
      }),
    CHILD_REWARD_REQ: ({ type }, { trip, risk }, player) => {
      // Without a type the journey's bag is claimed, free of charge, and an empty bag gives false
      // as the price. splice empties the array in place and hands its content over as the reward.
      if (!type)
        return paying(player, trip.bag.length > 0 && '', () => ({ ob: trip.bag.splice(0), bag: [] }));
      // The type is also the factor given to getXPairs, and type 2 costs gold.
      return paying(player, risk.cj > 0 && (type === 2 ? DOUBLE : ''), () => {
        const ob = getXPairs(risk.ct, Number(type));
        // The reward and the log entry are made from the risk as it stands, before the next line
        // clears cj and ct.
        const rc = [...risk.rc, { ty: type, cj: risk.cj, ob }];
        return { ...changed(risk, { rc, cj: 0, ct: [] }), ob };
      });
    },
  },
  tables: {
    tips_tips: { [TIRED.state]: { value: `游历需要${EVENTS}点体力，歇一歇再出发` } },
    item_base: { ...items.rows, ...tokens.rows, ...keepsakes.rows },
    skin_skin: levels(FIRST_MODEL, FIRST_MODEL + 3, (model) =>
      figureRow(`lt_${model % 2 ? 'nan' : 'nv'}${model - FIRST_MODEL + 2}`, 150),
    ),
    child_init: initTable({
      ...{ openLv: 23, openDay: 2, evoExp: EVO_EXP, costItem: FRUIT, qualityItem: DEW, energyMax: ENERGY },
      ...{
        qualityAttr: `${GONGJI}:${STRONG}|${FANGYU}:${TOUGH}|${QIXUE}:${HALE}`,
        txtCD: 6,
        txtTime: 3,
        callName: '师父',
      },
      ...{ travelStart: '{0}背上小包袱，往{1}去了。', travelStop: '{0}玩累了，回到家中。' },
      ...{ speedUp: 1, speedDown: 4, moveTime: 3, monsterTimd: 4 },
    }),
    child_base: numbered(
      skins.map(([name, quality], index) => ({
        ...{
          name,
          quality,
          icon: `lt_head${index + 1}_png`,
          model: FIRST_MODEL + index,
          skintype: index + 1,
        },
        ...{ cost: `${id(11 + index)}:1`, skincost: id(11 + index), skill: mainSkill(index + 1, 0) },
      })),
    ),
    child_skin_lv: numbered(
      range(1, 4).flatMap((skintype) =>
        range(0, 12).map((lv) => ({ skintype, lv, skill: mainSkill(skintype, lv), costnum: lv + 1 })),
      ),
    ),
    child_skin_attr: numbered(
      range(1, 4).flatMap((skintype) =>
        range(0, 12).map((lv) => ({ skintype, lv, attr: pairsText(base, (lv + 2) * (skintype + 2)) })),
      ),
    ),
    child_base_skill: Object.fromEntries(
      [
        ...skins.flatMap(([, , , skillname], index) =>
          range(1, 4).map((skilllv) => ({
            ...{ baseid: mainSkill(index + 1, 0) + skilllv - 1, type: 2, skillname, skilllv },
            ...{ icon: `lt_skill${index + 1}_png`, desc: `对敌方全体造成${100 + skilllv * 20}%的伤害。` },
          })),
        ),
        ...['护主', '灵巧', '回春', '定心', '祈福'].flatMap((skillname, index) =>
          range(0, TOP).map((skilllv) => ({
            ...{ baseid: sideSkill(index + 1, skilllv), type: 1, skillname, skilllv },
            ...{
              icon: `lt_skill${index + 5}_png`,
              desc: `每回合有${5 + skilllv}%的几率为主人${skillname}。`,
            },
          })),
        ),
      ].map((row) => [row.baseid, row]),
    ),
    child_ltskill: numbered(
      range(1, 5).flatMap((type) =>
        range(0, TOP).map((lv) => ({
          type,
          lv,
          baseid: sideSkill(type, lv),
          attr: pairsText(base, 3),
          cost: stepCost(SCROLL, lv) || -1,
        })),
      ),
    ),
    child_slot: levels(1, 5, (type) => ({ openlv: (type - 1) * 5 || 1 })),
    child_upgrade: upgrade,
    child_quality: Object.fromEntries([1, 10, 20, 30].map((lv) => [lv, { limit: limitAt(lv) }])),
    child_study: lessons(['抚琴', '弈棋', '习字', '作画'], 'study', BOOK),
    child_play: lessons(['纸鸢', '蹴鞠', '木马', '捕蝶'], 'play', CANDY),
    child_study_master: masteries,
    child_play_master: masteries,
    child_place: numbered(places.map(([name, place]) => ({ name, res: `lt_land_${place}` }))),
    child_travel: Object.fromEntries(
      places.flatMap(([placename], index) =>
        ['帮老人家挑水', '追一只蝴蝶迷了路', '同别家孩子比试'].map((deed, turn) => {
          // The same numbering as in happen, from 11 to 43; the two must agree or an event would
          // find no row.
          const event = (index + 1) * 10 + turn + 1;
          // Only the last deed at each place, the contest, carries a result.
          const result = turn === 2 ? '1|大获全胜' : '';
          return [
            event,
            { placename, describe: `{0}在{1}${deed}，得到{2}。`, result, reward: eventReward(event) },
          ];
        }),
      ),
    ),
    child_souvenir: levels(1, 4, (place) => ({
      place,
      souvenirid: id(20 + place),
      limit: 10,
      attr: pairsText(base, place),
    })),
    child_adventure: numbered(
      risks.map(([name, place, openlv], index) => ({
        ...{ name, openlv, icon: `lt_risk${index + 1}_png`, res: `lt_wild_${place}`, monster: 3001 + index },
        ...{ time: RISK_TIME, cost: DOUBLE, reward: riskReward(index + 1) },
      })),
    ),
    child_juben: numbered([
      ...Object.entries(scripts).flatMap(([group, lines]) =>
        lines.map((talk, script) => ({ group, script, talk })),
      ),
      ...range(1, 4).flatMap((script) =>
        ['{0}真好玩！', '走呀走，走遍{0}。'].map((talk) => ({ group: 6, script, talk })),
      ),
    ]),
  },
  texts: {
    ...{
      151: '提示',
      409: '道具不足',
      641: '暂无属性',
      700: '已满级',
      705: '激活',
      711: '{0}',
      736: '尚未开启',
      754: '升级',
    },
    ...{
      1029: '领取',
      1614: '辅助技能',
      1617: '{0}级',
      1618: '{0} +{1}',
      1672: '改名成功',
      3145: '行囊已满，请先整理',
    },
    ...{
      6120: '{0}不足，是否前往充值？',
      7014: '当前',
      7015: '下级',
      7070: '消耗 {0}',
      7071: '拥有 <font color="0x4c773a">{0}</font>',
    },
    ...{
      9048: '行囊空空如也',
      9053: '暂无',
      9073: '使用上限：',
      10167: '达到要求即自行提升。',
      10552: '剩余次数 {0}',
    },
    ...{
      10578: '记录',
      10832: '一键升级',
      10851: '已达{0}级',
      10853: '已满级',
      10861: '材料不足',
      10945: '效果',
    },
    ...{
      11245: '等级属性',
      11247: '幻化',
      11249: '需等级{0}',
      11250: '等级：{0}',
      11253: '属性',
      11256: '星级',
    },
    ...{ 11257: '剩余 {0}', 11258: '探险', 11259: '{0}级解锁', 11260: '灵童{0}级解锁', 11261: '探险奖励' },
    ...{ 11262: '双倍领取', 11263: '喂食可提升灵童的等级，等级越高，资质上限越高。', 11266: '灵童总属性' },
    ...{ 11267: '{0}{1}', 11268: '{0}（{1}星解锁）', 11272: '激活所需', 11276: '此地尚未解锁' },
    11269: '<font color="0xbf4949">{0}</font>{1}',
    11270: '<font color="0x4c773a">{0}</font>{1}',
    ...{
      11277: '请先领取探险奖励',
      11278: '灵童正在探险',
      11279: '灵童正在{0}探险',
      11280: '今日探险次数已用完',
    },
    ...{
      11285: '是否花费{0}仙石领取双倍奖励？',
      11286: '在{0}获得{1}',
      11287: '第{0}次探险',
      11289: '第{0}次探险（双倍）',
    },
    ...{
      11414: '使用',
      12072: '小灵童',
      13865: '洗炼{0}次',
      13866: '攻击资质',
      13867: '防御资质',
      13868: '气血资质',
    },
    13864: `灵童随你出战。升级、洗炼、学习、玩耍与幻化都能让它变强。<br/>游历一次耗${EVENTS}点体力，可带回纪念品；探险结束后可领取奖励。`,
    ...{
      13870: '资质洗炼',
      13871: '技能升级',
      13872: '灵童达到{0}级后解锁',
      13873: '主技能',
      13874: '效果：{0}',
    },
    13875: '<font color="{0}">下级：{1}</font>',
    13880: '所有课业达到 <font color="{0}">{1}</font>/{2}级',
    13885: '所有游戏达到 <font color="{0}">{1}</font>/{2}级',
    ...{
      13879: '勤奋好学',
      13884: '天真顽心',
      13887: '可能带回',
      13888: '游历',
      13889: '游历行囊',
      13890: '游历日志',
    },
    ...{
      13891: '时间',
      13892: '见闻',
      13893: '纪念品',
      13894: '纪念品属性',
      13895: '资质已达上限',
      13896: '已满星',
    },
    ...{ 13897: '游历中，不可更换地点', 13898: '还没有游历记录', 13899: '已达使用上限', 13976: '（{0}）' },
  },
  titles: {
    com_fonts_xx_png: '学习',
    com_fonts_ws_png: '玩耍',
    yj_fonts_hh_png: '幻化',
    com_fonts_lx_png: '游历',
    lt_fonts_tx_png: '探险',
  },
  pictures: {
    ...items.pictures,
    ...tokens.pictures,
    ...keepsakes.pictures,
    ...tabPictures('资质', 'lc_btn_zz_png', 'lc_btn_zz1_png'),
    ...tabPictures('学习', 'lt_btn_xx_png', 'lt_btn_xx1_png'),
    ...tabPictures('玩耍', 'lt_btn_ws_png', 'lt_btn_ws1_png'),
    ...tabPictures('幻化', 'zjm_btn_hh_png', 'zjm_btn_hh1_png'),
    ...tabPictures('游历', 'lt_btn_lx_png', 'lt_btn_lx1_png'),
    ...Object.fromEntries(
      (
        [
          ['qfhx', '勤奋好学', 'manual'],
          ['tzwx', '天真顽心', 'balloons'],
          ['attr', '属性', 'histogram'],
          ['help', '喂养须知', 'scroll-unfurled'],
          ['log', '日志', 'notebook'],
          ['bag', '行囊', 'knapsack'],
          ['jnp', '纪念品', 'present'],
          ['risk', '探险', 'treasure-map'],
        ] as const
      ).map(([name, text, icon]) => [`lt_btn_${name}_png`, { kind: 'badge', text, icon }]),
    ),
    ...Object.fromEntries(
      skins.map(([, , look], index) => [`lt_head${index + 1}_png`, { ...wishOf(look), kind: 'item' }]),
    ),
    ...Object.fromEntries(places.map(([, place]) => [`lt_land_${place}*_jpg`, { kind: 'road', place }])),
    ...Object.fromEntries(
      risks.flatMap(([, place]) => [
        [`lt_wild_${place}_up_jpg`, { kind: 'road', place, size: [720, 380] }],
        [`lt_wild_${place}_down_jpg`, { kind: 'verge', place, size: [720, 140] }],
      ]),
    ),
    lt_img_bg_jpg: { kind: 'backdrop', place: 'garden', tone: 'jade' },
    lc_fonts_zz_png: { kind: 'title', text: '资质' },
    lt_img_zhu_png: { kind: 'tag', text: '主' },
    lt_img_worn_png: { kind: 'tag', text: '幻化中' },
    lt_img_rename_png: { kind: 'item', icon: 'writing-brush', tone: 'gold' },
    lt_fonts_double_png: { kind: 'word', text: '双倍奖励' },
    'lt_img_star*_png': { kind: 'item', icon: 'round-star', tone: ['gold', 'purple', 'red'] },
    'lt_risk*_png': {
      kind: 'item',
      icon: ['pine-tree', 'cave-entrance', 'volcano'],
      tone: ['green', 'blue', 'red'],
    },
    'lt_study*_png': {
      kind: 'item',
      icon: ['guqin', 'go-board', 'writing-brush', 'painted-scroll'],
      tone: ['amber', 'gold', 'blue', 'rose'],
    },
    'lt_play*_png': {
      kind: 'item',
      icon: ['kite', 'leather-ball', 'horse-head', 'bug-net'],
      tone: ['cyan', 'bronze', 'amber', 'pink'],
    },
    'lt_skill*_png': {
      kind: 'skill',
      icon: [
        'lotus',
        'sonic-shout',
        'moon',
        'dragon-breath',
        'shield',
        'wingfoot',
        'healing',
        'meditation',
        'prayer',
      ],
      tone: ['pink', 'cyan', 'paper', 'gold', 'blue', 'mint', 'green', 'purple', 'amber'],
    },
  },
  visits: [
    ['ChildMainView'],
    ['ChildMainView', ViewConst.ChildLvUp2View],
    ['ChildMainView', ViewConst.ChildLearView],
    ['ChildMainView', ViewConst.ChildPlayView],
    ['ChildMainView', ViewConst.ChildHuanHuaView],
    { open: ['ChildMainView', ViewConst.ChildTravelView], given: travelled },
    { open: ['ChildRiskView'], given: (child) => setOut(child, 1, 3600) },
    { open: ['ChildRiskView'], given: (child) => setOut(child, 1, 0) },
    { open: ['ChildRewardView', 1], given: (child) => setOut(child, 1, 0) },
    { open: ['ChildLogView'], given: travelled },
    { open: ['ChildBagView'], given: travelled },
    ['ChildJnpView'],
    ['ChildAllAttrView'],
    ['ChildPLayLearTips', 1],
    ['ChildNewSkillUpView', { type: 1 }],
    [
      'ChildNewSkillDesView',
      {
        icon: 'lt_skill1_png',
        nameStr: '莲华绽1级',
        lockStr: 13873,
        skillStr: '效果：对敌方全体造成120%的伤害。',
        isZhu: true,
      },
    ],
    {
      open: ['ChildFuSkillDesView', { data: { skillData: { skillId: sideSkill(1, 2), type: 1 } } }],
      cause: "a long press on one of the child's side skills",
    },
    {
      open: ['ChildZhuSkillDesView', { data: { skillData: { skillId: mainSkill(1, 0), type: 0 } } }],
      cause: "a long press on the child's main skill",
    },
  ],
});
