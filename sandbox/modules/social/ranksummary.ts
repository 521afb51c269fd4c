/*
 * Tells what somebody on the ranking hall's boards owns. For made-up people, `belongings` derives
 * it all from their number and the game's tables, so the same number gives the same answer while
 * the tables stay the same. For the player himself, `belongingsOf` lays his real holdings and
 * looks over such a set. `DETAILS` links a board to the part that it shows, and both the reply to
 * a lookup and the message for a visited view send that part alone.
 */
import { type Body, defineSandbox, type Player } from '@sandbox/module';
import { newTreasure, TREASURES } from '@sandbox/modules/growth/lingbao/soulTreasures';
import { bodyOf, person } from '@sandbox/people';
import { RankIds } from '@/common/rank/RankIds';
import { holdings } from './holdings';

/**
 * Person 0's id, from which `indexOf` counts back to a person's number.
 */
const FIRST_AID = person(0).aid;

/** What the person of this number has, as the hall's details tell it. */
function belongings(index: number, player: Player) {
  const { tables } = player;
  const role = person(index);
  const ids = (table: string) => Object.keys(tables[table] ?? {}).map(Number);
  // Shifts by two more after every seven people, so that a table of seven rows doesn't repeat in
  // step with them: person 7 gets row 2, not row 0 again. An empty table gives undefined.
  const one = (table: string) => ids(table)[(index + Math.floor(index / 7) * 2) % ids(table).length];
  const kinds = Object.values(tables.circle_type ?? {});
  // Falls back to an empty object when the table has no rows, so that destructuring doesn't throw.
  const { type, attr } = kinds[index % kinds.length] ?? {};
  const skId = one('child_base');
  const swords = ids('sword_base');
  // Lists take neighbouring entries and wrap around, which keeps the three apart as long as there
  // are three to choose from. For person 5, `fvs` has the ids 6, 1 and 2 at levels 3, 2 and 1, and
  // `wef` is 3.
  return {
    act: { ...role, bl: bodyOf(role), wef: 1 + (index % 3) },
    pet: { tid: one('pet_base'), lv: 8, eLv: 2 },
    methods: ids('method_base').map((id) => ({ id, lv: 3, attr: 20 + ((id + index) % 30) })),
    fvs: [0, 1, 2].map((step) => ({ tid: 1 + ((index + step) % 6), lv: 3 - step, act: 1 })),
    cvo: { ch: { lv: 10, skId, sc: 5200 + index }, skn: [{ tid: skId, lv: 1 }], skl: [{ type: 1, lv: 2 }] },
    sts: [0, 1, 2].map((step) => ({
      ...newTreasure(TREASURES[(index + step) % TREASURES.length].tid),
      lv: 9 - step,
      star: 3 - step,
    })),
    svo: [0, 1, 2].map((step) => ({ tid: swords[(index + step) % swords.length], lv: 4, star: 1, skill: 2 })),
    clvo: { t: type, g: 3, clv: 2, am: { [Number(attr)]: { ats: [{ k: attr, v: 120 }] } } },
    gvo: { tid: one('god_base'), isa: true, lv: 3 },
  };
}

/** What somebody on the hall's boards has, be it the player himself. */
const belongingsOf = (aid: number, player: Player): ReturnType<typeof belongings> =>
  aid === player.aid
    ? {
        ...belongings(0, player),
        ...holdings(player),
        act: { ...player.stateOf<ReturnType<typeof belongings>['act']>('avatar'), aid },
      }
    : belongings(indexOf(aid), player);

/** What a row of the hall's boards brings for the podium, and the id that it is looked into by. */
export function hallFigures(aid: number, player: Player): Body {
  // `act` and `methods` are left out here; they are reached through the lookup by board.
  const { pet, fvs, cvo, sts, svo, clvo, gvo } = belongingsOf(aid, player);
  // The podium has room for one of each kind, so the first entry of a list stands for it. An empty
  // list leaves its field undefined.
  return { i: aid, petVo: pet, fvo: fvs[0], childVo: cvo, svo: sts[0], wvo: svo[0], clvo, gvo };
}

/**
 * Undoes the numbering of `person`, and brings any whole id into 0 to 99: an id 207 above the
 * first becomes 7, one 5 below it becomes 5.
 */
const indexOf = (aid: number) => Math.abs(aid - FIRST_AID) % 100;

/**
 * The value serves twice: it picks the part of the belongings and names the field in the message.
 * A board missing here is answered with 404 and isn't a hall board to other modules.
 */
const DETAILS: Record<number, keyof ReturnType<typeof belongings>> = {
  [RankIds.inactivityXianLi]: 'act',
  [RankIds.inactivityPet]: 'pet',
  [RankIds.GongFa]: 'methods',
  [RankIds.FaBao]: 'fvs',
  [RankIds.Ltxl]: 'cvo',
  [RankIds.LingBaoAllXianLi]: 'sts',
  [RankIds.Sword]: 'svo',
  [RankIds.Circle]: 'clvo',
  [RankIds.God]: 'gvo',
};

export const isHallBoard = (board: number) => board in DETAILS;

interface Hall {
  /** A board that he has looked into before he came, so that its details can be visited by themselves. */
  lookedInto?: number | undefined;
}

/**
 * Takes the board first and returns the step that a visit runs on the state, so the visits below
 * can share it.
 */
const lookInto = (board: number) => (state: Hall) => {
  state.lookedInto = board;
};

/** The ranking hall. Its boards are those of `common/rank.ts`. */
export default defineSandbox<Hall>({
  // Nothing has been looked into at first, so `sees` falls back to board 0.
  state: () => ({}),
  replies: {
    RANK_LOOKDATA_REQ: ({ type, lookAid }, _state, player) => {
      const key = DETAILS[Number(type)];
      // An unknown board and a missing or zero id are turned away alike, before any belongings are
      // made up.
      if (!key || !lookAid) return { state: 404 };
      // `type` goes back as it came, and a single part is sent though the whole set was built.
      return { body: { tp: type, [key]: belongingsOf(Number(lookAid), player)[key] } };
    },
  },
  sees: (request, _body, { lookedInto }, player) => {
    const key = DETAILS[lookedInto ?? 0];
    // Sends the details along with this one request, without the client having asked for them, and
    // just after a visit has set a board. Other requests pass unchanged.
    if (!key || request !== 'FIGHT_ARRAY_LOAD_REQ') return undefined;
    // Person 3 is shown whatever the board, so a visited view has the same owner each time.
    return { RANK_LOOKDATA_RES: { tp: lookedInto, [key]: belongings(3, player)[key] } };
  },
  titles: { txzz_fonts_title_png: '仙榜' },
  pictures: {
    txzz_img_rays_png: { kind: 'shine', tone: 'gold', size: [420, 420] },
    txzz_img_bg_jpg: { tone: 'gold', place: 'heaven' },
    'txzz_img_ch*_png': {
      kind: 'plate',
      text: ['天下第一', '绝世无双', '名动八方'],
      tone: ['red', 'purple', 'blue'],
      size: [192, 48],
    },
    'txzz_img_wef*_png': { kind: 'tag', text: '仙官', tone: 'gold' },
    'gfph_img_gfj*_png': {
      kind: 'item',
      icon: ['spell-book', 'book-aura', 'secret-book', 'burning-book', 'book-storm', 'white-book'],
      tone: ['red', 'amber', 'green', 'cyan', 'purple', 'rose'],
    },
  },
  texts: {
    1670: '战力 {0}',
    10475: '总榜',
    10481: '灵宠榜',
    10609: '未上榜',
    10610: '未入道',
    10611: '肉身：{0}',
    10612: '境界：{0}',
    10613: '道途：{0}',
    10614: '我的灵宠战力：{0}',
    10615: '我的战力：{0}',
    10616: '我的名次：{0}',
    10617: '战力：{0}',
    10943: '被动技能',
    11222: '功法',
    11223: '法宝',
    11225: '战力：{0}',
    11226: '我的功法战力：{0}',
    11227: '我的战力：{0}',
    11234: '功法详情',
    11235: '法宝详情',
    11236: '想和这位道友一样强？',
    11237: '<u>前往{0}</u>',
    11238: '藏书阁',
    11239: '门派',
    11240: '炼宝',
    11241: '功法加成',
    11242: '{0}{1}',
    11335: '灵童',
    11475: '灵宝详情',
    11476: '灵宝加成',
    11477: '<u>前往寻宝</u>',
    11478: '灵宝榜',
    12331: '探索值：<font color="{0}">{1}</font>',
    12368: '剑灵',
    12369: '剑灵详情',
    12370: '剑灵加成',
    12944: '虚位以待',
    13299: '法阵',
    14038: '灵童详情',
    14039: '法阵详情',
    14802: '神灵详情',
  },
  visits: [
    { open: ['RankSummaryView'], opensMore: true },
    { open: ['RankGongFaView'], given: lookInto(RankIds.GongFa) },
    { open: ['RankFaBaoView'], given: lookInto(RankIds.FaBao) },
    { open: ['RankChildView'], given: lookInto(RankIds.Ltxl) },
    { open: ['RankLingBaoView'], given: lookInto(RankIds.LingBaoAllXianLi) },
    { open: ['RankSwordView'], given: lookInto(RankIds.Sword) },
    { open: ['RankCircleView'], given: lookInto(RankIds.Circle) },
    { open: ['RankGodView'], given: lookInto(RankIds.God) },
    ['RankRoleView', { rank: { r: 1, act: { ...person(4), bl: bodyOf(person(4)) }, xl: 96_420 } }],
  ],
});
