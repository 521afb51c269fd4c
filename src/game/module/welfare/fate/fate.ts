import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { number, pair, rows } from '@/common/activity/readers';
import { hasTierToClaim } from '@/common/activity/tiers';
import { registerComponents } from '@/engine/ui/registry';
import { FateItem } from './FateItem';
import { FateView } from './FateView';

registerComponents('fate', { FateItem });

const state = {
  /** The fortunes asked, the days reached and those whose reward is taken. */
  times: 0,
  days: 0,
  alGet: [] as number[],
  /** The fortune, from 1, the best, to 4; 0 before the first. */
  ty: 0,
  /** 1 when it has been asked for anew today. */
  dr: 0,
  watchs: 0,
};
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
    // The cup is shaken before either fortune shows its gains.
    ACT_FORTUNE_BEG_REQ: { gains: false, lateGains: 'ob' },
    ACT_FORTUNE_REWARD_REQ: { body: (day: number) => ({ day }) },
    ACT_FORTUNE_AGAIN_REQ: {
      body: (type: number, ad: number) => ({ type, ad }),
      gains: false,
      lateGains: 'ob',
    },
  },
  red: ({ state, texts }) => state.times < texts.note || hasTierToClaim(texts.more, state.days, state.alGet),
});
