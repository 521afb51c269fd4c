import { fightReport } from '@sandbox/fights/fightReport';
import type { Player } from '@sandbox/module';
import { ownLook, person } from '@sandbox/people';
import type { Contestant } from '@/game/module/contest/shared/Contestant';

/** The servers of the war zone. */
export const SERVERS = ['S1', 'S2', 'S3', 'S4', 'S5', 'S6'];

export function contestant(index: number): Contestant {
  return { ...person(index), alias: SERVERS[index % SERVERS.length] };
}

/** The player as the others see him. */
export function ownContestant(player: Player): Contestant {
  return { ...ownLook(player), alias: `S${player.server}` };
}

/** A fight between two others, which looks the same each time. */
export function watchedFight(player: Player, one: Contestant, other: Contestant, won: boolean) {
  const role = ({ aid, n = '', ge = 1 }: Contestant) => ({ aid, n, ge });
  return fightReport(player, {
    hero: role(one),
    foe: role(other),
    won,
    seed: `${one.aid}:${other.aid}`,
    ground: 'paving_heaven',
  });
}

export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
