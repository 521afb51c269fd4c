/** The sides of a report. */
export const FightObjSide = { ATK: 1, DEF: 2 } as const;

/** What a unit of a battle is. */
export const FightBodyType = {
  avatar: 1,
  npc: 2,
  pet: 3,
  child: 4,
  boss: 5,
  disciple: 6,
  god: 7,
  faBao: 8,
} as const;

export interface FightUnit {
  /** The role's id, or for others than avatars the row of their table. */
  id: number;
  /** One of `FightBodyType`. */
  ty: number;
  n: string;
  /** The most blood, and how much there is at the start. */
  thp: number;
  hp: number;
  /** One of `AvaGender`, for avatars. */
  gen?: number;
}

export interface FightArmy {
  us: readonly FightUnit[];
}

/** A battle as the server has fought it. */
export interface FightReport {
  ws?: readonly unknown[];
  /** The armies that attack and those that defend. */
  aas?: readonly FightArmy[];
  pas?: readonly FightArmy[];
  /** The roles that attack. */
  ais?: readonly number[];
  /** 1 when the attackers have won. */
  v?: number | boolean;
  /** The picture of the field; the module that hands over the report sets it. */
  bgStr?: string;
}
