/*
 * The record joins the two screens to the grade's state and texts, and declares the requests for
 * drawing, claiming and resetting. Claim and reset carry the same `oneAtATime` key, as both act on
 * the one present grade.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { gradeState, gradeTexts } from './WelfareRechargeEvent';
import { WelfareRechargeMainView } from './WelfareRechargeMainView';
import { WelfareRechargeRecordView } from './WelfareRechargeRecordView';

const RESET = 7153;

/** The lottery of recharge grades. */
export const welfareRecharge = activity({
  name: 'WelfareRecharge',
  ids: [ActivityIds.welfareRecharge],
  screens: { WelfareRechargeMainView, WelfareRechargeRecordView },
  state: gradeState,
  texts: gradeTexts,
  requests: {
    WELFARE_CHARGE_LOTTERY_REQ: {},
    WELFARE_CHARGE_DRAW_REQ: { oneAtATime: 'grade' },
    WELFARE_CHARGE_RESET_REQ: { oneAtATime: 'grade', toast: RESET },
  },
});
