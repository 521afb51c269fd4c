/*
 * Runs `watch` over one small made-up module and checks which body keys reach the mocked
 * `noteReply`. The mock collects them in `heard` as `message.key`, so an empty body leaves no
 * trace there. Each of the three expected keys needs another step of `watch`: the beat, a request
 * asked after entering, and the new day.
 */
import { expect, test, vi } from 'vitest';
import { defineSandbox } from '@sandbox/module';
import { watch } from './watch';

const heard = vi.hoisted(() => new Set<string>());
vi.mock('@sandbox/game/exchanges', () => ({
  exchangeOf: (message: string) => ({ message, body: {} }),
  noteReply: (message: string, reply?: { body?: object; pushes?: Record<string, object> }) => {
    for (const [name, body] of Object.entries({ [message]: reply?.body ?? {}, ...reply?.pushes }))
      for (const key of Object.keys(body)) heard.add(`${name}.${key}`);
  },
}));

/** A contest whose others come a minute after the player has entered it, and leave when he does. */
const contest = defineSandbox<{ isOpen: boolean; since: number }>({
  state: () => ({ isOpen: false, since: 0 }),
  visits: [{ open: ['ClimbMainView'], given: (state) => void Object.assign(state, { isOpen: true }) }],
  replies: {
    CLIMB_QUIT_REQ: (_request, state) => {
      const wasIn = state.since > 0;
      state.since = 0;
      return { body: wasIn ? { left: 1 } : {} };
    },
    CLIMB_LOAD_REQ: (_request, state) => {
      if (state.isOpen) state.since = Date.now();
      return { body: {} };
    },
  },
  // Stays silent while `since` is 0, so the visit must open the contest and CLIMB_LOAD_REQ must
  // follow before a beat can push.
  beat: ({ since }) => (since && Date.now() - since > 60_000 ? { CLIMB_PUSH: { up: 1 } } : undefined),
  newDay: () => ({ CLIMB_STATE_PUSH: { s: 1 } }),
});

// Two situations of 120 seconds put the clock 240 000 ms ahead, so a difference below 60 000 shows
// that it was put back.
test('what the server says late, to a deed inside or at midnight is heard, and the clock goes right again', () => {
  const before = Date.now();
  watch({ modules: { 'sandbox/climb.ts': contest }, tables: {} } as never);
  expect([...heard].sort()).toEqual(['CLIMB_PUSH.up', 'CLIMB_QUIT_REQ.left', 'CLIMB_STATE_PUSH.s']);
  expect(Date.now() - before).toBeLessThan(60_000);
});
