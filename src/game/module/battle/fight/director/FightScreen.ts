import type { Container, RenderLayer } from 'pixi.js';

/** What the director needs of the screen that he plays on. */
export interface FightScreen {
  /** The units, and under them the formations of both halves. */
  readonly objGrp: Container;
  /** Draws the names and bars of all units over all figures. They stay parts of their units. */
  readonly labelLayer: RenderLayer;
  readonly leftCircleGrp: Container;
  readonly rightCircleGrp: Container;
  /** Bullets, hits and skills lie over the units, texts over those. */
  getSkillLayer(): Container;
  getToastLayer(): Container;
  shockGround(): void;
  /** Both count from 1. */
  showRound(round: number, wave: number, waves: number): void;
  /** The battle has been played to its end. */
  onPlayEnd(): void;
}
