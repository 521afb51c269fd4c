import type { Sound } from '@pixi/sound';
import { PixiSoundChannel } from './PixiSoundChannel';
import type { SoundChannel, SoundFile, SoundOptions, SoundPlayer } from './SoundPlayer';

type Library = typeof import('@pixi/sound');

/** Plays sounds in a browser, which keeps them silent until the player first touches the page. */
export class PixiSoundPlayer implements SoundPlayer {
  #library: Promise<Library | undefined> | undefined;
  #unpacked = new WeakMap<SoundFile, Promise<Sound | undefined>>();

  play(file: SoundFile, { loops = 1, volume = 1 }: SoundOptions = {}): SoundChannel {
    const channel = new PixiSoundChannel(volume);
    void this.#unpack(file).then((sound) => sound && channel.play(sound, loops || Number.POSITIVE_INFINITY));
    return channel;
  }

  /** Unpacking a long piece of music takes a while, so it is done once for as long as the file is in memory. */
  #unpack(file: SoundFile): Promise<Sound | undefined> {
    let sound = this.#unpacked.get(file);
    if (!sound) {
      sound = this.#load()
        .then((library) => library && unpack(library, file))
        .catch((error) => void console.warn(`sound "${file.url}" can't be played:`, error));
      this.#unpacked.set(file, sound);
    }
    return sound;
  }

  /** The library opens the page's audio as soon as it is imported, so that waits for the first sound. */
  #load(): Promise<Library | undefined> {
    this.#library ??= import('@pixi/sound').catch((error) => void console.warn('no sound here:', error));
    return this.#library;
  }
}

function unpack({ Sound }: Library, { bytes }: SoundFile): Promise<Sound> {
  return new Promise((resolve, reject) => {
    Sound.from({
      // A copy, since unpacking takes the buffer away from its owner.
      source: bytes.slice().buffer,
      preload: true,
      loaded: (error, sound) => (sound ? resolve(sound) : reject(error)),
    });
  });
}
