/*
 * Words the contest's time for two pages. Each hands `lineOf` the states it can speak of and its
 * phases in order; the state is tried first, then a countdown, then a fixed text. `runningPhase`
 * returns nothing when no time is left, so that its caller chooses the fallback.
 */
import type { Rich } from '@/engine/text/Rich';
import { formatByType } from '@/framework/helpers/durationText';
import { trRich } from '@/framework/tr';
import { LegionDuelStateType } from '../LegionDuelConst';
import type { LegionDuelModel } from '../LegionDuelModel';

const UNTIL_SIGN_UP = 14337;
const SIGN_UP_LEFT = 14264;
const CHOICE_LEFT = 14338;
const FIGHTS_LEFT = 14280;
const REST_LEFT = 14279;
const DRAWING = 14344;
const WAITING = 14339;
const OVER = 14265;

const { shut, sign, open, ready } = LegionDuelStateType;

type Phase = readonly [textId: number, left: number];

/** What the sign-up page says of the contest's time. */
export function signUpLine(duel: LegionDuelModel): Rich {
  return lineOf(
    duel,
    [shut, sign, open, ready],
    [
      [UNTIL_SIGN_UP, duel.getReadyTime()],
      [SIGN_UP_LEFT, duel.getSignTime()],
      [CHOICE_LEFT, duel.getSelectTime()],
    ],
  );
}

/** What the team page says of it. */
export function teamLine(duel: LegionDuelModel): Rich {
  return lineOf(
    duel,
    [sign, open, ready],
    [
      [SIGN_UP_LEFT, duel.getSignTime()],
      [CHOICE_LEFT, duel.getSelectTime()],
      [FIGHTS_LEFT, duel.getGroupTime()],
      [REST_LEFT, duel.getGroupRestTime()],
      [REST_LEFT, duel.getPeakRestTime()],
      [FIGHTS_LEFT, duel.getPeakTime()],
    ],
  );
}

/** The first of these phases that has time left, as a countdown. */
export function runningPhase(phases: readonly Phase[]): Rich | undefined {
  // Order decides when several phases have time left: of 0, 5000 and 9000 the second is shown. A
  // phase at exactly 0 counts as past.
  const phase = phases.find(([, left]) => left > 0);
  return phase && trRich(phase[0], formatByType(phase[1], 1));
}

function lineOf({ s }: LegionDuelModel, states: readonly number[], phases: readonly Phase[]): Rich {
  // The state outranks the times: `shut` reads as over on the team page, whatever its phases say,
  // but not on the sign-up page.
  if (!states.includes(s)) return trRich(OVER);
  return runningPhase(phases) ?? trRich(s === ready ? DRAWING : WAITING);
}
