/*
 * Raises eight soul points with incense and sells three packs that must be bought in order. Levels
 * lie in sls by point, and the same points table prices an upgrade and goes out to the client.
 * Purchases arrive through paid, where the length of buys tells which pack is next.
 */
import { bagOf } from '@sandbox/Bag';
import { initTable, levels, mounting, pairsText, paying, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { isNewcomer, keptUp } from '@sandbox/levelOf';
import { defineSandbox } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { AttrId } from '@/common/config/AttrId';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { toPairList } from '@/framework/helpers/rewards';

const id = itemIds('growth', 'Shenhun');
const INCENSE = id(1);
const items = sampleItems([
  [
    INCENSE,
    '养魂香',
    5,
    'incense purple',
    '一缕青烟，温养神魂。',
    { goto: `养魂;${ViewMapingIndex.ShenHunView}` },
  ],
]);

/**
 * Later points give more GONGJI: point 1 at level 3 has 65 * 3 = 195, point 8 would have 300.
 */
const pointAttr = (pos: number, lv: number) =>
  pairsText({ [AttrId.GONGJI]: 60 + 5 * pos, [AttrId.QIXUE]: 800, [AttrId.SHANBI]: 20 }, lv);

/**
 * The first four points pay cost1 and the other four cost2; po1 to po8 hold each point's
 * attributes at that level.
 */
const points = levels(1, 10, (lv) => ({
  id: lv,
  cost1: lv * 2,
  cost2: lv * 5,
  ...Object.fromEntries(range(1, 8).map((pos) => [`po${pos}`, pointAttr(pos, lv)])),
}));

/**
 * The first pack, at 6, holds 30 incense and the two other items in amounts 2 and 1. The order
 * here is the order of sale.
 */
const packs = [6, 30, 68].map((price, index) => ({
  id: id(index + 1),
  name: `养魂礼包·${'壹贰叁'[index]}`,
  price,
  reward: `${INCENSE}:${price * 5};1005:${index + 2};1205:${index + 1}`,
}));

/**
 * A point without a key in sls is at level 0; buys keeps the pack ids in order of purchase.
 */
interface State {
  sls: Record<number, number>;
  buys: number[];
}

/** The divine soul, and three packs for it. */
export default defineSandbox<State>({
  supplies: `${INCENSE}:9`,
  firstSupplies: `${INCENSE}:12`,
  state: (player): State => ({ sls: isNewcomer(player) ? {} : { 1: 3, 2: 1, 5: 1 }, buys: [] }),
  // Sets all eight points, including ones without a key. The limit passed for the cheaper four,
  // 10, is also the last level in points.
  yesterday: ({ sls }, player) => {
    for (const pos of range(1, 8)) sls[pos] = keptUp(player, pos < 5 ? 10 : 7);
  },
  attributes: ({ sls }) => Object.entries(sls).map(([pos, lv]) => pointAttr(Number(pos), mounting(lv))),
  replies: {
    SOUL_LOAD_REQ: (_request, state) => ({ body: state }),
    SOUL_UP_REQ: (request, { sls }, player) => {
      const pos = Number(request.pos);
      // Past level 10 there is no row, so paying receives undefined in place of a price.
      const next = points[(sls[pos] ?? 0) + 1];
      // Point 1 going from 3 to 4 costs 8 incense, while point 5 going from 1 to 2 costs 10.
      return paying(player, next && `${INCENSE}:${pos < 5 ? next.cost1 : next.cost2}`, () => {
        sls[pos] = (sls[pos] ?? 0) + 1;
        return { sls };
      });
    },
  },
  paid: (productId, { buys }, player) => {
    // Once all three are bought this finds nothing. A pack out of turn, or one already bought,
    // does not match either, and then nothing is recorded or given.
    const pack = packs[buys.length];
    if (!pack || String(pack.id) !== productId) return undefined;
    // Recorded before the push is built, so the buys sent out already include this pack.
    buys.push(pack.id);
    const ob = toPairList(pack.reward);
    return { ...bagOf(player).give(ob).news(), SOUL_PUSH: { buys, ob, bom: 1 } };
  },
  tables: {
    item_base: items.rows,
    sandbox_product: Object.fromEntries(packs.map(({ id, name, price }) => [id, { id, name, price }])),
    soul_points: points,
    soul_init: initTable({
      openLv: 12,
      itemUp: INCENSE,
      posName: '天冲,灵慧,气魄,力魄,中枢,精魄,英魄,命魂',
      giftBag: packs.map(({ id, price, reward }) => `${id}-${price * 8},${reward}`).join('|'),
    }),
  },
  texts: {
    745: '已满级',
    3342: '{0}元',
    9130: '行囊已满，所得已寄往信箱',
    10143: '当前属性',
    10144: '下级属性',
    10145: '养魂',
    10146: '神魂礼包',
    10147: '价值 <font color="0x833f03" b="1">{0}</font> 元',
    10148: '礼包依次开放，每种限购一次',
    10149: '<font color="{0}">{1}</font><font color="0x38332e">/{2}</font>',
    10150: '已购买',
  },
  titles: { sh_fonts_title_png: '神魂' },
  pictures: {
    ...items.pictures,
    sh_img_bg_jpg: { kind: 'backdrop', tone: 'purple', place: 'cave' },
    sh_ring_png: { kind: 'badge', icon: 'plain-circle', tone: 'ink', size: [100, 100] },
    'sh_point*_png': {
      kind: 'item',
      icon: [
        'sunbeams',
        'psychic-waves',
        'whirlwind',
        'fist',
        'star-swirl',
        'droplets',
        'winged-emblem',
        'candle-flame',
      ],
      tone: ['gold', 'pink', 'mint', 'orange', 'purple', 'cyan', 'blue', 'red'],
    },
    sh_btn_libao_png: { icon: 'present', text: '礼包' },
  },
  visits: [['ShenHunView'], ['ShenhunGiftView']],
});
