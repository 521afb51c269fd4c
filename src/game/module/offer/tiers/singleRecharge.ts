/*
 * Lists the rewards of an activity by payment amount and hands its definition to activity. The
 * rows come from the activity's texts; its state only decides which of them carry the got stamp.
 * Nothing is claimed here: the button of a row passes the activity to toStore.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { rows, text } from '@/common/activity/readers';
import { toStore } from '@/common/activity/toStore';
import { isAmong } from '@/framework/helpers/isAmong';
import { tr, trRich } from '@/framework/tr';
import type { OfferRow } from '@/game/module/offer/shared/OfferItem';
import { Stamp } from '@/game/module/offer/shared/OfferItem';
import { offerPage } from '@/game/module/offer/shared/offerScreens';

/** The amounts whose rewards the server has sent. */
const state = { g: [] as number[] };
const texts = { reward: rows({ amount: text, reward: text }) };

/**
 * A row without an amount or a reward is dropped. Amounts are text while state.g holds numbers,
 * hence the conversion: with g = [30] the row of '30' is stamped, and the row of '60' is not.
 */
const SingleRechargeView = offerPage((event: ActivityBaseModel<typeof state, typeof texts>, screen) => ({
  banner: 'dbcz_img_banner_jpg',
  desc: 13489,
  tip: 13493,
  time: { left: screen.timeAtOpening, textId: 13490, endText: 13034 },
  rows: event.texts.reward
    .filter(({ amount, reward }) => amount && reward)
    .map(
      ({ amount, reward }): OfferRow => ({
        name: trRich(13491, amount),
        reward,
        action: {
          label: tr(13492),
          look: 'jade',
          tap: () => toStore(event),
        },
        stamp: isAmong(event.state.g, Number(amount)) ? Stamp.got : undefined,
      }),
    ),
}));

/** Rewards for single payments of certain amounts, which the server gives by itself. */
export const singleRecharge = activity({
  name: 'SingleRecharge',
  ids: [ActivityIds.SingleRecharge],
  page: { SingleRechargeView },
  group: 'release_1137',
  state,
  texts,
});
