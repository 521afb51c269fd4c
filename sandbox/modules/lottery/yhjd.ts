/*
 * Runs an event of three pages of eggs, where each smash costs a hammer or stones and reveals one
 * prize of the current page. The current page is not stored: it follows from how many entries rds
 * holds, nine to a page, so rds alone drives the draws and the missions. Handlers read the
 * player's event state afresh, check the request, and hand the state change as a callback to
 * paying or granting. The daily hammer hangs on the flag tk, which newDay clears.
 */
import { anyOf } from '@sandbox/chance';
import { eventRecords, eventState, runEvents } from '@sandbox/events';
import { changed, paying, REFUSED } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { defineSandbox } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { gift, granting, tierText } from '@sandbox/offers';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { PRIZES, written } from './draws';

const ID = ActivityIds.YhjdAct;
const HAMMER = itemIds('lottery', 'YhjdAct')(1);
const items = sampleItems([[HAMMER, '金锤', 7, 'flat-hammer gold', '可砸开一枚金蛋。']]);

/**
 * The slices overlap, so a prize may turn up on several pages; only repeats within one page are
 * ruled out, in the draw.
 */
const PAGES = [PRIZES.slice(3), PRIZES.slice(2, 11), PRIZES.slice(0, 9)];
const MISSIONS = [2, 9, 18, 27];
/**
 * Written as item:count. The first also serves as the daily grant, so changing it alters both the
 * price and the gift.
 */
const [BY_ITEM, BY_STONES] = [`${HAMMER}:1`, '79000:50'];

interface Eggs {
  /**
   * Page number from 1, then egg position as text, then the prize found there.
   */
  rds: Record<number, Record<string, ItemPair>>;
  /**
   * Mission targets already claimed.
   */
  ag: number[];
  tk: boolean;
}

const smashed = ({ rds }: Eggs) => Object.values(rds).flatMap(Object.keys).length;

export default defineSandbox({
  tables: {
    item_base: items.rows,
    ...runEvents({
      [ID]: {
        icon: 'big-egg gold',
        atmp: {
          name: '鸿运金蛋',
          cost: `${BY_ITEM};${BY_ITEM};${BY_STONES}`,
          reward: PAGES.map(
            (prizes, page) => `${page + 1}#${prizes.map((prize) => `${written(prize)},10`).join(';')}`,
          ).join('|'),
          rank: tierText(MISSIONS),
        },
        state: { rds: { 1: { 2: PRIZES[3], 6: PRIZES[4] } }, ag: [], tk: false },
      },
    }),
  },
  supplies: `${HAMMER}:12`,
  // After a reset the client asks for the hammer of the day. The event then counts as new until the next login.
  newDay: (_state, player) => {
    eventState<Eggs>(player, ID).tk = false;
    return { ACTIVITY_RESET_PUSH: { list: eventRecords(player).filter(({ id }) => id === ID) } };
  },
  replies: {
    // The first word of a day brings a hammer.
    ACT_GOLDENEGG_REWARD_REQ: (_request, _state, player) => {
      const eggs = eventState<Eggs>(player, ID);
      // A second request on the same day gets an empty answer, not a refusal.
      return eggs.tk ? {} : granting(player, BY_ITEM, () => changed(eggs, { tk: true }));
    },
    ACT_GOLDENEGG_LOTTERY_REQ: ({ ty, pos }, _state, player) => {
      const eggs = eventState<Eggs>(player, ID);
      // Eggs 0 to 8 smashed give page 1, 9 to 17 page 2. At 27 the page is 4, which has no prizes,
      // so the draw is refused.
      const page = Math.floor(smashed(eggs) / 9) + 1;
      const found = Object.values(eggs.rds[page] ?? {});
      // Prizes are compared by k, and those already found on this page drop out before the draw.
      const prize = anyOf((PAGES[page - 1] ?? []).filter(({ k }) => !found.some((other) => other.k === k)));
      if (!prize || eggs.rds[page]?.[String(pos)]) return REFUSED;
      return paying(player, ty === 1 ? BY_ITEM : BY_STONES, () => {
        eggs.rds[page] = { ...eggs.rds[page], [String(pos)]: prize };
        return { rds: eggs.rds, ob: [prize] };
      });
    },
    ACT_GOLDENEGG_MISSION_REQ: ({ tid }, _state, player) => {
      const [eggs, target] = [eventState<Eggs>(player, ID), Number(tid)];
      // Targets count eggs over all pages: 18 is due once two full pages are smashed, and earns
      // gift(2).
      const isDue = MISSIONS.includes(target) && smashed(eggs) >= target && !eggs.ag.includes(target);
      return granting(player, isDue && gift(MISSIONS.indexOf(target)), () => {
        eggs.ag.push(target);
        return { ag: eggs.ag };
      });
    },
  },
  texts: {
    10930: '{0}不足',
    11534: '剩余 {0}',
    11535: '砸金蛋',
    11542: '累计砸开{0}枚金蛋',
    11544: '1. 每轮九枚金蛋，各藏一件本轮宝物。\n2. 九枚砸完，换上新的一轮。',
  },
  titles: { yhjq_fonts_title_png: '鸿运金蛋' },
  pictures: {
    ...items.pictures,
    yhjq_img_bg_jpg: { kind: 'backdrop', tone: 'orange', place: 'autumn' },
    yhjq_img_jq_png: { kind: 'beast', icon: 'easter-egg', tone: 'gold' },
    yhjq_img_jq2_png: { kind: 'beast', icon: 'broken-egg', tone: 'gold' },
  },
  visits: [
    ['YhjdActMainView'],
    { open: ['YhjdActDrawView', ID], within: ['YhjdActMainView'] },
    { open: ['YhjdActMissionView', ID], within: ['YhjdActMainView', ViewConst.YhjdActMissionView] },
  ],
});
