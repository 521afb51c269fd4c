import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { fields, text } from '@/common/activity/readers';
import { Countdown } from '@/framework/module/Countdown';
import { OnlineGiftMainView } from './OnlineGiftMainView';
import { roundRows } from './rounds';

/** The day and the round at hand, whether that is today's, and the time until it opens. */
const state = { ad: 0, r: 0, s: 0, cd: new Countdown(0, 'ms') };
const texts = { cost: roundRows, param: fields({ greeting: text }) };
const own = { isJoin: false };

export type OnlineGiftEvent = ActivityBaseModel<typeof state, typeof texts, undefined, typeof own>;

/** Gifts that the server hands to whoever is online at set times of the day. */
export const onlineGiftAct = activity({
  name: 'OnlineGiftAct',
  ids: [ActivityIds.OnlineGiftAct],
  popups: { OnlineGiftMainView },
  state,
  texts,
  own,
  closesAtEnd: ['OnlineGiftMainView'],
  show: (event) => ({ isShow: !event.isEnd(), showEff: !event.own.isJoin }),
});
