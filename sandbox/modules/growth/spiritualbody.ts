import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { initTable, levels, pairsText, paying, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { isNewcomer, keptUp } from '@sandbox/levelOf';
import { defineSandbox } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { AttrId } from '@/common/config/AttrId';
import { ItemIds } from '@/common/config/ItemIds';
import { toPairList } from '@/framework/helpers/rewards';

const DEW = itemIds('growth', 'SpiritualBody')(1);
const items = sampleItems([[DEW, '开窍露', 6, 'porcelain-vase cyan', '洗炼灵体，开启穴窍。']]);

const layers = ['一重灵体', '二重灵体'];
const meridians = ['手太阴', '手阳明', '足少阴'];
/** The attribute that each brings once all of it is open. */
const BONUSES = [AttrId.ZHENYUAN, AttrId.GENGU, AttrId.TIPO];
const acupoints = ['中府', '云门', '天府', '侠白', '尺泽', '孔最', '列缺', '经渠', '太渊', '少商'];
const LENGTH = acupoints.length;
const TOP = layers.length * meridians.length * LENGTH;
const cost = (id: number) => pairsText({ [DEW]: 2, [ItemIds.Spirit]: 40 }, Math.ceil(id / LENGTH));

/** Two layers of three meridians. One key opens up to the end of a meridian. */
export default defineSandbox<{ id: number }>({
  supplies: `${DEW}:90`,
  firstSupplies: `${DEW}:12`,
  state: (player) => ({ id: isNewcomer(player) ? 0 : 3 }),
  yesterday: (state, player) => {
    state.id = keptUp(player, TOP);
  },
  // Another acupoint opens overnight, up to the end of the meridian.
  newDay: (state) => (state.id % LENGTH ? { SPIRITS_PUSH: { id: ++state.id } } : undefined),
  attributes: ({ id }, { tables }) =>
    range(1, id).flatMap((each) => {
      const { attr, attr2 = '' } = tables.spirits_base?.[each] ?? {};
      return [String(attr), String(attr2)];
    }),
  replies: {
    SPIRITS_LOAD_REQ: (_request, state) => ({ body: state }),
    SPIRITS_LVUP_REQ: (_request, state, player) =>
      paying(player, state.id < TOP && cost(state.id + 1), () => ({ id: ++state.id })),
    SPIRITS_ONE_LVUP_REQ: (_request, state, player) =>
      paying(player, state.id < TOP && cost(state.id + 1), () => {
        do state.id++;
        while (state.id % LENGTH && bagOf(player).pay(toPairList(cost(state.id + 1))));
        return { id: state.id };
      }),
  },
  tables: {
    item_base: items.rows,
    spirits_init: initTable({
      openLv: 13,
      maxLv: LENGTH,
      maxEridians: meridians.length,
      picture: '1,ltsj_img_mai1.png;2,ltsj_img_mai2.png;3,ltsj_img_mai3.png',
    }),
    spirits_base: levels(1, TOP, (id) => {
      const meridian = Math.floor((id - 1) / LENGTH);
      const [layer, place] = [Math.floor(meridian / meridians.length), meridian % meridians.length];
      return {
        ...{ id, hid: layer + 1, sid: place + 1, next: id < TOP ? id + 1 : -1, consume: cost(id) },
        ...{ heavy: layers[layer], eridians: meridians[place], acupoint: acupoints[(id - 1) % LENGTH] },
        attr: pairsText({ [AttrId.GONGJI]: 60, [AttrId.FANGYU]: 40, [AttrId.QIXUE]: 600 }, meridian + 1),
        ...(id % LENGTH === 0 && { attr2: `${BONUSES[place]}:30` }),
      };
    }),
  },
  texts: {
    16: '升级成功',
    1013: '突破',
    1611: '属性加成',
    12713: '提升',
    14366: '一键提升',
    14706: '打通{0}：<font color="0x4c773a">{1}+{2}</font>',
    14707: '此脉已打通',
    14708: '经脉预览',
    14709: '请先打通上一条经脉',
    14710: '暂无加成',
    14741: '突破成功',
  },
  titles: { lt_fonts_title_png: '灵体' },
  pictures: {
    ...items.pictures,
    lt_btn_lti_png: { kind: 'tab', text: '灵体', tone: 'ink' },
    lt_btn_lti1_png: { kind: 'tab', text: '灵体', tone: 'gold' },
    img_ltsj_ld_png: { kind: 'skill', icon: 'sun', tone: 'gold' },
    img_ltsj_an_png: { kind: 'skill', icon: 'plain-circle', tone: 'gray' },
    img_ltsj_zd_png: { kind: 'skill', icon: 'yin-yang', tone: 'purple' },
    ltsj_img_ydt_png: { kind: 'stamp', text: '已打通' },
    'ltsj_img_mai*_png': {
      kind: 'backdrop',
      tone: ['blue', 'jade', 'purple'],
      place: ['night', 'sea', 'cave'],
      size: [540, 210],
    },
    ...entries({ ltsj_btn_yulan_png: ['预览', 'spinal-coil mint'] }),
  },
  visits: [
    ['SpiritualBodyMainView'],
    { open: ['SpiritualBodyMainView'], given: (state) => void Object.assign(state, { id: LENGTH }) },
    {
      open: ['SpiritualBodyPreviewView'],
      within: ['SpiritualBodyMainView'],
      given: (state) => void Object.assign(state, { id: 14 }),
    },
  ],
});
