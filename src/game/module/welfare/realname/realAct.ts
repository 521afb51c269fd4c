import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import type { ItemPair } from '@/framework/helpers/rewards';
import { platform } from '@/platform/platforms';
import { RealActView } from './RealActView';

/** The reward for proving one's name to the channel. Its page also holds that for binding a phone. */
export const realAct = activity({
  name: 'RealAct',
  ids: [ActivityIds.REALNAME],
  page: { RealAct: RealActView },
  state: { alGet: 0, rewards: [] as ItemPair[] },
  requests: { ACT_AUTH_AWARD_REQ: {} },
  red: ({ openState, state }) => openState && platform.getIsRealName() && !state.alGet,
});
