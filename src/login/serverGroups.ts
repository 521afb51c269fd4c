import type { AccountRecord, ServerRecord } from '@/framework/loginState';
import type { ServerGroup } from './LoginServerTab';
import { tr } from './startTexts';

const GROUP_SIZE = 10;

/** The tabs of the server list: the player's own servers if there are any, the newest, then all by tens, newest first. */
export function serverGroups({ plserver, newServer, rl, played = [] }: AccountRecord): ServerGroup[] {
  const withRole = new Set([...rl, ...played].map(({ sid }) => String(sid)));
  const mine = plserver.filter(({ id }) => withRole.has(String(id)));
  const groups: ServerGroup[] = [];
  if (mine.length) groups.push({ name: tr(26), servers: mine });
  if (newServer) groups.push({ name: tr(17), servers: [newServer] });
  const tens: ServerGroup[] = [];
  for (let from = 0; from < plserver.length; from += GROUP_SIZE) {
    const servers: ServerRecord[] = plserver.slice(from, from + GROUP_SIZE);
    tens.unshift({ name: `${from + 1}-${from + GROUP_SIZE}服`, servers });
  }
  groups.push(...tens);
  groups.at(-1)!.isLast = true;
  return groups;
}
