import type { EaseFunction } from './Ease';
import { type Motion, TweenChain } from './TweenChain';

type Values = Readonly<Record<string, unknown>>;

/** A number waits so many milliseconds; a list reaches the values in that time, at once when it is 0. */
export type KeyframeStep = number | readonly [duration: number, values: Values, ease?: EaseFunction];

/** One part's way: its name, the values it starts from, then its steps. A part may have several rows. */
export type KeyframeRow = readonly [part: string | number, start: Values, ...steps: KeyframeStep[]];

export interface KeyframeOptions {
  /** How often each row runs, every row in its own length; true for ever. */
  loop?: boolean | number;
  /** Called when the last row has ended; not when it is stopped. */
  onEnd?: () => void;
}

/**
 * Plays a table of keyframes on the parts of a screen:
 *
 *     const GLOW = [
 *       ['ring', { alpha: 0, scale: 0.5 }, [800, { alpha: 1, scale: 1.1 }], [270, { alpha: 0 }]],
 *       ['star', { alpha: 0 }, 530, [540, { alpha: 0.5 }, Ease.quadOut], [0, { visible: false }]],
 *     ] as const satisfies KeyframeRow[];
 *     playKeyframes(this, GLOW, { loop: true });
 *
 * A part that a skin lacks is passed over. The handle's `finished` is true when all rows ended by themselves.
 */
export function playKeyframes<const Rows extends readonly KeyframeRow[]>(
  parts: { readonly [Part in Rows[number][0]]?: object } | readonly object[],
  rows: Rows,
  { loop, onEnd }: KeyframeOptions = {},
): Motion {
  const chains: Motion[] = [];
  let running = 0;
  const options = { loop, onEnd: () => --running || onEnd?.() };
  for (const [part, start, ...steps] of rows) {
    const target = (parts as Record<string | number, Record<string, number> | undefined>)[part];
    if (!target) continue;
    const chain = new TweenChain(target, options).set(start);
    for (const step of steps) {
      if (typeof step === 'number') chain.wait(step);
      else if (step[0] > 0) chain.to(step[1] as Record<string, number>, step[0], step[2]);
      else chain.set(step[1]);
    }
    chains.push(chain);
  }
  // Without any part the table still ends, so that nobody waits for it in vain.
  if (!chains.length) chains.push(new TweenChain({}, options));
  running = chains.length;
  const all = (act: (chain: Motion) => void) => () => chains.forEach(act);
  return {
    stop: all((chain) => chain.stop()),
    pause: all((chain) => chain.pause()),
    resume: all((chain) => chain.resume()),
    get finished() {
      return Promise.all(chains.map((chain) => chain.finished)).then((ends) => ends.every(Boolean));
    },
  };
}
