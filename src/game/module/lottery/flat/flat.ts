import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { registerComponents } from '@/engine/ui/registry';
import { Countdown } from '@/framework/module/Countdown';
import { trRich } from '@/framework/tr';
import { FlatActAddItem } from './FlatActAddItem';
import { FlatActDoubleView } from './FlatActDoubleView';
import { FlatActRewardView } from './FlatActRewardView';
import { FlatActView } from './FlatActView';
import { peachState, peachTexts } from './FlatEvent';

const BOUGHT = 12200;

registerComponents('flat', { FlatActAddItem });

/** The peach pool: the server draws by itself, and the prizes wait until they are taken. */
export const flat = activity({
  name: 'FlatAct',
  ids: [ActivityIds.FlatAct],
  screens: { FlatActView, FlatActRewardView, FlatActDoubleView },
  state: peachState,
  own: { resTime: new Countdown() },
  texts: peachTexts,
  load: 'PEACH_GETDRAWS_REQ',
  requests: {
    PEACH_GETDRAWS_REQ: { gains: false },
    PEACH_BUYMULS_REQ: {
      body: (mul: number | undefined) => ({ mul }),
      // Each takes the place of the one before, which would have been paid for nothing.
      oneAtATime: true,
      toast: (_body, [mul]: [number]) => trRich(BOUGHT, mul),
    },
    PEACH_TAKE_REQ: {},
  },
  pushes: { PEACH_PUSH: { gains: false } },
  gains: () => false,
  taken: ({ own, state }, { mulCd }) => {
    if (mulCd !== undefined && mulCd !== null) own.resTime = new Countdown(state.mulCd, 'ms');
  },
  show: (event) => {
    const isUnseen = event.getDayLoginRed() > 0;
    return { showEff: isUnseen || event.state.rw.length > 0, showLoginEff: isUnseen };
  },
});
