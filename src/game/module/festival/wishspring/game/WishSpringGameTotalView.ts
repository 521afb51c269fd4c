/*
 * Builds the popup of rewards for the total score. Each config row becomes a goal that compares
 * the event's total with the score it needs, and claimableFirst puts the rows in order. Progress
 * is capped at the goal: a total of 120 against a goal of 100 is passed on as 100.
 */
import { claimableFirst, wordedRow } from '@/common/activity/goalRows';
import { goalsPopup } from '@/common/pages/pages';
import { isAmong } from '@/framework/helpers/isAmong';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import type { WishEvent } from '../WishEvent';
import { WishSpringConfig } from '../WishSpringConfig';

const TEXTS = { title: 13762, tier: 13763, claim: 13764, wait: 13765, below: 13766, reached: 13767 };
const NOTE = 13768;

/** The rewards for the scores of all games together. */
export const WishSpringGameTotalView = goalsPopup((event: WishEvent) => ({
  title: tr(TEXTS.title),
  note: trRich(NOTE),
  rows: claimableFirst(
    WishSpringConfig.godReward.map(({ id, integral, reward }, key) =>
      wordedRow(TEXTS, {
        text: trRich(TEXTS.tier, integral),
        reward,
        need: toNumber(integral),
        have: Math.min(event.state.t, toNumber(integral)),
        isClaimed: isAmong(event.state.gRids, key),
        glows: !event.isEnd(),
        // The request names the row by its `id`, whereas the claimed mark above is looked up by
        // the row's key in the table.
        claim: () => event.applyFunc(ProtoType.CHUNJIE_GODREWARD_REQ, id),
      }),
    ),
  ),
}));
