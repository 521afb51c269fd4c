import { liveTweens, TweenChain, type TweenOptions } from './TweenChain';

/**
 * Starts changing an object over time:
 * `tween(image, { loop: true }).set({ alpha: 0 }).to({ alpha: 1 }, 300, Ease.quadOut).wait(200)`.
 * Any number of any object will do: places, layout constraints, scroll positions, a plain `{ part: 0 }`.
 */
export function tween<Target extends object>(
  target: Target,
  options?: TweenOptions<Target>,
): TweenChain<Target> {
  return new TweenChain(target, options);
}

/** Stops whatever changes these objects; they stay as they are. */
export function removeTweens(...targets: (object | undefined)[]): void {
  for (const target of targets) {
    for (const chain of (target && liveTweens().get(target)) ?? []) chain.stop();
  }
}

export function removeAllTweens(): void {
  removeTweens(...liveTweens().keys());
}
