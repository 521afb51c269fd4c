import type { SoundChannel, SoundFile } from '@/engine/sound/SoundPlayer';
import { soundPlayer } from '@/engine/sound/sound';
import { BaseSound } from './BaseSound';

/** Plays sound effects once each, any number at a time. */
export class SoundEffects extends BaseSound {
  #volume = 1;

  play(name: string): void {
    this.playSound(this.getSound(name));
  }

  playSound(sound: SoundFile | undefined): SoundChannel | undefined {
    if (sound) return soundPlayer().play(sound, { loops: 1, volume: this.#volume });
    console.warn('Effect playSound parms: ', sound);
    return undefined;
  }

  /** Plays and returns the channel, so that the guide can stop it; nothing while the sound is being loaded. */
  guidePlay(name: string): SoundChannel | undefined {
    return this.playSound(this.getSound(name));
  }

  /** The volume of what is played from now on. */
  setVolume(volume: number): void {
    this.#volume = volume;
  }

  override loadedPlay(name: string): void {
    this.play(name);
  }
}
