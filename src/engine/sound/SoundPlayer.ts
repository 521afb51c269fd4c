/** A loaded sound: where it came from, for hosts that play addresses, and its compressed bytes. */
export interface SoundFile {
  url: string;
  bytes: Uint8Array;
}

export interface SoundOptions {
  /** How many times it plays; 0 is for ever. Once when not given. */
  loops?: number;
  /** From 0 to 1. */
  volume?: number;
}

/** One playing of a sound. */
export interface SoundChannel {
  volume: number;
  stop(): void;
}

/** Plays sounds. Nothing here throws: a sound that can't be heard is a silent one. */
export interface SoundPlayer {
  play(sound: SoundFile, options?: SoundOptions): SoundChannel;
}
