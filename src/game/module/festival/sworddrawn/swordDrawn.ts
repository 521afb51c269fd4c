/*
 * Registers the sword event as one `activity`: its screens, starting state, texts, requests and
 * red dot. Replies pass through `taken`, which updates the tasks and joins the winners' records,
 * and the main view then reads both from the event. The task, recharge and consume requests are
 * named once in `swordLook` and turned into rows here.
 */
import { OPENINGS } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { drawRow } from '@/common/lottery/drawRow';
import type { Numeric } from '@/framework/helpers/rewards';
import { rowsFor } from '@/game/module/festival/shared/template/festivalRequests';
import { isTasksRed } from '@/game/module/festival/shared/template/festivalTasks';
import { takeTasks } from '@/game/module/festival/shared/template/festivalTexts';
import { isForgeRed, SwordDrawnActMainView } from './SwordDrawnActMainView';
import type { SwordOwn } from './SwordEvent';
import { swordLook, swordState, swordTexts } from './SwordEvent';
import {
  getShopRed,
  SwordDrawnActPreviewRewardView,
  SwordDrawnActShopView,
  SwordDrawnActTaskView,
} from './swordPopups';

const own: SwordOwn = { tasks: [], firstOpen: false };
const { task, recharge, consume } = swordLook.requests;

/** The forging of swords: a draw with stages, and beside it tasks and a shop. */
export const swordDrawn = activity({
  name: 'SwordDrawnAct',
  ids: [ActivityIds.SwordDrawnAct],
  screens: {
    SwordDrawnActMainView,
    SwordDrawnActTaskView,
    SwordDrawnActPreviewRewardView,
    SwordDrawnActShopView,
  },
  look: swordLook,
  state: swordState,
  own,
  texts: swordTexts,
  requests: {
    SWORD_DRAW_REQ: { body: (type: number, num: number) => ({ type, num }), ...drawRow },
    SWORD_GETTARGET_REQ: { body: (num: number) => ({ num }) },
    SWORD_SHOP_REQ: { body: (id: Numeric, count: number) => ({ id, count }) },
    ...rowsFor({ task, recharge, consume }),
  },
  // An opening reply replaces the records. In any other reply `rds` holds further ones, put after
  // those known before: [a, b] and then [c] give [a, b, c]. `uprds` brings fresh ones and goes in
  // front, which keeps the newest first.
  taken: ({ own, state }, { dm, um, rds, uprds }, messageId, before) => {
    takeTasks(own, dm ?? um, messageId);
    if (rds && !OPENINGS.includes(messageId)) state.rds = [...before.rds, ...state.rds];
    if (Array.isArray(uprds)) state.rds = [...uprds, ...state.rds];
  },
  darkAtEnd: true,
  // Any one of the three is enough: the forge, the tasks or the shop.
  red: (event): boolean => isForgeRed(event) || isTasksRed(event) || getShopRed(event),
});
