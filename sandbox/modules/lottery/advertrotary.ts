/*
 * Plays a wheel on which adverts earn the turns: watching raises `t`, drawing raises `dn`, and a
 * draw needs `dn` below `t`. Places already won are remembered in the event's state, so none comes
 * up twice.
 */
import { anyOf } from '@sandbox/chance';
import { eventState, runEvents } from '@sandbox/events';
import { paying, REFUSED } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { PRIZES, written } from './draws';

const ID = ActivityIds.Advertrotary;
const REWARDS = PRIZES.slice(2, 10);
const ENTRIES = REWARDS.map((prize, place) => `${place + 1},${written(prize)}`);

/**
 * `dn` and `rids` grow together, one place for each draw. The state begins with five turns earned
 * and place 6 won, so four are left.
 */
interface Wheel {
  t: number;
  dn: number;
  rids: number[];
}

/** The wheel of adverts. Its icon stands on the home screen of hosts that have some: `?host=qq`. */
export default defineSandbox({
  tables: runEvents({
    [ID]: {
      icon: 'film-projector jade',
      atmp: {
        name: '观影转盘',
        param: `${REWARDS.length},1`,
        reward: `${ENTRIES.slice(0, 2).join(';')}|${ENTRIES.slice(2).join(';')}`,
      },
      state: { t: 5, dn: 1, rids: [6], c: 1 },
    },
  }),
  replies: {
    WATCHDRAW_WATCH_REQ: (_request, _state, player) => {
      const wheel = eventState<Wheel>(player, ID);
      return wheel.t < REWARDS.length ? { body: { t: ++wheel.t } } : REFUSED;
    },
    WATCHDRAW_DRAW_REQ: (_request, _state, player) => {
      const wheel = eventState<Wheel>(player, ID);
      const left = REWARDS.map((_, place) => place + 1).filter((id) => !wheel.rids.includes(id));
      // The 0 stands in only when no place is left; by then all turns are used as well.
      const rid = anyOf(left) ?? 0;
      // Without a turn left the price is false; otherwise it is an empty list, so the draw costs
      // nothing.
      return paying(player, wheel.dn < wheel.t && [], () => {
        wheel.rids.push(rid);
        return { rid, dn: ++wheel.dn, ob: REWARDS.slice(rid - 1, rid) };
      });
    },
  },
  pictures: {
    ggzp_img_disc_png: { kind: 'dialDisc', text: '8', tone: 'cyan' },
    ggzp_img_hub_png: { kind: 'item', icon: 'film-projector', tone: 'gold' },
  },
  visits: [
    {
      open: ['AdvertrotaryView'],
      cause: 'its icon, which the home screen shows only where the host has adverts',
      idle: { watchBtn: 'this host shows no adverts' },
    },
  ],
});
