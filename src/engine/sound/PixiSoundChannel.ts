import type { IMediaInstance, Sound } from '@pixi/sound';
import type { SoundChannel } from './SoundPlayer';

/** One playing of a sound, from before the sound is loaded. */
export class PixiSoundChannel implements SoundChannel {
  #volume: number;
  #isStopped = false;
  #playing: IMediaInstance | undefined;

  constructor(volume: number) {
    this.#volume = volume;
  }

  get volume(): number {
    return this.#volume;
  }
  set volume(value: number) {
    this.#volume = value;
    if (this.#playing) this.#playing.volume = value;
  }

  /** Plays the sound so many times, unless the channel has been stopped while the sound was loaded. */
  play(sound: Sound, loops: number): void {
    if (this.#isStopped) return;
    this.#playing = sound.play({
      volume: this.#volume,
      loop: loops === Number.POSITIVE_INFINITY,
      complete: () => {
        // The library uses the instance again for another playing, which this channel must not touch.
        this.#playing = undefined;
        if (loops > 1) this.play(sound, loops - 1);
      },
    }) as IMediaInstance;
  }

  stop(): void {
    this.#isStopped = true;
    this.#playing?.stop();
    this.#playing = undefined;
  }
}
