import { Easing } from '@tweenjs/tween.js';

/** Turns the part of the time that has passed (0 to 1) into the part of the way that is done. */
export type EaseFunction = (amount: number) => number;

type Family<Name extends string> = Record<`${Name}${'In' | 'Out' | 'InOut'}`, EaseFunction>;

/** The ways to get from one value to the next: `Ease.quadOut` starts fast and arrives slowly. */
export const Ease = {
  linear: Easing.Linear.None,
  ...family('quad', Easing.Quadratic),
  ...family('cubic', Easing.Cubic),
  ...family('quart', Easing.Quartic),
  ...family('quint', Easing.Quintic),
  ...family('sine', Easing.Sinusoidal),
  ...family('expo', Easing.Exponential),
  ...family('circ', Easing.Circular),
  ...family('back', Easing.Back),
  ...family('bounce', Easing.Bounce),
  ...family('elastic', Easing.Elastic),
} satisfies Record<string, EaseFunction>;

export type EaseName = keyof typeof Ease;

function family<Name extends string>(
  name: Name,
  { In, Out, InOut }: { In: EaseFunction; Out: EaseFunction; InOut: EaseFunction },
): Family<Name> {
  return { [`${name}In`]: In, [`${name}Out`]: Out, [`${name}InOut`]: InOut } as Family<Name>;
}
