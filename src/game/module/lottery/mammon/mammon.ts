import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity, HOLDINGS } from '@/common/activity/activity';
import { ItemUtils } from '@/common/ItemUtils';
import { append, set } from '@/framework/module/rules';
import { MammonActView } from './MammonActView';
import { mammonState, mammonTexts, nextPrice } from './MammonEvent';
import '@/game/module/lottery/shared/components';

/** The blessing of the god of wealth: single draws, each at a price of its own. */
export const mammon = activity({
  name: 'MammonAct',
  ids: [ActivityIds.MammonAct],
  screens: { MammonActView },
  state: mammonState,
  rules: { rcos: set, rps: append().into('rcos') },
  texts: mammonTexts,
  hears: HOLDINGS,
  requests: { ACT_MAMMONBLESS_DRAW_REQ: { gains: false } },
  gains: () => false,
  red: (event): boolean => event.state.nm > 0 && ItemUtils.isItemEnough(nextPrice(event)),
});
