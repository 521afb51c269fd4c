import { number, rows, text } from '@/common/activity/readers';
import type { Numeric } from '@/framework/helpers/rewards';

/** The rounds of all days: "1,2,12:30:00,600,1001:5". */
export const roundRows = rows({ day: number, round: number, time: text, unread: text, reward: text });

type Round = ReturnType<typeof roundRows>[number];

/** The round of a day. A day or round that the table lacks is its last one; of two equal entries the later counts. */
export function currentRound(rounds: readonly Round[], day: Numeric, round: Numeric): Round | undefined {
  return withKey(withKey(rounds, 'day', day), 'round', round).at(-1);
}

function withKey(rounds: readonly Round[], key: 'day' | 'round', wanted: Numeric): Round[] {
  const keys = rounds.map((round) => round[key]);
  const chosen = keys.includes(Number(wanted)) ? Number(wanted) : Math.max(...keys);
  return rounds.filter((round) => round[key] === chosen);
}
