import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { drawRow } from '@/common/lottery/drawRow';
import { registerComponents } from '@/engine/ui/registry';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { RequestRow } from '@/framework/module/rows';
import { type FlopBody, flopState, flopTexts, getTotalRed } from './OctagramEvent';
import { OctagramFlopItem } from './OctagramFlopItem';
import { OctagramMainView } from './OctagramMainView';

registerComponents('octagram', { OctagramFlopItem });

/** The card flop: pairs leave the board, and an empty board ends the round. */
export const octagram = activity({
  name: 'OctagramAct',
  ids: [ActivityIds.OctagramAct],
  popups: { OctagramMainView },
  state: flopState,
  texts: flopTexts,
  keepsTexts: true,
  requests: {
    EIGHT_DIAGRAMS_TAKE_DAILY_REQ: {},
    EIGHT_DIAGRAMS_TURN_CARD_REQ: {
      body: (type: number, idx: number) => ({ type, idx }),
      ...drawRow,
    } satisfies RequestRow<FlopBody>,
    EIGHT_DIAGRAMS_GET_TOTAL_REQ: { body: (num: number) => ({ num }) },
  },
  taken: ({ state }, _body, messageId, before) => {
    // The reply that ends a round still lists the turned cards of the old board.
    if (messageId === ProtoType.EIGHT_DIAGRAMS_TURN_CARD_RES && state.r !== before.r) state.o = {};
  },
  show: (event) => ({ showEff: event.isExist && (!event.state.t || getTotalRed(event)) }),
});
