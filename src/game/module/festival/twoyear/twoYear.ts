/*
 * Assembles the event for the shared jubilee builder: its look, state, popups, requests and red
 * dot. The popup keys are names that other modules repeat as plain strings, such as the select
 * view of the lucky draw or the shortcuts of the goals, so renaming one means changing both
 * places. A request's body function turns the arguments of a call into the message, and some rows
 * add more, such as the toast after a prize choice is saved.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { drawRow } from '@/common/lottery/drawRow';
import type { RequestRow } from '@/framework/module/rows';
import { toast } from '@/framework/toast';
import type { DrawnBody } from '@/game/module/festival/shared/DrawnBody';
import { isHubRed } from '@/game/module/festival/shared/jubilee/JubileeHub';
import { type JubileeLook, jubilee } from '@/game/module/festival/shared/jubilee/jubilee';
import { TwoYearCakeView } from './TwoYearCakeView';
import { TwoYearConfig } from './TwoYearConfig';
import { TwoYearDrawView } from './TwoYearDrawView';
import { type TwoYearEvent, twoYearState } from './TwoYearEvent';
import { ENTRIES, TwoYearMainView } from './TwoYearMainView';
import { TwoYearShopView } from './TwoYearShopView';
import { TwoYearTaskView } from './TwoYearTaskView';
import { PRIZE_CHOSEN, TwoYearDrawGiftView, TwoYearDrawSelectView, TwoYearDrawShowView } from './twoYearDraw';
import { TwoYearCakeMakeView, TwoYearDrawTaskView } from './twoYearGoals';
import { signIn, TwoYearBagView, TwoYearGiftView } from './twoYearPages';

/**
 * One text id for both the countdown and the event itself, so that the end reads the same in
 * either place.
 */
const OVER = 14553;

const look: JubileeLook = {
  background: 'eznq_img_bg_jpg',
  time: { textId: 14552, endText: OVER },
  help: 14551,
  helpTitle: 14550,
  goneText: 14554,
};

/** The second anniversary, with a lucky draw and cakes to make. */
export const twoYear = jubilee<'TwoYear', typeof twoYearState>({
  name: 'TwoYear',
  ids: [ActivityIds.TwoYear],
  configs: [TwoYearConfig],
  look,
  endText: OVER,
  state: twoYearState,
  popups: {
    TwoYearMainView,
    TwoYearLoginView: signIn.page,
    TwoYearDrawView,
    TwoYearDrawSelectView,
    TwoYearDrawShowView,
    TwoYearDrawTaskView,
    TwoYearDrawGiftView,
    TwoYearGiftView,
    TwoYearBagView,
    TwoYearTaskView,
    TwoYearShopView,
    TwoYearCakeView,
    TwoYearCakeMakeView,
  },
  requests: {
    TWOYEAR_LOGINTAKE_REQ: { body: (day: number) => ({ day }) },
    TWOYEAR_RETROACTIVE_REQ: { body: (day: number) => ({ day }) },
    TWOYEAR_REWARD_REQ: {},
    TWOYEAR_BUYGIFTS_REQ: { body: (id: number) => ({ id }) },
    TWOYEAR_PRESENTREWARD_REQ: { body: (id: number) => ({ id }) },
    TWOYEAR_SHOP_REQ: { body: (id: number, n: number) => ({ id, n }) },
    TWOYEAR_MAKECAKE_REQ: { body: (materialId: number) => ({ materialId }) },
    TWOYEAR_TAKECAKE_REQ: { body: (targetId: number) => ({ targetId }) },
    TWOYEAR_SAVE_REQ: { body: (id: number) => ({ id }), after: () => toast(PRIZE_CHOSEN) },
    TWOYEAR_DRAW_REQ: {
      // drawRow is spread in last, so a field it shares with this row would win over the one
      // written here.
      body: (n: number, t: number) => ({ n, t }),
      ...drawRow,
    } satisfies RequestRow<DrawnBody>,
    TWOYEAR_MISSIONREWARD_REQ: { body: (id: number) => ({ id }) },
  },
  // Worked out from the ENTRIES that the main view exports, so a change to that list can change
  // this dot too.
  red: (event: TwoYearEvent): boolean => isHubRed(event, ENTRIES),
});
