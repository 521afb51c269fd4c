import { clipData } from '@/engine/motion/MovieClip';
import type { Undo } from '@/framework/view/Lifetime';

/** Loads a movie clip ahead and keeps it until the screen or scope ends. */
export function keepLoaded(owner: { own(undo: Undo): Undo }, source: string) {
  const entry = clipData.take(source);
  owner.own(() => clipData.release(entry));
  return entry;
}
