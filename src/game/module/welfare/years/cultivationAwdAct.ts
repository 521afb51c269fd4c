/*
 * Declares the activity that rewards cultivated years, with its page built from a function instead
 * of a view class. The server sends the milestones and those taken, the Cultivation model supplies
 * the years reached, and the shared tier helpers derive from these both the order of the rows and
 * the red dot.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { type AwardData, AwardItem } from '@/common/activity/AwardItem';
import { activity } from '@/common/activity/activity';
import { hasTierToClaim, tiersInOrder } from '@/common/activity/tiers';
import { panelPage } from '@/common/pages/panelScreens';
import { listOf, type RowsContent } from '@/common/pages/RowsPanel';
import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';

/**
 * Used for both claimText and waitText, so the button reads the same before and after the
 * milestone is reached.
 */
const CLAIM = 3320;
const YEARS = 3331;

/** The milestones in years with their rewards, and those that are taken. */
const state = { tgs: [] as { t: number; rw: ItemPair[] }[], alGet: [] as number[] };

type CultivationAwdEvent = ActivityBaseModel<typeof state>;

function cultivatedYears(): number {
  return App.ControllerManager.getControllerModel(ControllerConst.Cultivation).getCurXLYear();
}

/**
 * The function turns the event into the banner and the rows, and AwardItem is the cell that draws
 * a row.
 */
const CultivationAwdActView = panelPage<CultivationAwdEvent, RowsContent<AwardData>>(
  listOf(AwardItem),
  (event) => ({
    banner: { banner: 'xlnf_img_banner_png' },
    rows: tiersInOrder(event.state.tgs, cultivatedYears(), event.state.alGet).map((tier) => ({
      ...tier,
      title: trRich(YEARS, tier.t),
      claimText: CLAIM,
      waitText: CLAIM,
      claim: () => void event.applyFunc(ProtoType.ACT_AVAYEAR_AWARD_REQ, tier.t),
    })),
  }),
);

/** Rewards for the years that the player has cultivated. */
export const cultivationAwdAct = activity({
  name: 'CultivationAwdAct',
  ids: [ActivityIds.CULTIVATION_AWD],
  page: { CultivationAwdAct: CultivationAwdActView },
  state,
  requests: { ACT_AVAYEAR_AWARD_REQ: { body: (tag: number) => ({ tag }) } },
  // While the activity isn't open the check stops at openState, and the Cultivation model isn't
  // asked.
  red: ({ openState, state }): boolean =>
    openState && hasTierToClaim(state.tgs, cultivatedYears(), state.alGet),
});
