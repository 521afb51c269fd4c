import type { ResultRecord } from '@/common/popup/result/CommResultView';
import { App } from '@/framework/App';
import type { Cost } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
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
    lateGains: 'ob',
    after: ({ ob }, sent: Sent) => {
      App.ViewManager.open(ViewConst.CommResultView, {
        rewardList: ob as Cost | undefined,
        ...recordOf(sent),
      });
    },
  };
}
