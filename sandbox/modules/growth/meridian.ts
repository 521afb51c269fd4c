/*
 * Runs a progression of six stages with eight points each, and the sale of three gift bags.
 * pointAttr and breakAttr fill the meridians_points table and also feed attributesOf, so the shown
 * gains and the totals agree. An upgrade request works out which step is due, pays for it, changes
 * the state and answers with the new totals. Odd stages need one more paid step after their eighth
 * point before the next stage opens.
 */
import { entries } from '@sandbox/art/look';
import { changed, initTable, levels, mounting, pairsText, paying, REFUSED, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { isNewcomer, keptUp } from '@sandbox/levelOf';
import { defineSandbox } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { AttrId } from '@/common/config/AttrId';
import { ItemIds } from '@/common/config/ItemIds';
import { type AttributeMap, addAttr, attributeRows } from '@/framework/helpers/attributes';
import { toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';

/**
 * The order matters: pointAttr picks from this list by point number modulo 4, so a fifth attribute
 * would need that divisor changed too.
 */
const listed = [AttrId.GONGJI, AttrId.FANGYU, AttrId.QIXUE, AttrId.SHANBI];
const id = itemIds('growth', 'Qjbm');
const [PILL, BREAKER] = [id(1), id(2)];
const items = sampleItems([
  [PILL, '通脉丹', 6, 'pill+lightning-branches amber', '打通一处经脉。'],
  [BREAKER, '冲脉符', 10, 'talisman+lightning-branches purple', '八脉俱通之后，用以突破。'],
]);

const [TOP, POINTS] = [6, 8];
/**
 * True for stages 1, 3 and 5. The top stage is even, so the progression ends with its eighth
 * point.
 */
const hasBreak = (stage: number) => stage % 2 === 1;
/** So much combat power by an attribute, of which health is worth a tenth. */
const worth = (attribute: number, power: number) =>
  `${attribute}:${attribute === AttrId.QIXUE ? power * 10 : power}`;
/**
 * Each point gives a main attribute and half as much power in the one listed after it. Point 1
 * gives FANGYU and QIXUE, point 4 wraps round to GONGJI and FANGYU. Over eight points every
 * attribute is the main one twice.
 */
const pointAttr = (stage: number, point: number) =>
  [
    worth(listed[point % 4] ?? 0, 100 * mounting(stage)),
    worth(listed[(point + 1) % 4] ?? 0, 50 * mounting(stage)),
  ].join(';');
const breakAttr = (stage: number) =>
  listed.map((attribute) => worth(attribute, 200 * mounting(stage))).join(';');
const bags = range(1, 3).map((number) => ({
  old: `${ItemIds.gold}:${200 * number}`,
  price: `${ItemIds.gold}:${60 * number}`,
  contents: pairsText({ [PILL]: 10, [BREAKER]: 1 }, number),
}));

interface State {
  id: number;
  po: number;
  b: number[];
  buys: number[];
}

/**
 * Stages below the current one count all their points, the current one only the po already opened.
 * A break-through counts only if its stage is in b: id 2, po 3 and b [1] make eleven points and
 * one break-through.
 */
function attributesOf(state: State) {
  const sum: AttributeMap = {};
  for (const stage of range(1, state.id)) {
    for (const point of range(1, stage < state.id ? POINTS : state.po)) addAttr(sum, pointAttr(stage, point));
    if (state.b.includes(stage)) addAttr(sum, breakAttr(stage));
  }
  return { ats: attributeRows(sum) };
}

/** The meridians, two points before their first break-through. */
export default defineSandbox<State>({
  supplies: `${PILL}:60;${BREAKER}:3`,
  firstSupplies: `${PILL}:12`,
  state: (player) => ({ id: 1, po: isNewcomer(player) ? 0 : 6, b: [], buys: [] }),
  yesterday: (state, player) => {
    const id = keptUp(player, TOP);
    // The break-throughs of the stages already passed must be filled in, as an upgrade looks only
    // at the current stage and could not make them up later. Stage 4 gives [1, 3].
    Object.assign(state, { id, po: 2, b: range(1, id - 1).filter(hasBreak) });
  },
  attributes: (state) => [attributesOf(state).ats],
  replies: {
    MERIDIANS_LOAD_REQ: (_request, state) => ({ body: { ...state, attr: attributesOf(state) } }),
    MERIDIANS_UPGRADE_REQ: (_request, state, player) => {
      const isFull = state.po === POINTS;
      // A full odd stage first asks for its break-through; the next request finds the stage in b
      // and moves on.
      const breaks = isFull && hasBreak(state.id) && !state.b.includes(state.id);
      if (isFull && !breaks && state.id === TOP) return REFUSED;
      // The price goes by the stage before the step. Stage 1 takes 2 pills a point and then one
      // breaker; the first point of stage 2 still costs 2 pills, the second costs 4.
      return paying(player, breaks ? `${BREAKER}:${state.id}` : `${PILL}:${state.id * 2}`, () => {
        // Moving to the next stage opens its first point in the same step, so po becomes 1, not 0.
        const step = isFull ? { id: state.id + 1, po: 1 } : { po: state.po + 1 };
        const news = changed(state, breaks ? { b: [...state.b, state.id] } : step);
        return { ...news, attr: attributesOf(state) };
      });
    },
    MERIDIANS_BUY_REQ: (request, { buys }, player) => {
      const bag = bags[buys.length];
      // Bags are sold once each and in order: the request must name the one after the last bought.
      // After the third, bags has no entry left and the answer is a refusal.
      if (!bag || request.id !== buys.length + 1) return REFUSED;
      return paying(player, bag.price, () => {
        buys.push(buys.length + 1);
        return { buys, bom: 1, ob: toPairList(bag.contents) };
      });
    },
  },
  tables: {
    item_base: items.rows,
    meridians_init: initTable({
      openLv: 7,
      itemUp: PILL,
      itemBreak: BREAKER,
      attr: listed.join(';'),
      posName: '督脉,任脉,冲脉,带脉,阴维,阳维,阴跷,阳跷',
      giftBag: bags.map(({ old, price, contents }) => [old, price, contents].join(',')).join('|'),
    }),
    meridians_points: levels(1, TOP, (stage) => ({
      ...Object.fromEntries(range(1, POINTS).map((point) => [`po${point}`, pointAttr(stage, point)])),
      ...(hasBreak(stage) && { break: breakAttr(stage), costbreak: stage }),
      costup: stage * 2,
    })),
  },
  texts: {
    10137: '经脉总属性',
    10138: '{0} {1}',
    10139: '消耗 {0}',
    10140: '八脉圆满',
    10141: '第{0}重',
    10142: '下一步可得',
    10151: '行囊已满，物品已寄往信箱',
    10751: '经脉礼包',
    10752: '通脉礼包',
    10753: '是否花费{0}仙石购买{1}？',
  },
  titles: { qjbm_fonts_title_png: '奇经八脉' },
  pictures: {
    ...items.pictures,
    qjbm_img_bg_jpg: { kind: 'backdrop', place: 'stars', tone: 'blue' },
    qjbm_img_body_png: { kind: 'jadeBody' },
    ...entries({ qjbm_btn_libao_png: ['礼包', 'present red'] }),
  },
  visits: [
    ['MeridianMainView'],
    { open: ['MeridianMainView'], given: (state) => void Object.assign(state, { po: POINTS }) },
    ['MeridianMainView', ViewConst.ShenHunView],
    ['MeridianShopView'],
  ],
});
