import { services } from '@/framework/services';
import type { HostObject } from './HostObject';

interface AudioPlayer {
  src: string;
  loop: boolean;
  play(): void;
  stop(): void;
}

/** The only music that goes on for ever. */
const ENDLESS = 'base1_mp3';

/** Plays sounds through the audio service of a mini-game host, by their resource names. */
export class HostAudio {
  /** A player for each sound, kept for the whole run. */
  readonly #players = new Map<string, AudioPlayer>();
  #music = '';

  constructor(private readonly host: HostObject) {}

  playEffect(name: string): void {
    this.#player(name)?.play();
  }

  playBg(name: string): void {
    this.stop(this.#music);
    this.#music = name;
    const player = this.#player(name);
    if (!player) return;
    player.loop = name.includes(ENDLESS);
    player.play();
  }

  stop(name: string): void {
    this.#players.get(name)?.stop();
  }

  #player(name: string): AudioPlayer | undefined {
    const known = this.#players.get(name);
    if (known) return known;
    const player = this.host.call('createInnerAudioContext') as AudioPlayer | undefined;
    if (!player) return undefined;
    player.src = `${services.gameCfg.resURL ?? ''}resource/sounds/${name.replace('_mp3', '.mp3')}`;
    this.#players.set(name, player);
    return player;
  }
}
