import { tellResult } from '@/common/fight/playThenResult';
import type { ResultRecord } from '@/common/popup/result/CommResultView';
import type { Cost } from '@/framework/helpers/rewards';
import type { ReplyRow } from '@/framework/module/rows';

/**
 * For the row of a settlement: its reply opens the result, also when the game's screen has closed, and what was won flies
 * up from there. `recordOf` gets what the settlement was sent with, the score first.
 */
export function showsResult<Sent extends readonly unknown[]>(
  recordOf: (sent: Sent) => ResultRecord,
): ReplyRow {
  return {
    gains: false,
    outcome: ({ ob }, sent: Sent) =>
      void tellResult({ rewardList: ob as Cost | undefined, ...recordOf(sent) }),
  };
}
