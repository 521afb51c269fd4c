/*
 * Declares the questionnaire as an activity with its config tables, its page and its two requests.
 * The server's state tells how far the player has come, and own adds what has happened since the
 * login, which the page reads together.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { registerComponents } from '@/engine/ui/registry';
import type { Numeric } from '@/framework/helpers/rewards';
import { set } from '@/framework/module/rules';
import { answerBody, type GivenAnswer, own, state } from './answers';
import { WenjuanConfig } from './WenjuanConfig';
import { WenjuanItem } from './WenjuanItem';
import { WenjuanView } from './WenjuanView';

registerComponents('wenjuan', { WenjuanItem });

/** The questionnaire inside the game. */
export const wenjuan = activity({
  name: 'Wenjuan',
  ids: [ActivityIds.WENJUAN],
  configs: [WenjuanConfig],
  page: { WenjuanView },
  state,
  own,
  rules: { avo: set.notZero, wo: set.notZero },
  requests: {
    ACT_WENJUAN_ANSWER_REQ: {
      // An option of 0 is left out, as is empty text: option 2 without text gives just sid and s.
      body: (sid: Numeric, s?: number, txt?: string): GivenAnswer => answerBody(sid, s, txt),
      oneAtATime: true,
    },
    ACT_WENJUAN_QUIT_REQ: {},
  },
});
