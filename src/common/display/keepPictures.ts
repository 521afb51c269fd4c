import { resources } from '@/engine/loader/resources';
import type { Undo } from '@/framework/view/Lifetime';

/** Loads pictures ahead, after what is to be seen at once, and keeps them until the screen or scope ends. */
export function keepPictures(owner: { own(undo: Undo): Undo }, names: readonly string[]): void {
  for (const name of names) owner.own(resources.hold(name));
  void resources.loadAll(names, 0);
}
