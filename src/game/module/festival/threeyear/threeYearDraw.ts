/*
 * Sets up the wishing tree's draw and the three popups around it. One `PrizeDraw` feeds both the
 * popup for choosing a prize and the popup of the odds, so they work from the same prizes. The
 * packs popup gets its rows from `packsOf`, which also decides what is red, so the glow inside the
 * popup and the red marks outside agree. A purchase or a draw changes the event's state, and the
 * rows are worked out from it anew at the next call.
 */
import { soldOutLast, unchecked, withStock } from '@/common/activity/offers';
import { packRow } from '@/common/activity/packRows';
import { SettingIds } from '@/common/config/SettingIds';
import { ItemUtils } from '@/common/ItemUtils';
import { oddsPopup, prizePopup } from '@/common/pages/pages';
import { formatTextFlow } from '@/framework/helpers/format';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import type { LotteryRow } from '@/game/module/festival/shared/holiday/holidayDraw';
import { ofRun, readAs, whole } from '@/game/module/festival/shared/holiday/holidayRows';
import { OFFERING } from '@/game/module/festival/shared/holiday/luckyPrizes';
import { limited } from '@/game/module/festival/shared/holiday/soldRows';
import { isUnseen } from '@/game/module/festival/shared/jubilee/jubilee';
import { drawPacksPopup } from '@/game/module/festival/shared/jubilee/jubileePage';
import { PrizeDraw } from '@/game/module/festival/shared/jubilee/PrizeDraw';
import { ThreeYearConfig } from './ThreeYearConfig';
import { ThreeYearDrawGiftType } from './ThreeYearConst';
import type { ThreeYearEvent } from './ThreeYearEvent';

const CHOICE = { title: 14953, note: 14954, close: 14955, choose: 14956, change: 14995 };
const ODDS = { title: 14957, lucky: 14958, normal: 14959, note: 14961 };
const PACKS = { title: 14962, someLeft: 14963, noneLeft: 14964, price: 14965, note: 14966, free: 14994 };

/**
 * The config keeps the prize under `reward`, while the draw reads it as `item`.
 */
const asPrize = ({ type, reward, weight }: LotteryRow) => ({ type, item: reward, weight });

export const blessDraw = new PrizeDraw({
  prizes: readAs(ofRun(ThreeYearConfig.bless), asPrize),
  allPrizes: readAs(whole(ThreeYearConfig.bless), asPrize),
  // The price and the limit below are functions, so the config is read when the draw needs them
  // and not while this module loads.
  price: (count) => ThreeYearConfig.drawPrice(count),
  shortage: OFFERING,
  most: () => ThreeYearConfig.drawMax,
  draw: ProtoType.ANNIVERSARYRD_DRAW_REQ,
  save: ProtoType.ANNIVERSARYRD_SAVE_REQ,
  selectView: 'ThreeYearDrawSelectView',
  skipId: SettingIds.ThreeYear,
  badges: { best: 'img_sznqd_jp_png', good: 'img_sznqd_xy_png', at: { x: -6, y: -6 } },
  texts: {
    button: 14950,
    enough: 14951,
    short: 14952,
    skip: 14996,
    chooseFirst: 14997,
    sameChoice: 14993,
    chance: 14960,
  },
});

/**
 * The label speaks of changing once `state.lid` is set, and of choosing while it is 0 or missing.
 * Fields written after the spread win over those of the same name from `choice`.
 */
export const ThreeYearDrawSelectView = prizePopup((event: ThreeYearEvent) => ({
  ...blessDraw.choice(event),
  title: tr(CHOICE.title),
  note: trRich(CHOICE.note),
  label: tr(event.state.lid ? CHOICE.change : CHOICE.choose),
  closeLabel: tr(CHOICE.close),
}));

export const ThreeYearDrawRatioView = oddsPopup((event: ThreeYearEvent) => ({
  titleText: ODDS.title,
  headTexts: [ODDS.lucky, ODDS.normal],
  note: trRich(ODDS.note),
  groups: blessDraw.odds(event),
}));

export const ThreeYearDrawGiftView = drawPacksPopup((event: ThreeYearEvent) => {
  // Sorting in place is harmless to the config, as `packsOf` returns a new array. The sort is
  // stable, so packs that are equally red keep their order, and `soldOutLast` then has the final
  // say over the sold-out ones.
  const packs = packsOf(event).sort((one, other) => Number(other.isRed) - Number(one.isRed));
  return {
    title: tr(PACKS.title),
    note: trRich(PACKS.note),
    rows: soldOutLast(packs).map((pack) => {
      // Never below zero: a limit of 5 with 2 bought leaves 3, and with 6 bought still 0. Zero
      // also switches the text to the one for nothing left.
      const left = Math.max(0, toNumber(pack.limit) - toNumber(event.state.gifts[pack.id]));
      return packRow(pack, () => void event.applyFunc(ProtoType.ANNIVERSARYRD_BUYGIFTS_REQ, pack.id), {
        event,
        limit: () => trRich(left > 0 ? PACKS.someLeft : PACKS.noneLeft, left, pack.limit),
        // Reads the value worked out with the row, as the limit text does, so a change shows only
        // once the rows are built again.
        glows: () => pack.isRed,
        priceText: PACKS.price,
        freeText: PACKS.free,
        check: unchecked,
        checksBag: false,
      });
    }),
  };
});

/**
 * After the end nothing here is red. Before it, either a pack that can be taken or a page not yet
 * looked at is enough.
 */
export function isDrawGiftRed(event: ThreeYearEvent): boolean {
  return !event.isEnd() && (packsOf(event).some(({ isRed }) => isRed) || isUnseen(event, 'isDrawGiftJoin'));
}

export function isDrawRed(event: ThreeYearEvent): boolean {
  return blessDraw.hasTickets() || isDrawGiftRed(event);
}

/** The packs of the run; those that can be taken now are red. */
function packsOf(event: ThreeYearEvent) {
  const { free, swap } = ThreeYearDrawGiftType;
  const packs = ofRun(ThreeYearConfig.gift)(event).map((row) => {
    const type = Number(row.type);
    // A free pack has an empty price; the others carry `buy` as text. A free pack counts as
    // affordable outright and a swap only while its items are held. A pack of another kind never
    // does, so it cannot turn red.
    const dedicate = type === free ? '' : String(row.buy);
    return {
      ...limited(row),
      name: formatTextFlow(row.giftname),
      reward: row.giftreward,
      type: type === swap ? 1 : 2,
      dedicate,
      isAffordable: type === free || (type === swap && ItemUtils.isAllItemsEnough(dedicate)),
    };
  });
  // Redness needs `isSoldOut`, so it is added in a second pass, after the stock has been worked
  // out from the purchase counts.
  return withStock(packs, event.state.gifts).map((pack) => ({
    ...pack,
    isRed: pack.isAffordable && !pack.isSoldOut,
  }));
}
