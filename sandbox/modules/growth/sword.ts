import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import {
  costTexts,
  initTable,
  mounting,
  numbered,
  pairsText,
  paying,
  REFUSED,
  raisingOf,
  range,
} from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { isNewcomer, keptUp } from '@sandbox/levelOf';
import { defineSandbox, type Row } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { AttrId } from '@/common/config/AttrId';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { SwordVo } from '@/game/module/growth/sword/SwordModel';

const id = itemIds('growth', 'Sword');
const [DEW, UNIVERSAL, SOUL, IRON] = [id(1), id(2), id(3), id(4)];
const { GONGJI, FANGYU, QIXUE, SHANBI, BAOJI } = AttrId;
const TONES = ['green', 'blue', 'purple', 'orange', 'red'] as const;

/** By sword id from 1. */
const swords = (
  [
    ['青霜', 2, 2001, 'pointy-sword', 'cyan', '霜华', '出鞘时满室生寒，剑上常凝一层薄霜。'],
    ['赤霄', 5, 2002, 'dripping-sword', 'red', '焚天', '采赤霄之火百炼而成，剑鸣如龙吟。'],
    ['紫电', 4, 2003, 'lightning-saber', 'purple', '惊雷', '雷泽深处所出，快得只见一线紫光。'],
    ['沧澜', 3, 2004, 'ancient-sword', 'blue', '叠浪', '沉在东海三千年，剑身犹带潮声。'],
    ['太白', 4, 2005, 'shining-sword', 'gold', '长庚', '太白星坠于西岳，得其精金而铸。'],
  ] as const
).map(([name, quality, model, icon, tone, skill, text], index) => ({
  tid: index + 1,
  piece: id(11 + index),
  name,
  quality,
  model,
  icon,
  tone,
  skill,
  text,
}));
const skins = (
  [
    [10001, '流光飞羽', 2005, 'feather gold'],
    [10002, '碧海潮生', 2004, 'big-wave blue'],
    [10003, '紫气东来', 2003, 'fluffy-swirl purple'],
  ] as const
).map(([skinId, name, model, look], index) => ({ skinId, name, model, look, item: id(21 + index) }));
const fetters = [
  ['冰火同炉', [1, 2]],
  ['风雷激荡', [1, 2, 3]],
  ['海上明星', [4, 5]],
] as const;
const goods = sampleItems([
  [DEW, '养剑露', 4, 'droplet-splash cyan', '可增长剑灵的经验。'],
  [UNIVERSAL, '万能剑魄', 10, 'crystal-cluster gold', '升星时可代替任何剑灵的碎片。'],
  [SOUL, '醒剑石', 6, 'floating-crystal cyan', '剑灵觉醒所用。'],
  [IRON, '淬剑砂', 6, 'powder orange', '淬炼剑灵所用。'],
  ...swords.map(
    ({ piece, name, quality, icon, tone }) =>
      [piece, `${name}碎片`, quality * 3, `shard+${icon} ${tone}`, `可激活${name}，也可为它升星。`] as const,
  ),
  ...skins.map(({ item, name, look }) => [item, name, 12, look, '可激活同名幻化，也可为它升星。'] as const),
]);

const TOP = { lv: 30, star: 5, awakening: 4, part: 6, skin: 5, fetter: 3 };
const PIECES = 20;
const FEED = 50;
const ROUSE_QUALITY = 3;
const PARTS = [GONGJI, FANGYU, QIXUE, SHANBI];
const BODY = { [GONGJI]: 10, [FANGYU]: 4, [QIXUE]: 90 };
const AWAKENED = { [GONGJI]: 150, [BAOJI]: 20 };
const partAttr = (attr: number, lv: number) => `${attr}:${lv * (attr === QIXUE ? 300 : 30)}`;
const fetterAttr = (lv: number) => pairsText(BODY, lv * 12);
const skinAttr = (star: number) => pairsText(BODY, 20 + star * 10);
const expOf = (lv: number) => Math.min(lv, 4 + Math.floor((lv - 4) / 5)) * FEED;
/** What a level and what the stars add, in bodies of the first quality. */
const ofLevel = (lv: number) => mounting(lv - 1);
const ofStars = (star: number) => 4 * mounting(star);
const starCost = (star: number) => 5 * (star + 1);
const awakeCost = (w: number) => w < TOP.awakening && `${SOUL}:${2 * (w + 1)}`;
const partCost = (lv: number) => `${IRON}:${2 * (lv + 1)}`;
const forEach = <Made extends Row>(
  from: number,
  to: number,
  row: (sword: (typeof swords)[number], lv: number) => Made,
) =>
  numbered(
    swords.flatMap((sword) => range(from, to).map((lv) => ({ swordid: sword.tid, ...row(sword, lv) }))),
  );
const awakes = ({ swordid }: { swordid: number }) => (swords[swordid - 1]?.quality ?? 0) >= ROUSE_QUALITY;
const ofAwaking = <Made extends { swordid: number }>(table: Record<number, Made>) =>
  numbered(Object.values(table).filter(awakes));

type Sword = Pick<SwordVo, 'tid' | 'lv' | 'exp' | 'star' | 'skill' | 'cuis' | 'w'>;

interface State {
  owned: Record<number, Sword>;
  fs: Record<number, number>;
  ss: Record<number, number>;
  acts: number[];
  war: number;
  hs: number;
}

const fresh = (tid: number): Sword => ({ tid, lv: 1, exp: 0, star: 0, skill: 1, cuis: {}, w: 0 });

/** A step of an active sword: what it costs, nothing where there is none, and what it changes. */
const raising = raisingOf(
  ({ tid, id }, { owned }: State) => owned[Number(tid ?? id)],
  (upsvo: Sword) => ({ upsvo }),
);

const skinItem = (skinId: unknown) => skins.find((skin) => skin.skinId === skinId)?.item;
const shown = (star: number): SwordVo => ({
  ...fresh(2),
  star,
  skill: star + 1,
  quality: 5,
  power: 0,
  isActive: true,
  isPlay: false,
});
const page = (name: 'SwordUpgradeView' | 'SwordStarView' | 'SwordAwakeView' | 'SwordCuilianView') =>
  ['SwordRaiseView', ViewConst[name], 2] as ['SwordRaiseView', number, number];

const start = (): State => ({
  owned: {
    1: { ...fresh(1), star: 1, skill: 2 },
    2: { ...fresh(2), lv: 4, exp: 100, star: 1, skill: 2, w: 1, cuis: { 1: 2, 2: 1 } },
  },
  fs: { 1: 1 },
  ss: {},
  acts: [10001],
  war: 0,
  hs: 0,
});

/** Sword spirits: two are active, one waits to be, and there is enough for some steps on every page. */
export default defineSandbox<State>({
  supplies: pairsText({
    [DEW]: 200,
    [UNIVERSAL]: 20,
    [SOUL]: 20,
    [IRON]: 120,
    [id(11)]: 12,
    [id(12)]: 30,
    [id(13)]: 22,
    [id(14)]: 6,
    [id(21)]: 4,
    [id(22)]: 1,
  }),
  firstSupplies: pairsText({ [id(11)]: PIECES, [DEW]: 10 }),
  state: (player) => (isNewcomer(player) ? { owned: {}, fs: {}, ss: {}, acts: [], war: 0, hs: 0 } : start()),
  yesterday: ({ fs, owned }, player) => {
    for (const sword of Object.values(owned)) Object.assign(sword, { lv: keptUp(player, TOP.lv), exp: 0 });
    fs[1] = 2;
  },
  attributes: ({ owned, fs, acts, ss }) => [
    ...Object.values(owned).flatMap(({ tid, lv, star, w, cuis }) => [
      pairsText(BODY, (swords[tid - 1]?.quality ?? 0) * (5 + ofLevel(lv) + ofStars(star))),
      pairsText(AWAKENED, w),
      ...Object.entries(cuis).map(([part, level]) => partAttr(PARTS[Number(part) - 1] ?? GONGJI, level)),
    ]),
    ...Object.values(fs).map(fetterAttr),
    ...acts.map((skin) => skinAttr(ss[skin] ?? 0)),
  ],
  replies: {
    SWORD_LOAD_REQ: (_request, { owned, ...rest }) => ({ body: { svo: Object.values(owned), ...rest } }),
    SWORD_ACTIVE_REQ: (request, { owned }, player) => {
      const sword = swords[Number(request.tid) - 1];
      if (!sword || owned[sword.tid]) return REFUSED;
      return paying(player, `${sword.piece}:${PIECES}`, () => {
        owned[sword.tid] = fresh(sword.tid);
        return { upsvo: owned[sword.tid] };
      });
    },
    SWORD_LEVELUP_REQ: ({ tid, flag }, { owned }, player) => {
      const upsvo = owned[Number(tid)];
      if (!upsvo || upsvo.lv >= TOP.lv) return REFUSED;
      const toTop = range(upsvo.lv, TOP.lv - 1).reduce((sum, lv) => sum + expOf(lv), -upsvo.exp);
      const feeds = flag ? Math.max(1, Math.min(bagOf(player).count(DEW), toTop / FEED)) : 1;
      return paying(player, `${DEW}:${feeds}`, () => {
        upsvo.exp += feeds * FEED;
        while (upsvo.lv < TOP.lv && upsvo.exp >= expOf(upsvo.lv)) upsvo.exp -= expOf(upsvo.lv++);
        return { upsvo };
      });
    },
    SWORD_STAR_REQ: raising(
      ({ tid, star }, { useAll }, player) => {
        const piece = id(10 + tid);
        const standIns = useAll ? Math.max(0, starCost(star) - bagOf(player).count(piece)) : 0;
        return star < TOP.star && `${piece}:${starCost(star) - standIns};${UNIVERSAL}:${standIns}`;
      },
      (sword) => Object.assign(sword, { star: sword.star + 1, skill: sword.skill + 1 }),
    ),
    SWORD_WAKE_REQ: raising(
      ({ tid, w }) => awakes({ swordid: tid }) && awakeCost(w),
      (sword) => sword.w++,
    ),
    SWORD_CUILIAN_REQ: raising(
      ({ cuis }, { pos }) => (cuis[Number(pos)] ?? 0) < TOP.part && partCost(cuis[Number(pos)] ?? 0),
      (sword, { pos }) => Object.assign(sword.cuis, { [Number(pos)]: (sword.cuis[Number(pos)] ?? 0) + 1 }),
    ),
    SWORD_GOWAR_REQ: ({ tid }, state) => {
      if (!state.owned[Number(tid)]) return REFUSED;
      state.war = state.war === tid ? 0 : Number(tid);
      return { body: { war: state.war } };
    },
    SWORD_FETTER_REQ: ({ gid }, { owned, fs }) => {
      const level = fs[Number(gid)] ?? 0;
      const members: readonly number[] = fetters[Number(gid) - 1]?.[1] ?? [0];
      if (level >= TOP.fetter || members.some((tid) => (owned[tid]?.star ?? -1) < level)) return REFUSED;
      return { body: { fs: Object.assign(fs, { [Number(gid)]: level + 1 }) } };
    },
    SWORD_ACTHUANHUA_REQ: ({ tid }, { acts }, player) =>
      paying(player, !acts.includes(Number(tid)) && `${skinItem(tid)}:1`, () => {
        acts.push(Number(tid));
        return { acts };
      }),
    SWORD_PUTHUAN_REQ: ({ tid }, state) => {
      if (!state.acts.includes(Number(tid))) return REFUSED;
      state.hs = state.hs === tid ? 0 : Number(tid);
      return { body: { hs: state.hs } };
    },
    SWORD_HUANSTAR_REQ: ({ tid }, { acts, ss }, player) => {
      const star = (ss[Number(tid)] ?? 0) + 1;
      return paying(
        player,
        acts.includes(Number(tid)) && star <= TOP.skin && `${skinItem(tid)}:${star}`,
        () => ({ ss: Object.assign(ss, { [Number(tid)]: star }) }),
      );
    },
  },
  tables: {
    item_base: goods.rows,
    sword_init: initTable({
      openLv: 18,
      openDay: 1,
      imm: 0,
      initialLv: 1,
      initialStar: 0,
      initialSkill: 1,
      rouseQuality: ROUSE_QUALITY,
      starImg: '0,lq_img_star05_png;6,lq_img_star05_png',
    }),
    sword_base: numbered(
      swords.map(({ tid, name, quality, model, piece, text }) => ({
        name,
        quality,
        model,
        text,
        image: `yj_img_sword${tid}_png`,
        icon: `yj_img_sword${tid}_png`,
        pieceid: piece,
        spnum: PIECES,
        omnpieceid: UNIVERSAL,
        attr: pairsText(BODY, quality * 5),
        cellicon: range(1, 4)
          .map((part) => `yj_img_part${part}_png`)
          .join(','),
      })),
    ),
    sword_upgrade: numbered(
      range(2, 5).flatMap((quality) =>
        range(1, TOP.lv).map((level) => ({
          quality,
          level,
          exp: expOf(level),
          cost: `${DEW}:1`,
          attr: pairsText(BODY, quality * ofLevel(level)),
        })),
      ),
    ),
    sword_star: numbered(
      range(2, 5).flatMap((quality) =>
        range(0, TOP.star).map((star) => ({
          quality,
          star,
          debrisnum: starCost(star),
          attr: pairsText(BODY, quality * ofStars(star)),
        })),
      ),
    ),
    sword_skill: forEach(0, TOP.star, ({ tid, skill }, star) => ({
      star,
      skilllv: star + 1,
      skillname: skill,
      icon: `yj_skill_${tid}_png`,
      desc: `开战时御剑一击，造成${120 + star * 20}%攻击的伤害。`,
    })),
    sword_rouse: ofAwaking(
      forEach(0, TOP.awakening, (_sword, lv) => ({
        lv,
        skillstate: Math.floor(lv / 2),
        cost: awakeCost(lv) || '',
        attr: lv ? pairsText(AWAKENED) : '',
      })),
    ),
    sword_skill_rouse: ofAwaking(
      forEach(1, 2, (_sword, skillstate) => ({
        skillstate,
        desc: `御剑一击另有${skillstate * 15}%的几率使敌人眩晕。`,
      })),
    ),
    sword_cuilian_lv: forEach(0, TOP.part, (_sword, lv) => ({
      lv,
      ...Object.fromEntries(
        PARTS.flatMap((attr, index) => [
          [`cost${index + 1}`, partCost(lv)],
          [`attr${index + 1}`, partAttr(attr, lv)],
        ]),
      ),
    })),
    sword_master_cuilian: forEach(1, 3, (_sword, masterlv) => ({
      masterlv,
      lv: masterlv * 2,
      attraward: pairsText(BODY, masterlv * 10),
    })),
    sword_fetter: numbered(
      fetters.flatMap(([name, members], index) =>
        range(1, TOP.fetter).map((suitlv) => ({
          gid: index + 1,
          name,
          suitlv,
          suitstar: suitlv - 1,
          suitid: members.join(),
          attribute: fetterAttr(suitlv),
        })),
      ),
    ),
    sword_huanhua: Object.fromEntries(
      skins.map(({ skinId, name, model, item }) => [
        skinId,
        { id: skinId, name, model, param: `${item}:1`, attr: skinAttr(0) },
      ]),
    ),
    sword_huanhua_lv: numbered(
      skins.flatMap(({ skinId, item }) =>
        range(1, TOP.skin).map((lv) => ({
          skinid: skinId,
          lv,
          costnum: `${item}:${lv}`,
          attr: skinAttr(lv),
        })),
      ),
    ),
  },
  texts: {
    ...costTexts(12299, 12297),
    74: '全部',
    711: '{0}',
    749: '{0}级',
    1606: '激活',
    1646: '觉醒',
    1773: '战力 {0}',
    3128: '使用',
    3487: '卸下',
    10283: '等级',
    10398: '战力',
    11250: '等级：{0}',
    11253: '属性',
    11268: '{0}（{1}星解锁）',
    12288: '剑灵',
    12289:
      '集齐碎片即可激活剑灵，激活后可升级、升星、觉醒与淬炼。<br/>出战的剑灵会载你飞行，并在开战时出手。<br/>幻化只改变飞剑的模样，另有属性加成。',
    12290: '用万能剑魄',
    12291: '羁绊升级',
    12292: '品质',
    12293: '星级',
    12294: '碎片 <font color="0xee9a82">{0}/{1}</font>',
    12295: '剑灵技能',
    12296: '获取途径',
    ...costTexts(12298, 12297),
    12300: '出战',
    12302: '{0} +{1}',
    12303: '（未激活）',
    12304: '还需激活：{0}',
    12305: '星级 ',
    12306: '{0} <font color="0x4c773a">+{1}</font>',
    12307: '<font color="0x8a7a63">{0} +{1}</font>',
    12308: '{0} {1}级',
    12309: '剑灵的星级还不够',
    12311: '幻化成功',
    12313: '碎片 <font color="0x4fdd67">{0}/{1}</font>',
    12700: '跳过之后，开战时不再演示御剑。确定跳过吗？',
    12701: '跳过御剑动画',
    12710: '幻化属性',
    12711: '星级',
    12712: '{0} <font color="0x4c773a">{2}</font>/{1}',
    12713: '提升',
    13130: '淬炼大师 {0}级',
    13131: '四个部位都达到{0}级可再升一级',
    13132: '当前',
    13133: '下一级',
    13134: '{0} +{1}',
    13135: '淬炼大师',
    13136: '已至最高等级',
    13146: '剑灵来历',
    13147: '绝技{0}重：{1}',
    13148: '觉醒 {0}级',
    13149: '{0} {1}重（觉醒{2}级解锁）',
    13150: '{0} {1}重',
  },
  titles: { yj_fonts_title_png: '剑灵', yj_fonts_jiban_png: '剑灵羁绊', yj_fonts_huanhua_png: '飞剑幻化' },
  pictures: {
    ...goods.pictures,
    ...entries({
      yj_btn_huanhua_png: ['幻化', 'magic-swirl purple'],
      yj_btn_jiban_png: ['羁绊', 'linked-rings gold'],
      yj_btn_dashi_png: ['大师', 'anvil-impact orange'],
    }),
    'yj_img_sword*_png': {
      kind: 'hero',
      icon: swords.map(({ icon }) => icon),
      tone: swords.map(({ tone }) => tone),
    },
    ...Object.fromEntries(
      ['qing_1', 'chi_2', 'zi_4', 'lan_3', 'jin_5'].map((figure, index) => {
        const { icon, tone } = swords[index]!;
        return [`yj_${figure}`, { icon, tone }];
      }),
    ),
    'yj_skill_*_png': {
      kind: 'skill',
      icon: ['snowflake-1', 'fire-ring', 'lightning-storm', 'wave-crest', 'falling-star'],
      tone: swords.map(({ tone }) => tone),
    },
    'yj_img_part*_png': {
      kind: 'item',
      icon: ['bloody-sword', 'sword-hilt', 'emerald', 'ribbon'],
      tone: ['red', 'amber', 'jade', 'rose'],
    },
    'yj_panel_card*_png': { kind: 'frame', tone: TONES, size: [212, 310] },
    'yj_plate_card*_png': { kind: 'plate', tone: TONES, size: [52, 34] },
    'yj_frame_sword*_png': { kind: 'frame', tone: TONES },
    yj_plate_war_png: { kind: 'plate', tone: 'red', text: '出战', size: [68, 36] },
    yj_img_bg_jpg: { kind: 'backdrop', place: 'pillars', tone: 'cyan' },
    yj_img_banner_jpg: { icon: 'flying-sword', tone: 'cyan', place: 'heaven', text: '御剑乘风' },
    yj_fonts_czcg_png: { kind: 'word', text: '出战成功' },
    yj_fonts_sxcg_png: { kind: 'word', text: '升星成功' },
    yj_fonts_ymx_png: { kind: 'stamp', text: '已满星' },
    yj_fonts_ymj_png: { kind: 'stamp', text: '已满级' },
    lq_img_star05_png: { kind: 'star', tone: 'gold' },
    lq_img_star06_png: { kind: 'star', tone: 'gray' },
  },
  visits: [
    ['SwordMainView'],
    ['SwordActiveView', 3],
    ['SwordGetView', 3],
    ['SwordGetView', 10001, true],
    ['SwordRaiseView'],
    page('SwordUpgradeView'),
    page('SwordStarView'),
    page('SwordAwakeView'),
    page('SwordCuilianView'),
    ['SwordStarUpView', shown(1), shown(2)],
    ['SwordSkillView', 2],
    ['SwordMasterCuilianView', 2],
    ['SwordFetterView'],
    ['SwordFetterUpgradeView', 1],
    ['SwordUnrealView'],
    { open: ['SwordUnrealView'], given: (state) => void state.acts.pop() },
    ['SwordUnrealStarUpView', 10001, 0],
  ],
});
