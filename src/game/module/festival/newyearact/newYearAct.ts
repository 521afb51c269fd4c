/*
 * Registers the celebration as one activity and ties its tabs, screens and requests to
 * `newYearActState`. The replies that open a run or move in it bring `times` and `map` into that
 * state, and `taken` drops the map when such a reply has none. The views read the state and send
 * the requests declared here by their ids.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { AwardState } from '@/common/activity/AwardState';
import { activity } from '@/common/activity/activity';
import { TabbedActivityView, type TabbedLook } from '@/common/activity/TabbedActivityView';
import { tellLateFight } from '@/common/fight/playThenResult';
import type { Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { RequestRow } from '@/framework/module/rows';
import { tr } from '@/framework/tr';
import { FestivalConfig } from './FestivalConfig';
import { NewYearActDragonView } from './NewYearActDragonView';
import type { MapMoveBody } from './NewYearActEvent';
import { getNewYearGiftConf, hasCard, newYearActState } from './NewYearActEvent';
import { NewYearActGiftView } from './NewYearActGiftView';
import { NewYearActMapView } from './NewYearActMapView';
import { NewYearActRedBagView } from './NewYearActRedBagView';
import { NewYearExchangeView } from './NewYearExchangeView';

const TABS = { gift: 3367, map: 3368, redBag: 3369 };
const RUN_KEYS = ['times', 'map'];
/**
 * Only these replies say whether a run exists. The others, such as a claim, must not end it by
 * lacking a map.
 */
const RUN_REPLIES: readonly number[] = [ProtoType.ACT_CELEBRATE_OPEN_RES, ProtoType.ACT_CELEBRATE_MOVE_RES];

const look: TabbedLook = {
  title: 'xnhd_font_title_png',
  background: 'xnhd_img_bg_jpg',
  banner: 'xnhd_img_banner_jpg',
  time: { textId: 3382 },
};

/** The new-year celebration: a pack that pays out by the day, runs over a map with an exchange, and two red bags. */
export const newYearAct = activity({
  name: 'NewyearAct',
  ids: [ActivityIds.NEWYEARACT],
  configs: [FestivalConfig],
  group: 'release_newYearAct',
  screens: { NewYearActMainView: TabbedActivityView, NewYearExchangeView, NewYearActMapView },
  look,
  state: newYearActState,
  requests: {
    ACT_CELEBRATE_CLAIM_REQ: { body: (id: number) => ({ id }) },
    ACT_CELEBRATE_OPEN_REQ: { merge: RUN_KEYS, gains: false },
    ACT_CELEBRATE_MOVE_REQ: {
      // The steps come as one string from NewYearActMapView, which shows the fight and the gains
      // of the reply itself, one after the other.
      body: (move: string) => ({ move }),
      merge: RUN_KEYS,
      gains: false,
      lateGains: 'ob',
      outcome: tellLateFight,
      repeats: true,
    } satisfies RequestRow<MapMoveBody>,
    ACT_CELEBRATE_EXCHANGE_REQ: { body: (id: Numeric) => ({ id }) },
    ACT_CELEBRATE_CLAIM3_REQ: { body: (isFree: boolean) => ({ isFree }) },
  },
  taken: ({ state }, body, messageId) => {
    // Clearing the map is what ends the run for NewYearActMapView: it finds no run and closes.
    if (RUN_REPLIES.includes(messageId) && !body.map) state.map = undefined;
  },
  show: (event) => ({ isShow: !event.isEnd() }),
  tabs: () => [
    { name: tr(TABS.gift), page: { NewYearActGiftView } },
    { name: tr(TABS.map), page: { NewYearActDragonView } },
    { name: tr(TABS.redBag), page: { NewYearActRedBagView } },
  ],
  // One open matter is enough. `times` counts the used runs, so 2 of an `everyNum` of 3 still
  // lights it, and 3 of 3 does not. The second bag counts only for a card holder, who alone can
  // open it.
  red: ({ state }): boolean =>
    getNewYearGiftConf(state).some(({ awState }) => awState === AwardState.CAN_GET) ||
    state.times < FestivalConfig.everyNum ||
    !state.isClaim1 ||
    (!state.isClaim2 && hasCard()),
});
