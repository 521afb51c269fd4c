/*
 * Ties the blind boxes together: their state and texts, their popups and cells, and the requests
 * for drawing and for claiming totals. Answers pass through `taken`, which renews the log of
 * finds, while `totals` turns the tiers into rows that can be claimed. The red dot shares its rule
 * with the glow in the main view.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { claimedLast, wordedRow } from '@/common/activity/goalRows';
import { drawRow } from '@/common/lottery/drawRow';
import type { GoalsContent } from '@/common/pages/pages';
import { Palette } from '@/engine/Palette';
import { Rich } from '@/engine/text/Rich';
import { registerComponents } from '@/engine/ui/registry';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { withLatest } from '@/game/module/lottery/shared/prizes';
import { type BlindBoxEvent, boxState, boxTexts, ljReddot } from './BlindBoxEvent';
import { SurpriseBlindBoxMainView } from './SurpriseBlindBoxMainView';
import { SurpriseBlindItem } from './SurpriseBlindItem';
import { SurpriseItem } from './SurpriseItem';
import { SurpriseRewardPreView } from './SurpriseRewardPreView';

/**
 * The newest record stands first, so cutting the list at this length drops the oldest.
 */
const MOST_RECORDS = 10;
const TEXTS = { target: 14036, claim: 192, wait: 9156 };
const ROW_LOOK = { titleBgImg: 'ghxc_img_bq_png', bgImg: 'scjs_img_dk_png', itemH: 137 };

// The views don't import these cells, so this call is what makes them known by name.
registerComponents('blindbox', { SurpriseBlindItem, SurpriseItem });

/**
 * The threshold `t` is a tier's goal and also its key among the claimed ones. Progress is capped
 * at it: a total of 60 shows as 50 for a tier at 50, and as 60 for one at 100. Claimed rows move
 * to the end.
 */
function totals(event: BlindBoxEvent): GoalsContent {
  const rows = event.texts.rank.map(({ t, rw }) => ({
    ...wordedRow(TEXTS, {
      // The title stands on a dark ribbon.
      text: new Rich(`<font color="${Palette.cream}">${trRich(TEXTS.target, t)}</font>`),
      reward: rw,
      need: t,
      have: Math.min(event.state.total, t),
      isClaimed: event.state.takes.includes(t),
      // Sends the threshold itself, not the place of the row, so the order of the rows doesn't
      // matter to the request.
      claim: () => event.applyFunc(ProtoType.BLINDBOX_TAKES_REQ, t),
    }),
    ...ROW_LOOK,
  }));
  // The usual note is about other events.
  return { rows: claimedLast(rows), note: '' };
}

/** The blind boxes: several pools to draw from, and rewards for the running total. */
export const blindBox = activity({
  name: 'SurpriseBlindBox',
  ids: [ActivityIds.SurpriseBlindBox],
  popups: { SurpriseBlindBoxMainView, SurpriseRewardPreView },
  group: 'release_1148',
  state: boxState,
  texts: boxTexts,
  requests: {
    BLINDBOX_DRAW_REQ: {
      // The fields of `drawRow` are spread after this one, so a `body` among them would replace
      // it.
      body: (pid: number | undefined, num: number) => ({ pid, num }),
      ...drawRow,
    },
    BLINDBOX_TAKES_REQ: { body: (num: number) => ({ num }) },
  },
  gains: () => false,
  // Builds a new list from the held records and the body, then keeps ten at the most.
  taken: ({ state }, body) => {
    state.rds = withLatest(state.rds, body).slice(0, MOST_RECORDS);
  },
  totals,
  red: ljReddot,
});
