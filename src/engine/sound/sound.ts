import { PixiSoundPlayer } from './PixiSoundPlayer';
import { SilentSoundPlayer } from './SilentSoundPlayer';
import type { SoundPlayer } from './SoundPlayer';

const hasAudio = 'AudioContext' in globalThis || 'webkitAudioContext' in globalThis;

let current: SoundPlayer = hasAudio ? new PixiSoundPlayer() : new SilentSoundPlayer();

/** What plays the client's sounds. */
export function soundPlayer(): SoundPlayer {
  return current;
}

/** Replaces the player; a host with an audio service of its own does it. */
export function setSoundPlayer(value: SoundPlayer): void {
  current = value;
}
