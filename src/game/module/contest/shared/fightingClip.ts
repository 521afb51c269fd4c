import type { Container } from 'pixi.js';
import type { BasePart } from '@/framework/view/BasePart';

/** Plays the clip of a match that is being fought, with its middle on the place. */
export function showFighting(owner: Pick<BasePart, 'clip'>, place: Container): void {
  owner.clip(place, 'qxzb_mc_qjxz', { x: -100, y: -109.5 });
}
