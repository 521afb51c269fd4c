/*
 * Holds the soul treasures that a player owns and every way to improve them: levels, breaches,
 * trained sides, stars, ascension and the book. Most requests pass through `raising`, with one
 * function that names the price of a step or refuses it and another that changes the treasure.
 * Constants at the top serve the replies and the client's tables alike, so the two agree on costs
 * and caps. `attributesOf` turns a treasure into attributes for its owner, and `treasureBonus`
 * lets other modules ask what the skills add up to. The draw in lbstore adds to the same `owned`
 * record.
 */
import { entries } from '@sandbox/art/look';
import { initTable, levels, numbered, pairsText, paying, REFUSED, raisingOf, range } from '@sandbox/growth';
import { isNewcomer } from '@sandbox/levelOf';
import { defineSandbox, onlyKept, type Player, type Tables } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { AttrId } from '@/common/config/AttrId';
import type { Attributes } from '@/framework/helpers/attributes';
import { accAdd } from '@/framework/helpers/decimals';
import { toPairList } from '@/framework/helpers/rewards';
import { LingBaoEffectType } from '@/game/module/growth/lingbao/LingBaoConst';
import type { LingBaoRecord, LingBaoVo } from '@/game/module/growth/lingbao/LingBaoVo';
import {
  firstSides,
  type LingBaoState,
  lingBaoItem,
  newTreasure,
  TONES,
  TREASURES,
  treasureOf,
} from './soulTreasures';

const id = lingBaoItem;
const [DROP, SPRING, STONE, SCRAP] = [id(41), id(42), id(43), id(44)];
/**
 * Experience for each item that can be spent one at a time. The table's expItem lists the same two
 * items, so a third would have to be added there as well.
 */
const EXP: Record<number, number> = { [DROP]: 40, [SPRING]: 200 };
/**
 * Stands both in the item's own row and in the reply, so what the client foretells is what the
 * treasure gets.
 */
const MELT_EXP = 25;
const { GONGJI, FANGYU, QIXUE, SPEED, CHUANTOU } = AttrId;
/**
 * The place in this list, counted from 1, is the side's number in fAttr and PER_LEVEL, and its
 * training item is id(50) plus that number. The second side is trained with id(52), and a trained
 * point of it is worth 10 of its attribute.
 */
const SIDES = [
  ['武力', GONGJI, 20, 'fist red'],
  ['御神', FANGYU, 10, 'aura blue'],
  ['体质', QIXUE, 150, 'heart-organ green'],
  ['灵巧', SPEED, 2, 'feather cyan'],
] as const;
const goods = sampleItems([
  [DROP, '灵髓', 4, 'water-drop cyan', '可增长灵宝的经验。'],
  [SPRING, '万年灵髓', 8, 'waterfall purple', '可大幅增长灵宝的经验。'],
  [STONE, '破境石', 9, 'rune-stone orange', '灵宝突破所用。'],
  [SCRAP, '残损古器', 3, 'broken-pottery bronze', '可祭炼为灵宝的经验。', { meltexp: MELT_EXP }],
  ...SIDES.map(
    ([name, , , look], index) => [id(51 + index), `${name}灵露`, 6, look, `可培养灵宝的${name}。`] as const,
  ),
  ...TREASURES.map(
    ({ piece, name, quality, icon, tone }) =>
      [
        piece,
        `${name}碎片`,
        quality * 3 + 2,
        `shard+${icon} ${tone}`,
        `集齐可激活${name}，也可用于升星。`,
      ] as const,
  ),
]);

const TOP_STAR = 5;
/**
 * Used for the price of activation and for the table, and given to a newcomer in his first
 * supplies.
 */
const ACT_PIECES = 10;
/** What an ascension adds to each side. */
const ASCENDED = 10;
/**
 * Stars needed for book levels 0, 1, 2 and 3. The place in the list is the level, so the list must
 * rise.
 */
const BOOK_STARS = [0, 1, 3, 5];
/**
 * A treasure of quality 3 can have each side at 150.
 */
const capOf = (quality: number) => 50 * quality;
/**
 * Level 3 needs 120 experience. Levels 5, 10 and 15 cost 1, 2 and 3 stones to leave; '0' marks a
 * level that is left without a breach. Level 20 is the top, so it has no price even though it
 * divides by 5.
 */
const level = levels(1, 20, (lv) => ({
  exp: lv * 40,
  breachcost: lv % 5 || lv === 20 ? '0' : `${STONE}:${lv / 5}`,
}));
/** Own pieces, then pieces of each quality. */
const starCost = (star: number) => [2 + star, star ? 2 : 0, star > 2 ? 1 : 0, 0, 0, 0];
/**
 * The client gets the single entries, while the reply for an ascension checks the sum of them, 6
 * pieces.
 */
const IMM_COST = { 1: 4, 2: 2 };
/** What a level adds by each side in the first quality, and what share more the sides give with each star. */
const PER_LEVEL = { 1: 6, 2: 3, 3: 50, 4: 1 };
/**
 * Indexed by stars from 0 to TOP_STAR. Three stars make what was trained count 1.35 times.
 */
const STAR_SHARES = [0, 0.1, 0.2, 0.35, 0.5, 0.7];

/**
 * Expects a book level counted from 1, whereas `bks` counts from 0, so callers holding a value
 * from there add one first.
 */
const bookAttr = (bookLv: number, quality: number) =>
  pairsText({ [GONGJI]: 20, [QIXUE]: 240 }, bookLv * quality);

const Effect = LingBaoEffectType;
/**
 * The place, counted from 1, is the number by which spskill and immskill name an effect: 7 is the
 * one that adds to all sides after an ascension. New effects belong at the end, or the treasures
 * would change their skills.
 */
const effects = numbered([
  { type: Effect.shuxing, param: `${GONGJI}:200`, test: '攻击+200' },
  { type: Effect.alc, param: 2, test: '炼丹经验+2' },
  { type: Effect.frg, param: 2, test: '炼器经验+2' },
  { type: Effect.stu, param: 1, test: '读书感悟+1' },
  { type: Effect.sexp, param: 0.1, test: '读书修为+10%' },
  { type: Effect.sa, param: 5, test: '门派任务奖励+5' },
  { type: Effect.sw, param: ASCENDED, test: `四维各+${ASCENDED}` },
  { type: Effect.shuxing, param: `${QIXUE}:3000`, test: '气血+3000' },
  { type: 0, param: 0, test: '开战时获得一层护盾' },
  { type: 0, param: 0, test: '开战时全队获得护盾' },
]);

/** The skills that the stars of a treasure have unlocked, and its ascension. */
function skillsOf({ tid, star, im }: LingBaoRecord, { soultreasure_base }: Tables) {
  // spskill holds pairs of skill and stars needed, immskill a plain list that counts only after
  // the ascension. With '1:1;2:2;8:5' and three stars, skills 1 and 2 are unlocked and 8 is not.
  const { spskill, immskill } = soultreasure_base?.[tid] ?? {};
  const unlocked = toPairList(String(spskill)).filter((skill) => skill.v <= star);
  const ascended = im ? String(immskill).split(';').map(Number) : [];
  // A number without an effect is dropped and leaves no hole in the list.
  return [...unlocked.map(({ k }) => k), ...ascended].flatMap((skill) => effects[skill] ?? []);
}

/** What the skills of this kind of all a player's treasures add up to. */
export function treasureBonus({ stateOf, tables }: Player, kind: keyof typeof Effect): number {
  // accAdd keeps decimal shares exact, as two treasures with 0.1 each should give 0.2. It suits
  // kinds whose param is a number; that of `shuxing` is a text of attribute and value, which
  // attributesOf hands on instead.
  return Object.values(stateOf<LingBaoState>('lingbao').owned)
    .flatMap((treasure) => skillsOf(treasure, tables))
    .reduce((sum, { type, param }) => (type === Effect[kind] ? accAdd(sum, Number(param)) : sum), 0);
}

/** What a treasure gives the role: by its sides, and by its skills. */
function attributesOf(treasure: LingBaoRecord, tables: Tables): Attributes[] {
  // The result is one group for the sides, followed by a text for each skill that gives an
  // attribute.
  const { tid, lv, star, fAttr } = treasure;
  const { quality = 1 } = treasureOf(tid) ?? {};
  // Raises the trained part alone; what the levels add is not multiplied by stars.
  const share = 1 + (STAR_SHARES[star] ?? 0);
  // Number-like keys come in rising order, so the index here fits the order of SIDES.
  const sides = Object.entries(PER_LEVEL).map(([side, each], index) => {
    const [, k, ratio] = SIDES[index]!;
    // With quality 2, level 5, three stars and 10 trained points, the first side gives 10 * 20 *
    // 1.35 + 4 * 6 * 2 = 318. The first level adds nothing, hence lv - 1.
    return { k, v: (fAttr[Number(side)] ?? 0) * ratio * share + (lv - 1) * each * quality };
  });
  // The other kinds of skill are no attributes of the role and are summed by treasureBonus when
  // asked for.
  const gifts = skillsOf(treasure, tables).filter(({ type }) => type === Effect.shuxing);
  return [sides, ...gifts.map(({ param }) => String(param))];
}

const [GOURD, BELL, FAN, MIRROR, LAMP, SEAL, LOTUS] = [id(1), id(2), id(3), id(4), id(5), id(6), id(7)];

/** A step of an owned treasure: what it costs, nothing where there is none, and what it changes. */
const raising = raisingOf(
  ({ tid }, { owned }: LingBaoState) => owned[Number(tid)],
  (vo: LingBaoRecord, ae) => ({ ae, vo }),
);

/**
 * Experience may exceed what the level needs, since the surplus waits for a breach; so this
 * compares with at least, not with equality.
 */
const isFull = ({ lv, exp }: LingBaoRecord) => exp >= (level[lv]?.exp ?? 0);
/**
 * False at the top level and while a breach is due. As `gain` moves on by itself from levels that
 * need none, a full treasure below the top is one that waits for its breach.
 */
const takesExp = (vo: LingBaoRecord) => vo.lv + 1 in level && !isFull(vo);

/**
 * A breach calls this with a negative amount after raising the level: a treasure at level 5 with
 * 200 experience comes out at level 6 with 0. Any surplus then carries it further by the same
 * loop.
 */
function gain(vo: LingBaoRecord, exp: number): number {
  vo.exp += exp;
  // Stops before a level that needs stones and at the top, leaving the surplus in `exp`. At level
  // 3 with 50, a gain of 200 makes 250; 120 goes for level 4, and the 130 left is short of the 160
  // needed there.
  while (isFull(vo) && level[vo.lv]?.breachcost === '0' && level[vo.lv + 1])
    vo.exp -= level[vo.lv++]?.exp ?? 0;
  // Handed back so that the reply can report how much was gained.
  return exp;
}

/** How far a side can be trained. What an ascension adds counts towards its cap. */
const sideCapOf = ({ tid, im }: LingBaoRecord) => capOf(treasureOf(tid)?.quality ?? 1) - (im ? ASCENDED : 0);

/** The cost as it was sent, if it has so many pieces. */
function counted(cost: unknown, needs: readonly number[]): string | false {
  // Both costs come down to a total: the second star asks for 3 own pieces and 2 others, so the
  // counts that were sent have to add up to 5.
  const sum = (counts: readonly number[]) => counts.reduce((total, count) => total + count, 0);
  return sum(toPairList(String(cost)).map(({ v }) => v)) === sum(needs) && String(cost);
}

/**
 * A sample for the screens visited below; a bookLv of -1 stands for a treasure not yet in the
 * book.
 */
const shown = (more: Partial<LingBaoVo>): LingBaoVo => ({
  ...newTreasure(LAMP),
  qua: 3,
  sc: 0,
  bookLv: -1,
  bookValue: 0,
  sw: 0,
  sx: 0,
  ...more,
});
/**
 * A function, so that each player gets objects of his own for the replies to change.
 */
const start = (): LingBaoState => ({
  owned: {
    [LAMP]: { ...newTreasure(LAMP), lv: 3, exp: 50, star: 1 },
    [FAN]: { ...newTreasure(FAN), lv: 5, exp: 200, star: TOP_STAR },
    [LOTUS]: { ...newTreasure(LOTUS), lv: 20, star: TOP_STAR, im: true },
  },
  bks: { [LOTUS]: 1 },
  fs: 0,
});
/** What a player of some years has besides. */
const collect = ({ owned }: LingBaoState) => {
  // Written by id, so calling this twice leaves one of each. It serves the veteran and the visit
  // to the main page.
  owned[SEAL] = { ...newTreasure(SEAL), lv: 9, exp: 80, star: 3 };
  owned[MIRROR] = { ...newTreasure(MIRROR), lv: 6, exp: 10, star: 2 };
};
const coloured = (colour: string, text: string) => `<font color="0x${colour}">${text}</font>`;
const [green, red, faint] = ['4c773a', 'bf4949', '8a7a63'].map(
  (colour) => (text: string) => coloured(colour, text),
);

/** Soul treasures: one is young, one is ready to ascend, one has ascended, and one waits to be activated. */
export default defineSandbox<LingBaoState>({
  supplies: pairsText({
    [DROP]: 60,
    [SPRING]: 30,
    [STONE]: 8,
    [SCRAP]: 20,
    [id(51)]: 12,
    [id(52)]: 12,
    [id(53)]: 12,
    [id(54)]: 12,
    [id(21)]: 30,
    [id(22)]: 6,
    [id(23)]: 12,
    [id(24)]: 36,
    [id(25)]: 8,
    [id(26)]: 3,
  }),
  firstSupplies: pairsText({ [id(21)]: ACT_PIECES, [DROP]: 8 }),
  // A newcomer owns nothing, and an `fs` of 0 means that no treasure is attached.
  state: (player) => (isNewcomer(player) ? { owned: {}, bks: {}, fs: 0 } : start()),
  veteran: collect,
  yesterday: ({ owned, bks }) => {
    // The highest book level that the stars allow: with three stars, 0, 1 and 3 are met, which is
    // level 2. Each owned treasure meets the first, so none ends below 0.
    for (const { tid, star } of Object.values(owned))
      bks[tid] = BOOK_STARS.filter((needed) => needed <= star).length - 1;
  },
  // The book counts apart from the treasures, and its level is raised by one because `bks` starts
  // at 0.
  attributes: ({ owned, bks }, { tables }) => [
    ...Object.values(owned).flatMap((vo) => attributesOf(vo, tables)),
    ...Object.entries(bks).map(([tid, level]) => bookAttr(level + 1, treasureOf(tid)?.quality ?? 1)),
  ],
  unsent: {
    ...onlyKept('LingBaoModel.its'),
    ...Object.fromEntries(
      ['alc', 'frg', 'stu', 'sexp', 'sa', 'at'].map((key) => [
        `LingBaoModel.${key}`,
        'the client adds it up from the skills',
      ]),
    ),
  },
  replies: {
    SOULTREASURE_LOAD_REQ: (_request, { owned, bks, fs }) => ({
      body: { lbs: Object.values(owned), bks, fs },
    }),
    SOULTREASURE_ACTIVE_REQ: (request, { owned }, player) => {
      const treasure = treasureOf(request.tid);
      // Refused before any payment, so pieces are not spent on a treasure that is already owned,
      // whose progress would also be overwritten.
      if (!treasure || owned[treasure.tid]) return REFUSED;
      return paying(player, `${treasure.piece}:${ACT_PIECES}`, () => {
        owned[treasure.tid] = newTreasure(treasure.tid);
        return { vo: owned[treasure.tid] };
      });
    },
    SOULTREASURE_ONE_LEVEL_REQ: raising(
      (vo, { itemId }) => takesExp(vo) && Number(itemId) in EXP && `${itemId}:1`,
      (vo, { itemId }) => gain(vo, EXP[Number(itemId)] ?? 0),
    ),
    SOULTREASURE_SACRIFICE_REQ: raising(
      (vo, { itemId, num }) => takesExp(vo) && itemId === SCRAP && `${SCRAP}:${num}`,
      (vo, { num }) => gain(vo, MELT_EXP * Number(num)),
    ),
    SOULTREASURE_BREACH_REQ: raising(
      (vo) => isFull(vo) && vo.lv + 1 in level && (level[vo.lv]?.breachcost ?? false),
      (vo) => gain(vo, -(level[vo.lv++]?.exp ?? 0)) && 0,
    ),
    SOULTREASURE_ATTR_REQ: raising(
      (vo, { itemId, num }) => {
        // Turns the item into the number of its side, id(51) into 1; this relies on the four items
        // having ids in a row.
        const side = Number(itemId) - id(50);
        // What would bring nothing more stays with the player.
        const useful = sideCapOf(vo) - (vo.fAttr[side] ?? 0);
        // The test against SIDES turns away items that train no side. With 135 of 140 reached,
        // sending 12 costs 5.
        return side - 1 in SIDES && useful > 0 && `${itemId}:${Math.min(Number(num), useful)}`;
      },
      (vo, { itemId, num }) => {
        const side = Number(itemId) - id(50);
        const before = vo.fAttr[side] ?? 0;
        // Bounded by the same cap as the price, so the points added match the items paid for.
        const after = Math.min(sideCapOf(vo), before + Number(num));
        vo.fAttr = { ...vo.fAttr, [side]: after };
        // The reply reports the points that were really added, not the number requested.
        return after - before;
      },
    ),
    SOULTREASURE_STAR_REQ: raising(
      ({ star }, { param }) => star < TOP_STAR && counted(param, starCost(star)),
      (vo) => void vo.star++,
    ),
    SOULTREASURE_IMMO_REQ: raising(
      ({ star, im }, { cost }) => star === TOP_STAR && !im && counted(cost, Object.values(IMM_COST)),
      (vo) => {
        // Must come before the cap is read, as sideCapOf lowers it by ASCENDED once this is set.
        vo.im = true;
        const most = sideCapOf(vo);
        // Cuts back sides that are above the lowered cap: at quality 3 it falls from 150 to 140,
        // so 145 becomes 140 and 120 stays.
        vo.fAttr = Object.fromEntries(
          Object.entries(vo.fAttr).map(([side, value]) => [side, Math.min(value, most)]),
        );
      },
    ),
    // Costs nothing; the stars of the treasure decide.
    SOULTREASURE_BOOK_REQ: (request, { owned, bks }) => {
      const tid = Number(request.tid);
      // A treasure not in the book counts as -1, so its first entry is level 0.
      const next = (bks[tid] ?? -1) + 1;
      // One that is not owned counts as -1 stars and fails even the first level, which needs 0.
      // Past the last level the need is infinite, so the book stops at level 3.
      if ((owned[tid]?.star ?? -1) < (BOOK_STARS[next] ?? Number.POSITIVE_INFINITY)) return REFUSED;
      bks[tid] = next;
      return { body: { bks: { [tid]: next } } };
    },
    SOULTREASURE_FUSHEN_REQ: ({ tid }, state) => {
      // A tid of 0 passes and detaches whatever was attached; any other has to be owned.
      if (tid && !state.owned[Number(tid)]) return REFUSED;
      // A single value, so attaching one treasure releases the one before.
      state.fs = Number(tid);
      return { body: { fs: state.fs } };
    },
  },
  tables: {
    item_base: goods.rows,
    soultreasure_init: initTable({
      openLv: 16,
      openDay: 1,
      imm: 0,
      attachSkill: '1:9;2:9;3:9;4:9;5:9',
      immSkill: '1:10;2:10;3:10;4:10;5:10',
      attachStar: 1,
      expItem: `${DROP},${SPRING}`,
      sacrificeLv: 10,
    }),
    soultreasure_base: Object.fromEntries(
      TREASURES.map(({ tid, piece, name, quality, text }, index) => {
        // Pictures are numbered by place in TREASURES, which is also the order of the icons and
        // tones given for them below.
        const image = `lb_img_treasure${index + 1}_png`;
        // What a side starts with and how far it goes, both by quality. The cap is the one without
        // an ascension.
        const sides = {
          attr: pairsText(firstSides(quality)),
          maxattr: pairsText({ 1: 1, 2: 1, 3: 1, 4: 1 }, capOf(quality)),
        };
        // Number 1 comes at one star and 8 at five, while the one between changes from treasure to
        // treasure within 2 to 6. The ascension adds 7 and another from the same range, two steps
        // on so that it never repeats the first: the fourth treasure has 5 from its stars and 2
        // from its ascension.
        const skills = { spskill: `1:1;${2 + (index % 5)}:2;8:5`, immskill: `7;${2 + ((index + 2) % 5)}` };
        return [
          tid,
          {
            id: tid,
            type: 1,
            name,
            quality,
            image,
            icon: image,
            text,
            desc: text,
            pieceid: piece,
            ...sides,
            ...skills,
          },
        ];
      }),
    ),
    soultreasure_side: numbered(
      SIDES.map(([sidename, attrid, sideratio], index) => ({
        sidename,
        attrid,
        sideratio,
        item: id(51 + index),
      })),
    ),
    soultreasure_strprob: level,
    soultreasure_star: numbered(
      range(1, 5).flatMap((quality) =>
        range(0, TOP_STAR).map((star) => ({
          quality,
          star,
          cost: star < TOP_STAR ? starCost(star).join(',') : '',
        })),
      ),
    ),
    soultreasure_quality: levels(1, 5, (quality) => ({
      actpiece: ACT_PIECES,
      strengadd: pairsText(PER_LEVEL, quality),
      starpram: STAR_SHARES.join(','),
      immcost: pairsText(IMM_COST),
      bookvalue: range(1, 4)
        .map((bookLv) => bookLv * quality * 5)
        .join(','),
      bookstar: BOOK_STARS.join(','),
      bookattr: range(1, 4)
        .map((bookLv) => bookAttr(bookLv, quality))
        .join('|'),
    })),
    soultreasure_bookgoal: numbered(
      ['初窥门径', '小有所藏', '琳琅满目', '富甲一方', '万宝归宗'].map((name, index) => ({
        name,
        goalvalue: [20, 50, 120, 240, 400][index],
        attr: pairsText({ [GONGJI]: 100, [FANGYU]: 50, [CHUANTOU]: 0.01 }, index + 1),
      })),
    ),
    soultreasure_effect: effects,
  },
  texts: {
    14: '升级',
    216: '取消',
    309: '前往',
    700: '已满级',
    705: '激活',
    713: '已满星',
    714: '升星',
    750: '未激活',
    762: '材料不足',
    1013: '突破',
    9053: '暂无',
    11396: '已拥有',
    11397: '未拥有',
    11398: '战力 {0}',
    11399: coloured('4fdd67', '{0}{1}'),
    11400: coloured('ee9a82', '{0}{1}'),
    11401: '激活灵宝',
    11406: '基础属性',
    11407: '灵宝特效',
    11408: '灵宝来历',
    11409: faint('特效{0}：{1}（{2}星解锁）'),
    11410: `特效{0}：${green('{1}')}`,
    11411: '<font color="0x8fd0b6" u="1">前往探仙界寻宝</font>',
    11412: '等级属性',
    11413: '灵宝经验',
    11414: '使用',
    11415: '祭炼',
    11418: '星级属性',
    11419: '所需碎片',
    11420: '升星',
    11426: '图鉴值',
    11428: '图鉴值 {0}',
    11429: '{0}{1}',
    11430: '图鉴加成',
    11431: '图鉴目标',
    11432: '已得加成',
    11434: '可激活',
    11435: '{0}{1}',
    11436:
      '灵宝可升级、升星，满星之后可以飞升。<br/>培养四维可提升灵宝给予的属性。<br/>同时只有一件灵宝能够附身。',
    11437: '{0} {1}',
    11438: '等级',
    11439: '灵宝已至最高等级',
    11440: `{0} ${green('{1}')}`,
    11441: '级',
    11442: '{0}（图鉴值 {1}）',
    11443: faint('{0} {1}'),
    11444: '所需条件',
    11445: '灵宝星级不足',
    11449: faint('特效{0}：{1}'),
    11450: '特效{0}：{1}',
    11451: faint('{0}'),
    11452: '{0}',
    11453: green('{0}{1}'),
    11454: red('{0}{1}'),
    11455: '解锁特效{0}',
    11456: '{0} {1}',
    11457: '集齐碎片即可激活灵宝，碎片可在探仙界寻得。<br/>拥有的灵宝都会提供属性，录入图鉴另有加成。',
    11468: '{0}已达上限',
    11469: '{0}+{1}',
    11500: '{0}{1} 已圆满',
    11502: '可升级',
    11503: '长按道具可查看详情',
    11504: '{0}碎片还没有选够',
    11505: red('拥有{0}'),
    11506: green('拥有{0}'),
    11507: red('{0}达到{1}星'),
    11508: green('{0}达到{1}星'),
    11509: '凡品',
    11510: '灵品',
    11511: '玄品',
    11512: '地品',
    11513: '{0} {1}',
    11547: '飞升',
    11553: faint('仙效{0}：{1}'),
    11554: `仙效{0}：${green('{1}')}`,
    11557: '灵宝升级',
    11558: '灵宝升星',
    11559: '天品',
    11563: '限时活动中可得',
    11741: faint('附身：{0}'),
    11742: '附身',
    11744: `附身中：${green('{0}')}`,
    11745: '附身：{0}',
    12140: '这里还没有灵宝。集齐碎片，便可在“未拥有”中激活',
  },
  titles: {
    lb_fonts_title_png: '灵宝',
    lb_fonts_tujian_png: '灵宝图鉴',
  },
  pictures: {
    ...goods.pictures,
    ...entries({ lb_btn_tujian_png: ['图鉴', 'spell-book amber'] }),
    'lb_img_treasure*_png': {
      kind: 'hero',
      icon: TREASURES.map(({ icon }) => icon),
      tone: TREASURES.map(({ tone }) => tone),
    },
    'lb_panel_card*_png': { kind: 'frame', tone: TONES, size: [212, 290] },
    'lb_plate_lv*_png': { kind: 'plate', tone: TONES, size: [56, 34] },
    'lb_frame_piece*_png': { kind: 'frame', tone: TONES },
    'lb_img_piece*_png': { kind: 'item', icon: 'puzzle', tone: TONES },
    com_img_yhk_png: { kind: 'frame', tone: 'jade' },
    lb_plate_fushen_png: { kind: 'plate', tone: 'red', text: '附身', size: [68, 36] },
    lb_btn_shengji_png: { kind: 'skill', icon: 'upgrade', tone: 'jade' },
    lb_btn_shengxing_png: { kind: 'skill', icon: 'star-swirl', tone: 'amber' },
    lb_img_tujian_png: { kind: 'hero', icon: 'spell-book', tone: 'gold' },
    lb_img_bg_jpg: { kind: 'backdrop', place: 'palace', tone: 'cyan' },
    lb_img_banner_jpg: { icon: 'ruyi', tone: 'cyan', place: 'heaven', text: '灵宝通玄' },
    lb_fonts_hdlb_png: { kind: 'word', text: '获得灵宝' },
    lb_fonts_sxcg_png: { kind: 'word', text: '升星成功' },
    lb_fonts_fscg_png: { kind: 'word', text: '附身成功' },
    lb_fonts_fscgg_png: { kind: 'word', text: '飞升成功' },
    com_fonts_jhcj_png: { kind: 'word', text: '激活成就' },
  },
  visits: [
    { open: ['LingBaoMainView'], given: collect },
    ['LingBaoActiveView', LAMP],
    ['LingBaoActiveView', FAN],
    ['LingBaoNotActiveView', GOURD],
    ['LingBaoLvUpView', LAMP],
    ['LingBaoLvUpView', FAN],
    ['LingBaoJiLianView', LAMP],
    {
      open: ['LingBaoAttrUpView', LAMP, [{ i: id(51), c: 12 }]],
      idle: { okBtn: 'the screen that asks does the rest' },
    },
    ['LingBaoStarUpView', LAMP],
    [
      'LingBaoSelectSuiPianView',
      [
        { i: id(21), c: 30 },
        { i: id(22), c: 6 },
      ],
      4,
    ],
    ['LingBaoFlyUpView', FAN],
    { open: ['LingBaoFlyUpSucView', LOTUS], cause: 'an ascension, for pieces that were chosen one by one' },
    ['LingBaoGetAndStarView', { type: 1, vo: shown({}) }],
    ['LingBaoGetAndStarView', { type: 2, vo: shown({ star: 1 }) }],
    ['LingBaoBookView'],
    ['LingBaoBookAttrView'],
    ['LingBaoBookLvUpView', BELL],
    ['LingBaoBookLvUpView', FAN],
    ['LingBaoTuJianUpView', { type: 1, before: shown({}), after: shown({ bookLv: 0, bookValue: 15 }) }],
    ['LingBaoTuJianUpView', { type: 2, goal: 1 }],
  ],
});
