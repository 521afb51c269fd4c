/*
 * Plays the server's part for pets: it keeps each player's pets, positions and talents, answers
 * the requests that change them, and supplies the tables, pictures and sample screens. Most
 * requests on one pet go through raising, which takes a price and a change and answers with the
 * pet's news; evolution, masters, melting and talents have their own handlers. The same constants
 * and rows set the prices charged here and fill the tables, so the two stay in step. The pets'
 * attributes, with those of talents and masters, feed the player's own, and the strongest pet
 * feeds the ranking.
 */
import { beastRow } from '@sandbox/art/figures/figureRow';
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { anyOf, chance } from '@sandbox/chance';
import {
  changed,
  initTable,
  levels,
  mounting,
  numbered,
  pairsText,
  paying,
  REFUSED,
  raisingOf,
  range,
  SHORT,
} from '@sandbox/growth';
import { isNewcomer } from '@sandbox/levelOf';
import { type Body, defineSandbox, type Player, type Reply } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { lookOfQuality } from '@sandbox/qualities';
import { powerOf } from '@sandbox/roleAttributes';
import { standings } from '@sandbox/standings';
import { changesOf, whole } from '@sandbox/Told';
import { AttrId } from '@/common/config/AttrId';
import { ItemIds } from '@/common/config/ItemIds';
import { usefulCount } from '@/common/growth/usefulCount';
import { RankIds } from '@/common/rank/RankIds';
import { type AttributeMap, addAttr } from '@/framework/helpers/attributes';
import { type ItemPair, sumListItem, toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { attributesBetween } from '@/game/module/growth/shared/experience';
import { AWAKE_STONE, FINE_FODDER, FODDER, itemQuality, petItem, pets, pieceOf } from './petSamples';
import { petTexts } from './petTexts';

const [BLOOD, SCROLL, FINE_SCROLL, LOCK, ELIXIR] = [
  petItem(4),
  petItem(5),
  petItem(6),
  petItem(7),
  petItem(8),
];
const [FRUIT, DEW, FINE_DEW, INSIGHT, FINE_INSIGHT] = [
  petItem(9),
  petItem(10),
  petItem(11),
  petItem(12),
  petItem(13),
];
const [EMBER, FINE_EMBER, SOUL] = [petItem(14), petItem(15), petItem(16)];
/**
 * Pieces are made for the second pet onwards. After slice(1) the index starts at 0 for pet 2,
 * hence index + 2.
 */
const items = sampleItems([
  [FODDER, '灵兽丹', 4, 'pill+acorn green', '灵宠爱吃的丹丸，可增长修为。'],
  [FINE_FODDER, '百草灵兽丹', 8, 'pill+herbs-bundle purple', '百草炼成，可大幅增长灵宠的修为。'],
  [AWAKE_STONE, '觉醒石', 5, 'crystal-eye cyan', '唤醒灵宠沉睡的力量。'],
  [BLOOD, '真灵血', 6, 'drop red', '上古真灵之血，可提纯灵宠的血脉。'],
  [SCROLL, '兽诀残卷', 4, 'scroll-unfurled cyan', '用于洗炼灵宠的技能。'],
  [FINE_SCROLL, '兽诀秘卷', 10, 'spell-book gold', '更易洗出上乘的技能。'],
  [LOCK, '锁灵符', 7, 'talisman+padlock amber', '洗炼时保住锁定的技能。'],
  [ELIXIR, '资质丹', 5, 'pill+paw-print jade', '提升灵宠的资质等级。'],
  [FRUIT, '破境果', 10, 'peach rose', '灵宠资质突破所需。'],
  [DEW, '淬灵液', 4, 'porcelain-vase blue', '淬炼灵宠的资质。'],
  [FINE_DEW, '淬灵玉髓', 10, 'porcelain-vase purple', '大幅淬炼灵宠的资质。'],
  [INSIGHT, '御兽心得', 5, 'notebook bronze', '增长资质大师的经验。'],
  [FINE_INSIGHT, '御兽真解', 10, 'book-aura gold', '大幅增长资质大师的经验。'],
  [EMBER, '淬火', 5, 'small-fire orange', '增长淬炼大师的经验。'],
  [FINE_EMBER, '三昧淬火', 10, 'fire-ring red', '大幅增长淬炼大师的经验。'],
  [SOUL, '兽魂', 10, 'paw-heart amber', '可代替觉醒石唤醒灵宠。'],
  ...pets
    .slice(1)
    .map(([name, quality, icon, tone], index): Parameters<typeof sampleItems>[0][number] => [
      pieceOf(index + 2),
      `${name}碎片`,
      itemQuality(quality),
      `shard+${icon} ${tone}`,
      `集齐三十份，可激活${name}。`,
    ]),
]);

const { GONGJI, FANGYU, QIXUE, SPEED } = AttrId;
/**
 * The basic mix of attributes that levels, evolution, talents and masters all scale, so a change
 * here shifts the balance of all of them.
 */
const GROWTH = { [GONGJI]: 10, [FANGYU]: 5, [QIXUE]: 100 };
/**
 * Pet ids are places in pets counted from 1, so the order of that list is part of the data.
 */
const tids = range(1, pets.length);
/**
 * Experience for one item of each kind; anything not listed is worth 0.
 */
const fodder: Record<number, number> = { [FODDER]: 50, [FINE_FODDER]: 300 };
const TOP_LEVEL = 30;
/**
 * A row's exp is what it takes to reach that level, not to leave it: going from 6 to 7 takes 350,
 * the exp of row 7. What a pet has beyond that carries over. Row 31 does not exist, and PET_UP_REQ
 * then compares with infinity, which stops the pet at 30.
 */
const level = levels(1, TOP_LEVEL, (lv) => ({ exp: lv * 50, attr: pairsText(GROWTH, mounting(lv - 1)) }));
const FIGHT_SCALE = 0.48;
const EVO_EXP = 50;
const ADVANCE = 100;
const TOP_EVOLUTION = 10;
/**
 * A step pays the cost of the current row, while the exp to fill stands in the next one. From
 * level 0 that is 100 exp, two steps of 2 stones; from level 1 it is 150, three steps of 3. Over
 * all ten levels the squares from 4 to 121 add up to the 505 stones in EVOLVED, which must change
 * along with these formulas.
 */
const evo = levels(0, TOP_EVOLUTION, (lv) => ({
  line: 1,
  lv,
  exp: 50 + lv * 50,
  cost: 2 + lv,
  spcost: 1,
  attr: pairsText(GROWTH, 4 * mounting(lv)),
}));
/** What a pet at the top has taken for that. */
const EVOLVED = { k: AWAKE_STONE, v: 505 };
const TOP_BLOOD = 5;
/**
 * Takes the current level and gives the price of the next: 4 from level 0, 20 from level 4. The
 * pet_blood table has a price at level 5 too, but PET_XUEMAI_REQ stops there.
 */
const bloodCost = (lv: number) => `${BLOOD}:${(lv + 1) * 4}`;
/**
 * Each row holds the price of reaching its level. Levels 5 and 10 take 1 and 2 fruits, the others
 * twice their number in elixirs. Exactly one of elixir and item is present, and PET_TALENTUP_REQ
 * tells them apart by that.
 */
const talentLv = levels(1, 12, (lv) => ({
  ...(lv % 5 ? { elixir: lv * 2 } : { item: lv / 5 }),
  attr: pairsText(GROWTH, lv * 2),
}));
/**
 * A talent's place here, from 1, is its key in tals.
 */
const TALENTS = [
  ['力', 'biceps'],
  ['御', 'shield'],
  ['体', 'heart-inside'],
  ['敏', 'feather'],
] as const;
/**
 * Tiers are 0 to 100, 80 to 200, 160 to 300 and 240 to 400, as requirement and limit. They must
 * stay in ascending order, since the highest one met is found by searching from the end.
 */
const tiers = range(0, 3).map((tier) => ({ req: tier * 80, limit: (tier + 1) * 100 }));
/**
 * A row's exp is what it takes to leave that level, unlike in the pet levels above. The -1 of
 * level 5 marks the top, and feedMaster relies on its not being positive.
 */
const master = levels(0, 5, (lv) => ({ exp: lv < 5 ? (lv + 1) * 100 : -1, attr: pairsText(GROWTH, lv * 5) }));
/**
 * The keys are also the beginnings of the state's fields: tm goes with tmlv and tmexp, cm with
 * cmlv and cmexp.
 */
const feeds = { tm: { [INSIGHT]: 20, [FINE_INSIGHT]: 100 }, cm: { [EMBER]: 20, [FINE_EMBER]: 100 } };
/**
 * By the number of locked slots: one costs 1 talisman and two cost 3 in all, since only the last
 * price that applies is taken. PET_TRAINLOCK_REQ leaves at least one of the three slots open, so
 * two prices are enough.
 */
const lockCosts = [`${LOCK}:1`, `${LOCK}:3`];
const MELT_COST = 100;
const meltGain = (quality: number) => quality * 5;
/** Seconds in which pets train by themselves, and how much. */
const TRAINING = { every: 600, exp: 10 };

/** A skill's id is ten times its place here, from 1, and its grade. */
const skills = [
  ['利爪', '攻击', 'claw-slashes'],
  ['铁骨', '防御', 'ribcage'],
  ['回春', '气血', 'sprout'],
  ['疾风', '速度', 'wind-slap'],
  ['凶性', '暴击', 'bestial-fangs'],
] as const;
/**
 * Grades count from 1 in a skill's id: 23 is the second skill, 铁骨, in its third grade, 高级.
 */
const GRADES = ['初级', '中级', '高级', '超级', '神级'];

/**
 * ts holds the skills in use, ps a refined set awaiting acceptance, and ls the locked slots,
 * counted from 1. ss points at the pet's own row in pet_skill, 100 + tid. ecs keeps what evolution
 * has consumed so that it can be given back. The arrays are made anew on each call, so no two pets
 * share them.
 */
const fresh = (tid: number) => ({
  tid,
  lv: 1,
  exp: 0,
  eLv: 0,
  eExp: 0,
  xLv: 0,
  tn: 0,
  sl: 0,
  n: String(pets[tid - 1]?.[0]),
  ts: [11, 21, 31],
  ps: [] as number[],
  ls: [] as number[],
  ss: [100 + tid],
  ecs: [] as ItemPair[],
});
type Pet = ReturnType<typeof fresh>;

/**
 * Blood at level 0 adds nothing; level 5 gives 300 GONGJI and 2500 QIXUE.
 */
const bloodAttr = (lv: number) => pairsText({ [GONGJI]: 60, [QIXUE]: 500 }, lv);

/**
 * Adds up four parts: the pet's base row, its level, its evolution and its blood. Evolution gets
 * both the current and the next row with eExp, so that progress within a level can count; at the
 * top there is no next row.
 */
function attributesOf(player: Player, { tid, lv, eLv, eExp, xLv }: Pet): AttributeMap {
  const ofEvolution = attributesBetween(evo[eLv], evo[eLv + 1], eExp);
  const parts = [String(player.tables.pet_base?.[tid]?.attr), level[lv]?.attr, ofEvolution, bloodAttr(xLv)];
  return parts.reduce<AttributeMap>((sum, attributes) => addAttr(sum, attributes), {});
}

// The strongest of his pets counts.
standings.set(RankIds.inactivityPet, (player) => {
  const { pvs } = player.stateOf<ReturnType<typeof start>>('pet');
  // The leading 0 is the score of a player without pets, as Math.max of nothing would be
  // -Infinity.
  return Math.max(0, ...Object.values(pvs).map((pet) => powerOf(player, attributesOf(player, pet))));
});

/**
 * A function, so that each player gets objects of his own to change. The first pet's 17 stones
 * match its evolution: 4 for level 1, 9 for level 2, and one step of 4 for its 50 exp.
 */
const start = () => ({
  pvs: {
    1: {
      ...fresh(1),
      lv: 6,
      exp: 120,
      eLv: 2,
      eExp: 50,
      xLv: 1,
      ts: [12, 23, 41],
      ecs: [{ k: AWAKE_STONE, v: 17 }],
    },
    3: fresh(3),
  } as Record<number, Pet>,
  poss: { 1: 1 } as Record<number, number>,
  iop: 0,
  tlv: 2,
  tals: { 1: 46, 2: 30, 3: 72, 4: 18 } as Record<number, number>,
  tmlv: 0,
  tmexp: 0,
  cmlv: 0,
  cmexp: 0,
});
type State = ReturnType<typeof start>;

/**
 * For pets already known on the other side. Loading and activation send whole(pet) instead.
 */
const news = (pet: Pet) => changesOf(pet, 'tid');

/** A step of an owned pet: what it costs, false where there is none, and what it changes. */
const raising = raisingOf(
  ({ tid }, { pvs }: State) => pvs[Number(tid)],
  (pet: Pet) => ({ pvs: [news(pet)] }),
);

/** Who had no pet yet has it at his side at once. */
function activate(tid: number, state: State, player: Player): Reply {
  const { pvs } = state;
  // Must be read before paying, because the callback adds the new pet and the list would no longer
  // be empty.
  const isFirst = !Object.keys(pvs).length;
  // The price is false for an unknown or already owned pet; otherwise it is thirty pieces.
  return paying(player, tids.includes(tid) && !pvs[tid] && `${pieceOf(tid)}:30`, () => {
    pvs[tid] = fresh(tid);
    return { pvs: [whole(pvs[tid])], ...(isFirst && changed(state, { poss: { 1: tid } })) };
  });
}

/**
 * Takes so many steps of evolution, or as many as can be paid, each with the first of these kinds that can. One key takes
 * the last few stones too.
 */
function evolve(pet: Pet | undefined, player: Player, kinds: readonly number[], steps: number): Reply {
  if (!pet || !evo[pet.eLv + 1]) return REFUSED;
  const bag = bagOf(player);
  let taken = 0;
  // The next row is looked up again after each step, so the loop passes through several levels and
  // ends at the top even if steps remain.
  for (let next = evo[pet.eLv + 1]; next && taken < steps; next = evo[pet.eLv + 1], taken++) {
    // Worked out inside the loop because the stones needed rise with the level, whereas one soul
    // pays for a step at any level.
    const costs = kinds.map((kind) =>
      kind === 1 ? { k: AWAKE_STONE, v: evo[pet.eLv]?.cost ?? 0 } : { k: SOUL, v: 1 },
    );
    // The first kind that covers a whole step wins. Only with several steps asked for is there a
    // fallback to the first kind in part, so with both kinds the last stones go after the souls
    // have run out.
    const price = costs.find(({ k, v }) => bag.count(k) >= v) ?? (steps > 1 ? costs[0] : undefined);
    const paid = price ? bag.payPart(price) : 0;
    // Leaving here skips the count, so a step that could not be paid is not taken for one.
    if (!price || !paid) break;
    // Records what was really paid, not the full price, since PET_EVOBACK_REQ returns exactly this
    // list.
    pet.ecs = sumListItem([...pet.ecs, { k: price.k, v: paid }]);
    // A part payment earns its share: 3 stones of 4 give 38 exp, 37.5 rounded.
    pet.eExp += Math.round((EVO_EXP * paid) / price.v);
    // Exp beyond the requirement is dropped, not carried over. This can happen after a part
    // payment: 188 of 200 plus 50 still gives the next level with 0.
    if (pet.eExp >= next.exp) Object.assign(pet, { eLv: pet.eLv + 1, eExp: 0 });
  }
  // SHORT is the answer when not even one step was paid; fewer steps than asked for still count as
  // success.
  return taken ? { body: { pvs: [news(pet)] }, pushes: bag.news() } : SHORT;
}

/**
 * Makes the handler for one of the two masters, which differ only in their state fields and in the
 * items they accept.
 */
function feedMaster(line: keyof typeof feeds) {
  return ({ type, id }: Body, state: State, player: Player): Reply => {
    const [lv, exp] = [`${line}lv`, `${line}exp`] as const;
    // A function, not a value, because the level rises while the loop below runs. It gives -1 at
    // the top.
    const need = () => master[state[lv]]?.exp ?? -1;
    const each = feeds[line][Number(id)] ?? 0;
    // The exp still missing up to the top level: all remaining rows less what is already there. At
    // level 3 with 50 exp that is 400 + 500 - 50 = 850. Math.max keeps the top row's -1 out of the
    // sum.
    const toTop = Object.entries(master).reduce(
      (sum, [level, row]) => sum + (Number(level) >= state[lv] ? Math.max(0, row.exp) : 0),
      -state[exp],
    );
    // Type 2 uses as many as are of use, judged by the number in the bag, the exp missing and the
    // worth of each. Any other type uses one.
    const count = type === 2 ? usefulCount(bagOf(player).count(Number(id)), toTop, each) : 1;
    return paying(player, need() > 0 && `${id}:${count}`, () => {
      state[exp] += each * count;
      // One feeding may bring several levels, and the rest carries over: 60 exp plus an item of
      // 100 passes level 0 and leaves 60 at level 1.
      for (; need() > 0 && state[exp] >= need(); state[lv]++) state[exp] -= need();
      return { [lv]: state[lv], [exp]: state[exp] };
    });
  };
}

/**
 * Pairs of grade and frame for grades 1 to 5, used in pet_init for both skills and qualities.
 */
const frames = range(1, 5)
  .map((grade) => `${grade}:${lookOfQuality(itemQuality(grade)).frame}`)
  .join(';');
/**
 * Both lists follow the order of pets, so picture number n shows pet n.
 */
const looks = { icon: pets.map((pet) => pet[2]), tone: pets.map((pet) => pet[3]) };
/**
 * Ordered by quality from 1; a lookup has to subtract 1.
 */
const QUALITY_TONES = ['green', 'blue', 'purple', 'orange', 'red'] as const;
const page = (name: 'PetAwake' | 'PetBloodView' | 'PetTrain') =>
  ['PetMianDetail', ViewConst[name], 1] as ['PetMianDetail', number, number];

/** Pets: the player has two, one of them in battle, and the pieces for another. */
export default defineSandbox<State>({
  supplies: pairsText({
    [FODDER]: 60,
    [FINE_FODDER]: 12,
    [AWAKE_STONE]: 120,
    [BLOOD]: 70,
    [SCROLL]: 40,
    [FINE_SCROLL]: 10,
    [LOCK]: 20,
    [ELIXIR]: 80,
    [FRUIT]: 2,
    [DEW]: 45,
    [FINE_DEW]: 6,
    [INSIGHT]: 20,
    [FINE_INSIGHT]: 4,
    [EMBER]: 20,
    [FINE_EMBER]: 4,
    [SOUL]: 6,
    [pieceOf(2)]: 42,
    [pieceOf(3)]: 25,
    [pieceOf(4)]: 12,
    [pieceOf(5)]: 18,
  }),
  firstSupplies: pairsText({ [pieceOf(5)]: 30, [FODDER]: 6, [ELIXIR]: 6 }),
  // A newcomer has yet to call his first pet.
  state: (player) => ({ ...start(), ...(isNewcomer(player) && { pvs: {}, poss: {}, tals: {}, tlv: 0 }) }),
  // The veteran's pets are at their tops, so that of all his pieces and stones only some have a use.
  veteran: (state) => {
    // Leaves out the first pet, which stays as start made it, and the last, which stays unowned so
    // that its pieces keep their use. Pet 3 is replaced by one at its top.
    for (const tid of tids.slice(1, -1)) {
      const top = { lv: TOP_LEVEL, eLv: TOP_EVOLUTION, xLv: TOP_BLOOD, ecs: [EVOLVED] };
      state.pvs[tid] = { ...fresh(tid), ...top };
    }
    // The three in battle must be among the pets owned, since attributes skips a position whose
    // pet is missing.
    state.poss = { 1: 4, 2: 6, 3: 2 };
  },
  // Who has paid before opens pets ahead of their time by paying again.
  paid: (_productId, state, player) =>
    !state.iop && (player.stateOf<{ r?: number }>('avatar').r ?? 0) >= ADVANCE
      ? { PET_PUSH: changed(state, { iop: 1 }) }
      : undefined,
  // Every pet helps its master, and whoever fights at his side does so once more.
  attributes: ({ pvs, poss, tlv, tmlv, cmlv }, player) => [
    ...[...Object.values(pvs), ...Object.values(poss).flatMap((tid) => pvs[tid] ?? [])].map((pet) =>
      attributesOf(player, pet),
    ),
    ...[talentLv[tlv], master[tmlv], master[cmlv]].map((row) => row?.attr ?? ''),
  ],
  replies: {
    // The state keeps pets by id, but the reply carries them as a list, so pvs has to come after
    // the spread to replace the record.
    PET_LOAD_REQ: (_request, state) => ({
      body: { ...state, pvs: Object.values(state.pvs).map(whole), bdyCd: TRAINING.every },
    }),
    PET_CALCBDY_REQ: (_request, { pvs }) => {
      // Every owned pet gains, in battle or not. The exp is only stored; levels rise through
      // PET_UP_REQ.
      for (const pet of Object.values(pvs)) pet.exp += TRAINING.exp;
      return { body: { pvs: Object.values(pvs).map(news), bdyCd: TRAINING.every } };
    },
    PET_ACTPET_REQ: ({ tid }, state, player) => activate(Number(tid), state, player),
    PET_ACTITEM_REQ: ({ id, num }, _state, player) =>
      paying(player, `${id}:${30 * Number(num)}`, () => ({ ob: [{ k: 1611, v: Number(num) }] })),
    PET_UP_REQ: raising(
      ({ lv, exp }) => exp >= (level[lv + 1]?.exp ?? Number.POSITIVE_INFINITY) && '',
      (pet) => Object.assign(pet, { lv: pet.lv + 1, exp: pet.exp - (level[pet.lv + 1]?.exp ?? 0) }),
    ),
    PET_BDYITEM_REQ: raising(
      (_pet, { id, num }) => `${id}:${num}`,
      (pet, { id, num }) => Object.assign(pet, { exp: pet.exp + (fodder[Number(id)] ?? 0) * Number(num) }),
    ),
    PET_RENAME_REQ: raising(
      () => '',
      (pet, { n }) => Object.assign(pet, { n }),
    ),
    PET_EVO_REQ: ({ tid, type }, { pvs }, player) => evolve(pvs[Number(tid)], player, [Number(type)], 1),
    // Up to ten steps, stones before souls.
    PET_EVOONE_REQ: ({ tid }, { pvs }, player) => evolve(pvs[Number(tid)], player, [1, 2], 10),
    PET_EVOBACK_REQ: ({ tid }, { pvs }, player) => {
      const pet = pvs[Number(tid)];
      // A pet on which nothing was spent has nothing to return.
      if (!pet?.ecs.length) return REFUSED;
      // Kept before the reset. The pet then gets a new empty array, so this list stays intact for
      // the reply.
      const ob = pet.ecs;
      return paying(player, '', () => ({
        ob,
        pvs: [news(Object.assign(pet, { eLv: 0, eExp: 0, ecs: [] }))],
      }));
    },
    PET_XUEMAI_REQ: raising(
      ({ xLv }) => xLv < TOP_BLOOD && bloodCost(xLv),
      (pet) => pet.xLv++,
    ),
    PET_POS_REQ: ({ pos }, state) => {
      // Replaces all positions at once: one not named in the request becomes empty. Each pair is a
      // position and a pet id, and pairs with position 0 are dropped.
      state.poss = Object.fromEntries(
        toPairList(String(pos))
          .filter(({ k }) => k)
          .map(({ k, v }) => [k, v]),
      );
      return { body: { poss: state.poss } };
    },
    PET_TRAIN_REQ: raising(
      ({ ls }, { type }) =>
        [`${type === 1 ? SCROLL : FINE_SCROLL}:1`, ...lockCosts.slice(0, ls.length).slice(-1)].join(';'),
      (pet, { type }) => {
        // The result waits in ps while ts stays in use until PET_TRAINREPLACE_REQ accepts it.
        // Locked slots repeat their own skill, so both lists keep the same length and order. The
        // tens of a new id are the skill and the units its grade, which starts from 1 with a plain
        // scroll and from 3 with a fine one. With a fine scroll, rolls of 2 and 1 give 30 + 3 + 1
        // = 34.
        pet.ps = pet.ts.map((own, index) =>
          pet.ls.includes(index + 1)
            ? own
            : (1 + chance(skills.length)) * 10 + (type === 1 ? 1 : 3) + chance(3),
        );
        pet.tn++;
      },
    ),
    PET_TRAINLOCK_REQ: raising(
      ({ ls, ts }, { slot }) => (ls.includes(Number(slot)) || ls.length < ts.length - 1) && '',
      (pet, { slot }) =>
        Object.assign(pet, {
          ls: pet.ls.includes(Number(slot)) ? pet.ls.filter((one) => one !== slot) : [...pet.ls, slot],
        }),
    ),
    PET_TRAINREPLACE_REQ: raising(
      ({ ps }) => ps.length > 0 && '',
      (pet) =>
        Object.assign(pet, {
          ts: pet.ts.map((own, index) => (pet.ls.includes(index + 1) ? own : pet.ps[index])),
          ps: [],
        }),
    ),
    PET_SACRIFICE_LOCK_REQ: raising(
      () => '',
      (pet) => Object.assign(pet, { sl: 1 - pet.sl }),
    ),
    PET_SACRIFICE_REQ: (request, { pvs }, player) => {
      const [tid, runs] = [Number(request.tid), Number(request.num)];
      // One piece and 100 stones for each run, multiplied by the number of runs.
      const cost = pairsText({ [pieceOf(tid)]: 1, [ItemIds.stone]: MELT_COST }, runs);
      // A pet with sl set cannot be melted. One that is not owned has no such mark, so its pieces
      // can be.
      return paying(player, !pvs[tid]?.sl && cost, () => ({
        ob: [{ k: ItemIds.RS, v: (meltGain(pets[tid - 1]?.[1] ?? 1) + chance(3)) * runs }],
      }));
    },
    PET_TALENTUP_REQ: (_request, state, player) => {
      // Missing after level 12, which leaves no price to pay.
      const next = talentLv[state.tlv + 1];
      return paying(
        player,
        next && ('elixir' in next ? `${ELIXIR}:${next.elixir}` : `${FRUIT}:${next.item}`),
        () => ({ tlv: ++state.tlv }),
      );
    },
    PET_TALENTCL_REQ: ({ type, num }, { tals }, player) =>
      paying(player, `${type === 1 ? DEW : FINE_DEW}:${num}`, () => {
        for (const _ of range(1, Number(num))) {
          // The lowest talent decides the limit for all, so none can run far ahead. With 46, 30,
          // 72 and 18 the limit is 100; it becomes 200 once every one has reached 80. It is read
          // again on each round because a round may raise the lowest.
          const cap = tiers.findLast(({ req }) => req <= Math.min(...Object.values(tals)))?.limit ?? 0;
          // Only talents below the limit take part in the draw, so a round is not spent on a full
          // one while another has room.
          const open = range(1, TALENTS.length).filter((id) => (tals[id] ?? 0) < cap);
          const id = anyOf(open);
          // Gains stop at the limit: 90 plus 20 gives 100. The check on id covers the case where
          // no talent has room left.
          if (id) tals[id] = Math.min(cap, (tals[id] ?? 0) + (type === 1 ? 4 : 20));
        }
        return { tals };
      }),
    PET_TALMASTER_UP_REQ: feedMaster('tm'),
    PET_CUIMASTER_UP_REQ: feedMaster('cm'),
  },
  tables: {
    item_base: items.rows,
    skin_skin: Object.fromEntries(
      tids.map((tid) => [petItem(tid), beastRow(`lc_chong${tid}`, 280, FIGHT_SCALE)]),
    ),
    pet_init: initTable({
      openDay: 1,
      // The menu leads to them from the start; the quests do so at this level.
      openLv: 2,
      advanceUnlock: ADVANCE,
      posOpen: '2:10;3:20',
      talentOpen: 3,
      cuilianOpen: 60,
      talentItem1: ELIXIR,
      talentItem2: FRUIT,
      jingcuiCost1: `${DEW}:1`,
      jingcuiCost2: `${FINE_DEW}:1`,
      talentItem: pairsText(feeds.tm),
      cuilianItem: pairsText(feeds.cm),
      xwItem: pairsText(fodder),
      jxItem: AWAKE_STONE,
      evoExp: EVO_EXP,
      skillItem: `${SCROLL}:1|${FINE_SCROLL}:1`,
      // No pet learns a fourth here.
      skillNum: 3,
      bindCost: lockCosts.join(';'),
      skillIcon: frames,
      qualityIcon: frames,
      xjItem: ItemIds.RS,
      xjCost: `${ItemIds.stone}:${MELT_COST}`,
    }),
    pet_base: numbered(
      pets.map(([name, quality], index) => {
        // Pictures, model, piece and own skill are all named after this number, so it has to match
        // the id used in fresh and pieceOf.
        const tid = index + 1;
        return {
          name,
          quality,
          image: `lc_touxiang${tid}_png`,
          card: `lc_lihui${tid}_png`,
          model: petItem(tid),
          scale: FIGHT_SCALE,
          attr: pairsText({ ...GROWTH, [SPEED]: 1 }, 6 + quality * 6),
          racetye: 1,
          skill: 100 + tid,
          skillevotype: 1,
          evocost: 1,
          piece: `${pieceOf(tid)}:30`,
          evoitem: SOUL,
        };
      }),
    ),
    pet_level: level,
    pet_evo: evo,
    pet_skill: Object.fromEntries([
      ...skills.flatMap(([name, attribute], index) =>
        GRADES.map((grade, place) => [
          (index + 1) * 10 + place + 1,
          {
            skillname: grade + name,
            name: '被动技能',
            desc: `${attribute}提高${(place + 1) * 3}%`,
            icon: `lc_jineng${index + 1}_png`,
            skilllv: place + 1,
          },
        ]),
      ),
      ...pets.map(([, quality, , , skillname], index) => [
        101 + index,
        {
          skillname,
          name: '血脉技能',
          desc: '出手时有几率追加一击',
          icon: `lc_xuemai${index + 1}_png`,
          skilllv: quality,
          skillid: 1,
        },
      ]),
    ]),
    pet_skill_evo: numbered(
      [[1, 4, 8], [2], [3, 6], [5, 10]].flatMap((stages, line) =>
        stages.map((talentlv, stage) => {
          // Gives ids of rows in pet_skill: the line chooses the skill, and the stages begin at
          // its second grade. The first line gives 12, 13 and 14, opened at talent levels 1, 4 and
          // 8.
          const id = (line + 1) * 10 + stage + 2;
          return { id, skillevotype: 1, sort: line + 1, skillevoshow: id, talentlv };
        }),
      ),
    ),
    pet_blood: numbered(
      tids.flatMap((petid) =>
        range(0, TOP_BLOOD).map((lv) => ({
          petid,
          lv,
          attr: bloodAttr(lv),
          item: bloodCost(lv),
          skilldesc: `出手时有${10 + lv * 5}%的几率追加一击`,
        })),
      ),
    ),
    pet_melt: levels(1, 5, (quality) => ({ reward: `${ItemIds.RS}:${meltGain(quality)};${ItemIds.RS}:0` })),
    pet_talent: numbered(
      TALENTS.map(([name], index) => ({
        id: index + 1,
        name,
        icon: `lc_zizhi${index + 1}_png|lc_img_yuan_png`,
        wave: 'shuibo',
        effect: 'iconAct',
      })),
    ),
    pet_talentlv: talentLv,
    pet_talenttier: numbered(tiers),
    pet_mastertalent: master,
    pet_mastercuilian: master,
  },
  texts: petTexts,
  groups: { release_skillrefine: [] },
  titles: {
    lc_title_lingchong_png: '灵宠',
    lc_title_shangzhen_png: '灵宠上阵',
    lc_title_ronglian_png: '灵宠熔炼',
    lc_title_zizhi_png: '灵宠资质',
  },
  pictures: {
    ...items.pictures,
    ...Object.fromEntries(
      pets.map(([, , icon, tone], index) => [
        `lc_chong${index + 1}`,
        { icon, tone, size: [280, 280] as const },
      ]),
    ),
    ...entries({
      lc_btn_ge_png: ['灵宠阁', 'cosmic-egg gold'],
      lc_btn_ronglian_png: ['熔炼', 'tripod orange'],
      lc_btn_zizhi_png: ['资质', 'paw-print mint'],
      lc_btn_zhuangbei_png: ['装备', 'riding-saddle amber'],
      lc_btn_shangzhen_png: ['上阵', 'flying-flag red'],
      lc_btn_gaiming_png: ['改名', 'writing-brush paper'],
      lc_btn_duihuan_png: ['兑换', 'shop gold'],
    }),
    'lc_title_*_png': { kind: 'title' },
    'lc_touxiang*_png': { kind: 'item', ...looks },
    'lc_lihui*_png': { kind: 'beast', ...looks, size: [200, 200] },
    'lc_jineng*_png': {
      kind: 'skill',
      icon: skills.map((skill) => skill[2]),
      tone: ['red', 'paper', 'green', 'cyan', 'orange'],
    },
    'lc_xuemai*_png': { kind: 'skill', icon: pets.map((pet) => pet[5]), tone: looks.tone },
    'lc_zizhi*_png': {
      kind: 'item',
      icon: TALENTS.map((talent) => talent[1]),
      tone: ['orange', 'gold', 'rose', 'paper'],
    },
    'lc_img_kapai*_png': (quality) => ({
      kind: 'frame',
      tone: QUALITY_TONES[Number(quality) - 1],
      size: [200, 250],
    }),
    'lc_img_dengji*_png': { kind: 'plate', tone: QUALITY_TONES, size: [46, 32] },
    'lc_img_zhenwei*_png': {
      kind: 'plate',
      tone: 'bronze',
      text: ['一号位', '二号位', '三号位'],
      size: [84, 30],
    },
    'lc_img_chuzhan*_png': {
      kind: 'plate',
      tone: 'red',
      text: ['出战一', '出战二', '出战三'],
      size: [84, 34],
    },
    'lc_zmgb_mc_*': (colour) => ({
      motion: 'rising',
      tone: ({ hong: 'red', huang: 'gold', lv: 'jade', lan: 'blue' } as const)[colour],
      size: [100, 300],
    }),
    lc_img_yuan_png: { kind: 'portrait', icon: 'plain-circle', tone: 'paper', size: [140, 140] },
    lc_img_unlock_png: { kind: 'hero', icon: 'fox', tone: 'amber' },
    lc_fonts_hdlc_png: { kind: 'word', text: '喜得灵宠' },
    lc_img_banner_jpg: { icon: 'fox', tone: 'amber', place: 'forest', text: '万灵相伴' },
    lc_img_stage_jpg: { kind: 'backdrop', place: 'forest', size: [530, 330] },
    lc_img_bg_jpg: { kind: 'backdrop', place: 'grove' },
    lc_img_zhen_bg_jpg: { kind: 'backdrop', place: 'battlefield' },
    lc_img_rong_bg_jpg: { kind: 'backdrop', place: 'crater' },
    lc_img_zizhi_bg_jpg: { kind: 'backdrop', place: 'stars' },
    jnxl_img_suos_png: { kind: 'item', icon: 'padlock', tone: 'red' },
    jnxl_img_jsuo_png: { kind: 'item', icon: 'padlock-open', tone: 'gray' },
  },
  visits: [
    ['PetView'],
    ['PetActivate', { petVo: { tid: 2 } }],
    ['PetActivate', { petVo: { tid: 4, lv: 20 }, justShow: true, isRank: true, rankPet: 9800 }],
    ['PetGetView', { tid: 2 }],
    ['PetMianDetail', { tid: 1 }],
    page('PetAwake'),
    page('PetBloodView'),
    page('PetTrain'),
    ['PetRenameView', { tid: 1 }],
    ['PetTrainUse', 1, FODDER],
    ['PetSkillTip', 12, undefined, 13],
    {
      open: ['PetSkillRefine', { tid: 1 }],
      // Shows a refinement awaiting acceptance. Slot 2 is locked, so its place in ps repeats the
      // 23 that the first pet already has there.
      given: ({ pvs }) => void Object.assign(pvs[1] ?? {}, { ls: [2], ps: [54, 23, 31] }),
    },
    ['PetEvoBack', { tid: 1 }],
    { open: ['PetEquip'], idle: { changeBtn: 'the positions are as the server has them' } },
    {
      open: ['PetEquip'],
      given: (state) => {
        // Three filled positions need pet 2, which the player does not own at the start. One he
        // already has is left as it is.
        state.pvs[2] ??= fresh(2);
        state.poss = { 1: 1, 2: 2, 3: 3 };
      },
      idle: { changeBtn: 'the positions are as the server has them' },
    },
    ['PetPosSet', { tid: 3 }],
    ['PetMeltView'],
    ['PetQualityTrain'],
    ['PetQualityTrain', ViewConst.PetQuaRefine],
    ['PetMasterTalentView'],
    ['PetMasterCuilianView'],
    { open: ['PetUnlockView'], cause: 'the home screen opens, and one who has paid has no pets yet' },
  ],
});
