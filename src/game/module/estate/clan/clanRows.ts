import type { Numeric } from '@/framework/helpers/rewards';

export interface ClanLvRow {
  id: number;
  name: string;
  /** The experience to the next level; below 1 at the last. */
  exp: number;
  /** How many disciples the clan can hold, and how much of its power item. */
  pupilnum: number;
  powerlimit: number;
  /** What the disciples offer each day. */
  daily: string;
  clanexp: number;
  pupilexp: number;
}

export interface ClanQualityRow {
  exp: number;
  icon: string;
  headicon: string;
  headicon2: string;
  attrparm: Numeric;
  firereward: string;
  textcolor: string;
  universal: number;
  promotion: string;
}

export interface ClanTypeRow {
  icon: string;
  show: number;
  forceparm: Numeric;
  trickparm: Numeric;
  charmparm: Numeric;
}

export interface PupilRow {
  name: string;
  icon: string;
  desc: string;
  quality: number;
  type: number;
  /** Ids of effects with ";" between them; "-1" for none. */
  talent: Numeric;
  initforce: Numeric;
  inittrick: Numeric;
  initcharm: Numeric;
  fragment: number;
  model: number;
  attackdesc: string;
  skillname: string;
}

/** A level of a building. Cost and time, in minutes, are those of the way to the next. */
export interface ClanBuildRow {
  type: number;
  level: number;
  /** The protection rooms that the level adds; what it is worth in the drill. */
  num?: number;
  effect?: Numeric;
  cost: string;
  time: number;
  desc: string;
}

export interface ClanPositionRow {
  id: number;
  name: string;
  unlock: number;
  addtion: Numeric;
}

export interface PupilLvRow {
  id: number;
  grade: number;
  name: string;
  exp: number;
  /** At the top of a grade: the fragments that lead to the next. */
  num?: number;
}

export interface ClanTaskRow {
  name: string;
  desc: string;
  difficulty: number;
  rewardshow: string;
  /** Minutes. */
  time: number;
  consume: string;
  clanexp: number;
  pupilexp: number;
  /** The fewest and the most disciples, with a comma between. */
  number: string;
  condition: string;
}

export interface ClanShopRow {
  id: number;
  type: number;
  reward: string;
  dedicate: string;
  limit: number;
  num: number;
  unlock: number;
  sort: number;
}

export interface ClanEffectRow {
  effecttype: number;
  value: Numeric;
  desc: string;
  desc2: string;
}

export interface HealthyRow {
  /** The minutes of a cure. */
  cost: number;
  effect: Numeric;
  effect3: Numeric;
  /** What the state does to protection, travels and door tasks. */
  desc2: string;
  desc3: string;
  desc4: string;
}

export interface AuraRow {
  quality: number;
  lv: number;
  attr: Numeric;
  /** The aura that fills the level; below 1 at the last. */
  limit: number;
  back?: string;
  aurasection: string;
}

export interface WakeupRow {
  quality: number;
  lv: number;
  star: number;
  attr: string;
  /** The fragments that lead to the next row. */
  num: number;
}

export interface PupilSkillRow {
  pupilid: number;
  level: number;
  wakeuplv: number;
  triggerid: number;
  desc: string;
}

export interface ClanTravelRow {
  id: number;
  name: string;
  /** Minutes. */
  time: number;
  showreward: string;
  unlock?: Numeric;
}
