import type { Numeric } from '@/framework/helpers/rewards';

/** The sides of a report. On the field the same numbers mean the viewer's side and the other one. */
export const FightObjSide = { ATK: 1, DEF: 2 } as const;
export type Side = (typeof FightObjSide)[keyof typeof FightObjSide];

/** What a unit of a battle is; also whose a skill is, in the `skillbelongto` of its row. */
export const FightBodyType = {
  avatar: 1,
  npc: 2,
  faBao: 3,
  child: 4,
  boss: 5,
  disciple: 6,
  god: 7,
  pet: 8,
} as const;

/** What an effect without targets does. */
export const FightET = {
  counterattack: 1,
  escape: 2,
  fill: 3,
  revive: 4,
  all_revive: 5,
  lvbu_revive: 6,
} as const;

/** The kinds of floating texts. The last four are ids of effects too. */
export const FlyFontIds = {
  plain: 0,
  dodge: 1,
  block: 2,
  baoji: 3,
  baojiAndCross: 4,
  cross: 5,
  huixin: 6,
  hxct: 7,
  hxgd: 8,
  vertigo: 101,
  confusion: 102,
  frozen: 103,
  shield: 104,
} as const;

/** Ids of effects that mean something else on a magic treasure. */
export const FaBaoHit = { dodged: 0, knockedAway: 110, sealed: 2001 } as const;

/** The modes whose monsters look different. */
export const FightScene = { ladder: 10, worldBoss: 12, campBattle: 35, tombHunt: 39 } as const;

/** The slots beside those from 1 to 8. */
export const FightSlot = { faBao: 13, disciple: -1 } as const;

type Flag = boolean | number;

/** A side of the report and a slot. */
export interface FightPlace {
  s?: number;
  p?: number;
}

export interface FightUnit {
  /** The role's id, or for others than avatars the row of their table. */
  id: number;
  /** One of `FightBodyType`. */
  ty: number;
  n?: string;
  /** Its slot: 1 to 8, or one of `FightSlot`. */
  p?: number;
  /** The most blood, and how much there is at the start. */
  thp?: number;
  hp?: number;
  /** Avatars: the gender, the soul treasure that possesses them, and whether it shows its quality. */
  gen?: number;
  sot?: number;
  smm?: Flag;
  /** The figure of the flying sword. */
  swd?: number;
  /** The badge of a member. */
  isb?: Flag;
  iss?: Flag;
  isy?: Flag;
  blv?: number;
  /** Magic treasures: in which of four rounds it serves. */
  r?: number;
}

export interface FightArmy {
  us: readonly FightUnit[];
  /** Reserves by slot. */
  pus?: Readonly<Record<number, readonly FightUnit[]>>;
  /** The disciples that can be summoned. */
  dus?: readonly FightUnit[];
  /** The soul treasure of the intro, and its power. */
  pa?: { sd?: number; ss?: number };
  /** The formation's type and level. */
  clvo?: { t: number; clv: number };
}

/** How a blow landed: missed, critical, on the heart, parried, piercing, and whether it knocks back. */
export interface FightBlow {
  m?: Flag;
  c?: Flag;
  f?: Flag;
  par?: Flag;
  ppt?: Flag;
  ep?: Flag;
}

export interface FightDefender extends FightPlace, FightBlow {
  /** The blood lost. */
  d?: number;
  es?: readonly FightEffect[];
}

export interface FightTarget extends FightPlace, FightBlow {
  /** The row of the effect, and what is appended to the name of its clip. */
  eid?: number;
  ef?: string;
  /** Takes the lasting effect off. */
  rm?: Flag;
  /** The shield afterwards. */
  sd?: number;
  /** The attribute that changes, and by how much. */
  av?: { k: number; v: number };
  /** What catches a unit that falls of it, and what follows in any case. */
  ts?: readonly FightEffect[];
  es?: readonly FightEffect[];
  /** On a magic treasure: the round of the one that is hit. */
  ro?: number;
}

/** Its place is that of the unit that causes it, strikes back, escapes, is replaced or revives. */
export interface FightEffect extends FightPlace {
  /** A passive skill. */
  sk?: number;
  ts?: readonly FightTarget[];
  /** One of `FightET`. */
  et?: number;
  /** The blood of the one who revives; everybody who does, for `all_revive`; the effect that shows on them. */
  hp?: number;
  us?: readonly (FightPlace & { hp: number })[];
  eid?: number;
  /** The counterattack. */
  ca?: { sk?: number; s?: number; ts?: readonly FightTarget[] };
}

export interface FightAttack {
  ds?: readonly FightDefender[];
  /** Effects before the attack, and those that come with it. */
  atbes?: readonly FightEffect[];
  ates?: readonly FightEffect[];
}

/** A unit's turn. */
export interface FightOrder {
  /** The side and the slot of who acts, and his skill. */
  as: number;
  ap: number;
  ask?: number;
  ats?: readonly FightAttack[];
  /** Effects before it moves. */
  abes?: readonly FightEffect[];
  /** The disciple that is summoned for it. */
  dsp?: number;
}

export interface FightWave {
  /** Which of the attacking and of the defending armies meet. */
  ai: number;
  pi: number;
  /** The rounds with their orders. */
  rs?: readonly { os?: readonly FightOrder[] }[];
}

/** A battle as the server has fought it. */
export interface FightReport {
  ws?: readonly FightWave[];
  /** The armies that attack and those that defend. */
  aas?: readonly FightArmy[];
  pas?: readonly FightArmy[];
  /** The roles that attack. */
  ais?: readonly number[];
  /** 1 when the attackers have won. */
  v?: Flag;
  /** 1 when the soul treasures meet first. */
  bt?: number;
  /** One of `FightScene`, or any other number. */
  sl?: number;
  log?: string;
  /** The picture of the field. Many modules set it when they hand over the report; elsewhere the server may. */
  bgStr?: string;
  /** Set by that module too: `k` stars for a victory within `v` rounds, three times. */
  stars?: readonly { k: Numeric; v: Numeric }[];
}

/** How the bosses of a battle look, where that isn't the usual. */
export interface BossSkin {
  skinId: Numeric;
  scale?: Numeric;
}
