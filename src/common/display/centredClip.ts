import type { EffectOptions } from '@/framework/effects/EffectOptions';

/** Options that put the middle of a clip on its place. */
export const CENTRED: EffectOptions = {
  completeFunc: (clip) => clip.pivot.set(clip.width / 2, clip.height / 2),
};

/** The same for a clip that shines. */
export const CENTRED_LIGHT: EffectOptions = { ...CENTRED, blendMode: 'add' };
