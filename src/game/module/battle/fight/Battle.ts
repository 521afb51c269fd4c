import type { SkillRow } from '@/common/config/SkillConfig';
import type { Side } from '@/common/fight/FightReport';

// A battle as the director plays it. Nothing is missing in it, and its sides are those of the field: 1 is the viewer's.

export interface Place {
  side: Side;
  slot: number;
}

export interface Fighter {
  id: number;
  /** One of `FightBodyType`. */
  kind: number;
  name: string;
  slot: number;
  blood: number;
  maxBlood: number;
  isMale: boolean;
  soulTreasure?: number;
  isAwakened: boolean;
  sword?: number;
  badge: [isBlue: boolean, isLuxury: boolean, isYear: boolean, level: number | undefined];
  /** Of a magic treasure: in which of four rounds it serves. */
  round?: number;
}

export interface Formation {
  type: number;
  level: number;
}

export interface Army {
  fighters: readonly Fighter[];
  treasures: readonly Fighter[];
  disciples: readonly Fighter[];
  reserves: ReadonlyMap<number, readonly Fighter[]>;
  formation?: Formation;
}

/** What a blow does to the one it is aimed at. */
export interface Blow {
  /** One of `FlyFontIds`. */
  font: number;
  damage: number;
  knocksBack: boolean;
  /** What follows it; revivals among them catch the one who falls. */
  effects: readonly Effect[];
}

export interface Defender extends Place, Blow {}

export interface Target extends Place {
  effectId?: number;
  clipSuffix: string;
  /** The lasting effect comes off. */
  removes: boolean;
  shield?: number;
  change?: { attribute: number; value: number };
  /** What catches the unit if it falls of the change. */
  rescues: readonly Effect[];
  nested: readonly Effect[];
  /** On a magic treasure: the round of the one that is hit. */
  round?: number;
}

export interface Revival {
  kind: 'revive';
  /** Without a place it is the unit that has just fallen. */
  units: readonly { place?: Place; blood?: number }[];
  effectId?: number;
}

export interface Counterattack {
  kind: 'counterattack';
  striker: Place;
  skill?: SkillRow;
  blow?: Blow;
}

export interface Effect {
  passive?: { skill: SkillRow; owner?: Place };
  targets: readonly Target[];
  deed?: Revival | Counterattack | { kind: 'escape' | 'fill'; place: Place };
}

export interface Attack {
  defenders: readonly Defender[];
  /** Effects before the attack, and those that come with it. */
  before: readonly Effect[];
  during: readonly Effect[];
}

/** A unit's turn. */
export interface Order {
  actor: Place;
  skill?: SkillRow;
  attacks: readonly Attack[];
  /** Effects before the actor moves. */
  before: readonly Effect[];
  /** The id of the disciple who is summoned for it. */
  disciple?: number;
}

export interface Wave {
  /** An army that stays on the field is the same object as in the wave before. */
  armies: Readonly<Record<Side, Army>>;
  rounds: readonly (readonly Order[])[];
}

export interface SoulTreasure {
  id: number;
  power: number;
}

export interface Battle {
  waves: readonly Wave[];
  scene?: number;
  /** The soul treasures that meet before the first wave, if they do. */
  duel?: Readonly<Record<Side, SoulTreasure | undefined>>;
}
