import { FaBaoHit, FlyFontIds } from '@/common/fight/FightReport';

/** The rows of skills that made-up battles use. */
export const Skill = {
  blow: 6001,
  swordDance: 6002,
  dart: 6003,
  fireRain: 6004,
  treasure: 6005,
  riposte: 6006,
  ironSkin: 6007,
  rebirth: 6008,
  spring: 6009,
  claws: 6010,
} as const;

/** The same for effects. */
export const Effect = {
  stun: FlyFontIds.vertigo,
  shield: FlyFontIds.shield,
  seal: FaBaoHit.sealed,
  heal: 6001,
  burn: 6002,
  rebirth: 6003,
  poison: 6004,
  /** Shows that a blow was a critical one. */
  critical: 6005,
  /** Shows that somebody has fallen for good. */
  parting: 6006,
} as const;
