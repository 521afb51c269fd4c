/*
 * Declares the bargain shop: its screen, its state, and a purchase request that carries an entry's
 * id and a count.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { registerComponents } from '@/engine/ui/registry';
import { BargainActView, bargainState } from './BargainActView';
import { BargainIcon } from './BargainIcon';

registerComponents('sales', { BargainIcon });

/** The shop of special offers. */
export const bargains = activity({
  name: 'BargainAct',
  ids: [ActivityIds.THXLACT],
  screens: { BargainActView },
  group: 'release_thxlAct',
  state: bargainState,
  requests: { ACT_PRICE_EXCHANGE_REQ: { body: (id: number, num: number) => ({ id, num }) } },
  // It shows until the event ends, and the login effect stays while getDayLoginRed is above zero.
  show: (event) => ({ isShow: !event.isEnd(), showLoginEff: event.getDayLoginRed() > 0 }),
});
