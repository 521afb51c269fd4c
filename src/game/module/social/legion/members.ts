import type { Look } from '@/common/figure/look';
import type { Rich } from '@/engine/text/Rich';
import { trRich } from '@/framework/tr';

const ONLINE = 958;
const MINUTES_AGO = 959;
const HOURS_AGO = 960;
const DAYS_AGO = 961;

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

export interface MemberRole extends Look {
  aid: number;
  n: string;
  /** Realm level and combat power. */
  l?: number;
  sc?: number;
  /** The badges beside the name. */
  isb?: boolean;
  iss?: boolean;
  isy?: boolean;
  blv?: number;
}

/** Somebody who asks to be admitted. */
export interface Applicant {
  aid: number;
  avo: MemberRole;
  /** Seconds offline; 0 while online. */
  cd: number;
}

export interface Member extends Applicant {
  /** One of `LegionJob`. */
  j: number;
  /** His contribution. */
  mc: number;
  /** When he joined. */
  t: number;
}

/** How long somebody has been away. */
export function offlineText(seconds: number): Rich {
  if (!seconds) return trRich(ONLINE);
  if (seconds < HOUR) return trRich(MINUTES_AGO, Math.max(1, Math.floor(seconds / MINUTE)));
  if (seconds < DAY) return trRich(HOURS_AGO, Math.floor(seconds / HOUR));
  return trRich(DAYS_AGO, Math.floor(seconds / DAY));
}

/** Who is online first, then the higher job, then the greater contribution. */
export function membersInOrder(members: readonly Member[]): Member[] {
  const away = ({ cd }: Member) => Number(Boolean(cd));
  return members
    .map((member) => ({ ...member, mc: member.mc ?? 0 }))
    .sort((one, other) => away(one) - away(other) || one.j - other.j || other.mc - one.mc);
}

export function countJob(members: readonly Member[], job: number): number {
  return members.filter(({ j }) => j === job).length;
}
