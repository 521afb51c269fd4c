import type { MovieClip } from '@/engine/motion/MovieClip';
import type { Skeleton } from '@/engine/motion/Skeleton';
import type { Scope } from '@/framework/view/Scope';

/** Milliseconds for which a battle waits for a clip or a skeleton. */
export const PATIENCE = 2000;

export interface PlayOptions {
  /** The animation; the first unless told. */
  part?: string;
  onStart?: () => void;
  onEnd?: () => void;
}

/** Plays a clip or skeleton once. Both callbacks come, in their order, also when it can't be had or takes too long. */
export function playOnce(
  scope: Scope,
  player: MovieClip | Skeleton,
  source: string,
  { part, onStart, onEnd }: PlayOptions,
): void {
  const calls = [onStart, onEnd];
  const callUntil = (left: number) => {
    giveUp();
    while (calls.length > left && !scope.isEnded) calls.shift()?.();
  };
  const giveUp = scope.every(PATIENCE, () => callUntil(0), 1);
  player.once('load', () => callUntil(1));
  player.once('end', () => callUntil(0));
  player.source = source;
  player.play(part, 1);
}
