import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { fields, list, number, range, text } from '@/common/activity/readers';
import { set } from '@/framework/module/rules';
import { JdCardRankView } from './JdCardRankView';
import { JdCardView } from './JdCardView';

/** Whether the player has joined; he never leaves a run again. */
const state = { op: false as boolean | number };
const texts = {
  /** The ids of the three texts that explain it. */
  desc: list(number, ','),
  cost: fields({ first: text, second: text, places: range }),
};

export type JdCard = ActivityBaseModel<typeof state, typeof texts>;

/** The race to the higher realms, whose first few win a card. */
export const jdCard = activity({
  name: 'JdCard',
  ids: [ActivityIds.JDCard],
  popups: { JdCardView, JdCardRankView },
  group: 'release_jd',
  state,
  rules: { op: set.notZero },
  texts,
  show: (event) => ({ showLoginEff: event.getDayLoginRed() > 0 }),
});
