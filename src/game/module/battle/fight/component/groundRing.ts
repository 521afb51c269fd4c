import { Graphics, GraphicsContext } from 'pixi.js';
import type { Side } from '@/common/fight/FightReport';
import { Palette } from '@/engine/Palette';
import { FightUtils } from '../FightUtils';

const [ACROSS, DEEP] = [66, 17];
const ringOf = (color: number) =>
  new GraphicsContext()
    .ellipse(0, 0, ACROSS, DEEP)
    .fill({ color, alpha: 0.32 })
    .stroke({ color, alpha: 0.9, width: 2.5 });
const FOE = ringOf(Palette.shortOnInk);
const OWN = ringOf(Palette.jadeLight);

/** The light on the ground around somebody's feet, in the colour of his side. */
export function groundRing(side: Side): Graphics {
  return new Graphics(FightUtils.ofHalf([FOE, OWN], side));
}
