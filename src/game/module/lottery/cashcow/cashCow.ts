/*
 * Wires the money tree activity into the shared activity framework: its state, texts, requests and
 * popups. Both requests send a single number as `num`, and the stage popup claims through the
 * second of them. When a reply is taken in, the records in `state.rds` are renewed from its body.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { stagePopup } from '@/common/boxes/stagePopup';
import { drawRow } from '@/common/lottery/drawRow';
import { ProtoType } from '@/framework/ids/ProtoType';
import { withLatest } from '@/game/module/lottery/shared/prizes';
import { type CashCowEvent, treeState, treeTexts } from './CashCowEvent';
import { CashCowView } from './CashCowView';
import '@/game/module/lottery/shared/components';

/**
 * The boxes are measured by `allTotal`, while `targets` tells which are already claimed.
 */
const CashCowStageView = stagePopup(({ state, texts }: CashCowEvent) => ({
  stages: texts.reward.stages,
  reached: state.allTotal,
  claimed: state.targets,
  lineText: 13270,
  claimId: ProtoType.MONEYTREE_GETTARGET_REQ,
}));

/** The money tree: shakes for a price, and boxes along their running total. */
export const cashCow = activity({
  name: 'CashCow',
  ids: [ActivityIds.CashCow],
  popups: { CashCowView, CashCowStageView },
  group: 'release_1131',
  state: treeState,
  texts: treeTexts,
  requests: {
    MONEYTREE_DRAW_REQ: { body: (num: number) => ({ num }), ...drawRow },
    MONEYTREE_GETTARGET_REQ: { body: (num: number) => ({ num }) },
  },
  gains: () => false,
  // `withLatest` gets the old records together with the reply, so its result has to be stored
  // back.
  taken: ({ state }, body) => {
    state.rds = withLatest(state.rds, body);
  },
  closesAtEnd: ['CashCowView'],
});
