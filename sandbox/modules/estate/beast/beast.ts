/*
 * Serves the beast workshop: it loads, makes, levels and recycles beasts, and raises talents and
 * tactics. The handlers share one Workshop state per player and change it directly, answering with
 * just the records that changed. A request that cannot be met returns REFUSED before anything is
 * touched, and costs go through paying, with the change to the state in its callback. Beasts that
 * are lined up elsewhere can be neither consumed nor recycled.
 */
import { entries } from '@sandbox/art/look';
import { bagOf, keepApart } from '@sandbox/Bag';
import { pairsText, paying, REFUSED, range } from '@sandbox/growth';
import { isNewcomer } from '@sandbox/levelOf';
import { good, strong } from '@sandbox/markup';
import { defineSandbox, type Player } from '@sandbox/module';
import { standings } from '@sandbox/standings';
import { RankIds } from '@/common/rank/RankIds';
import { getXPairs, type ItemPair, sumListItem, toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { TALENT_STEPS } from '@/game/module/estate/beast/BeastConst';
import type { TalentRecord } from '@/game/module/estate/beast/BeastModel';
import {
  BRONZE,
  beastItems,
  blueprintOf,
  boards,
  CORE,
  copiesFor,
  LEVEL_EXP,
  levelRows,
  madeIds,
  mightOf,
  pictures,
  RECYCLE,
  SPRING,
  TOP_TACTIC,
  TOP_TALENT,
  tables,
  WOOD,
} from './catalogue';
import { type Beast, linedUp, type Workshop } from './holdings';

keepApart('um', beastItems);

/**
 * The score is worked out anew for each reply and not stored, so it cannot fall behind the level.
 * The spread makes a copy, which keeps the score out of the state.
 */
const told = (beast: Beast) => ({ ...beast, score: mightOf(beast.tid, beast.lv).attack * 4 });
// A player's standing is the sum of the same scores that the replies show.
standings.set(RankIds.BeastMaterAct, (player) =>
  player.stateOf<Workshop>('beast').beasts.reduce((sum, beast) => sum + told(beast).score, 0),
);
/**
 * The id is converted first, so it matches whether it arrives as text or as a number. An unknown
 * id gives undefined, which the callers turn into a refusal.
 */
const find = ({ beasts }: Workshop, uid: unknown) => beasts.find((beast) => beast.uid === Number(uid));
const isFree = (player: Player, { uid }: Beast) => !linedUp(player).includes(uid);

/** What went into a beast. */
function spentOn({ lv, exp }: Beast): ItemPair[] {
  // The range runs one level past the beast's own: finished levels count with the full exp of
  // their row, the level in progress with the exp gathered so far.
  const spent = range(1, lv + 1).flatMap((level) => {
    const row = levelRows[level];
    // Each paid upgrade adds LEVEL_EXP, so exp divided by it is the number of payments. A row that
    // asks for three times LEVEL_EXP counts its materials three times.
    return getXPairs(toPairList(row?.reqnum), (level > lv ? exp : (row?.exp ?? 0)) / LEVEL_EXP);
  });
  return sumListItem(spent);
}

/**
 * Makes both pictures of a tab, which differ only in tone: 'gf' gives zjm_btn_gf_png in ink and
 * zjm_btn_gf1_png in gold.
 */
const tab = (name: string, text: string, icon: string) => ({
  [`zjm_btn_${name}_png`]: { kind: 'tab', text, icon, tone: 'ink', size: [128, 56] } as const,
  [`zjm_btn_${name}1_png`]: { kind: 'tab', text, icon, tone: 'gold', size: [128, 56] } as const,
});

/** The workshop of the mechanical beasts, in which six stand already, or three plain ones for who has just begun. */
export default defineSandbox<Workshop>({
  supplies: pairsText({
    ...{ [WOOD]: 600, [BRONZE]: 400, [SPRING]: 120, [CORE]: 40 },
    ...Object.fromEntries(madeIds.map((tid) => [blueprintOf(tid), tid > 4 ? 2 : 5])),
  }),
  firstSupplies: pairsText({ [WOOD]: 30, [BRONZE]: 20, [SPRING]: 12, [blueprintOf(4)]: 1 }),
  // Each pair is a kind and a level, and uids follow the order from 1. The starting teams in
  // beastModes name uids 1 to 3, so a newcomer needs these three as well. As lastUid is 6 for
  // both, the next beast made gets 7; it must never be below a uid in use.
  state: (player): Workshop => ({
    beasts: (isNewcomer(player)
      ? [[1], [2], [3]]
      : [
          [7, 4],
          [6, 3],
          [5, 2],
          [4, 2],
          [2, 1],
          [1, 0],
        ]
    ).map(([tid = 1, lv = 0], index) => ({ uid: index + 1, tid, lv, exp: 0 })),
    lastUid: 6,
    trs: isNewcomer(player) ? {} : { 1: { type: 1, level: 1, times: 2 } },
    tacs: [],
  }),
  replies: {
    MACHINE_LOAD_REQ: (_request, { beasts, trs, tacs }, player) => {
      // Counts are read from the bag at each load, because the workshop state holds no materials
      // itself.
      const items = Object.fromEntries(beastItems.map((itemId) => [itemId, bagOf(player).count(itemId)]));
      return { body: { beastVos: beasts.map(told), trs: Object.values(trs), tacs, items } };
    },
    MACHINE_CREATE_REQ: (request, state, player) => {
      const tid = Number(request.tid);
      // The price is one blueprint of that kind. For a kind that cannot be made, the condition
      // passes false in place of a price.
      return paying(player, madeIds.includes(tid) && `${blueprintOf(tid)}:1`, () => {
        // A new beast starts at level 0, which is also what a tactic upgrade asks of the beasts it
        // consumes.
        const beast = { uid: ++state.lastUid, tid, lv: 0, exp: 0 };
        state.beasts.push(beast);
        return { beastVos: [told(beast)] };
      });
    },
    MACHINE_UPGRADE_MAC_REQ: ({ uid }, state, player) => {
      const beast = find(state, uid);
      // Row n holds the cost of reaching level n. There is no row for an unknown beast or beyond
      // the last level, and both end in the refusal below.
      const next = beast && levelRows[beast.lv + 1];
      if (!next) return REFUSED;
      return paying(player, next.reqnum, () => {
        beast.exp += LEVEL_EXP;
        // Exp starts again from 0 at the new level, so anything above the required amount is not
        // carried over.
        if (beast.exp >= next.exp) Object.assign(beast, { lv: beast.lv + 1, exp: 0 });
        return { beastVos: [told(beast)] };
      });
    },
    MACHINE_UPGRADE_TALENT_REQ: ({ id }, { trs }) => {
      const type = Number(id);
      const { level = 0, times = 0 } = trs[type] ?? {};
      if (level >= TOP_TALENT) return REFUSED;
      // The step that would reach TALENT_STEPS raises the level instead and sets times back to 0,
      // so times stays between 0 and TALENT_STEPS - 1. A talent without a record starts at level
      // 0.
      const record: TalentRecord =
        times + 1 < TALENT_STEPS ? { type, level, times: times + 1 } : { type, level: level + 1, times: 0 };
      trs[type] = record;
      return { body: { trs: [record] } };
    },
    // The state is taken whole here, not destructured, because beasts and tacs are replaced by new
    // arrays that have to be written back to it.
    MACHINE_UPGRADE_TACTIC_REQ: (request, state, player) => {
      const [cid, pos] = [Number(request.cid), Number(request.pos)];
      const before = state.tacs.find((one) => one.cid === cid && one.pos === pos);
      const level = (before?.level ?? 0) + 1;
      // Only beasts of the kind this place asks for, at level 0 and not lined up, may be consumed.
      // The slice takes no more than the level costs, so a shorter list means that there are too
      // few.
      const used = state.beasts
        .filter((beast) => beast.tid === boards[cid]?.places[pos] && !beast.lv && isFree(player, beast))
        .slice(0, copiesFor(level));
      // Checked before the first assignment, so a refusal leaves both beasts and tactics as they
      // were.
      if (level > TOP_TACTIC || used.length < copiesFor(level)) return REFUSED;
      state.beasts = state.beasts.filter((beast) => !used.includes(beast));
      // The old record is dropped before the new one is added, which keeps one record for each
      // board and place.
      state.tacs = [...state.tacs.filter((one) => one !== before), { cid, pos, level }];
      return { body: { rm: used.map(({ uid }) => uid), tacs: [{ cid, pos, level }] } };
    },
    MACHINE_RECYCLE_REQ: ({ uid }, state, player) => {
      const beast = find(state, uid);
      // A beast at level 0 has no finished level to pay back and is refused, as is an unknown uid.
      if (!beast?.lv || !isFree(player, beast)) return REFUSED;
      // Must come before the reset in the next line, since spentOn reads the level and exp that
      // are cleared there. RECYCLE is the share of the materials that is returned.
      const bag = bagOf(player).give(getXPairs(spentOn(beast), RECYCLE));
      // The beast keeps its uid and kind; only level and exp go back to 0.
      return { body: { beastVos: [told(Object.assign(beast, { lv: 0, exp: 0 }))] }, pushes: bag.news() };
    },
  },
  tables,
  groups: { release_beast: [] },
  texts: {
    1427: `评分：${strong('{0}')}`,
    1553: '基础属性',
    7051: '地',
    7052: '水',
    7053: '火',
    7054: '风',
    7055: '机关兽详情',
    7056: '天赋加成',
    7057: '等级加成',
    7058: '全属性 +{0}%',
    7059: `{0}　{1} ${good('+{2}')}`,
    7060: `{0}　${good('+{1}')}`,
    7066: '消耗未升级、未上阵的同名机关兽，提升阵位',
    7067: '此阵位已满级',
    7068: '强化',
    7069: '{0} +{1}<br/>{2} +{3}<br/>{4} +{5}',
    7070: '消耗 {0}',
    7071: '拥有 <font color="0x4c773a">{0}</font>',
    7072: '每个阵位各有等级，所加属性归于角色。<br/>强化会消耗同名的机关兽；升过级或已上阵的不会被消耗。',
    7073: '这是你最后一只机关兽，不能用于强化',
    7074: '回收后等级归零，返还 {0}% 的升级材料',
    7075: '可得材料',
    7076: '回收',
    7077: '回收使机关兽回到 0 级，并返还大部分升级材料。<br/>已上阵的机关兽须先下阵。',
    7078: '上阵中的机关兽不能回收',
    7079: '这只机关兽还没有升过级',
    7080: '回收后机关兽的等级将归零，确定回收吗？',
    7081: '制造',
    7082: '天赋',
    7083: '选择图纸',
    7096: '未上阵',
    7129: '还没有图纸',
    7147: '机关行囊',
  },
  titles: {
    jgs_fonts_tgf_png: '机关兽',
    jgs_fonts_jgz_png: '机关阵',
    jgs_fonts_slg_png: '试炼谷',
    jgs_fonts_jdc_png: '决斗场',
    jgs_fonts_sjy_png: '山境游',
    jgs_fonts_zz_png: '机关制造',
    jgs_fonts_sj_png: '升级',
    jgs_fonts_tf_png: '机关天赋',
    jgs_fonts_hs_png: '机关回收',
  },
  pictures: {
    ...pictures,
    ...{
      ...tab('gf', '工坊', 'anvil'),
      ...tab('zf', '阵法', 'big-gear'),
      ...tab('sl', '试炼', 'rock-golem'),
      ...tab('jd', '决斗', 'crossed-swords'),
      ...tab('yl', '游历', 'peaks'),
    },
    ...entries({ jgs_btn_beibao_png: ['行囊', 'knapsack bronze'] }),
    jgs_bg_gongfang_jpg: { kind: 'backdrop', tone: 'bronze', place: 'cave' },
    'jgs_img_tgft*_png': {
      kind: 'banner',
      size: [672, 220],
      tone: ['orange', 'blue', 'purple', 'jade'],
      text: ['造物', '锤炼', '通灵', '归元'],
      icon: ['scroll-unfurled', 'gears', 'yin-yang', 'wood-beam'],
    },
    jgs_30000_png: { kind: 'hero', icon: 'anvil-impact', tone: 'gold' },
    jgs_30001_png: { kind: 'hero', icon: 'mecha-head', tone: 'pink' },
    jgs_30002_png: { kind: 'hero', icon: 'gear-hammer', tone: 'cyan' },
    jgs_30004_png: { kind: 'hero', icon: 'star-swirl', tone: 'mint' },
    'jgs_talent*_png': {
      kind: 'skill',
      icon: ['peaks', 'water-drop', 'flame', 'whirlwind'],
      tone: ['amber', 'blue', 'red', 'jade'],
    },
    jgs_img_tianfu_png: { kind: 'hero', icon: 'big-gear', tone: 'bronze' },
    jgs_img_shangzhen_png: { kind: 'seal', text: '阵', tone: 'red' },
    jgs_img_jiantou_png: { kind: 'item', icon: 'fast-forward-button', tone: 'gold' },
    jgs_fonts_zzwc_png: { kind: 'word', text: '制造完成', tone: 'gold' },
    jgs_fonts_hswc_png: { kind: 'word', text: '回收完成', tone: 'gold' },
  },
  visits: [
    ['BeastMainView'],
    ['BeastMainView', ViewConst.BeastJGZView],
    ['BeastTGFZZView'],
    ['BeastTGFSelView'],
    ['BeastTGFSJView'],
    ['BeastTGFTFView'],
    ['BeastTGFHSView'],
    ['BeastBagView'],
    ['BeastJGZGameView', 2],
    [
      'BeastDetailView',
      {
        name: '熔心虎',
        quality: 7,
        talent: 1,
        icon: 'jgs_head7_png',
        level: 4,
        score: 2352,
        attr: tables.machine_base[7]?.attr,
      },
    ],
  ],
});
