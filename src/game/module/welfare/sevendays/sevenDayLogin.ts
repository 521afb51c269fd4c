import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { registerComponents } from '@/engine/ui/registry';
import { showRedDot, state, texts } from './loginDays';
import { SevenDayLoginIcon } from './SevenDayLoginIcon';
import { SevenDayLoginView } from './SevenDayLoginView';

registerComponents('sevendays', { SevenDayLoginIcon });

/** A reward for each of the first seven days on which the player logs in. */
export const sevenDayLogin = activity({
  name: 'SevenDayLogin',
  ids: [ActivityIds.sevenDayLogin],
  screens: { SevenDayLoginView },
  state,
  texts,
  requests: { ACT_WEEKLONGLOGIN_REQ: { body: (day: number) => ({ day }) } },
  red: (event) => showRedDot(event.state),
  closesAtEnd: ['SevenDayLoginView'],
});
