/*
 * Generates the tables of methods, unique skills and secret arts, keeps what a player knows of
 * them, and answers the METHOD requests. The tables are built once, when the module loads, and the
 * replies look up prices and limits in the same rows that the client receives. A reply checks the
 * state first, then pays, then changes the state and sends back the part that changed. Learned
 * methods reach the player's attributes and the GongFa ranking by way of attributesOf. The battle
 * line-up reads and writes mArr and smfs by these names, so the two keys are shared with it.
 */
import { entries, wishOf } from '@sandbox/art/look';
import { attributes } from '@sandbox/attributes';
import { bagOf } from '@sandbox/Bag';
import { uniqueSkills } from '@sandbox/fights/arts';
import { initTable, levels, mounting, numbered, paying, REFUSED, range, SHORT } from '@sandbox/growth';
import { isNewcomer } from '@sandbox/levelOf';
import { defineSandbox } from '@sandbox/module';
import common from '@sandbox/modules/common/common-items';
import { powerOf } from '@sandbox/roleAttributes';
import { standings } from '@sandbox/standings';
import { isSold, marketWay } from '@sandbox/stores';
import { PRIMARY_ATTRIBUTES } from '@/common/config/AttrId';
import { EffectType } from '@/common/config/EffectType';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { RankIds } from '@/common/rank/RankIds';
import { GongType } from '@/game/module/growth/gong/GongConst';

/**
 * Keys of such a record are strings at run time, which is why ids taken from Object.keys go
 * through Number before they are looked up or sent.
 */
type Numbers = Record<number, number>;

interface Methods {
  /** The levels of the methods learned. */
  learned: Numbers;
  /**
   * Level of each unique skill, by its id; a skill with no entry is not known and can be neither
   * raised nor placed.
   */
  mls: Numbers;
  /**
   * Level of each secret art, by its mifaid, with the same rule that a missing entry means not
   * known.
   */
  mfls: Numbers;
  /**
   * The secret art in use for each kind: the key is the art's type, the value its mifaid, so a
   * kind holds one art at most.
   */
  smfs: Numbers;
  /**
   * Unique skills by place: the key is the place, the value the skill's id. METHOD_ARR_REQ keeps a
   * skill from standing in two places.
   */
  mArr: Numbers;
  /**
   * Slots bought so far. The room for slot methods is FREE_SLOTS plus this.
   */
  cellNum: number;
  au: boolean;
}

/**
 * This and the next are states of a reply and also keys in tips_tips, where the text for the
 * player stands; a new state needs a row there too.
 */
const KNOWN = 2601;
const SLOTS_FULL = 2602;
/**
 * Also sent to the client as initNum, so both sides count from the same number of slots.
 */
const FREE_SLOTS = 2;
/**
 * Bounds the rows generated for unique skills and secret arts as well as nextCost, so a level that
 * can be bought has its row in the tables.
 */
const ART_TOP = 5;
const link = `门派传授:${ViewMapingIndex.Sect}`;
/** The books that the stores sell, by the methods that they teach. */
const books = new Map(
  Object.values(common.tables?.item_base ?? {})
    .filter(({ id, effecttype }) => effecttype === EffectType.GONG && isSold(Number(id)))
    .map(({ id, param }) => [param, Number(id)]),
);

/**
 * The order matters: describe takes the character at element - 1 from a string in this same order.
 */
const [METAL, WOOD, WATER, FIRE, EARTH] = [1, 2, 3, 4, 5];
/** What the methods of each grade are called, and their element. */
const kinds: [prefix: string, element: number][][] = [
  [
    ['', METAL],
    ['长春', WOOD],
    ['烈阳', FIRE],
  ],
  [
    ['玄水', WATER],
    ['厚土', EARTH],
    ['庚金', METAL],
  ],
  [
    ['紫霄', FIRE],
    ['太阴', WATER],
    ['混元', EARTH],
  ],
];

/** A method's id is its type, its grade and its number; those for slots count from 901. */
const collections = ['引气诀', '磐石功', '锻体篇', '御风术', '明目经', '悟道录'].flatMap((name, index) =>
  range(1, 3).flatMap((quality) =>
    kinds[quality - 1]!.map(([prefix, element], place) => ({
      id: (index + 1) * 100 + quality * 10 + place + 1,
      type: index + 1,
      type2: GongType.BASE,
      quality,
      name: prefix + name,
      element,
      icon: `gf_book${quality * 3 - 2 + place}_png`,
    })),
  ),
);
/**
 * Type 1 to 3 picks the attribute that grows, as it does for the collections. Grade 4 gives 32 for
 * gainOf, and the pictures go on at 10 because the collections end at 9: grade 3, place 2 is 3 * 3
 * - 2 + 2.
 */
const slotMethods = ['青莲剑典', '太虚真经', '冰心诀'].map((name, index) => ({
  id: 901 + index,
  type: index + 1,
  type2: GongType.SKILL,
  quality: 4,
  element: [WOOD, METAL, WATER][index],
  name,
  icon: `gf_book${index + 10}_png`,
}));
/**
 * The number of rows in method_level. The upgrade stops here because it finds no row for layer 21.
 */
const LAYERS = 20;
/** What each of them adds to the attribute of the method's type. */
const gainOf = (quality: number) => quality * 8;
/**
 * Gives the second entry of the attribute's row, or undefined where no row has the id.
 */
const nameOf = (attribute: number | undefined) => attributes.find(([id]) => id === attribute)?.[1];
type Method = (typeof collections | typeof slotMethods)[number];
/**
 * For id 123, which is type 1, grade 2 and the third place, the element is METAL, the text starts
 * with the first character, and the first layer is said to add 16.
 */
const describe = ({ type, quality, element = METAL }: Method) =>
  `${'金木水火土'[element - 1]}系功法，共${LAYERS}层，首层${nameOf(PRIMARY_ATTRIBUTES[type - 1])}增加${gainOf(quality)}，往后一层多过一层，各书相加。在养成的功法中修炼。`;
/**
 * Keyed by method id, and both the client's table and the replies' test of whether an id exists.
 * Where a store sells the book, the way to that store stands before the sect in the link, parted
 * by a semicolon.
 */
const base = Object.fromEntries(
  [...collections, ...slotMethods].map((row) => [
    row.id,
    {
      ...row,
      des: describe(row),
      link: books.has(row.id) ? `${marketWay(books.get(row.id)!)};${link}` : link,
    },
  ]),
);
/**
 * A row's cost is what it takes to leave that layer: going from 3 to 4 is charged by row 3, 120
 * spirit. The limit grows by two with each layer, from 0 at the first to 38 at the last.
 */
const level = levels(1, LAYERS, (lv) => ({ limit: (lv - 1) * 2, cost: `${ItemIds.Spirit}:${lv * 40}` }));
/**
 * Keyed by the number of the purchase: 50, 100 and 150 gold. With three rows and two free slots, a
 * player can have five slots at most.
 */
const slotCost = levels(1, 3, (purchase) => ({ cost: `${ItemIds.gold}:${purchase * 50}` }));

/**
 * Here the price belongs to the level being reached, unlike in method_level: level 3 costs 90
 * prestige, paid at level 2.
 */
const dedicate = (lv: number) => `${ItemIds.prestige}:${lv * 30}`;
/** What each unique skill does besides. */
const besides = [
  '*%几率无视敌方防御',
  '*%几率灼烧敌方',
  '*%几率使敌方迟缓',
  '*%几率使敌方眩晕',
  '*%几率使敌方麻痹',
  '*%几率使敌方出手落空',
  '*%几率再出一剑',
  '*%几率点燃敌方',
  '*%几率震慑敌方',
];
/**
 * The index in uniqueSkills sets the strength, the side effect and the grade, so `besides` needs a
 * line for each skill in the same order. The third skill at level 3 does 100 + 30 + 30 = 160%
 * damage, has a 10 + 6 = 16% chance of its effect, and is of grade 1.
 */
const skills = uniqueSkills.flatMap(({ id, name, strikesAll }, index) =>
  range(1, ART_TOP).map((lv) => ({
    jxid: id,
    lv,
    name,
    icon: `gf_skill${id}_png`,
    desc: `造成${100 + index * 15 + lv * 10}%攻击的伤害`,
    desc2: besides[index]!.replace('*', String(10 + lv * 2)),
    type: Number(strikesAll),
    quality: Math.floor(index / 3) + 1,
    dedicate: dedicate(lv),
    link,
  })),
);
/** The arts of attack, of defence, and the others: one of each kind is used, so each does something else. */
const arts = [
  ['破军', '战斗开始时，攻击提高*%'],
  ['嗜血', '所造成伤害的*%化为自身气血'],
  ['焚心', '每回合灼烧敌方，造成*%攻击的伤害'],
  ['金钟', '战斗开始时，防御提高*%'],
  ['龟息', '受到的伤害降低*%'],
  ['回春', '每回合回复*%的气血'],
  ['神行', '战斗开始时，速度提高*%'],
  ['摄魂', '出手时有*%的几率使敌方眩晕'],
  ['天机', '有*%的几率避开敌方的绝技'],
].flatMap(([name, effect = ''], index) =>
  range(1, ART_TOP).map((lv) => ({
    mifaid: index + 1,
    lv,
    name,
    icon: `gf_mifa${index + 1}_png`,
    desc: effect.replace('*', String(lv * 2 + (index % 3))),
    type: Math.floor(index / 3) + 1,
    dedicate: dedicate(lv),
    link,
  })),
);
/** What the sects teach: the kind of lesson, its id, and the lowest job that learns it. */
export const lessons = [
  ...collections.map(({ id, quality }) => [1, id, 7 - quality] as const),
  ...slotMethods.map(({ id }, index) => [1, id, 5 - index] as const),
  ...uniqueSkills.slice(5).map(({ id }) => [2, id, 3] as const),
  ...[3, 5, 6, 7, 8, 9].map((id) => [3, id, 2] as const),
];
/**
 * Adds a running id from 1. It is spread first, so a row's own id would win; skills and arts carry
 * jxid and mifaid instead and have no id of their own.
 */
const withIds = <Row extends object>(rows: Row[]) =>
  numbered(rows.map((row, index) => ({ id: index + 1, ...row })));

/** What the player is told of a method. */
export const methodRecord = (learned: Numbers, id: number) => {
  // A method that was not learned counts as layer 0 and does not fail.
  const lv = learned[id] ?? 0;
  return { id, lv, attr: mounting(lv) * gainOf(base[id]?.quality ?? 1) };
};

/**
 * Gives one entry for each learned method. Two methods of one type yield two entries for the same
 * attribute; they are not added together here.
 */
const attributesOf = ({ learned }: Methods) =>
  Object.keys(learned).map((id) => {
    // Types count from 1 and PRIMARY_ATTRIBUTES from 0, hence the step back in the next line.
    const type = base[Number(id)]?.type ?? 1;
    return { k: PRIMARY_ATTRIBUTES[type - 1]!, v: methodRecord(learned, Number(id)).attr };
  });

// Registered when the module loads. It ranks players by the power of their methods alone; unique
// skills and secret arts do not count.
standings.set(RankIds.GongFa, (player) => powerOf(player, attributesOf(player.stateOf<Methods>('gong'))));

/**
 * Gives false for a skill or art that is not known and for one at ART_TOP, so that paying gets no
 * price. From level 2 it is the price of level 3, 90 prestige. The replies rely on this check when
 * they raise a level without testing it again.
 */
const nextCost = (lv: number | undefined) => lv !== undefined && lv < ART_TOP && dedicate(lv + 1);

/** The methods of a player who has played before. */
const knownBefore: Numbers = { 112: 3, 211: 2, 212: 1, 311: 1, 511: 1, 903: 2 };

/** Methods, unique skills and secret arts; a player knows a few of each, and learns methods from books in the bag. */
export default defineSandbox<Methods>({
  // The record is copied because the replies write to `learned`; without the copy, one player's
  // learning would show up for the others.
  state: (player) => ({
    learned: isNewcomer(player) ? {} : { ...knownBefore },
    mls: { 1: 1, 2: 2, 3: 1, 4: 1, 5: 1 },
    mfls: { 1: 2, 2: 1, 4: 1 },
    smfs: { 1: 1 },
    mArr: { 1: 2, 2: 3 },
    cellNum: 0,
    au: false,
  }),
  // The outer list holds groups of attributes, and this module has a single group.
  attributes: (state) => [attributesOf(state)],
  // By now he has more to choose from than at first.
  yesterday: (state) => {
    // Replaces the whole arrangement, where the veteran's is merged. The three skills are among
    // those that the state starts with.
    state.mArr = { 1: 5, 2: 3, 3: 4 };
  },
  // All of the first two grades, and some of the last.
  veteran: ({ learned, mls, mfls, mArr }) => {
    // In the third grade the test lets through one of the three methods of each type: 131 passes,
    // as 132 divides by 3, while 132 and 133 of that type do not. Layers fall with the grade: 112
    // gets 16 - 3 - 1 = 12 and 131 gets 16 - 9 - 1 = 6. Slot methods are left as they were.
    for (const { id, quality, type } of collections)
      if (quality < 3 || (id + type) % 3 === 0) learned[id] = 16 - 3 * quality - (type % 3);
    // Levels stay within ART_TOP, and the two skills added are needed by the arrangement in the
    // next line.
    Object.assign(mls, { 1: 5, 2: 5, 3: 4, 4: 4, 5: 3, 6: 3, 7: 2 });
    // Merged into what is there: places 1 and 2 keep their skills, 2 and 3 in a fresh state, so
    // the six places hold six different ones.
    Object.assign(mArr, { 3: 7, 4: 6, 5: 5, 6: 4 });
    Object.assign(mfls, { 1: 4, 2: 3, 3: 2, 4: 3, 5: 2, 7: 1 });
  },
  replies: {
    // `learned` is taken out of the body and sent as `methods`, a list of records with the layer
    // and the gain worked out; the other fields go as they are.
    METHOD_LOAD_REQ: (_request, state) => {
      const { learned, ...rest } = state;
      return {
        body: { ...rest, methods: Object.keys(learned).map((id) => methodRecord(state.learned, Number(id))) },
      };
    },
    METHOD_UNLOCK_REQ: ({ itemid, cid }, state, player) => {
      // The method that a book teaches is its `param`. An item that is not in the table gives NaN,
      // which no row of base has, and so ends in the refusal below.
      const id = Number(player.tables.item_base?.[Number(itemid)]?.param);
      // Counts the slot methods already learned. Methods of the collections take no slot, so they
      // are neither counted nor limited.
      const inSlots = slotMethods.filter((row) => state.learned[row.id]).length;
      // This and the next two checks come before the book is taken, so that a refused request does
      // not use it up.
      if (!base[id]) return REFUSED;
      if (state.learned[id]) return { state: KNOWN };
      // With two free slots and none bought, the third slot method is turned away.
      if (base[id].type2 === GongType.SKILL && inSlots >= FREE_SLOTS + state.cellNum)
        return { state: SLOTS_FULL };
      // The client counts places in the bag from 1, takeFrom from 0. The method may be learned
      // only after this has succeeded.
      if (!bagOf(player).takeFrom(Number(cid) - 1, Number(itemid), 1)) return SHORT;
      // Layer 1 is the first with a row in method_level, so the method can be upgraded from here
      // on.
      state.learned[id] = 1;
      return { body: { methods: [methodRecord(state.learned, id)] }, pushes: bagOf(player).news() };
    },
    // The reply holds the one method that changed, with its new gain.
    METHOD_UPGRADE_REQ: ({ id }, state, player) => {
      // For a method that was not learned this is 0, and as there is no row 0 there is no price
      // either.
      const lv = state.learned[Number(id)] ?? 0;
      // Row lv + 1 must exist for there to be a next layer, and row lv holds the price. At layer
      // 20 the first test fails.
      return paying(player, level[lv + 1] && level[lv]?.cost, () => {
        state.learned[Number(id)] = lv + 1;
        return { methods: [methodRecord(state.learned, Number(id))] };
      });
    },
    // Removing the entry also frees the slot, since slots are counted from what is learned. The
    // layers are gone and neither book nor spirit comes back; learning the method again starts at
    // layer 1.
    METHOD_FORGET_REQ: ({ id }, { learned }) => {
      delete learned[Number(id)];
      return { body: { forgotten: [id] } };
    },
    METHOD_UP_MOVE_REQ: ({ mid }, { mls }, player) =>
      paying(player, nextCost(mls[Number(mid)]), () => {
        // The assertion holds because nextCost gives a price only where an entry exists.
        mls[Number(mid)]!++;
        return { mls };
      }),
    METHOD_UP_MIFA_REQ: ({ mid }, { mfls }, player) =>
      paying(player, nextCost(mfls[Number(mid)]), () => {
        // As with the unique skills, a price means that the art is known and below its top.
        mfls[Number(mid)]!++;
        return { mfls };
      }),
    // The purchase number is the next one, cellNum + 1, so the first costs 50 gold. After the
    // third there is no row and so no price.
    METHOD_EXTEND_REQ: (_request, state, player) =>
      paying(player, slotCost[state.cellNum + 1]?.cost, () => ({ cellNum: ++state.cellNum })),
    // Flips the flag whatever the request says, so the client has to take the new value from the
    // reply.
    METHOD_AUTO_REQ: (_request, state) => {
      state.au = !state.au;
      return { body: { au: state.au } };
    },
    // Refuses an art that does not exist or is not known yet.
    METHOD_SWITCHMIFA_REQ: ({ id }, { mfls, smfs }) => {
      const art = arts.find(({ mifaid }) => mifaid === id);
      if (!art || !mfls[art.mifaid]) return REFUSED;
      // Stored by kind, so it replaces the art of the same kind: art 5 is of kind 2 and takes the
      // place of art 4.
      smfs[art.type] = art.mifaid;
      return { body: { smfs } };
    },
    // `t` is the kind to clear, not the id of an art. Clearing an empty kind changes nothing.
    METHOD_OFFMIFA_REQ: ({ t }, { smfs }) => {
      delete smfs[Number(t)];
      return { body: { smfs } };
    },
    METHOD_ARR_REQ: ({ p, mid }, { mls, mArr }) => {
      // The skill must be known and must not stand anywhere yet, not even in the place asked for;
      // moving one that is placed is left to METHOD_ARR_CHANGE_REQ.
      if (!mls[Number(mid)] || Object.values(mArr).includes(Number(mid))) return REFUSED;
      // A skill that stood in this place drops out of the arrangement.
      mArr[Number(p)] = Number(mid);
      return { body: { mArr } };
    },
    METHOD_ARR_CHANGE_REQ: ({ p1, p2 }, { mArr }) => {
      // Both are read before either is written, otherwise one skill would be lost and the other
      // would stand twice.
      const [first, second] = [mArr[Number(p1)], mArr[Number(p2)]];
      // An empty place cannot take part in an exchange.
      if (!first || !second) return REFUSED;
      return { body: { mArr: Object.assign(mArr, { [Number(p1)]: second, [Number(p2)]: first }) } };
    },
    // The other places keep their numbers, so a gap may remain.
    METHOD_ARR_OFF_REQ: ({ p }, { mArr }) => {
      delete mArr[Number(p)];
      return { body: { mArr } };
    },
  },
  tables: {
    method_init: initTable({
      attrType: range(1, 6)
        .map((type) => `${type}:${PRIMARY_ATTRIBUTES[type - 1]}`)
        .join(','),
      icon: range(1, 6)
        .map((type) => `${type}:gf_type${type}_png`)
        .join(','),
      jxunlock: '1,1,10,30,60,100',
      unLock: '1:1;2:20;3:100',
      attrSkill: 1,
      initNum: FREE_SLOTS,
    }),
    tips_tips: { [KNOWN]: { value: '此功法早已习得' }, [SLOTS_FULL]: { value: '心法槽位已满' } },
    method_base: base,
    method_level: level,
    method_cost: slotCost,
    method_skill: withIds(skills),
    method_mifa: withIds(arts),
  },
  texts: {
    14: '升级',
    762: '材料不足',
    3135: '确定',
    6030: '金系功法加成 +{0}%',
    6036: '木系功法加成 +{0}%',
    6037: '水系功法加成 +{0}%',
    6038: '火系功法加成 +{0}%',
    6039: '土系功法加成 +{0}%',
    6056: '博采众长，六艺皆可入道',
    6057: '{0} +{1}',
    6058: '{0}层',
    6068: '心法槽位 {0}/{1}',
    6069: '遗忘',
    6072: '拥有{0} {1}',
    6073: '花费{0}{1}，开辟{2}个心法槽位？',
    6081: '取消',
    6082: '境界不足，尚难参透',
    6084: '遗忘{0}之后，所修层数尽失。确定吗？',
    6087: '槽位已全部开辟',
    6132: '— {0} —',
    6166: '{0}阶·{1}',
    10629: '自动升级',
    10630: '灵根正在自动升级，二者同耗灵气。仍要开启吗？',
    10633: '持有月卡或终身卡方可自动升级，前去看看吗？',
    12743: '天赋绝学',
    12744: '点按可更换绝学，拖动可调换出手的回合',
    12745: '群体绝学',
    12748: '单体绝学',
    12749: '请先配置前一回合',
    12751: '{0} <font color="0x4c773a">+{1}</font>',
    12752: '已至上限',
    12753: '未习得',
    12754: '尚未修习心法',
    12755: '获取途径',
    12756: '功效',
    12757: '附加',
    12759: '单体',
    12760: '{0} {1}重',
    12761: '{0}',
    12762: '群体',
    12770: '绝学配置',
    12771: '秘法配置',
    12772: '点击配置',
    12773: '{0}开启',
    12774: '尚无可上阵的绝学',
    12775: '没有可替换的绝学',
    12776: '尚未配置绝学',
    12777: '选择绝学',
    12779: '尚未习得此类秘法',
    12780: '没有可替换的秘法',
    12781: '选择秘法',
    12782: '参悟',
    12783: '确定',
    12784: '已上阵',
    12785: '此回合尚无绝学，无法调换',
    12787:
      '功法分六类，各增一种属性，以灵气升级；层数受境界所限，境界提升后便可再进。<br/>心法占用槽位，可遗忘后另学。<br/>绝学每回合施展一式，依次轮转；秘法每类可用一种。',
    12788: '<font color="0xbf4949">{0}</font>',
    12836: '上阵',
    12837: '卸下',
  },
  titles: {
    gf_fonts_title_png: '功法',
    gf_fonts_title_xf_png: '心法',
    gf_fonts_title_jx_png: '绝学',
    gf_fonts_title_mf_png: '秘法',
  },
  groups: { release_gong: ['gf_img_bg_jpg', 'gf_img_hero_png'] },
  pictures: {
    gf_img_bg_jpg: { kind: 'backdrop', place: 'library' },
    gf_img_hero_png: { kind: 'hero', icon: 'book-aura', tone: 'gold' },
    gf_img_juexue_png: { kind: 'hero', icon: 'shining-sword', tone: 'gold' },
    gf_img_mifa_png: { kind: 'hero', icon: 'magic-palm', tone: 'purple' },
    'gf_type*_png': {
      kind: 'skill',
      size: [170, 170],
      icon: ['fire-ring', 'stone-block', 'muscle-up', 'wingfoot', 'third-eye', 'lotus'],
      tone: ['red', 'amber', 'orange', 'cyan', 'purple', 'pink'],
    },
    'gf_book*_png': {
      kind: 'skill',
      // As `kinds` names them, then those for slots.
      icon: [
        'manual+fluffy-swirl',
        'manual+sprout',
        'manual+sun',
        'manual+waves',
        'manual+mountains',
        'manual+shard-sword',
        'manual+lightning-storm',
        'manual+moon',
        'manual+yin-yang',
        'manual+lotus',
        'manual+star-swirl',
        'manual+ice-bolt',
      ],
      tone: [
        'mint',
        'green',
        'red',
        'blue',
        'amber',
        'gold',
        'purple',
        'cyan',
        'paper',
        'jade',
        'pink',
        'cyan',
      ],
    },
    ...Object.fromEntries(
      uniqueSkills.map(({ id, look }) => [`gf_skill${id}_png`, { kind: 'skill', ...wishOf(look) }]),
    ),
    'gf_mifa*_png': {
      kind: 'skill',
      icon: [
        'broken-shield',
        'bleeding-heart',
        'burning-passion',
        'ringing-bell',
        'turtle',
        'sprout',
        'sprint',
        'ghost',
        'flaming-pearl',
      ],
      tone: ['red', 'rose', 'orange', 'gold', 'jade', 'green', 'cyan', 'purple', 'blue'],
    },
    ...entries({
      gf_btn_menpai_png: ['门派', 'pagoda red'],
      gf_btn_xueyi_png: ['学艺', 'elder amber'],
      gf_btn_linggen_png: ['灵根', 'plant-roots green'],
      gf_btn_xinfa_png: ['心法', 'inner-self mint'],
      gf_btn_juexue_png: ['绝学', 'shining-sword gold'],
      gf_btn_mifa_png: ['秘法', 'magic-palm purple'],
    }),
    gf_tag_unlearned_png: { kind: 'tag', text: '未习得', tone: 'gray', size: [96, 36] },
    gf_tag_inuse_png: { kind: 'tag', text: '使用中', tone: 'jade', size: [96, 36] },
    'bz_fonts_hh*_png': (round) => ({ kind: 'tag', text: `回合${round}`, tone: 'jade', size: [84, 36] }),
    gflh_btn_jt1_png: { kind: 'arrow' },
    gflh_btn_jt2_png: { kind: 'arrow' },
    gf_fonts_gong_png: { kind: 'seal', text: '攻', tone: 'red' },
    gf_fonts_fang_png: { kind: 'seal', text: '防', tone: 'blue' },
    gf_fonts_te_png: { kind: 'seal', text: '特', tone: 'purple' },
    'zm_img_zz*_png': { kind: 'row' },
  },
  visits: [
    ['GongMainView'],
    ['GongView', 1],
    ['GongSkillView'],
    ['GongZsView'],
    ['GongMfView'],
    ['GongTipView'],
    // A book for the slots, when all of them are taken.
    {
      open: ['ItemConsume', { i: 1404, c: 1 }, 0],
      // With 903 known from the start, 901 takes the second free slot, so the book given next
      // meets a full set of slots.
      given: ({ learned }, player) => {
        learned[901] = 1;
        bagOf(player).give([{ k: 1404, v: 1 }]);
      },
    },
    ['GongJueXueConfView'],
    ['GongJueXueSelectView', 3],
    ['GongMifaConfView'],
    ['GongMifaSelectView', 1, 1],
  ],
});
