/*
 * Builds the missions page from the tiers of the template, each measured against the eggs smashed
 * on all pages. Progress is capped at the target, so 12 eggs against a tier of 10 read as 10 of
 * 10.
 */
import { stampAlone, wordedRow } from '@/common/activity/goalRows';
import { GameUtils } from '@/common/GameUtils';
import { goalsPage } from '@/common/pages/pages';
import { App } from '@/framework/App';
import { buttonEff } from '@/framework/effects/descriptors';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { getCount, type YhjdEvent } from './YhjdEvent';

const TEXTS = { title: 11542, note: 11543, go: 309, claim: 11158 };

/**
 * The missions are a tab of this same screen, so it is closed first and then opened afresh.
 */
function backToEggs(): void {
  App.ViewManager.close(ViewConst.YhjdActMainView);
  App.ViewManager.open(ViewConst.YhjdActMainView);
}

/** Rewards for the number of eggs smashed, in the order of the template. */
export const YhjdActMissionView = goalsPage((event: YhjdEvent) => ({
  note: trRich(TEXTS.note),
  rows: event.texts.rank.map(({ t, rw }) =>
    stampAlone(
      wordedRow(TEXTS, {
        text: trRich(TEXTS.title, t),
        reward: rw,
        need: t,
        have: Math.min(getCount(event), t),
        isClaimed: event.state.ag.some((id) => Number(id) === t),
        glows: buttonEff,
        // Without bag space nothing is sent. The target itself names the mission, and `ag` is
        // matched against the same number.
        claim: () => GameUtils.isBagSpace() && event.applyFunc(ProtoType.ACT_GOLDENEGG_MISSION_REQ, t),
        go: backToEggs,
      }),
    ),
  ),
}));
