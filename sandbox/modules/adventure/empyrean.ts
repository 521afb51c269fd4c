/*
 * Builds a two-layer map of cells once at load and runs a player's climb over it, with all
 * progress kept in one state object. Entering goes through spend and begin, which put the team on
 * cell 100; each step is then checked against the map and handed to meet, which deals with buffs,
 * boxes and fights. earn keeps the running stars of the climb apart from the best result of a
 * chapter, and claim and the standings read only the best. A new entry or a sweep needs cid to be
 * 0, which beating the boss or leaving brings about.
 */
import { entries } from '@sandbox/art/look';
import { fightReport } from '@sandbox/fights/fightReport';
import { initTable, levels, numbered, paying, REFUSED, range } from '@sandbox/growth';
import { type Body, defineSandbox, type Player } from '@sandbox/module';
import { alone } from '@sandbox/modules/common/common-npcs';
import { standings } from '@sandbox/standings';
import { AttrId } from '@/common/config/AttrId';
import { ItemIds } from '@/common/config/ItemIds';
import { FightBodyType } from '@/common/fight/FightReport';
import { RankIds } from '@/common/rank/RankIds';
import { toPairList } from '@/framework/helpers/rewards';
import { EmpyreanCellType, EntryType } from '@/game/module/adventure/empyrean/EmpyreanConst';
import type { ChapterRecord, TeamUnit } from '@/game/module/adventure/empyrean/EmpyreanModel';

const { start, monster, box, buff, boss, portal } = EmpyreanCellType;

const [KEEPER, BOSS] = [alone('guard'), alone('deity')];

/** The two layers of every chapter, row by row from the foot. */
const layers = [
  ['S', 'ba', 'amB', 'ab', 'Bam', 'mb', 'P'],
  ['S', 'am', 'bBa', 'ma', 'baB', 'ab', 'X'],
];
/**
 * The second value depends on the kind: a group to fight for m, the stars to earn for b and B. It
 * is left open for a, which gets its number when the cells are laid out.
 */
const things: Record<string, [type: number, param?: number]> = {
  S: [start],
  m: [monster, KEEPER],
  b: [box, 1],
  B: [box, 2],
  a: [buff],
  X: [boss, 1],
  P: [portal],
};
/** What the buffs raise, from the lowest up: each lies on one cell. */
const buffs: [attribute: number, value: number][] = [
  [AttrId.GONGJI, 200],
  [AttrId.FANGYU, 80],
  [AttrId.QIXUE, 3000],
  [AttrId.SHANBI, 40],
  [AttrId.BAOJI, 40],
  [AttrId.SPEED, 25],
  [AttrId.ZHENYUAN, 60],
  [AttrId.GENGU, 60],
  [AttrId.TIPO, 60],
];
/**
 * Counts the buff cells while cells is built, first layer first and from the foot up. The layouts
 * hold four and five of them, matching the nine entries of buffs, so a change to one calls for a
 * change to the other.
 */
let buffsLaid = 0;
const cells = layers.flatMap((rows, layer) =>
  rows.flatMap((letters, row) =>
    [...letters].map((letter, place) => {
      // The default is evaluated only where things gives no second value, and the counter moves
      // for buff cells alone; start and portal keep undefined.
      const [type, param = type === buff ? ++buffsLaid : undefined] = things[letter]!;
      // The id packs layer, row and place into one number: the B of 'amB' is 1 * 100 + 2 * 10 + 2
      // = 122. A row or place above 9 would spill into the next digit.
      return { layerid: layer + 1, row: row + 1, cell: (layer + 1) * 100 + row * 10 + place, type, param };
    }),
  ),
);

const skies = ['晴空', '霞光', '雷霆'];
const heavens = ['中天', '羡天', '从天', '更天', '睟天', '廓天', '咸天', '沈天', '成天'];
/**
 * Stars at which a chapter's boxes open. The richest path yields 7 on the first layer and 10 on
 * the second, boss included, so one climb can reach all three.
 */
const BOXES = [3, 6, 9];
const FREE = 2;
/**
 * Indexed by the paid entries already used today: the first costs 50, the third 200, and a fourth
 * finds undefined.
 */
const COSTS = [50, 100, 200].map((count) => `${ItemIds.stone}:${count}`);
const LOOT = toPairList(`${ItemIds.SJJH}:300;1203:1`);
const boxReward = (stars: number) => `${ItemIds.SJJH}:${stars * 100};1003:${stars}`;

interface State {
  /**
   * The chapter being climbed; 0 means that no climb is under way.
   */
  cid: number;
  /**
   * The highest chapter whose boss was beaten, which limits what may be entered or swept.
   */
  b: number;
  c: number;
  /**
   * The cells left behind, in the order they were walked.
   */
  o: number[];
  ft: number;
  ct: number;
  bs: number[];
  us: TeamUnit[];
  /**
   * The best stars (sm) and the claimed boxes (rs) of each chapter, which outlast a climb.
   */
  ch: Record<number, ChapterRecord>;
  /** The stars of the crawl in progress. */
  stars: number;
}

standings.set(RankIds.Empyrean, (player) =>
  Object.values(player.stateOf<State>('empyrean').ch).reduce((sum, { sm }) => sum + sm, 0),
);

/**
 * Shapes the state for a reply: ch becomes a list, and stars is held back.
 */
const whole = ({ stars: _stars, ch, ...state }: State) => ({ ...state, ch: Object.values(ch) });
/** The crawl in progress. */
const crawl = ({ cid, c, o, us, bs }: State) => ({ cid, c, o, us, bs });

function begin(state: State, player: Player, cid = 1): void {
  const pets = Object.keys(player.stateOf<{ pvs: object }>('pet').pvs).slice(0, 3);
  const team = [
    { ty: FightBodyType.avatar, id: player.aid },
    ...pets.map((id) => ({ ty: FightBodyType.pet, id: Number(id) })),
  ];
  // Resets what belongs to a single climb and leaves b, ch and the day's counters as they are.
  Object.assign(state, {
    cid,
    c: 100,
    o: [],
    bs: [],
    stars: 0,
    us: team.map((unit) => ({ ...unit, hp: 5000, thp: 5000 })),
  });
}

/** Takes a free or a paid entry, and then does something. */
function spend({ t }: Body, state: State, player: Player, isOpen: boolean, act: () => object) {
  // Gives an empty price for a free entry, a price string for a paid one, and a falsy value once
  // the day's entries of that kind are used up.
  const cost = t === EntryType.free ? state.ft < FREE && [] : COSTS[state.ct];
  return paying(player, isOpen && !state.cid && cost, () => {
    const key = t === EntryType.free ? 'ft' : 'ct';
    // Counted inside the callback, so that the entry is used up together with the payment and the
    // reply carries the new count.
    state[key]++;
    return { ...act(), [key]: state[key] };
  });
}

function earn(state: State, stars: number) {
  const { cid, ch } = state;
  state.stars += stars;
  // A worse climb never lowers the record: with a best of 7, stars rising from 0 to 5 leave sm at
  // 7.
  const sm = Math.max(ch[cid]?.sm ?? 0, state.stars);
  // The old record is spread first to keep its rs; without that, the claimed boxes would open
  // again.
  ch[cid] = { ...ch[cid], cid, sm };
  return { uch: { cid, sm } };
}

function meet({ type, param = 0 }: (typeof cells)[number], state: State, player: Player): Body {
  // Stepping on the portal moves the player on to the start of the second layer at once, so its
  // own cell, 160, never enters o.
  if (type === portal) state.c = 200;
  if (type === buff) state.bs.push(param);
  if (type === box) return { ...earn(state, param), ob: toPairList(`1003:${param}`) };
  if (type !== monster && type !== boss) return {};
  // Each fight costs every unit 700, but nobody drops below 1: 5000 becomes 4300, and 500 becomes
  // 1.
  for (const unit of state.us) unit.hp = Math.max(1, unit.hp - 700);
  const fight = {
    ...earn(state, type === boss ? 3 : 1),
    rst: fightReport(player, {
      foe: { group: type === boss ? BOSS : KEEPER },
      ground: 'paving_heaven',
    }),
    ob: LOOT,
  };
  if (type !== boss) return fight;
  // Comes after earn, which still needs cid to find the chapter. Beating an earlier chapter again
  // leaves b unchanged.
  Object.assign(state, { b: Math.max(state.b, state.cid), cid: 0 });
  return { ...fight, b: state.b };
}

/**
 * Collects the boxes that are reached, unclaimed and wanted by isMeant, then marks and pays them
 * together. With sm 7 and rs [3], only box 6 is due, as 9 is out of reach.
 */
function claim(state: State, player: Player, isMeant: (cid: number, value: number) => boolean) {
  const due = Object.values(state.ch).flatMap((record) =>
    BOXES.filter(
      (value) => value <= record.sm && !record.rs?.includes(value) && isMeant(record.cid, value),
    ).map((value) => ({ record, value })),
  );
  return paying(player, due.length > 0 && [], () => {
    for (const { record, value } of due) record.rs = [...(record.rs ?? []), value];
    // Runs after the marking, so rs is already up to date. The Set keeps a chapter with several
    // due boxes from being listed twice.
    const ch = [...new Set(due.map(({ record }) => record))].map(({ cid, rs }) => ({ cid, rs }));
    return { ch, ob: due.flatMap(({ value }) => toPairList(boxReward(value))) };
  });
}

const advanced = (state: State) => void Object.assign(state, { b: 1, ch: { 1: { cid: 1, sm: 7, rs: [3] } } });
const underWay = (state: State, player: Player) => {
  advanced(state);
  begin(state, player);
  // Must follow begin, which would otherwise put c, o and bs back to their starting values.
  Object.assign(state, { c: 121, o: [100, 111], bs: [1, 2, 3, 4] });
  for (const unit of state.us) unit.hp = 3600;
};

/** The layered crawl. */
export default defineSandbox<State>({
  state: () => ({ cid: 0, b: 0, c: 0, o: [], ft: 0, ct: 0, bs: [], us: [], ch: {}, stars: 0 }),
  // Only the entry counters start anew; a climb in progress goes on over the change of day.
  newDay: (state) => ({ EMPYREAN_PUSH: whole(Object.assign(state, { ft: 0, ct: 0 })) }),
  replies: {
    EMPYREAN_LOAD_REQ: (_request, state) => ({ body: whole(state) }),
    EMPYREAN_ENTER_REQ: (request, state, player) =>
      spend(request, state, player, Number(request.id) <= state.b + 1, () => {
        begin(state, player, Number(request.id));
        return crawl(state);
      }),
    EMPYREAN_SWEEP_REQ: (request, state, player) =>
      spend(request, state, player, Number(request.id) <= state.b, () => ({ ob: LOOT })),
    EMPYREAN_GO_REQ: ({ c }, state, player) => {
      const [own, next] = [state.c, c].map((id) => cells.find(({ cell }) => cell === id));
      // The target must lie on the same layer, exactly one row up, at any place: 111 leads to 120,
      // 121 or 122. An unknown id yields undefined and fails the layer test.
      if (!state.cid || !own || next?.layerid !== own.layerid || next.row !== own.row + 1) return REFUSED;
      state.o.push(state.c);
      state.c = next.cell;
      // crawl has to be read after meet, which may move the player to 200 or end the climb by
      // setting cid to 0.
      return paying(player, [], () => ({ ...meet(next, state, player), ...crawl(state) }));
    },
    EMPYREAN_EXIT_REQ: (_request, state) => {
      state.cid = 0;
      return { body: { cid: 0 } };
    },
    EMPYREAN_REWARD_REQ: ({ n, id }, state, player) =>
      claim(state, player, (cid, value) => cid === id && value === n),
    EMPYREAN_REWARDS_REQ: (_request, state, player) => claim(state, player, () => true),
  },
  tables: {
    empyrean_init: initTable({
      ...{ openLv: 60, openDay: 1, freeTimes: FREE, extraTimes: COSTS.length, extraCost: COSTS.join(';') },
      name: range(1, 3)
        .map((id) => `${id}:ctm_fonts_nd${id}_png`)
        .join(';'),
      boxIcon: '1:ctm_img_bx1_png,1;2:ctm_img_bx2_png,2',
    }),
    empyrean_chapter: levels(1, heavens.length, (id) => ({
      id,
      name: `${skies[Math.ceil(id / 3) - 1]}·${heavens[id - 1]}`,
      difficulty: Math.ceil(id / 3),
      nextid: id < heavens.length ? id + 1 : 0,
      boxreward: BOXES.map((stars) => `${stars},${boxReward(stars)}`).join('|'),
    })),
    empyrean_map: numbered(cells),
    empyrean_boss: { 1: { npcid: BOSS } },
    empyrean_buff: numbered(buffs.map(([attribute, value]) => ({ type: 3, param: `${attribute}:${value}` }))),
  },
  texts: {
    1765: '星级奖励',
    13841: '名次以积分高低为准',
    13981: '队伍气血',
    13982: '属性增益',
    13983: '队伍状态',
    13984: '未上阵',
    13985: '星级宝箱',
    13986: '领取',
    13987:
      '免费次数 <font color="0x4fdd67">{0}/{1}</font>　付费次数 <font color="0x4fdd67">{2}/{3}</font>\n当前进度：{4}',
    13988: '须先通关{0}的全部关卡',
    13989: '正在攀登{0}',
    13990: '{0}\n<font color="0x6b5a44">战力 {1}</font>',
    13992: '通关前一关后开启',
    13993: '通关之后才能扫荡',
    13994: '挑战',
    13995: '扫荡',
    13996: '用一次免费次数{0}此关？',
    13997: '花费{0}×{1}此关？付费次数还剩 {2}/{3}',
    13998: '今日的次数已经用完',
    13999: '此关尚未开启',
    14005: '{0}得{1}星 <font color="{2}">（{3}/{4}）</font>',
    14006: '没有可以领取的奖励',
  },
  titles: { ctm_fonts_title_png: '九重天' },
  pictures: {
    ...entries({
      ctm_btn_paihang_png: ['排行', 'podium gold'],
      ctm_btn_jiangli_png: ['奖励', 'present red'],
      ctm_btn_likai_png: ['离开', 'exit-door paper'],
    }),
    'ctm_fonts_nd*_png': { kind: 'word', tone: 'gold', text: skies.map((sky) => `${sky}之境`) },
    'ctm_img_zs*_png': { kind: 'scene', place: ['day', 'dusk', 'night'] },
    ctm_bg_list_jpg: { kind: 'backdrop', place: 'palace', tone: 'purple' },
    'ctm_img_gq*_png': {
      kind: 'banner',
      size: [672, 300],
      place: ['day', 'heaven', 'dusk'],
      icon: ['stairs', 'pagoda', 'temple-gate'],
    },
    'ctm_img_bx*_png': { kind: 'token', icon: ['chest', 'locked-chest'], tone: ['bronze', 'amber'] },
    ctm_img_buff_png: { kind: 'token', icon: 'gourd', tone: 'jade' },
    ctm_img_taiyang_png: { kind: 'shine', tone: 'gold', size: [200, 200] },
    ctm_img_lei_png: { kind: 'item', icon: 'lightning-branches', tone: 'cyan' },
    'zcqh_mc_yunwu_*_png': { kind: 'cloud', size: [300, 110] },
    zcqh_mc_hsyw_png: { kind: 'cloud', size: [300, 110] },
    qtm_mc_qscsm: { motion: 'bob', icon: 'magic-portal', tone: 'cyan', size: [380, 380] },
    qtm_mc_cscsm: { motion: 'bob', icon: 'magic-portal', tone: 'orange', size: [380, 380] },
    qtm_mc_lscsm: { motion: 'bob', icon: 'magic-portal', tone: 'blue', size: [380, 380] },
    sg_zjm_ddh_sfx: { motion: 'bob', icon: 'dove', tone: 'paper', size: [70, 70] },
  },
  visits: [
    { open: ['EmpyreanMainView'], given: advanced },
    { open: ['EmpyreanMainView'], given: (state) => void Object.assign(state, { b: 7 }) },
    { open: ['EmpyreanListView', 1], given: advanced },
    { open: ['EmpyreanView'], given: underWay },
    { open: ['EmpyreanStateView'], given: underWay },
    { open: ['EmpyreanRewardView', { value: 6, items: [{ i: 1003, c: 6 }] }, true], given: underWay },
    { open: ['EmpyreanStarRewView'], given: advanced },
    ['EmpyreanRankView'],
  ],
});
