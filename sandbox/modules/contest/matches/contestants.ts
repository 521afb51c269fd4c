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

/** A fight between two, which looks the same each time. The player leads his own troop. */
export function watchedFight(player: Player, one: Contestant, other: Contestant, won: boolean) {
  const role = ({ aid, n = '', ge = 1 }: Contestant) => ({ aid, n, ge });
  const wish = { seed: `${one.aid}:${other.aid}`, ground: 'paving_heaven' } as const;
  if (other.aid === player.aid)
    return fightReport(player, { ...wish, foe: role(one), defends: true, won: !won });
  const others = one.aid !== player.aid && { hero: role(one) };
  return fightReport(player, { ...wish, ...others, foe: role(other), won });
}

export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
