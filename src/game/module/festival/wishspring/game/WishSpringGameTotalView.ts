import { claimableFirst, goalRow } from '@/common/activity/eventRows';
import { goalsPopup } from '@/common/pages/pages';
import { isAmong } from '@/framework/helpers/isAmong';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import type { WishEvent } from '../WishEvent';
import { WishSpringConfig } from '../WishSpringConfig';

const TEXTS = { title: 13762, tier: 13763, note: 13768 };
const STYLE = {
  claimText: 13764,
  waitText: 13765,
  belowText: 13766,
  reachedText: 13767,
  hasSlash: false,
  isCapped: true,
  checksBag: false,
};

/** The rewards for the scores of all games together. */
export const WishSpringGameTotalView = goalsPopup((event: WishEvent) => ({
  title: tr(TEXTS.title),
  note: trRich(TEXTS.note),
  rows: claimableFirst(
    WishSpringConfig.godReward.map(({ id, integral, reward }, key) =>
      goalRow({
        ...STYLE,
        text: trRich(TEXTS.tier, integral),
        reward,
        need: toNumber(integral),
        have: event.state.t,
        isClaimed: isAmong(event.state.gRids, key),
        glows: !event.isEnd(),
        claim: () => void event.applyFunc(ProtoType.CHUNJIE_GODREWARD_REQ, id),
      }),
    ),
  ),
}));
