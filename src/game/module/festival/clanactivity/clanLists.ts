/*
 * Builds the clan event's lists: rewards for draws, offers, rewards for recharging, and daily
 * tasks. The two tier lists get have, need and isClaimed ready-made from ClanEvent, while the task
 * list works them out from the player's records and the task table. Claims send the id of the row
 * and change nothing locally.
 */
import { claimableFirst, claimedLast, goalRow, wordedRow } from '@/common/activity/goalRows';
import { offersInOrder } from '@/common/activity/offers';
import { packRow } from '@/common/activity/packRows';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { GameUtils } from '@/common/GameUtils';
import { enter } from '@/common/gates';
import { totalRow } from '@/common/pages/DuanWuTotalView';
import { goalsPage, goalsPopup, packsPage } from '@/common/pages/pages';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { App } from '@/framework/App';
import { buttonEff } from '@/framework/effects/descriptors';
import { formatTextFlow } from '@/framework/helpers/format';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import type { TaskRow } from '@/game/module/festival/shared/TaskRow';
import { ClanactivityConfig } from './ClanactivityConfig';
import type { ClanEvent } from './ClanEvent';
import { drawTiers, rechargeTiers } from './ClanEvent';

const TOTALS = { title: 11536, note: 11916, tier: 10801 };
/**
 * The whole object goes to wordedRow, so go and claim must keep these names.
 */
const TASKS = { note: 11216, go: 309, claim: 11158 };
const RECHARGE = { note: 12096, tier: 11351 };
const OFFERS_NOTE = 11210;

/**
 * Tiers compare with the total of draws, not with the count towards the guarantee. After 30 draws
 * a tier that needs 20 can be claimed unless its id is among the targets.
 */
export const ClanRewardView = goalsPopup((event: ClanEvent) => ({
  title: tr(TOTALS.title),
  note: trRich(TOTALS.note),
  rows: claimedLast(
    drawTiers(event).map((tier) =>
      totalRow({
        ...tier,
        text: trRich(TOTALS.tier, tier.need),
        glows: false,
        // A full bag makes the left side true, so the request isn't sent and the tier stays
        // unclaimed.
        claim: () =>
          GameUtils.isFullBag(tier.reward) ||
          event.applyFunc(ProtoType.CLANCELEBRATION_GETCUMULATIVE_REQ, tier.id),
      }),
    ),
  ),
}));

/** The offers are sold for money alone, so none asks the game server. */
export const ClanactivityTeHuiView = packsPage((event: ClanEvent) => ({
  note: trRich(OFFERS_NOTE),
  rows: offersInOrder(ClanactivityConfig.tehui.rows, event.state.gifts).map((offer) =>
    packRow({ ...offer, type: 2, dedicate: String(offer.recharge) }, () => {}, { event }),
  ),
}));

/**
 * Works as the draw tiers do, with the recharged amount as have and rechargeTake as the claimed
 * ids.
 */
export const ClanChangeView = goalsPage((event: ClanEvent) => ({
  note: trRich(RECHARGE.note),
  rows: claimedLast(
    rechargeTiers(event).map((tier) =>
      goalRow({
        ...tier,
        text: trRich(RECHARGE.tier, tier.need),
        claim: () => void event.applyFunc(ProtoType.CLANCELEBRATION_GETRECHARGE_REQ, tier.id),
        // An unreached tier leads to the recharge dialog, where have can grow.
        go: () => void ViewMapUtils.jumpToDlg(ViewMapingIndex.Recharge),
      }),
    ),
  ),
}));

export const ClanactivityRiChangView = goalsPage((event: ClanEvent) => ({
  note: trRich(TASKS.note),
  rows: claimableFirst(
    event.own.tasks.flatMap(({ id, p = 0, f, g }) => {
      // Records without a row in the table are dropped, so the rows below can rely on task being
      // there.
      const task = ClanactivityConfig.richang.get(id);
      if (!task) return [];
      // Being claimed takes both flags: f alone means reached and still to be claimed, and g
      // without f counts as neither. A record without p shows a progress of 0.
      return wordedRow(TASKS, {
        text: formatTextFlow(task.txt2, task.count),
        reward: task.point,
        need: Number(task.count),
        have: p,
        isReached: Boolean(f),
        isClaimed: Boolean(f && g),
        glows: buttonEff,
        // The bag is checked against the task's reward first; when it is full, no request goes
        // out.
        claim: () =>
          GameUtils.isFullBag(task.point) || event.applyFunc(ProtoType.ACT_CLANCELEBRATION_GET_REQ, id),
        go: () => goTo(task),
      });
    }),
  ),
}));

/** Who has no clan yet is led to founding one. */
function goTo({ connect }: TaskRow): void {
  // The task's connect is a jump target for members of a clan. It is not used for anyone else, who
  // enters the clan view instead.
  if (App.ControllerManager.getControllerModel(ControllerConst.Clan).isHaveClan())
    ViewMapUtils.jumpToDlg(toNumber(connect));
  else enter(ViewConst.ClanMainView);
}
