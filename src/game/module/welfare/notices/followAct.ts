import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { set } from '@/framework/module/rules';
import { FollowActView, type FollowState } from './FollowActView';

const state: FollowState = { av: {} };

/** The notice that asks the player to follow the game's public account. */
export const followAct = activity({
  name: 'FollowAct',
  ids: [ActivityIds.FollowAct],
  popups: { FollowActView },
  state,
  rules: { av: set.notZero },
  isNewsworthy: true,
  show: () => ({ showEff: false }),
});
