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
} as const;

/** The same for effects. */
export const Effect = {
  stun: FlyFontIds.vertigo,
  shield: FlyFontIds.shield,
  seal: FaBaoHit.sealed,
  heal: 6001,
  burn: 6002,
  rebirth: 6003,
} as const;
