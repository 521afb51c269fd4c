/*
 * Declares an activity with two requests, one for watching and one for drawing, and a red dot that
 * shows while the number read from its event is above zero. Row ids from the answers gather in the
 * state's `rids`.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { drawRow } from '@/common/lottery/drawRow';
import type { RequestRow } from '@/framework/module/rows';
import { getNum, type RotaryBody, rotaryState, rotaryTexts } from './AdvertrotaryEvent';
import { AdvertrotaryView } from './AdvertrotaryView';
import '@/game/module/lottery/shared/components';

/** The wheel whose draws are earned by watching adverts. */
export const advertrotary = activity({
  name: 'Advertrotary',
  ids: [ActivityIds.Advertrotary],
  popups: { AdvertrotaryView },
  state: rotaryState,
  texts: rotaryTexts,
  requests: {
    WATCHDRAW_WATCH_REQ: { gains: false },
    WATCHDRAW_DRAW_REQ: { ...drawRow } satisfies RequestRow<RotaryBody>,
  },
  gains: () => false,
  // A body without a `rid`, or with a zero one, leaves the list alone. Otherwise the id is
  // appended as a number to a new array that replaces the old one, and a repeated id is kept
  // twice.
  taken: ({ state }, { rid }) => {
    if (rid) state.rids = [...state.rids, Number(rid)];
  },
  red: (event): boolean => getNum(event) > 0,
});
