/*
 * Declares the activity: its page, its popups, the readers of its texts, its one request and what
 * a message does to its records. A message first goes through taken, which renews newRp and
 * extends rvos, and the views then read both.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { drawRow } from '@/common/lottery/drawRow';
import { registerComponents } from '@/engine/ui/registry';
import { ShenbingDrawActView } from './ShenbingDrawActView';
import { ShenbingDrawShowView } from './ShenbingDrawShowView';
import { getActEff, type WeaponRecord, weaponState, weaponTexts } from './ShenbingEvent';
import { ShenbingRecordView } from './ShenbingRecordView';
import { ShenbingRunItemView } from './ShenbingRunItemView';

// Makes the card known by name, as no code here constructs it.
registerComponents('shenbing', { ShenbingRunItemView });

/** The divine weapons: three kinds of draw, for tickets or a currency. */
export const shenbing = activity({
  name: 'ShenbingDrawAct',
  ids: [ActivityIds.SHENBINGDRAW],
  page: { ShenbingDrawAct: ShenbingDrawActView },
  popups: { ShenbingDrawRecordAct: ShenbingRecordView, ShenbingDrawShowAct: ShenbingDrawShowView },
  state: weaponState,
  own: { newRp: [] as WeaponRecord[] },
  texts: weaponTexts,
  requests: { ACT_WEAPON_TURN_REQ: { body: (type: number) => ({ type }), ...drawRow } },
  gains: () => false,
  taken: ({ state, own }, { rps }) => {
    // A message without records empties newRp, so old ones can't be announced again.
    own.newRp = Array.isArray(rps) ? rps : [];
    // Records arrive oldest first. With [b, a] held, an incoming [c, d] gives [d, c, b, a]. The
    // copy is needed because reverse works in place and would turn newRp round too.
    state.rvos = [...[...own.newRp].reverse(), ...state.rvos];
  },
  red: (event): boolean => getActEff(event),
});
