import type { SoundChannel, SoundFile } from '@/engine/sound/SoundPlayer';
import { soundPlayer } from '@/engine/sound/sound';
import { BaseSound } from './BaseSound';

/** Plays the background music, one piece at a time. */
export class SoundBg extends BaseSound {
  /** How many times the next piece plays; 0 is for ever. */
  loops = 0;
  #currBg = '';
  #channel: SoundChannel | undefined;
  #volume = 1;

  /** Replaces the music; the piece that is playing already just goes on. */
  play(name: string): void {
    if (name === this.#currBg) return;
    this.stop();
    this.#currBg = name;
    this.playSound(this.getSound(name));
  }

  playSound(sound: SoundFile | undefined): void {
    if (sound) this.#channel = soundPlayer().play(sound, { loops: this.loops, volume: this.#volume });
    else console.warn('Bg playSound parms: ', sound);
  }

  stop(): void {
    this.#channel?.stop();
    this.#channel = undefined;
    this.#currBg = '';
  }

  setVolume(volume: number): void {
    this.#volume = volume;
    if (this.#channel) this.#channel.volume = volume;
  }

  /** Music that was replaced while it was loaded doesn't start. */
  override loadedPlay(name: string): void {
    if (name === this.#currBg) this.playSound(this.getSound(name));
  }

  override checkCanClear(_name: string): boolean {
    return false;
  }
}
