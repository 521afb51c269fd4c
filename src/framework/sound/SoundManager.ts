import type { SoundChannel } from '@/engine/sound/SoundPlayer';
import { BaseClass } from '../BaseClass';
import { services } from '../services';
import { SoundBg } from './SoundBg';
import { SoundEffects } from './SoundEffects';

/** Music and sound effects, as far as the player's settings allow them. */
export class SoundManager extends BaseClass {
  bgOn = true;
  effectOn = true;
  bgVolume = 1;
  effectVolume = 1;
  readonly bg = new SoundBg();
  readonly effect = new SoundEffects();
  /** The music asked for last, also while music is off. */
  currBg = '';
  /** The music of the scene, then that of the screens which have put theirs over it. */
  #pieces: { name: string }[] = [];
  #isStopped = false;
  /** The app is in the background, where nothing is heard whatever the settings say. */
  #isAway = false;

  /** The app went to the background. */
  static pause(): void {
    const manager = SoundManager.getInstance();
    manager.#isAway = true;
    manager.setBgOn(false);
    manager.setEffectOn(false);
  }

  /** The app came back. */
  static resume(): void {
    SoundManager.getInstance().#isAway = false;
    SoundManager.updateBgSetting();
  }

  /**
   * Takes over what the player has switched on or off. Settings that are still on their way leave both on: nothing
   * plays before they are known, and nobody asks again when they arrive.
   */
  static updateBgSetting(): void {
    const manager = SoundManager.getInstance();
    if (manager.#isAway) return;
    manager.setBgOn(services.hasSetting('playMusic') ?? true);
    manager.setEffectOn(services.hasSetting('playSound') ?? true);
  }

  playEffect(name: string): void {
    if (this.effectOn && name && isSet('playSound')) services.sound.playEffect(name, this.effect);
  }

  /** Plays whatever the settings say, and returns what stops it once the sound is loaded. */
  guidePlay(name: string): SoundChannel | undefined {
    return this.effect.guidePlay(name);
  }

  /** Changes the music. It plays so many times, 0 being for ever. */
  playBg(name: string, loops = 0): void {
    this.bg.loops = loops;
    this.currBg = name;
    this.#isStopped = false;
    if (this.bgOn && isSet('playMusic')) services.sound.playBg(name, this.bg);
  }

  /** Changes the scene's music. While a screen plays its own, that goes on until the screen closes. */
  playSceneBg(name: string): void {
    if (this.#pieces.length > 1) this.#pieces[0] = { name };
    else this.playBg(name);
  }

  /** Plays other music until the function that it returns is called; then what it has replaced comes back. */
  playBgOver(name: string, loops = 0): () => void {
    const piece = { name };
    if (this.#pieces.length < 2) this.#pieces = [{ name: this.currBg }];
    this.#pieces.push(piece);
    this.playBg(name, loops);
    return () => {
      this.#pieces = this.#pieces.filter((other) => other !== piece);
      // A new scene has brought its own meanwhile, or a later screen's is playing.
      if (this.currBg !== name) return;
      const below = this.#pieces.at(-1)?.name ?? '';
      if (below && !this.#isStopped) this.playBg(below);
      else this.stopBg();
      this.currBg = below;
    };
  }

  stopBg(): void {
    this.#isStopped = true;
    services.sound.stopBg(this.currBg, this.bg);
  }

  setEffectOn(on: boolean): void {
    this.effectOn = on;
  }

  setBgOn(on: boolean): void {
    this.bgOn = on;
    if (!on) this.stopBg();
    else if (this.currBg) this.playBg(this.currBg);
  }

  setBgVolume(volume: number): void {
    this.bgVolume = clamp(volume);
    this.bg.setVolume(this.bgVolume);
  }

  getBgVolume(): number {
    return this.bgVolume;
  }

  setEffectVolume(volume: number): void {
    this.effectVolume = clamp(volume);
    this.effect.setVolume(this.effectVolume);
  }

  getEffectVolume(): number {
    return this.effectVolume;
  }
}

/** Both are off until the player's settings are known. */
function isSet(setting: 'playMusic' | 'playSound'): boolean {
  return services.hasSetting(setting) ?? false;
}

function clamp(volume: number): number {
  return Math.min(1, Math.max(0, volume));
}
