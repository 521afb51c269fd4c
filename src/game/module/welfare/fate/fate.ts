import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { number, pair, rows } from '@/common/activity/readers';
import { hasTierToClaim } from '@/common/activity/tiers';
import { registerComponents } from '@/engine/ui/registry';
import { FateItem } from './FateItem';
import { FateView } from './FateView';

registerComponents('fate', { FateItem });

/** The fortunes asked, the days reached and those whose reward is taken; `ty` is the fortune, 0 before the first. */
const state = { times: 0, days: 0, alGet: [] as number[], ty: 0, dr: 0, watchs: 0 };
/** How many fortunes can be asked, and the rewards for days. */
const texts = { note: number, more: rows({ t: number, reward: pair }, ';') };

export type FateEvent = ActivityBaseModel<typeof state, typeof texts>;

/** The fortune of the day. */
export const fate = activity({
  name: 'Fate',
  ids: [ActivityIds.FATE],
  screens: { FateView },
  state,
  texts,
  requests: {
    ACT_FORTUNE_BEG_REQ: { gains: false, lateGains: 'ob', notify: (body) => [body] },
    ACT_FORTUNE_REWARD_REQ: { body: ['day'] },
    ACT_FORTUNE_AGAIN_REQ: { body: ['type', 'ad'] },
  },
  red: ({ state, texts }) => state.times < texts.note || hasTierToClaim(texts.more, state.days, state.alGet),
});
