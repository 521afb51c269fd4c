/*
 * The activity's record ties its three screens to the state, the texts and the two requests. Both
 * requests send a single number as `num`: the count of draws for one, the threshold of the grade
 * for the other.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { hasTierToClaim } from '@/common/activity/tiers';
import { drawRow } from '@/common/lottery/drawRow';
import { oddsPopup } from '@/common/pages/pages';
import { oddsCells } from '@/common/popup/reward/oddsCells';
import { ValuablesActMainView } from './ValuablesActMainView';
import { ValuablesActSumTipView } from './ValuablesActSumTipView';
import { type ValuablesEvent, valuablesState, valuablesTexts } from './ValuablesEvent';
import '@/game/module/lottery/shared/components';

/**
 * The popup of odds is built from the `reward` text alone and needs no view class of its own.
 */
const ValuablesActPreviewRewardView = oddsPopup(({ texts }: ValuablesEvent) => ({
  groups: oddsCells(texts.reward),
}));

/** The lottery of rare treasures. The server grants its draws, and their running total opens boxes. */
export const valuables = activity({
  name: 'ValuablesAct',
  ids: [ActivityIds.ValuablesAct],
  screens: { ValuablesActMainView, ValuablesActPreviewRewardView, ValuablesActSumTipView },
  group: 'release_1112',
  state: valuablesState,
  texts: valuablesTexts,
  requests: {
    YIBAO_LOTTERY_REQ: { body: (num: number) => ({ num }), ...drawRow },
    YIBAO_CLAIM_REQ: { body: (num: number) => ({ num }) },
  },
  // One draw left is enough for the red mark. Without any, it depends on the ranks, the running
  // total and the claimed grades, so a reached grade keeps it up until it is claimed.
  red: ({ state, texts }) => state.t > 0 || hasTierToClaim(texts.rank, state.tt, state.g),
});
