/*
 * Declares the carnival to the activity framework: its state, texts, own flag, pages, requests and
 * red mark. The views send these requests by the same names through `applyFunc`, with one argument
 * that `body` turns into the message. A store purchase carries `num: 1`, so one request buys one
 * piece.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { registerComponents } from '@/engine/ui/registry';
import type { Numeric } from '@/framework/helpers/rewards';
import { setById } from '@/framework/module/rules';
import { khOwn, khState, khTexts, redsOf } from './carnivalRecord';
import { KhactivityConfig } from './KhactivityConfig';
import { KhactivityLeiXiaoItem } from './KhactivityLeiXiaoItem';
import { KhactivityMainView } from './KhactivityMainView';
import { KhactivityStoreView } from './KhactivityStoreView';
import { KhactivityTeHuiItem } from './KhactivityTeHuiItem';

// Makes the two cells known to the UI registry by name, under the group `khactivity`.
registerComponents('khactivity', { KhactivityLeiXiaoItem, KhactivityTeHuiItem });

/** The carnival: daily tasks, rewards for recharging and spending, special offers and a store. */
export const khactivity = activity({
  name: 'Khactivity',
  ids: [ActivityIds.Khactivity],
  configs: [KhactivityConfig],
  page: { KhactivityMainView },
  popups: { KhactivityStoreView },
  group: 'release_khactivity',
  state: khState,
  rules: { miss: setById() },
  own: khOwn,
  texts: khTexts,
  closesAtEnd: ['KhactivityMainView'],
  requests: {
    ACT_SXDRAWRECHARGE_REQ: { body: (tag: number) => ({ tag }) },
    ACT_SXDRAWCOST_REQ: { body: (tag: number) => ({ tag }) },
    ACT_SXMISSGET_REQ: { body: (id: Numeric) => ({ id }) },
    ACT_SXBUY_REQ: { body: (gid: number) => ({ gid, num: 1 }) },
  },
  // One flag of `redsOf` is enough: daily tasks, recharging, spending or the store. With the
  // store's tick set, its goods no longer count here.
  red: (event): boolean => Object.values(redsOf(event)).some(Boolean),
});
