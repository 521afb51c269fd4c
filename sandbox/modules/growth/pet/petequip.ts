/*
 * Keeps a player's pet equipment: a bag of pieces and three suits that refer to them, the requests
 * that change both, and tables and pictures built from the same constants. A piece stays in pevs
 * whether worn or not; a suit's ws names it by uuid, so wearing moves nothing. Requests that name
 * a suit go through onSuit, which finds it in pep and hands it on to be changed in place. The
 * level belongs to the suit, stars and breakthroughs to its slots, and attributesOf adds these up
 * with the worn pieces.
 */
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import {
  initTable,
  levels,
  mounting,
  numbered,
  pairsText,
  paying,
  REFUSED,
  range,
  SHORT,
} from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { isNewcomer } from '@sandbox/levelOf';
import { type Body, defineSandbox, type Player, type Reply } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { ShareType } from '@/common/chat/chatChannels';
import { AttrId } from '@/common/config/AttrId';
import { DataIdKind } from '@/common/config/DataIdKind';
import { Quas } from '@/common/config/Quas';
import { type Attributes, addAttr } from '@/framework/helpers/attributes';
import { ViewConst } from '@/framework/ids/ViewConst';
import { attributesBetween } from '@/game/module/growth/shared/experience';

const id = itemIds('growth', 'Petequip');
/**
 * Pieces start at id(11), so these two never collide with them.
 */
const [IRON, STAR_SAND] = [id(1), id(2)];
const items = sampleItems([
  [IRON, '灵纹铁', 5, 'metal-bar blue', '强化灵宠装备所用，分解闲置的装备可得。'],
  [STAR_SAND, '兽星砂', 10, 'sparkles gold', '灵宠装备升星所用。'],
]);

const { GONGJI, FANGYU, QIXUE } = AttrId;
/**
 * The order fixes the slot number, counted from 1: it goes into a piece's id, and its parity picks
 * the attribute in pieceAttr. It must stay below 10, or slotOf and gradeOf would read it as part
 * of the grade.
 */
const slots = [
  ['角盔', 'horned-brow'],
  ['项圈', 'jade-collar'],
  ['鞍甲', 'riding-saddle'],
  ['利爪', 'claws'],
  ['铃铛', 'ringing-bell'],
  ['獠牙', 'saber-tooth'],
  ['蹄铁', 'horseshoe'],
  ['灵珠', 'flaming-pearl'],
] as const;
const grades = [
  ['紫云', Quas.PUP, 'purple'],
  ['金乌', Quas.ORG, 'orange'],
  ['赤霄', Quas.RED, 'red'],
] as const;

/** The piece of a grade, from 1, and a slot. */
const pieceId = (grade: number, pos: number) => id(grade * 10 + pos);
/**
 * Undoes pieceId, which relies on ids running on without gaps: grade 3, slot 6 is id(36), where 36
 * % 10 gives the slot and gradeOf floors 36 / 10 to 3.
 */
const slotOf = (tid: number) => (tid - id(1) + 1) % 10;
const gradeOf = (tid: number) => Math.floor((tid - id(1) + 1) / 10);
const pieces = grades.flatMap(([prefix, quality, tone], grade) =>
  slots.map(([name, icon], index) => ({
    tid: pieceId(grade + 1, index + 1),
    name: prefix + name,
    quality,
    tone,
    icon,
  })),
);

/**
 * What one full payment of iron brings. The smallest threshold, 80 for level 2, is twice this, so
 * a single step never passes two levels.
 */
const STEP_EXP = 40;
/**
 * A row holds what reaching its level takes: level 4 needs 160 exp on top of level 3, which is 4
 * steps of 2 iron.
 */
const level = levels(1, 20, (lv) => ({
  exp: lv * 40,
  cost: 2,
  attr: pairsText({ [GONGJI]: 20, [QIXUE]: 200 }, mounting(lv)),
}));
const TOP_STAR = 20;
const starAttr = (star: number) => pairsText({ [QIXUE]: 80 }, star);
/**
 * Slot 6 of grade 3 is even, so it gives 45 * 3 = 135 FANGYU and 1200 QIXUE.
 */
const pieceAttr = (tid: number) =>
  pairsText({ [slotOf(tid) % 2 ? GONGJI : FANGYU]: 45, [QIXUE]: 400 }, gradeOf(tid));
/**
 * The percentage is the total at that breakthrough, not a further addition: the third gives 0.6,
 * and attributesOf reads just the row reached.
 */
const breaks = levels(1, 3, (lv) => ({
  lv,
  cost: 1,
  probability: [100, 50, 30][lv - 1] ?? 0,
  failure: 25,
  percentage: lv * 0.2,
}));
/**
 * An interval of 5 gives thresholds 5, 10, 15 and 20, ending where both level and TOP_STAR end.
 */
const masters = (every: number) =>
  levels(1, 4, (rank) => ({ lv: rank * every, attr: pairsText({ [GONGJI]: 100, [FANGYU]: 50 }, rank) }));
/**
 * Repeats the rows for each slot before numbering them, so 20 star rows become 160.
 */
const bySlot = <Row extends object>(rows: Row[]) =>
  numbered(range(1, slots.length).flatMap((pos) => rows.map((row) => ({ ...row, pos }))));

type BySlot = Record<number, number>;
/**
 * By slot, ws holds the worn piece's uuid, ss the stars, bs the breakthroughs and cs the failed
 * tries since the last success. A slot without a key counts as empty or zero.
 */
const bare = (suit: number) => ({
  suit,
  lv: 1,
  exp: 0,
  ws: {} as BySlot,
  ss: {} as BySlot,
  bs: {} as BySlot,
  cs: {} as BySlot,
});
type Suit = ReturnType<typeof bare>;

const owned = [
  [3, 1],
  [2, 2],
  [1, 3],
  [3, 6],
  [3, 1],
  [3, 1],
  [3, 1],
  [2, 4],
  [1, 5],
  [1, 2],
  [1, 3],
  [2, 8],
] as const;
/**
 * Built anew on each call, because the replies change suits and records in place. The first suit
 * wears uuids 1 to 4; 5 to 7 are copies of its piece in slot 1, ready to be spent on
 * breakthroughs.
 */
const start = () => ({
  pevs: owned.map(([grade, pos], index) => ({ uuid: index + 1, tid: pieceId(grade, pos) })),
  pep: [
    { ...bare(1), lv: 3, exp: 40, ws: { 1: 1, 2: 2, 3: 3, 6: 4 }, ss: { 1: 3, 2: 1 }, bs: { 6: 1 } },
    bare(2),
    bare(3),
  ] as Suit[],
});
type State = ReturnType<typeof start>;

/**
 * A piece worn in one suit is closed to the other two, to dismantling and to use as a copy. One
 * that is replaced in ws becomes unworn without further bookkeeping.
 */
const unworn = ({ pevs, pep }: State) =>
  pevs.filter(({ uuid }) => !pep.some(({ ws }) => Object.values(ws).includes(uuid)));
const wornIn = ({ pevs }: State, { ws }: Suit, pos: number) => pevs.find(({ uuid }) => uuid === ws[pos]);

function attributesOf(state: State, suit: Suit): Attributes[] {
  const worn = range(1, slots.length).flatMap((pos) => {
    const piece = wornIn(state, suit, pos);
    if (!piece) return [];
    // Breakthroughs scale the piece's own attributes, not those of the stars. The seeded slot 6
    // has one breakthrough, hence a factor of 1.2; with none it is 1.
    const factor = 1 + (breaks[suit.bs[pos] ?? 0]?.percentage ?? 0);
    return [addAttr({}, pieceAttr(piece.tid), factor), starAttr(suit.ss[pos] ?? 0)];
  });
  // The suit's level counts even when nothing is worn, while stars in an empty slot give nothing.
  return [attributesBetween(level[suit.lv], level[suit.lv + 1], suit.exp), ...worn];
}

/**
 * Compares by identity, so gone must hold the very objects from state.pevs. It leaves ws alone,
 * which is why callers pass unworn pieces only.
 */
function remove(state: State, gone: State['pevs']): number[] {
  state.pevs = state.pevs.filter((piece) => !gone.includes(piece));
  return gone.map(({ uuid }) => uuid);
}

/**
 * Suits are numbered from 1 in requests and from 0 in pep; a missing or unknown number finds no
 * suit and is refused.
 */
function onSuit(answer: (suit: Suit, pos: number, state: State, player: Player) => Reply) {
  return (request: Body, state: State, player: Player): Reply => {
    const suit = state.pep[Number(request.suit) - 1];
    return suit ? answer(suit, Number(request.pos), state, player) : REFUSED;
  };
}

/**
 * Takes up to the given number of steps, stopping early when iron or levels run out. Ten steps
 * from level 3 with 40 exp reach level 4 after three, level 5 after five more, and end there with
 * 80 exp.
 */
const upgrade = (most: number) =>
  onSuit((suit, _pos, _state, player) => {
    const bag = bagOf(player);
    let steps = 0;
    for (let next = level[suit.lv + 1]; next && steps < most; next = level[suit.lv + 1]) {
      // One key takes the last piece of iron too.
      if (most === 1 && bag.count(IRON) < next.cost) break;
      const paid = bag.payPart({ k: IRON, v: next.cost });
      if (!paid) break;
      steps++;
      // A part payment earns its share: 1 iron out of 2 brings 20 exp.
      suit.exp += (STEP_EXP * paid) / next.cost;
      // The surplus is carried into the new level.
      if (suit.exp >= next.exp) Object.assign(suit, { lv: suit.lv + 1, exp: suit.exp - next.exp });
    }
    return steps ? { body: { suit: suit.suit, lv: suit.lv, exp: suit.exp }, pushes: bag.news() } : SHORT;
  });

/** Pet equipment: the first suit is half worn, and the bag has more for it, and copies to break through with. */
export default defineSandbox<State>({
  supplies: pairsText({ [IRON]: 90, [STAR_SAND]: 60 }),
  firstSupplies: `${IRON}:1`,
  // A newcomer gets uuids 2 and 3, both unworn, and three bare suits.
  state: (player) =>
    isNewcomer(player) ? { pevs: start().pevs.slice(1, 3), pep: [1, 2, 3].map(bare) } : start(),
  yesterday: (state) => void remove(state, unworn(state)),
  attributes: (state) => state.pep.flatMap((suit) => attributesOf(state, suit)),
  replies: {
    PETEQUIP_LOAD_REQ: (_request, state) => ({ body: state }),
    PETEQUIP_ONEUP_REQ: onSuit((suit, _pos, state) => {
      // Within a slot a greater tid means a higher grade, and an empty slot counts as 0. What is
      // worn is read again for each piece, so the best of several wins, and equal grades keep the
      // one already on.
      for (const { uuid, tid } of unworn(state))
        if (tid > (wornIn(state, suit, slotOf(tid))?.tid ?? 0)) suit.ws[slotOf(tid)] = uuid;
      return { body: { suit: suit.suit, ws: suit.ws } };
    }),
    PETEQUIP_REMOVE_REQ: ({ uids }, state, player) => {
      // Worn or unknown uuids are dropped from the request, and anything but an array selects
      // nothing.
      const gone = unworn(state).filter(({ uuid }) => Array.isArray(uids) && uids.includes(uuid));
      return paying(player, gone.length > 0 && '', () => ({
        rms: remove(state, gone),
        ob: [{ k: IRON, v: gone.reduce((sum, { tid }) => sum + gradeOf(tid) * 5, 0) }],
      }));
    },
    PETEQUIP_UPLEVEL_REQ: upgrade(1),
    PETEQUIP_ONEUPLEVEL_REQ: upgrade(10),
    PETEQUIP_UPSTAR_REQ: onSuit(({ suit, ss }, pos, _state, player) => {
      // Each star costs its own number in sand, so going from 3 to 4 takes 4.
      const star = (ss[pos] ?? 0) + 1;
      return paying(player, star <= TOP_STAR && `${STAR_SAND}:${star}`, () => ({
        suit,
        ss: Object.assign(ss, { [pos]: star }),
      }));
    }),
    PETEQUIP_UPBREAK_REQ: onSuit((suit, pos, state) => {
      const { bs, cs } = suit;
      const next = breaks[(bs[pos] ?? 0) + 1];
      // An empty slot has no tid to match, so it finds no copy and the request is refused.
      const copy = unworn(state).find(({ tid }) => tid === wornIn(state, suit, pos)?.tid);
      if (!next || !copy) return REFUSED;
      const failures = cs[pos] ?? 0;
      // Each failure in a row adds 25 points: the second breakthrough has 50, then 75, then 100,
      // so its third try cannot fail.
      const succeeds = Math.random() * 100 < next.probability + next.failure * failures;
      if (succeeds) bs[pos] = next.lv;
      cs[pos] = succeeds ? 0 : failures + 1;
      // The copy is spent whether the try succeeds or not.
      return { body: { suit: suit.suit, bs, cs, rms: remove(state, [copy]) } };
    }),
  },
  tables: {
    item_base: items.rows,
    petepuip_init: initTable({
      lv: 10,
      openDay: 1,
      levelId: IRON,
      starId: STAR_SAND,
      starImg: 'lczb_img_star1_png;lczb_img_star2_png',
    }),
    petepuip_equip: Object.fromEntries(
      pieces.map(({ tid, name, quality }) => [
        tid,
        {
          id: tid,
          name,
          quality,
          type: DataIdKind.PETEQUIP,
          kind: slotOf(tid),
          icon: `${tid}_png`,
          icon2: `${tid}_big_png`,
          desc: '灵宠的装备，留在上阵位上，换了灵宠也不必重穿。',
          attr: pieceAttr(tid),
          resolve: `${IRON}:${gradeOf(tid) * 5}`,
        },
      ]),
    ),
    talk_share: { 13: { content: '快来看看我的灵宠装备：[{0}]', type: ShareType.petEquipShare } },
    petepuip_level: level,
    petepuip_levelup: masters(5),
    petepuip_starup: masters(5),
    petepuip_star: bySlot(range(1, TOP_STAR).map((lv) => ({ lv, cost: lv, attr: starAttr(lv) }))),
    petepuip_break: bySlot(Object.values(breaks)),
  },
  texts: {
    711: '{0}',
    712: '{0}',
    10825: '战力 {0}',
    10826: '+{0}',
    10827: '一键穿戴',
    10828: '套装强化',
    10829: '{0}级',
    10830: '经验+{0}',
    10833: '升星',
    10834: '突破',
    10835: '成功率 <font color="0x4fdd67">{0}%</font>',
    10836: '分解',
    10840: '装备行囊',
    10841: '点击装备可查看详情',
    10842: '闲置的装备可分解为灵纹铁',
    10846: '强化大师',
    10847: '升星大师',
    10848: '当前加成',
    10849: '下级加成',
    10850: '套装等级 {0}/{1}',
    10851: '已达{0}级',
    10852: '套装总星数 {0}/{1}',
    10853: '已满级',
    10859: '已至圆满',
    10861: '材料不足',
    10862: '突破失败，成功率提高{0}%',
    10863: '请先穿戴装备',
    10866: '基础属性 +{0}%',
    10867: '消耗同名装备×{0}',
    10868: '当前',
    10869: '突破后',
    10870: '还没有可强化的套装',
    10871: '穿戴红色装备后才能突破',
    10890: '开服第{0}天且达到{1}后开启',
    11570: '这个位置还没有灵宠，是否前往上阵？',
    12735: '已满级',
  },
  titles: { lczb_title_png: '灵宠装备' },
  pictures: {
    ...items.pictures,
    ...Object.fromEntries(
      // Red ones lie in a frame that many things share.
      pieces.map(({ tid, icon, tone }) => [`${tid}_png`, { kind: 'item' as const, icon, tone, plate: tone }]),
    ),
    ...Object.fromEntries(
      pieces.map(({ tid, icon, tone }) => [`${tid}_big_png`, { kind: 'hero' as const, icon, tone }]),
    ),
    ...entries({
      lczb_btn_dashi_png: ['大师', 'jade-crown gold'],
      lczb_btn_shengxing_png: ['升星', 'star-formation amber'],
      lczb_btn_beibao_png: ['行囊', 'swap-bag bronze'],
    }),
    'lczb_jy_0*_png': { kind: 'item', icon: slots.map(([, icon]) => icon), tone: 'gray' },
    'lczb_img_star*_png': { kind: 'item', icon: 'round-star', tone: ['gold', 'rose'], size: [38, 38] },
    lczb_title_png: { kind: 'title' },
    lczb_img_jt_png: { kind: 'item', icon: 'play-button', tone: 'gold' },
    lczb_img_dashi_png: { kind: 'skill', icon: 'jade-crown', tone: 'gold', size: [130, 130] },
    lczb_img_bg_jpg: { kind: 'backdrop', place: 'dusk' },
    lczb_fonts_tpcg_png: { text: '突破成功' },
    zjm_btn_tp_png: { kind: 'tab', text: '突破', tone: 'ink', size: [216, 56] },
    zjm_btn_tp1_png: { kind: 'tab', text: '突破', tone: 'gold', size: [216, 56] },
  },
  visits: [
    ['PetEquipUpgradeView', 1, 1],
    ['PetEquipStarMainView', 1],
    ['PetEquipStarMainView', 1, ViewConst.PetEquipBreakView],
    ['PetEquipBagView', 1],
    ['PetEquipResolveView', 1],
    ['PetEquipDetail', { tid: pieceId(3, 1), star: 3, brLv: 1, pw: 2400 }, false, 1, true, 1],
    ['PetEquipMasterUpView', 1],
    ['PetEquipMasterStarView', 1],
  ],
});
