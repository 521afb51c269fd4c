/*
 * Configures the lucky draw and the popups around it: choosing a prize, showing the odds and
 * selling packs. The draw object holds the prize tables, prices and texts, and both the select
 * view and the odds view take their content from it. The red-dot checks at the end build on each
 * other, with the draw's dot taking in its tasks and packs.
 */
import { offersInOrder } from '@/common/activity/offers';
import { packRow } from '@/common/activity/packRows';
import { SettingIds } from '@/common/config/SettingIds';
import { oddsPopup, prizePopup } from '@/common/pages/pages';
import { helps } from '@/common/shortage';
import { formatTextFlow } from '@/framework/helpers/format';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { ofRun, whole } from '@/game/module/festival/shared/holiday/holidayRows';
import { asPack } from '@/game/module/festival/shared/holiday/soldRows';
import { isUnseen } from '@/game/module/festival/shared/jubilee/jubilee';
import { drawPacksPopup } from '@/game/module/festival/shared/jubilee/jubileePage';
import { PrizeDraw } from '@/game/module/festival/shared/jubilee/PrizeDraw';
import { TwoYearConfig } from './TwoYearConfig';
import { TwoYearGiftType } from './TwoYearConst';
import type { TwoYearEvent } from './TwoYearEvent';
import { isDrawTaskRed } from './twoYearGoals';

/**
 * Serves two moments: the toast after a choice is saved and the draw's sameChoice text.
 */
export const PRIZE_CHOSEN = 14629;
const CHOICE = { title: 14604, note: 14605, close: 216, confirm: 220 };
const ODDS = { title: 14609, note: 14611 };
const PACKS = { title: 14618, note: 14619, price: 14630 };

export const luckyDraw = new PrizeDraw({
  prizes: ofRun(TwoYearConfig.draw),
  allPrizes: whole(TwoYearConfig.draw),
  // Price and limit are functions, so the config is read when the draw asks and not while this
  // module loads.
  price: (count) => TwoYearConfig.drawPrice(count),
  shortage: helps(),
  most: () => TwoYearConfig.drawMax,
  draw: ProtoType.TWOYEAR_DRAW_REQ,
  save: ProtoType.TWOYEAR_SAVE_REQ,
  selectView: 'TwoYearDrawSelectView',
  skipId: SettingIds.TwoYear,
  badges: { best: 'img_znq_ssq_png', good: 'img_znq_dj_png', at: { x: -5, y: -8 } },
  texts: {
    button: 14601,
    enough: 14600,
    short: 14599,
    skip: 14598,
    chooseFirst: 14608,
    sameChoice: PRIZE_CHOSEN,
    chance: 14610,
  },
});

export const TwoYearDrawSelectView = prizePopup((event: TwoYearEvent) => ({
  ...luckyDraw.choice(event),
  title: tr(CHOICE.title),
  note: trRich(CHOICE.note),
  label: tr(CHOICE.confirm),
  closeLabel: tr(CHOICE.close),
}));

export const TwoYearDrawShowView = oddsPopup((event: TwoYearEvent) => ({
  titleText: ODDS.title,
  note: trRich(ODDS.note),
  groups: luckyDraw.odds(event),
}));

/** These packs are all sold for money, so there is nothing to ask the event's server for. */
export const TwoYearDrawGiftView = drawPacksPopup((event: TwoYearEvent) => {
  // The type is set after asPack is spread in, so every pack counts as buy whatever asPack gave
  // it.
  const packs = ofRun(TwoYearConfig.drawGift)(event).map((row) => ({
    ...asPack(row),
    name: formatTextFlow(row.name),
    type: TwoYearGiftType.buy,
  }));
  return {
    title: tr(PACKS.title),
    note: trRich(PACKS.note),
    rows: offersInOrder(packs, event.state.lg).map((pack) =>
      packRow(pack, () => {}, { event, priceText: PACKS.price, checksBag: false }),
    ),
  };
});

export function isDrawGiftRed(event: TwoYearEvent): boolean {
  // The packs have nothing to claim, so their dot only tells that they haven't been looked at yet.
  return !event.isEnd() && isUnseen(event, 'isDrawGiftJoin');
}

export function isDrawRed(event: TwoYearEvent): boolean {
  // The end is checked first, so tickets left over when the event closes don't keep the dot lit.
  return !event.isEnd() && (luckyDraw.hasTickets() || isDrawTaskRed(event) || isDrawGiftRed(event));
}
