import type { Player } from '@sandbox/module';
import type { TalentRecord } from '@/game/module/estate/beast/BeastModel';
import type { ShownBeast } from '@/game/module/estate/beast/duel/DuelDataVo';

export interface Beast {
  uid: number;
  tid: number;
  lv: number;
  exp: number;
}

export interface Workshop {
  beasts: Beast[];
  lastUid: number;
  trs: Record<number, TalentRecord>;
  tacs: { cid: number; pos: number; level: number }[];
}

/** Uids by position. */
export type Places = Record<number, number>;

export interface Team {
  sm: Places;
  /** Where it is out, and since when in milliseconds. */
  out?: { eid: number; rid: number; since: number } | undefined;
}

/** A point that another player holds; `holder` counts among the made-up people. */
export interface HeldPoint {
  eid: number;
  rid: number;
  holder: number;
}

/** What trial, duel and exploration remember of a player. */
export interface Modes {
  trial: { sm: Places; rn: number; rbn: number };
  duel: {
    sm: Places;
    rn: number;
    jdjf: number;
    ex: Record<number, number>;
    firstOpponent: number;
    recoversAt: number;
  };
  explore: { rn: number; rbn: number; ex: Record<number, number>; hps: Record<number, number> };
  healedAt: number;
  teams: Record<number, Team>;
  held: HeldPoint[];
  events: Record<number, object[]>;
  snatches: object[];
}

/** The uids that stand in any line-up. */
export function linedUp(player: Player): number[] {
  const { trial, duel, teams } = player.stateOf<Modes>('beastModes');
  return [trial, duel, ...Object.values(teams)].flatMap(({ sm }) => Object.values(sm));
}

/** The player's beasts in a line-up, with their blood where that counts. */
export function unitsOf(
  player: Player,
  sm: Places,
  hps: Record<number, number> = {},
): Required<ShownBeast>[] {
  const { beasts } = player.stateOf<Workshop>('beast');
  return Object.entries(sm).flatMap(([p, uid]) => {
    const beast = beasts.find((one) => one.uid === uid);
    return beast ? { p: Number(p), tid: beast.tid, lv: beast.lv, hp: hps[uid] ?? 1 } : [];
  });
}

/** The line-up of a made-up player. */
export function unitsOfPerson(index: number): Required<ShownBeast>[] {
  return Array.from({ length: 2 + (index % 3) }, (_, place) => ({
    p: place + 1,
    tid: ((index + place) % 4) + 1,
    lv: index % 3,
    hp: 1,
  }));
}
