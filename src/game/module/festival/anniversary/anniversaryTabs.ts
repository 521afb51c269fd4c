/*
 * Builds five of the anniversary's tabs: sign-in, blessing draw, missions, luck links and the
 * outfit shop. Each is a `HolidayPart` that joins a shared page builder to the rows of
 * `AnniversaryConfig` and the event's state. Pages derive their rows from that state when they are
 * built and keep no copy here; a claim or purchase goes out through `event.applyFunc` or a request
 * named in the tab.
 */
import { claimableFirst, wordedRow } from '@/common/activity/goalRows';
import { limitLine, offersInOrder } from '@/common/activity/offers';
import { shopRow } from '@/common/activity/shopRows';
import { dayToShow } from '@/common/activity/signIn';
import { hasTaskToClaim } from '@/common/activity/tasks';
import { goalsPage, shopPage } from '@/common/pages/pages';
import { panelPage } from '@/common/pages/panelScreens';
import { type RowsContent, RowsPanel } from '@/common/pages/RowsPanel';
import { canPay, SHORT_OF_ITEM, says } from '@/common/shortage';
import { formatTextFlow } from '@/framework/helpers/format';
import { type Numeric, toNumber, toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { FULL_PAGE, type HolidayPart } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { holidayDraw } from '@/game/module/festival/shared/holiday/holidayDraw';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { holidaySignIn } from '@/game/module/festival/shared/holiday/holidaySignIn';
import { linkOf } from '@/game/module/festival/shared/holiday/holidayTasks';
import { holidayTotals } from '@/game/module/festival/shared/holiday/holidayTotals';
import { asGoods } from '@/game/module/festival/shared/holiday/soldRows';
import { AnniversaryConfig } from './AnniversaryConfig';
import { AnniversaryTaskType } from './AnniversaryConst';
import type { AnniversaryEvent } from './AnniversaryEvent';
import { AnniversaryLuckItem, type LuckData } from './AnniversaryLuckItem';

type Tab = HolidayPart<AnniversaryEvent>;

const SIGN_IN = { day: 13406, heading: 13407, claim: 13408, catchUp: 13409, toCome: 13475 };
const TARGET = 13431;
/**
 * The order is that of the inner tabs, and `firstTab` is an index into it. A group that is not
 * listed gives -1, which is raised to 0, so the page opens on the daily group.
 */
const GROUPS = [
  [AnniversaryTaskType.daily, 13433],
  [AnniversaryTaskType.recharge, 13434],
  [AnniversaryTaskType.consumption, 13435],
] as const;
const MISSION = { below: 13436, reached: 13437, claim: 13438, wait: 13440 };
const LUCK_NOTE = 13469;
const LUCK = [
  ['znqd_img_dt1_png', 13470, 'alcJump'],
  ['znqd_img_dt2_png', 13471, 'forJump'],
  ['znqd_img_dt3_png', 13472, 'robJump'],
] as const;
const SHOP_LIMIT = { unlimited: 13481, limited: 13482 };

export const signInTab: Tab = holidaySignIn({
  view: 'AnniversaryLoginView',
  rows: ofRun(AnniversaryConfig.sign),
  claim: 'ANNIVERSARY_LOGINTAKE_REQ',
  catchUp: 'ANNIVERSARY_RETROACTIVE_REQ',
  texts: SIGN_IN,
  // The highest day signed in, not the number of sign-ins: logins 1, 2 and 4 give 4. The leading 1
  // covers an empty list, for which `Math.max` would otherwise return -Infinity.
  today: ({ logins }) => Math.max(1, ...logins.map(Number)),
  nextDay: (signIn, dayCount, shown) => {
    const day = shown ?? dayToShow(signIn, signIn.ad ?? 1);
    // Wraps round after the last day: of 7 days, 8 becomes 1.
    return day > dayCount ? 1 : day;
  },
  dayLook: () => ({ glows: true }),
});

const blessing = holidayDraw({
  view: 'AnniversaryBlessView',
  banner: FULL_PAGE,
  hero: 'znqd_img_qifu_png',
  prizes: ofRun(AnniversaryConfig.bless),
  draw: ['ANNIVERSARY_DRAW_REQ', 'num', 'type'],
  // Only a count of exactly 1 takes the single price; any other count is charged `tenCost`.
  price: (count) => ({
    ticket: toPair(AnniversaryConfig.getInitValue(count === 1 ? 'blessCost' : 'tenCost')),
  }),
  totals: {
    ...holidayTotals({
      // A function, so the targets are read when the rows are asked for and not while this module
      // loads.
      rows: () => AnniversaryConfig.targets,
      claim: 'ANNIVERSARY_GETTARGET_REQ',
      text: TARGET,
    }),
    requests: { ANNIVERSARY_GETTARGET_REQ: { body: (num: number) => ({ num }) } },
  },
});

/**
 * `isRed` has to follow the spread, or the draw's own version would replace it. It adds the rule
 * that an ended event shows no red dot.
 */
export const blessTab: Tab = { ...blessing, isRed: (event) => !event.isEnd() && blessing.isRed(event) };

/** Behind the id of its tab the page may be opened with a group. */
export const missionTab: Tab = {
  view: 'AnniversaryTaskView',
  page: goalsPage((event: AnniversaryEvent, { args: [, first] }) => ({
    tabs: GROUPS.map(([group, name]) => {
      const rows = missionRows(event, group);
      return { name: tr(name), rows, isRed: rows.some(({ isClaimable }) => isClaimable) };
    }),
    firstTab: Math.max(
      0,
      GROUPS.findIndex(([group]) => group === first),
    ),
  })),
  // Looks at the raw missions, so the dot needs no rows to be built.
  isRed: (event) => !event.isEnd() && hasTaskToClaim(event.state.missions),
  requests: { ANNIVERSARY_MISSIONREWARD_REQ: { body: (id: Numeric) => ({ id }) } },
};

export const luckTab: Tab = {
  view: 'AnniversaryLuckView',
  page: panelPage<AnniversaryEvent, RowsContent<LuckData>>(
    () => new RowsPanel(),
    (event) => ({
      cell: AnniversaryLuckItem,
      note: trRich(LUCK_NOTE),
      rows: LUCK.map(([imgSource, tipsId, key]) => ({
        event,
        imgSource,
        tipsId,
        linkId: AnniversaryConfig.getInitNumber(key),
      })),
    }),
  ),
};

/** The outfits are bought one at a time, and only while the event runs. */
export const outwardTab: Tab = {
  view: 'AnniversaryOutwardView',
  page: shopPage((event: AnniversaryEvent) => {
    const all = ofRun(AnniversaryConfig.shop)(event).map(asGoods);
    return {
      rows: offersInOrder(all, event.state.stores).map((goods) => {
        // Shared by the row and its callback below, so both send the same request for one piece.
        const buy = () => void event.applyFunc(ProtoType.ANNIVERSARY_SHOP_REQ, goods.id, 1);
        return {
          ...shopRow(goods, buy, { limit: () => limitLine(goods, SHOP_LIMIT), checksBag: false }),
          // Stands after the spread so that it wins over a callback from `shopRow`. The end of the
          // event is tested first; once it is over, the price is not checked and no shortage is
          // reported.
          callback: () => {
            if (!event.isEnd(true) && canPay(goods.price, says(SHORT_OF_ITEM))) buy();
          },
        };
      }),
    };
  }),
  requests: { ANNIVERSARY_SHOP_REQ: { body: (id: number, count: number) => ({ id, count }) } },
};

/**
 * Turns the missions of one group into rows: sorted by id, joined with their config, then passed
 * to `claimableFirst` for the final order.
 */
function missionRows(event: AnniversaryEvent, group: number) {
  // Sorts a copy, because `sort` works in place and would reorder the event's state. Ids are
  // compared as numbers, so 10 comes after 9.
  const byId = [...event.state.missions].sort((one, other) => toNumber(one.id) - toNumber(other.id));
  return claimableFirst(
    byId.flatMap(({ id, p = 0, f, g }) => {
      const row = AnniversaryConfig.mission.get(id);
      // An empty array makes `flatMap` drop the mission, whether it has no config row or belongs
      // to another group.
      if (!row || Number(row.type) !== group) return [];
      const need = toNumber(row.count);
      // Whether the goal is reached follows `f`, not a comparison of `p` with `need`. The shown
      // progress is capped: 7 of 5 reads as 5 of 5.
      return wordedRow(MISSION, {
        event,
        text: formatTextFlow(row.describe, row.count),
        reward: row.reward,
        need,
        have: p,
        progress: trRich(f ? MISSION.reached : MISSION.below, Math.min(p, need), need),
        isReached: Boolean(f),
        isClaimed: Boolean(g),
        claim: () => event.applyFunc(ProtoType.ANNIVERSARY_MISSIONREWARD_REQ, id),
        go: linkOf(event, row.getlink),
      });
    }),
  );
}
