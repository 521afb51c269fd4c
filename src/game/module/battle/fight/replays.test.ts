/*
 * Plays two hundred made-up fights at each of two speeds, once to their end and once cut off at a
 * random moment. The same seed gives the same wish for a fight, so a failing seed can be played
 * again by itself. After each replay the callback must have come once, and one more frame later
 * the movements and added timers must be gone. Complaints are gathered over the whole run, so one
 * of them fails all seeds that follow.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { seeded } from '@sandbox/art/random';
import { type FightWish, makeUpFight } from '@sandbox/fights/fightReport';
import { battleStage, ME } from '@test/battles';
import { FightObjSide } from '@/common/fight/FightReport';
import { clock } from '@/engine/clock';
import { moving } from '@/engine/motion/moving';
import { TimerManager } from '@/framework/timer/TimerManager';
import { FightCompManager } from './component/FightCompManager';
import { FightD } from './FightD';

const REPORTS = 200;
/** Coarse frames, which a replay must bear too. */
const FRAME = 250;

const { tables, play, screen, close, until } = await battleStage();
const complaints: unknown[] = [];
// All errors count, but of the warnings just those that begin with "battle".
for (const method of ['error', 'warn'] as const) {
  vi.spyOn(console, method).mockImplementation((text) => {
    if (method === 'error' || String(text).startsWith('battle')) complaints.push(text);
  });
}
afterAll(() => clock.system());

const rival = { aid: 8, n: '月下听松', ge: 2 };
const foes: FightWish['foe'][] = [
  rival,
  { group: 2 },
  [{ group: 1 }, { npc: 1003 }],
  [rival, { group: 3 }],
  { group: 3 },
];
/**
 * The remainders differ from wish to wish, so the features meet in ever new mixtures. Most troops
 * number one to three: seed 13 gives 1 + 1 = 2. Seeds 14 and 15 give 1 + 7 = 8.
 */
const fightOf = (seed: number) =>
  makeUpFight(tables, ME, {
    seed,
    foe: foes[seed % foes.length],
    won: seed % 3 > 0,
    defends: seed % 7 < 2,
    size: 1 + (Math.floor(seed / 2) % 8 === 7 ? 7 : seed % 3),
    lavish: seed % 2 === 0,
    boss: seed % 11 === 0,
    rounds: seed % 13 === 0 ? 3 : undefined,
  });

/** The one that watches over requests. */
const lastingTimers = TimerManager.getInstance().running.length;

/** Lets a frame pass, in which what has been stopped is swept away. */
function stillRunning() {
  clock.advance(FRAME, FRAME);
  return [
    FightCompManager.size,
    FightCompManager.isStart,
    moving.size,
    TimerManager.getInstance().running.length - lastingTimers,
    complaints,
  ];
}
const NOTHING = [0, false, 0, 0, []];

test.each([0, 1])(
  'at speed %i, replays that are played out end once, with the blood of their reports',
  (speed) => {
    FightD.speed = speed;
    for (let seed = 0; seed < REPORTS; seed++) {
      const { report, troops } = fightOf(seed);
      const onEnd = play(report);
      const view = screen()!;
      let shown: unknown;
      // Takes the place of the view's own ending, to read the bars while the units still exist. It
      // must close the view itself, or the wait below would not end.
      view.onPlayEnd = () => {
        const living = view.director!.field.units.filter(({ bar }) => bar?.visible);
        shown = living
          .map(({ side, fighter, bar, sd }) => `${side}/${fighter.slot}: ${bar!.value}+${sd}`)
          .sort();
        view.closeSelf();
      };
      until(() => !screen(), FRAME);
      const expected = Object.values(FightObjSide).flatMap((side, index) =>
        troops[index]!.living.map(({ p, hp, shield }) => `${side}/${p}: ${hp}+${shield}`),
      );
      expect(shown, `seed ${seed}`).toEqual(expected.sort());
      expect([onEnd.mock.calls.length, ...stillRunning()], `seed ${seed}`).toEqual([1, ...NOTHING]);
    }
  },
);

test.each([0, 1])(
  'at speed %i, replays that are closed at any moment end once and leave nothing',
  (speed) => {
    FightD.speed = speed;
    const random = seeded(`closing ${speed}`);
    for (let seed = 0; seed < REPORTS; seed++) {
      const onEnd = play(fightOf(seed).report);
      // Divided by the speed, so that a faster replay is cut off at a like stage and not mostly
      // after its end.
      clock.advance(Math.floor((random() * 14_000) / FightD.getSpeed()), FRAME);
      close();
      expect([onEnd.mock.calls.length, ...stillRunning()], `seed ${seed}`).toEqual([1, ...NOTHING]);
    }
  },
);
