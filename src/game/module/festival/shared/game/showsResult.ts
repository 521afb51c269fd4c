import { tellResult } from '@/common/fight/playThenResult';
import type { ResultRecord } from '@/common/popup/result/CommResultView';
import { type Cost, gainsToPairs } from '@/framework/helpers/rewards';
import type { ReplyRow } from '@/framework/module/rows';

/**
 * For the row of a settlement: its reply opens the result, also when the game's screen has closed, and what was won flies
 * up from there. `recordOf` gets what the settlement was sent with, the score first, and whether anything was won. Where
 * that is forgotten only the gains are told.
 */
export function showsResult<Sent extends readonly unknown[]>(
  recordOf: (sent: Sent, hasWon: boolean) => ResultRecord,
): ReplyRow {
  return {
    gains: false,
    outcome: ({ ob }, sent: Sent) => {
      const rewardList = ob as Cost | undefined;
      const hasWon = gainsToPairs(rewardList).length > 0;
      tellResult({ rewardList, ...(sent.length > 0 && recordOf(sent, hasWon)) });
    },
  };
}
