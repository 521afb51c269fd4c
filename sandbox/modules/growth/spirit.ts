import { entries } from '@sandbox/art/look';
import { initTable, levels, mounting, numbered, pairsText, paying, REFUSED, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { isNewcomer, keptUp } from '@sandbox/levelOf';
import { defineSandbox } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { AttrId } from '@/common/config/AttrId';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewConst } from '@/framework/ids/ViewConst';

const { GONGJI, FANGYU, QIXUE, SHANBI, ZHENYUAN, GENGU } = AttrId;
const id = itemIds('growth', 'Spirit');
const [SAND, JADE, SCROLL] = [id(1), id(2), id(3)];
const keyOf = (kind: number) => id(10 + kind);

const tools = [
  ['太虚琴', 'guqin', 'cyan', '余音绕梁'],
  ['定魂灯', 'old-lantern', 'amber', '长明不灭'],
  ['山河卷', 'scroll-unfurled', 'green', '气吞山河'],
] as const;
const kinds = range(1, tools.length);
const classes = ['', '凡品', '良品', '上品', '仙品'];
const items = sampleItems([
  [SAND, '引星砂', 6, 'powder cyan', '为灵器注入星力。'],
  [JADE, '淬灵玉', 7, 'emerald blue', '提升灵器品阶。'],
  [SCROLL, '器灵诀', 10, 'tied-scroll purple', '参悟灵器技能。'],
  ...tools.map(([name, icon, tone], index): Parameters<typeof sampleItems>[0][number] => [
    keyOf(index + 1),
    `${name}胚`,
    10,
    `${icon} ${tone}`,
    `用以唤醒${name}。`,
  ]),
]);

const [TOP_STAR, TOP_SKILL, FEED] = [12, 5, 10];
const TOP_CLASS = classes.length - 1;
const lengthOf = (st: number) => 50 + 10 * Math.floor(st / 3);
const STAR = { [GONGJI]: 20, [QIXUE]: 200 };
/** What a feed gives under a star, and what so many whole stars do besides, in feeds of the first. */
const ofFeed = (st: number) => st + 1;
const ofStars = mounting;
const fedWith = (st: number, e: number) =>
  range(0, st - 1).reduce((sum, each) => sum + ofFeed(each) * lengthOf(each), ofFeed(st) * e) / FEED;
const feedCost = `${SAND}:2`;
const classCost = (k: number) => pairsText({ [JADE]: 5, [ItemIds.stone]: 200 }, k + 1);
const skillCost = (sk: number) => `${SCROLL}:${sk * 3}`;
const starsFor = (sk: number) => (sk - 1) * 2;

interface Tool {
  tid: number;
  st: number;
  e: number;
  k: number;
  sk: number;
}

const find = (list: Tool[], kind: unknown) => list.find(({ tid }) => tid === Number(kind));
const target = (list: Tool[]) => (list.length > 1 ? Math.min(...list.map(({ k }) => k)) : 0);
const forAll = <Row>(from: number, to: number, row: (lv: number) => Row) =>
  numbered(kinds.flatMap((kind) => range(from, to).map((lv) => ({ kind, lv, ...row(lv) }))));

/** Three spirit tools: the first is awake, and the player holds what wakes the second. */
export default defineSandbox<Tool[]>({
  supplies: `${SAND}:200;${JADE}:40;${SCROLL}:12;${keyOf(2)}:1`,
  firstSupplies: `${keyOf(1)}:1;${SAND}:2`,
  state: (player) => (isNewcomer(player) ? [] : [{ tid: 1, st: 2, e: 20, k: 0, sk: 1 }]),
  yesterday: (list, player) => {
    for (const tool of list) Object.assign(tool, { st: keptUp(player, TOP_STAR), e: 0 });
  },
  attributes: (list) =>
    list.map(({ st, e, k }) => {
      const feeds = fedWith(st, e) + ofStars(st);
      return pairsText({ [GONGJI]: 50 + 20 * feeds, [QIXUE]: 600 + 200 * feeds }, 1 + k / 20);
    }),
  replies: {
    STOOLS_LOAD_REQ: (_request, list) => ({ body: { list, t: target(list) } }),
    STOOLS_ACTIVE_REQ: ({ itemId }, list, player) => {
      const tid = kinds.find((kind) => keyOf(kind) === Number(itemId));
      if (!tid || find(list, tid)) return REFUSED;
      return paying(player, `${keyOf(tid)}:1`, () => {
        const tool = { tid, st: 0, e: 0, k: 0, sk: 1 };
        list.push(tool);
        return { list: [tool], t: target(list) };
      });
    },
    STOOLS_STARS_REQ: ({ kind }, list, player) => {
      const tool = find(list, kind);
      if (!tool || tool.e >= lengthOf(tool.st)) return REFUSED;
      return paying(player, feedCost, () => {
        tool.e += FEED;
        if (tool.e >= lengthOf(tool.st) && tool.st < TOP_STAR) Object.assign(tool, { st: tool.st + 1, e: 0 });
        return { list: [{ tid: tool.tid, st: tool.st, e: tool.e }] };
      });
    },
    STOOLS_CLASS_REQ: ({ kind }, list, player) => {
      const tool = find(list, kind);
      if (!tool || tool.k >= TOP_CLASS) return REFUSED;
      return paying(player, classCost(tool.k), () => {
        tool.k++;
        return { list: [{ tid: tool.tid, k: tool.k }], t: target(list) };
      });
    },
    STOOLS_SKILL_REQ: ({ kind }, list, player) => {
      const tool = find(list, kind);
      if (!tool || tool.sk >= TOP_SKILL || tool.st < starsFor(tool.sk + 1)) return REFUSED;
      return paying(player, skillCost(tool.sk), () => ({ list: [{ tid: tool.tid, sk: ++tool.sk }] }));
    },
  },
  tables: {
    item_base: items.rows,
    spirittools_init: initTable({
      openLv: 19,
      length: FEED,
      starSicon: '1,lq_img_star05_png;6,lq_img_star_purple_png;11,lq_img_star_red_png',
      starsIcon: '1,lq_img_star05_png;6,lq_img_star_purple_png;11,lq_img_star_red_png',
    }),
    spirittools_equip: numbered(
      tools.map(([name, , , skillname], index) => ({
        ...{ kind: index + 1, name, skillname, open: keyOf(index + 1) },
        ...{ starsmax: TOP_STAR, classmax: TOP_CLASS, skillmax: TOP_SKILL },
        ...{ model: `lq_img_model${index + 1}_png`, icon: `lq_img_tool${index + 1}_png` },
        attr: pairsText({ [GONGJI]: 50, [QIXUE]: 600 }),
      })),
    ),
    spirittools_stars: forAll(0, TOP_STAR, (lv) => ({
      length: lengthOf(lv),
      cost: feedCost,
      attr1: pairsText(STAR, ofFeed(lv)),
      attr2: pairsText(STAR, ofStars(lv + 1)),
    })),
    spirittools_class: forAll(0, TOP_CLASS, (lv) => ({
      name: classes[lv],
      attr3: lv / 20,
      cost: classCost(lv),
    })),
    spirittools_skill: forAll(1, TOP_SKILL, (lv) => ({
      type: `${ZHENYUAN},${GONGJI},${lv / 10}|${GENGU},${FANGYU},${lv / 20}`,
      cost: skillCost(lv),
      stars: starsFor(lv),
    })),
    spirittools_target: levels(1, TOP_CLASS, (lv) => ({
      id: lv,
      lv,
      num: 2,
      attr: pairsText({ [GONGJI]: 100, [FANGYU]: 60, [QIXUE]: 1200, [SHANBI]: 20 }, lv),
    })),
  },
  texts: {
    6075: '{0}不足',
    7001: '{0}的{1}%化为{2}',
    7002: '灵阵{0}重',
    7003: '{0}件灵器达到{1}',
    7004: '暂无加成',
    7005: '灵阵未启',
    7006: '提升品阶即可开启',
    7007: '灵阵{0}重',
    7008: '需{0}件灵器达到{1}',
    7009: '加成已满',
    7010: '灵阵圆满',
    7011: '已无更高境界',
    7012: '注入星力',
    7013: '每次注入都增加属性，星满另有加成',
    7014: '当前',
    7015: '下级',
    7016: '已满星',
    7017: '自动升星',
    7018: '停止',
    7019: '消耗 {0}×{1}',
    7020: '拥有 <font color="0x4c773a">{0}</font>',
    7021: '当前效果',
    7022: '下级效果',
    7023: '已满级',
    7024: '需要灵器达到{0}星',
    7025: '升级',
    7028: '灵器达到{0}星方可升级',
    7029: '提升品阶',
    7030: '当前品阶',
    7031: '下一品阶',
    7032: '已满阶',
    7033: '{0}星级属性 +{1}%',
    7034: '升品',
    7035: '{0}/{1}',
    7036: '灵器尚在沉睡',
    7037: '请先激活此灵器',
    7038: '星级属性',
    7039: '品阶加成',
    7040: '灵器技能',
    7041: '{0}',
    7042: '品阶：{0}',
    7043: '{0} +{1}',
    7046: '{0} <font color="0x4c773a">{1}</font>/1',
    7047: '激活',
  },
  titles: { lq_fonts_title_png: '灵器' },
  pictures: {
    ...items.pictures,
    lq_img_bg_jpg: { kind: 'backdrop', place: 'gorge', tone: 'blue' },
    lq_img_zhen_png: { kind: 'hero', icon: 'bagua', tone: 'purple' },
    'lq_img_model*_png': {
      kind: 'hero',
      icon: tools.map(([, icon]) => icon),
      tone: tools.map(([, , tone]) => tone),
    },
    'lq_img_tool*_png': {
      kind: 'item',
      icon: tools.map(([, icon]) => icon),
      tone: tools.map(([, , tone]) => tone),
    },
    zjm_btn_sx_png: { kind: 'tab', text: '升星', tone: 'ink', size: [216, 56] },
    zjm_btn_sx1_png: { kind: 'tab', text: '升星', tone: 'gold', size: [216, 56] },
    zjm_btn_sp_png: { kind: 'tab', text: '升品', tone: 'ink', size: [216, 56] },
    zjm_btn_sp1_png: { kind: 'tab', text: '升品', tone: 'gold', size: [216, 56] },
    zjm_btn_jn_png: { kind: 'tab', text: '技能', tone: 'ink', size: [216, 56] },
    zjm_btn_jn1_png: { kind: 'tab', text: '技能', tone: 'gold', size: [216, 56] },
    ...entries({ lq_btn_zhen_png: ['灵阵', 'bagua purple'] }),
  },
  visits: [
    ['SpiritView'],
    ['SpiritView', 2],
    ['SpiritView', 1, ViewConst.SpiritKView],
    ['SpiritView', 1, ViewConst.SpiritSkView],
    ['SpiritDetailsView', { tid: 1 }],
    ['SpiritZhenView'],
  ],
});
