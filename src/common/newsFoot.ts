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

/**
 * How far below the top of the stage gains and changes of combat power are told at the lowest. Who asks may be a popup
 * himself.
 */
export function newsFoot(asker?: Container): number {
  const screens = [...LayerManager.UI_Main.children, ...LayerManager.UI_Popup.children];
  return screens.some((screen) => screen !== asker) ? TITLE : stage.height - LOTUS;
}
