import { defineSandbox, type Player } from '@sandbox/module';
import { timeLeft } from '@sandbox/timeLeft';

const HOUR = 3_600_000;

/** The blessing: which one it is of all that were ever given, and when it ends. */
interface State {
  u: number;
  until: number;
}

const record = ({ u, until }: State) => ({ u, i: 1, t: Math.ceil(timeLeft(until) / 1000) });

export const blessingOf = (player: Player) => player.stateOf<State>('buff').u;
export const isBlessed = (player: Player) => timeLeft(player.stateOf<State>('buff').until) > 0;

/** Gives a new blessing when the old one has ended. One that still holds runs on: its time would leap back. */
export function bless(player: Player) {
  const state = player.stateOf<State>('buff');
  if (isBlessed(player)) return {};
  const rb = [state.u];
  Object.assign(state, { u: state.u + 1, until: Date.now() + HOUR });
  return { BUFF_UPDATE_RES: { ub: [record(state)], rb } };
}

/** The blessing for a victory over the inner demon, who can't win against it for an hour. */
export default defineSandbox<State>({
  state: () => ({ u: 0, until: 0 }),
  tables: {
    buff_base: { 1: { name: '初心祝福：战心魔必胜', effectid: '1', buffgroup: 1, buffgrouplv: 1 } },
    buff_effect: { 1: { effecttype: 1, effect: 0, value: '0.1' } },
    buff_effecttype: { 1: { type: 1 } },
  },
  replies: { BUFF_LOAD_REQ: (_request, state) => ({ body: { bs: state.u ? [record(state)] : [] } }) },
});
