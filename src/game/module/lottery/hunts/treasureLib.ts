/*
 * Declares the treasure library with its screens, state and two requests, one to open a number of
 * times and one to buy a pack by its place. `taken` adds a reply's record to the list and passes
 * the body to `tellGains`, which shows what a pack brought but leaves a draw's prizes alone.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { drawRow } from '@/common/lottery/drawRow';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { RequestRow } from '@/framework/module/rows';
import { set } from '@/framework/module/rules';
import { withNewRecord } from '@/game/module/lottery/shared/prizes';
import { tellGains } from './huntPacks';
import { TreasureLibActGiftView } from './TreasureLibActGiftView';
import { TreasureLibActMainView } from './TreasureLibActMainView';
import {
  getGiftRedEffect,
  getHuntRedEffect,
  type LibraryBody,
  libraryState,
  libraryTexts,
} from './TreasureLibEvent';
import '@/game/module/lottery/shared/components';

/** The treasure library: openings, stages that reward by themselves, and packs. */
export const treasureLib = activity({
  name: 'TreasureLibAct',
  ids: [ActivityIds.TreasureLibAct],
  screens: { TreasureLibActMainView, TreasureLibActGiftView },
  group: 'release_treasureLibAct',
  state: libraryState,
  own: { isJoin: false },
  rules: { sBuy: set.notZero, cBuy: set.notZero, ex: set.notZero, rcos: set.notZero },
  texts: libraryTexts,
  requests: {
    XIANZUNTREASURE_LOTTERY_REQ: {
      body: (num: number) => ({ num }),
      ...drawRow,
      lateGains: ['ob', 'ac'],
    } satisfies RequestRow<LibraryBody>,
    XIANZUNTREASURE_BUY_REQ: { body: (idx: number) => ({ idx }), gains: false },
  },
  gains: () => false,
  taken: ({ state }, body, messageId) => {
    // No limit is passed here, so the length of the list is left to `withNewRecord`.
    state.rcos = withNewRecord(state.rcos, body);
    tellGains(body, messageId === ProtoType.XIANZUNTREASURE_LOTTERY_RES);
  },
  // The packs are asked about only when the hunt itself gives no red point.
  red: (event): boolean => getHuntRedEffect(event, 1) || getGiftRedEffect(event),
});
