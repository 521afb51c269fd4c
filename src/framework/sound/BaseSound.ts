import { resources } from '@/engine/loader/resources';
import type { SoundFile } from '@/engine/sound/SoundPlayer';

/** Brings sounds by resource name. The loader frees those that were not played for a while. */
export abstract class BaseSound {
  readonly #loading = new Set<string>();

  /** A sound that was not there when it was asked for has arrived. */
  abstract loadedPlay(name: string): void;

  /** Whether the sound may be freed once it is idle. */
  checkCanClear(_name: string): boolean {
    return true;
  }

  /** The sound if it is in memory; else it is loaded, and `loadedPlay` hears of it. */
  protected getSound(name: string): SoundFile | undefined {
    if (!this.checkCanClear(name)) resources.hold(name);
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
}
