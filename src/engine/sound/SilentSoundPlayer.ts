import type { SoundChannel, SoundFile, SoundOptions, SoundPlayer } from './SoundPlayer';

/** Plays nothing: for tests and for hosts without sound. */
export class SilentSoundPlayer implements SoundPlayer {
  play(_sound: SoundFile, { volume = 1 }: SoundOptions = {}): SoundChannel {
    return { volume, stop: () => {} };
  }
}
