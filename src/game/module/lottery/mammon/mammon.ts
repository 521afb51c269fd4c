/*
 * Defines the draw activity by tying the view to its state, its price rows and its one request,
 * and keeps the win records up to date with each reply taken.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { ItemUtils } from '@/common/ItemUtils';
import { drawRow } from '@/common/lottery/drawRow';
import { withNewRecord } from '@/game/module/lottery/shared/prizes';
import { MammonActView } from './MammonActView';
import { mammonState, mammonTexts, nextPrice } from './MammonEvent';
import '@/game/module/lottery/shared/components';

/** The blessing of the god of wealth: single draws, each at a price of its own. */
export const mammon = activity({
  name: 'MammonAct',
  ids: [ActivityIds.MammonAct],
  screens: { MammonActView },
  state: mammonState,
  texts: mammonTexts,
  requests: { ACT_MAMMONBLESS_DRAW_REQ: { ...drawRow } },
  gains: () => false,
  taken: ({ state }, body) => {
    state.rcos = withNewRecord(state.rcos, body);
  },
  // With `nm` at 0 there is no red dot, however much gold there is; with draws left, the next
  // price must be affordable too.
  red: (event): boolean => event.state.nm > 0 && ItemUtils.isItemEnough(nextPrice(event)),
});
