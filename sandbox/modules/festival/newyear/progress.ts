import { eventState } from '@sandbox/events';
import type { Player } from '@sandbox/module';
import { person } from '@sandbox/people';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { GridPos } from '@/common/map/GridPos';
import { CARDS, GRADES, tasks } from './tables';

export const ID = ActivityIds.newyear;

export interface Hunt {
  mons: { uid: number; tid: number; pos: GridPos; talk: number }[];
  my: GridPos;
  exit: GridPos;
  have: number;
  kn: number;
  hp: number;
  thp: number;
}

/** A red bag of somebody else, from which so many have taken. */
export function redBag(uid: number, type: number, grade: 0 | 1 | 2 | 3, takers: number) {
  const { tid, total, sum } = GRADES[grade];
  const took = Array.from({ length: takers }, (_, place) => ({
    taker: person(20 + place),
    num: sum / total + (place % 2 ? 2 : -2),
    time: Date.now() - (takers - place) * 47_000,
  }));
  return { uid, type, tid, total, took, sender: person(uid % 100) };
}

export type RedBag = ReturnType<typeof redBag>;

/** The third day, with the second one missed, and something to do on every page. */
export const firstProgress = {
  now: 3,
  days: [1],
  num: 30,
  xq: 40,
  take: 0,
  recharge: 60,
  consume: 200,
  recGot: [] as number[],
  costGot: [] as number[],
  ab: {} as Record<number, number>,
  ae: {} as Record<number, number>,
  cs: {} as Record<number, number>,
  mvos: [
    { id: 1, t: 1, p: 1, f: 1, g: 0 },
    { id: 2, t: 2, p: 1, f: 0, g: 0 },
    { id: 3, t: 3, p: 0, f: 0, g: 0 },
  ],
  mapVo: undefined as Hunt | undefined,
  cvo: [0, 4, 1].map((card, place) => ({ uid: place + 1, fvo: person(place + 4), tid: Number(CARDS[card]) })),
  begTid: 0,
  begNum: 0,
  moneyVos: [redBag(1, 1, 0, 2), redBag(2, 1, 2, 4), redBag(3, 1, 1, 0), redBag(4, 1, 0, 5)],
};

export const progress = (player: Player) => eventState<typeof firstProgress>(player, ID);

/** Counts something that the player has done for a task, and returns the task's record if that is news. */
export function countDeed(player: Player, id: number): (typeof firstProgress)['mvos'] {
  const record = progress(player).mvos.find((each) => each.id === id);
  const task = tasks.find((each) => each.id === id);
  if (!record || !task || record.f) return [];
  record.p += 1;
  record.f = Number(record.p >= task.target);
  return [record];
}
