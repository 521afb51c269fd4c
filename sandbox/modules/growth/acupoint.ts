/*
 * Keeps the level of nine acupoints for a sandbox player and answers the requests to load them and
 * to raise one for a price. The state is a single record from point id to level, in which a
 * missing id counts as level 0. Region levels are not stored but worked out from that record for
 * each load and each upgrade. The helpers for cost and attributes feed both the replies and the
 * tables, so the numbers on the page and those charged or counted come from one formula.
 */
import { initTable, mounting, numbered, pairsText, paying, range, SHORT } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { isNewcomer, keptUp } from '@sandbox/levelOf';
import { defineSandbox } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { AttrId } from '@/common/config/AttrId';
import { ItemIds } from '@/common/config/ItemIds';

const NEEDLE = itemIds('growth', 'Acupoint')(1);
const items = sampleItems([[NEEDLE, '通窍针', 6, 'sewing-needle cyan', '细如牛毛，用以冲开穴位。']]);

const TOP = 10;
/** The acupoints of each region, whose level rises with every second of theirs. */
const regions = [range(1, 3), range(4, 6), range(7, 9)];
/**
 * Here lv is the level being bought, not the one held; the request and the table both use it that
 * way.
 */
const cost = (lv: number) => pairsText({ [NEEDLE]: 2, [ItemIds.stone]: 100 }, lv);

/**
 * The first attribute grows with the id, from 65 at point 1 to 105 at point 9 before the level
 * scales it; the other two are the same for all points.
 */
const pointAttr = (id: number, lv: number) =>
  pairsText({ [AttrId.GONGJI]: 60 + 5 * id, [AttrId.FANGYU]: 40, [AttrId.QIXUE]: 800 }, mounting(lv));

type Levels = Record<number, number>;

/**
 * A region stands at half the level of its lowest point, rounded down. With points 1 to 3 at 3, 2
 * and 2, region 1 is at floor(2 / 2) = 1, and a region with a missing point is at 0.
 */
const regionLevels = (als: Levels) =>
  Object.fromEntries(
    regions.map((points, index) => [
      index + 1,
      Math.floor(Math.min(...points.map((id) => als[id] ?? 0)) / 2),
    ]),
  );

/** The server's tip for who can't pay: the button asks nobody else. */
const TOO_FEW = 2641;

/** The acupoints, of which the first three are open already. */
export default defineSandbox<Levels>({
  supplies: `${NEEDLE}:120`,
  firstSupplies: `${NEEDLE}:12`,
  state: (player): Levels => (isNewcomer(player) ? {} : { 1: 3, 2: 2, 3: 2 }),
  yesterday: (als, player) => {
    // Odd ids end one level below even ones: if keptUp gives 6, points 1 and 3 stand at 5 and
    // region 1 at floor(5 / 2) = 2.
    for (const id of regions.flat()) als[id] = keptUp(player, TOP) - (id % 2);
  },
  attributes: (als) => Object.entries(als).map(([id, lv]) => pointAttr(Number(id), lv)),
  replies: {
    ACUPOINT_LOAD_REQ: (_request, als) => ({ body: { als, rls: regionLevels(als) } }),
    ACUPOINT_UP_REQ: ({ id }, als, player) => {
      const lv = (als[Number(id)] ?? 0) + 1;
      // Past level 10 the price is false instead of a text. The new level is written only in the
      // callback, so a reply that does not run it leaves the record as it was.
      const reply = paying(player, lv <= TOP && cost(lv), () => {
        // Has to be taken before the write below, because regionLevels reads the live record.
        const before = regionLevels(als);
        als[Number(id)] = lv;
        const rls = regionLevels(als);
        // The region levels go along only when one of them moved, as when the lowest point of a
        // region goes from 3 to 4.
        return { als, ...(Object.keys(rls).some((region) => rls[region] !== before[region]) && { rls }) };
      });
      // The general shortage becomes this module's own tip; other replies pass unchanged.
      return reply.state === SHORT.state ? { state: TOO_FEW } : reply;
    },
  },
  tables: {
    item_base: items.rows,
    tips_tips: { [TOO_FEW]: { value: '通窍针或灵石不足' } },
    acupoint_init: initTable({
      openLv: 9,
      acupointName: '涌泉,关元,气海,印堂,百会,玉枕,膻中,神道,命门',
      regionName: 'xw_region_name1_png;xw_region_name2_png;xw_region_name3_png',
      item: [NEEDLE, ItemIds.stone].join(','),
    }),
    acupoint_acupoint: numbered(
      range(1, 9).flatMap((pointid) =>
        range(1, TOP).map((lv) => ({
          pointid,
          lv,
          attr: pointAttr(pointid, lv),
          item: cost(lv),
        })),
      ),
    ),
    acupoint_region: numbered(
      regions.flatMap((points, index) =>
        range(1, TOP / 2).map((lv) => ({
          region: index + 1,
          lv,
          attr: pairsText({ [AttrId.ZHENYUAN]: 1, [AttrId.TIPO]: 2 }, index < 2 ? lv * 20 : lv * 0.01),
          show: index < 2 ? 1 : 0,
          compose: points.join(','),
          pointlv: lv * 2,
        })),
      ),
    ),
  },
  texts: {
    745: '已满级',
    1006: '尚未激活',
    10149: '<font color="{0}">{1}</font><font color="0x38332e">/{2}</font>',
    10158: '当前属性',
    10159: '下级属性',
    10160: '冲穴',
    10161: '丹田',
    10162: '当前：<font color="0x833f03">{0}</font>',
    10163: '下级：<font color="0x4c773a">{0}</font>',
    10164: '{0}均达到{1}级',
    10165: '已至圆满',
    10166: '此穴已贯通',
    10167: '达到要求即自行提升。',
  },
  titles: { xw_fonts_title_png: '穴位' },
  pictures: {
    ...items.pictures,
    xw_img_bg_jpg: { tone: 'jade', place: 'cave' },
    xw_ring_png: { kind: 'badge', icon: 'plain-circle', tone: 'ink', size: [100, 100] },
    'xw_point*_png': {
      kind: 'item',
      icon: [
        'water-fountain',
        'yin-yang',
        'big-wave',
        'third-eye',
        'lotus',
        'moon',
        'heart-inside',
        'spinal-coil',
        'temple-gate',
      ],
      tone: ['cyan', 'paper', 'blue', 'purple', 'pink', 'amber', 'rose', 'mint', 'orange'],
    },
    'xw_region*_png': {
      kind: 'item',
      icon: ['fire-gem', 'star-swirl', 'sun'],
      tone: ['orange', 'purple', 'gold'],
    },
    'xw_region_name*_png': { kind: 'caption', text: ['下丹田', '上丹田', '中丹田'], size: [110, 34] },
    bb_btn_xw_png: { icon: 'meditation', text: '穴位' },
    xw_btn_dantian_png: { icon: 'concentric-crescents', text: '丹田' },
  },
  visits: [['AcupointMainView'], ['DanTianTips']],
});
