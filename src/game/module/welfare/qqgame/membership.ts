import { type Numeric, toNumber } from '@/framework/helpers/rewards';

/** The player's blue diamond; a field is absent until the host or the server has told of it. */
export interface BlueMembership {
  isBlue?: boolean;
  isLuxury?: boolean;
  isYear?: boolean;
  blueLv?: number;
  /** The server hasn't confirmed the last report. */
  isUnreported?: boolean;
}

/** What the host says of it; 1 is yes. */
export interface HostMembership {
  is_blue_vip?: Numeric;
  is_super_blue_vip?: Numeric;
  is_blue_year_vip?: Numeric;
  blue_vip_level?: Numeric;
}

export function isMember({ isBlue, isLuxury }: BlueMembership): boolean {
  return Boolean(isBlue || isLuxury);
}

/** Takes in the host's answer, and tells whether it differed from what was held. */
export function takeHostAnswer(held: BlueMembership, answer: HostMembership): boolean {
  const isBlue = Number(answer.is_blue_vip) === 1;
  const isLuxury = Number(answer.is_super_blue_vip) === 1;
  const isYear = Number(answer.is_blue_year_vip) === 1;
  const blueLv = toNumber(answer.blue_vip_level);
  const differs =
    held.isBlue !== isBlue || held.isLuxury !== isLuxury || held.isYear !== isYear || held.blueLv !== blueLv;
  const becomesLuxury = isLuxury && !held.isLuxury;
  Object.assign(held, { isBlue: isBlue && !becomesLuxury, isLuxury, blueLv });
  if (held.isYear !== isYear) held.isYear = isYear && isMember(held);
  return differs;
}
