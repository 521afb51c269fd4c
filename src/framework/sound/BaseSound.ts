import { clock } from '@/engine/clock';
import { resources } from '@/engine/loader/resources';
import type { SoundFile } from '@/engine/sound/SoundPlayer';

/** Milliseconds after which a sound that nobody plays is freed. */
const CLEAR_TIME = 180_000;

/** Brings sounds by resource name and frees those that were not played for a while. */
export abstract class BaseSound {
  readonly #lastPlayed = new Map<string, number>();
  readonly #loading = new Set<string>();

  /** A sound that was not there when it was asked for has arrived. */
  abstract loadedPlay(name: string): void;

  /** Whether the sound may be freed once it is idle. */
  checkCanClear(_name: string): boolean {
    return true;
  }

  /** The sound if it is in memory; else it is loaded, and `loadedPlay` hears of it. */
  protected getSound(name: string): SoundFile | undefined {
    this.#lastPlayed.set(name, clock.now());
    this.#clear();
    const sound = resources.getRes<SoundFile>(name);
    if (!sound) void this.#load(name);
    return sound;
  }

  async #load(name: string): Promise<void> {
    if (this.#loading.has(name)) return;
    this.#loading.add(name);
    const sound = await resources.getResAsync(name);
    this.#loading.delete(name);
    if (sound) this.loadedPlay(name);
  }

  #clear(): void {
    for (const [name, time] of this.#lastPlayed) {
      if (clock.now() - time <= CLEAR_TIME || !this.checkCanClear(name)) continue;
      this.#lastPlayed.delete(name);
      resources.destroyRes(name);
    }
  }
}
