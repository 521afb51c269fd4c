import { eventState, runEvents } from '@sandbox/events';
import { paying, REFUSED } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { defineSandbox } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { gift, granting, tierText } from '@sandbox/offers';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { PRIZES, renewing, written } from './draws';

const ID = ActivityIds.OctagramAct;
const CHARM = itemIds('lottery', 'OctagramAct')(1);
const items = sampleItems([[CHARM, '破阵符', 7, 'talisman+bagua purple', '可翻开八阵图的一张牌。']]);

const [BY_ITEM, BY_GOLD] = [`${CHARM}:1`, '79000:30'];
const ROUNDS = [PRIZES.slice(6), PRIZES.slice(3, 9), PRIZES.slice(0, 6)];
const TOTALS = [1, 2, 3, 5, 8];
const TYPES = [1, 4, 2, 6, 3, 1, 5, 2, 4, 6, 3, 5];

interface Board {
  t: number;
  r: number;
  c: number[];
  o: Record<number, number>;
  g: number[];
}

/** A board of six pairs, in its second round. A card's reward key is its type. */
export default defineSandbox({
  tables: {
    item_base: items.rows,
    ...runEvents({
      [ID]: {
        icon: 'yin-yang purple',
        atmp: {
          name: '八阵图',
          cost: `${CHARM}:3;${BY_ITEM};${BY_GOLD}`,
          reward: ROUNDS.map((prizes) =>
            prizes.map((prize, place) => `${place + 1},${written(prize)}`).join(';'),
          ).join('|'),
          rank: tierText(TOTALS),
          more: '1010:1|1011:1',
        },
        state: { t: 0, r: 2, c: TYPES, o: { 0: 1, 6: 5 }, g: [] },
      },
    }),
  },
  supplies: `${CHARM}:20`,
  replies: {
    EIGHT_DIAGRAMS_TAKE_DAILY_REQ: (_request, _state, player) => {
      const board = eventState<Board>(player, ID);
      return granting(player, !board.t && `${CHARM}:3`, () => ({ t: ++board.t }));
    },
    EIGHT_DIAGRAMS_TURN_CARD_REQ: ({ type, idx }, _state, player) => {
      const [board, position] = [eventState<Board>(player, ID), Number(idx)];
      const key = board.c[position];
      if (!key || board.o[position]) return REFUSED;
      return paying(player, type ? BY_GOLD : BY_ITEM, () => {
        const o = { ...board.o, [position]: key };
        const ob = ROUNDS[(board.r - 1) % ROUNDS.length]!.slice(key - 1, key);
        board.o = o;
        if (Object.keys(o).length === board.c.length) {
          ob.push({ k: board.r % 2 ? 1010 : 1011, v: 1 });
          Object.assign(board, { r: board.r + 1, c: [...board.c.slice(5), ...board.c.slice(0, 5)], o: {} });
        }
        return { r: board.r, c: board.c, o, ob };
      });
    },
    EIGHT_DIAGRAMS_GET_TOTAL_REQ: ({ num }, _state, player) => {
      const [{ r, g }, round] = [eventState<Board>(player, ID), Number(num)];
      return granting(
        player,
        TOTALS.includes(round) && r > round && !g.includes(round) && gift(TOTALS.indexOf(round)),
        () => {
          g.push(round);
          return { g };
        },
      );
    },
  },
  newDay: renewing({ [ID]: { t: 0 } }),
  texts: {
    13632: '八阵图',
    13633:
      '1. 每翻一张牌，得到牌面的宝物。\n2. 两张同卦的牌一起消去。\n3. 消尽所有的牌即破一阵，另得通关奖励。',
    13634: '翻牌破阵',
    13635: '累计奖励',
    13636: '第{0}阵',
    13637: '本阵奖励',
    13638: '用破阵符',
    13639: '用仙石',
    13640: '<font color="0xbf4949">{0}</font>/{1}',
    13641: '<font color="0x4c773a">{0}</font>/{1}',
    13642: '剩余 {0}',
    13643: '累计破阵{0}次',
    13644: '<font color="0xbf4949">{0}</font>/{1}',
    13645: '<font color="0x4c773a">{0}</font>/{1}',
    13646: '领取',
    13647: '两张同卦即可消去，消尽便是破阵',
    13648: '领取每日破阵符',
    13649: '今日已领取',
    13650: '前往',
  },
  titles: { bzt_fonts_title_png: '八阵图' },
  groups: { release_1141: ['bzt_img_db1_png'] },
  pictures: {
    ...items.pictures,
    bzt_img_db1_png: { kind: 'banner', tone: 'purple', place: 'night', size: [688, 1120] },
    bzt_img_db2_png: { kind: 'banner', tone: 'purple', place: 'mountains', size: [688, 1120] },
    bzt_btn_xz_png: { kind: 'button', tone: 'gold' },
    bzt_btn_wx_png: { kind: 'plate', tone: 'ink' },
    bzt_img_kp1_png: { kind: 'card', icon: 'yin-yang', tone: 'purple', size: [136, 164] },
    bzt_img_kp2_png: { kind: 'panel', size: [136, 164] },
    bzt_img_tg_png: { kind: 'tag', text: '通关', tone: 'red' },
    'bzt_img_gua*_png': {
      kind: 'seal',
      text: [...'乾坤震巽坎离艮兑'],
      tone: ['gold', 'bronze', 'purple', 'green', 'blue', 'red', 'amber', 'cyan'],
    },
  },
  visits: [{ open: ['OctagramMainView'], idle: { flopBtn: 'its page is open' } }],
});
