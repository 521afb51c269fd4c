import type { Container } from 'pixi.js';
import { stage } from '@/engine/Stage';
import { LayerManager } from '@/framework/view/layers';

/** Over the title of a screen, which nobody watches or taps. */
const TITLE = 184;
/**
 * The home screen tells the player's name and realm up there. So far above its foot lies the lotus, between the word that
 * celebrates a new realm and the button that leads to the next.
 */
const LOTUS = 410;

/** Gains begin so far above the middle, where toasts may answer the same tap. */
const TOASTS = 100;

const isHome = (asker?: Container) =>
  [...LayerManager.UI_Main.children, ...LayerManager.UI_Popup.children].every((screen) => screen === asker);

/** How far below the top of the stage a change of combat power is told at the lowest. Who asks may be a popup himself. */
export const powerFoot = (asker: Container) => (isHome(asker) ? stage.height - LOTUS : TITLE);

/** The same for gains. They are what the player has tapped for, so he reads them where he looks. */
export function gainsFoot(): number {
  return isHome() ? stage.height - LOTUS : stage.height / 2 - TOASTS;
}
