import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { drawRow } from '@/common/lottery/drawRow';
import { ConsumeTurnActView } from './ConsumeTurnActView';
import { turnState, turnTexts } from './ConsumeTurnEvent';
import '@/game/module/lottery/shared/components';

/** The consumption roulette: spending earns up to twelve spins, and each wins another cell. */
export const consumeTurn = activity({
  name: 'ConsumeTurnAct',
  ids: [ActivityIds.CONSUMETURN],
  page: { ConsumeTurnAct: ConsumeTurnActView },
  group: 'release_csTurnAct',
  state: turnState,
  texts: turnTexts,
  requests: { ACT_CONSUMPTION_ROULETTE_REQ: { ...drawRow } },
  gains: () => false,
  red: ({ state }) => state.count > 0,
});
