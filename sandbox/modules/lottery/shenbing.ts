import { eventState, runEvents } from '@sandbox/events';
import { paying } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { defineSandbox } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { inHub, visitPage } from '@sandbox/offers';
import { ownLook } from '@sandbox/people';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ItemPair } from '@/framework/helpers/rewards';
import { drawn, renewing, winners, written } from './draws';

const ID = ActivityIds.SHENBINGDRAW;
const TICKET = itemIds('lottery', 'ShenbingDrawAct')(1);
const items = sampleItems([[TICKET, '神兵令', 8, 'plaque+jian cyan', '可请一次神兵降临。']]);
const COUNTS = [1, 5, 10];

/** What the altar gives, in percent, the finest first. */
const weapon = itemIds('growth', 'Weapon');
const prizes = [
  { k: 6001, v: 1, name: '神兵·轩辕剑', odds: 1 },
  { k: 6002, v: 1, name: '神兵·盘古斧', odds: 2 },
  { k: weapon(13), v: 1, name: '神兵·定海戟', odds: 3 },
  { k: weapon(14), v: 1, name: '神兵·落日弓', odds: 5 },
  { k: weapon(15), v: 1, name: '神兵·震天锤', odds: 5 },
  { k: weapon(5), v: 2, name: '砺锋露', odds: 9 },
  { k: weapon(2), v: 3, name: '兵魂', odds: 15 },
  { k: weapon(3), v: 5, name: '淬锋石', odds: 20 },
  { k: weapon(4), v: 5, name: '洗锋泉', odds: 20 },
  { k: weapon(1), v: 10, name: '兵魄', odds: 20 },
];
const weapons = prizes.slice(0, 5).map(({ k, v }) => ({ k, v }));
const pool = prizes.flatMap(({ k, v, odds }) => Array.from({ length: odds }, () => ({ k, v })));

interface Altar {
  ftu: number;
  /** What players have drawn, the newest first. */
  rvos: { n: string; ob: ItemPair }[];
}

/** The divine weapons. Tickets pay where they suffice, else immortal stones. */
export default defineSandbox({
  tables: {
    item_base: items.rows,
    ...runEvents({
      [ID]: {
        ...inHub(),
        icon: 'shining-sword cyan',
        atmp: {
          name: '神兵降临',
          cost: COUNTS.map((count) => `79000:${60 * count},${TICKET}:${count}`).join(';'),
          rank: weapons.map(written).join(';'),
        },
        state: { ftu: 0, rvos: winners(weapons).map(({ name, ob }) => ({ n: name, ob })) },
      },
    }),
  },
  supplies: `${TICKET}:30`,
  newDay: renewing({ [ID]: { ftu: 0 } }),
  replies: {
    ACT_WEAPON_TURN_REQ: ({ type }, _state, player) => {
      const [state, count = 1] = [eventState<Altar>(player, ID), COUNTS[Number(type) - 1]];
      const isFree = type === 1 && state.ftu === 0;
      const draw = () => {
        const ob = drawn(count, pool);
        if (isFree) state.ftu = 1;
        const win = { n: ownLook(player).n, ob: ob[0]! };
        state.rvos.unshift(win);
        return { ftu: state.ftu, bom: 1, ob, rps: [win] };
      };
      const byTicket = paying(player, isFree ? [] : `${TICKET}:${count}`, draw);
      return byTicket.state ? paying(player, `79000:${60 * count}`, draw) : byTicket;
    },
  },
  texts: {
    10515: '降临记录',
    10516: '神兵图鉴',
    10519: '神兵令不足时，可用仙石代替',
    10520: '祈请一次',
    10521: '祈请五次',
    10522: '祈请十次',
    10523: '不再显示飘过的记录',
    10526: '{0}',
    10527: '<font color="0xfbe9b0">{0}</font> 请得 <font color="0x8fd0b6">{1}</font>',
    10529: prizes.map(({ name }) => name).join('\n'),
    10530: prizes.map(({ odds }) => `${odds}%`).join('\n'),
    10533: '神兵令不足，是否花费{0}？',
    10535: '行囊已满，宝物已寄往信箱',
    10576: '{0}',
  },
  pictures: {
    ...items.pictures,
    sbjl_img_banner_png: { kind: 'banner', tone: 'blue', place: 'heaven', size: [672, 880] },
    sbjl_img_hero_png: { kind: 'hero', icon: 'sword-altar', tone: 'cyan' },
    sbCardAct: { motion: 'halo', tone: 'gold', size: [160, 160] },
    ...Object.fromEntries(
      weapons.map(({ k }) => [`sb${k}`, { motion: 'rising', tone: 'cyan', size: [200, 160] } as const]),
    ),
  },
  visits: [visitPage('ShenbingDrawAct', ID), ['ShenbingDrawRecordAct'], ['ShenbingDrawShowAct']],
});
