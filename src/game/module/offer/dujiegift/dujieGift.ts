/*
 * Registers a one-time gift whose red mark and icon both hang on `state.ig`.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ActivityShowData } from '@/common/activity/ActivityRecord';
import { activity } from '@/common/activity/activity';
import { once, pairs } from '@/common/activity/readers';
import { DujieGiftActView } from './DujieGiftActView';

/** One gift for the tribulation. Its icon goes once it is claimed. */
export const dujieGift = activity({
  name: 'DuJieGiftAct',
  ids: [ActivityIds.DuJieGiftAct],
  screens: { DuJieGiftActView: DujieGiftActView },
  state: { ig: false },
  texts: { reward: once(pairs) },
  requests: { ACT_DUJIEGIFT_REWARD_REQ: {} },
  red: ({ state }): boolean => !state.ig,
  // The icon also goes when the event ends, even with the gift unclaimed. The login effect plays
  // only while `getDayLoginRed` is above 0.
  show: (event): ActivityShowData => ({
    isShow: !event.state.ig && !event.isEnd(),
    showLoginEff: event.getDayLoginRed() > 0,
  }),
});
