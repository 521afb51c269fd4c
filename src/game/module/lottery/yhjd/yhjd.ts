/*
 * Registers the egg activity and ties its state, template, requests and two tabs together. Gains
 * from replies that the draw and the missions don't account for are parked in `own.ob`, and the
 * main view shows and empties that when it closes. The red marks of the tabs are worked out from
 * the event each time the tabs are built.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import type { TabbedLook } from '@/common/activity/TabbedActivityView';
import { drawRow } from '@/common/lottery/drawRow';
import { registerComponents } from '@/engine/ui/registry';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { YhjdActDrawItem } from './YhjdActDrawItem';
import { YhjdActDrawView } from './YhjdActDrawView';
import { YhjdActMainView } from './YhjdActMainView';
import { YhjdActMissionView } from './YhjdActMissionView';
import { type EggOwn, eggState, eggTexts, getFreeRedPoint, getRewardRedPoint } from './YhjdEvent';

const TABS = { eggs: 11535, missions: 11536 };

/** The replies whose gains are shown as they come. */
const SHOWN: readonly number[] = [ProtoType.ACT_GOLDENEGG_LOTTERY_RES, ProtoType.ACT_GOLDENEGG_MISSION_RES];

registerComponents('yhjd', { YhjdActDrawItem });

/**
 * Paying with the item is chosen at first, as only 1 stands for it.
 */
const own: EggOwn = { selectIndex: 1 };
const look: TabbedLook = {
  title: 'yhjq_fonts_title_png',
  background: 'yhjq_img_bg_jpg',
  help: 11544,
  time: { textId: 11534 },
  tabGlow: 'zmqd_db_dltx_1',
};

/** The golden eggs, in pages of nine. */
export const yhjd = activity({
  name: 'YhjdAct',
  ids: [ActivityIds.YhjdAct],
  screens: { YhjdActMainView },
  look,
  state: eggState,
  own,
  texts: eggTexts,
  load: 'ACT_GOLDENEGG_REWARD_REQ',
  requests: {
    ACT_GOLDENEGG_REWARD_REQ: { gains: false },
    ACT_GOLDENEGG_LOTTERY_REQ: {
      // The order matches the call in the draw view: first the way to pay, then the egg's position
      // from 1 to 9.
      body: (ty: number, pos: number) => ({ ty, pos }),
      ...drawRow,
    },
    ACT_GOLDENEGG_MISSION_REQ: { body: (tid: number) => ({ tid }) },
  },
  gains: () => false,
  taken: (event, { ob }, messageId) => {
    // Lottery and mission replies are left out, or their gains would fly up a second time on
    // closing.
    if (ob && !SHOWN.includes(messageId)) event.own.ob = ob;
  },
  tabs: (event) => [
    { name: tr(TABS.eggs), page: { YhjdActDrawView }, isRed: getFreeRedPoint(event) },
    { name: tr(TABS.missions), page: { YhjdActMissionView }, isRed: getRewardRedPoint(event) },
  ],
  closesAtEnd: ['YhjdActMainView'],
});
