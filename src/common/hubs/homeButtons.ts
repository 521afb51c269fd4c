import type { EffectDescriptor } from '@/framework/effects/descriptors';

/** A button beside the icons of the home screen: most show on some channels or to some players only. */
interface HomeButton {
  /** The light that it wears for as long as it shows. */
  glow?: EffectDescriptor;
  isShown?(): boolean;
  tap(): void;
}

/**
 * Those buttons by the names of their parts; each module files its own.
 * @filledBy Home, Arena, VideoReward, QQProgram
 */
export const homeButtons = new Map<
  'helpBtn' | 'addBtn' | 'playerBtn' | 'videoBtn' | 'qqBtn' | 'oppoBtn' | 'ttKefuBtn',
  HomeButton
>();
