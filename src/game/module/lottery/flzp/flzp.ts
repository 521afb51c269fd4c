/*
 * Defines the rebate roulette for the activity framework: views, state, texts and its one request.
 * Replies feed the list of all players' draws, which can be set whole or grow by a single record.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { ItemUtils } from '@/common/ItemUtils';
import { drawRow } from '@/common/lottery/drawRow';
import { set } from '@/framework/module/rules';
import { FlzpActMainView } from './FlzpActMainView';
import { FlzpActRecordView } from './FlzpActRecordView';
import { type FlzpEvent, getNextCost, rebateState, rebateTexts } from './FlzpEvent';

/** The rebate roulette: what a draw costs comes back multiplied. Recharging unlocks the draws. */
export const flzp = activity({
  name: 'FlzpAct',
  ids: [ActivityIds.FlzpAct],
  screens: { FlzpActMainView, FlzpActRecordView },
  state: rebateState,
  rules: { ars: set, arm: set.into('ars') },
  texts: rebateTexts,
  requests: { ACT_REBATEROULETTE_LOTTERY_REQ: { ...drawRow } },
  gains: () => false,
  taken: ({ state }, { urs }) => {
    // `urs` is one record, added at the end of a new array.
    if (urs) state.ars = [...state.ars, urs as FlzpEvent['state']['ars'][number]];
  },
  // Lights up only if a draw is unlocked, a price for it exists and the player can pay it.
  red: (event): boolean => {
    const price = getNextCost(event);
    return event.state.lt > 0 && price !== undefined && ItemUtils.isItemEnough(price);
  },
});
