import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { hasLevelGift } from './blueGifts';
import { QQGameConfig } from './QQGameConfig';
import { QQHallMainView } from './QQHallMainView';

/** Which gifts are taken; `gifts` are the levels of the level gifts. */
const state = { novice: false, dailyGift: false, gifts: [] as number[] };

export type HallEvent = ActivityBaseModel<typeof state>;

/** Gifts for those who start the game from the game hall. Whether they did, the server knows. */
export const qqHall = activity({
  name: 'QQHall',
  ids: [ActivityIds.QQHall],
  popups: { QQHallMainView },
  state,
  requests: {
    HALL_GETNOVICE_REQ: {},
    HALL_GETDAILYGIFT_REQ: {},
    HALL_GIFTS_REQ: { body: (lv: number) => ({ lv }) },
  },
  red: ({ state: { novice, dailyGift, gifts } }) =>
    !novice || !dailyGift || hasLevelGift(QQGameConfig.gamelv.entries, gifts),
});
