/*
 * Connects the game to a mini-game host through two objects: `host` takes the platform's own
 * calls, `sdk` the shares and the user information. Sounds go to one HostAudio, so the players
 * that the game passes in stay unused. The authorization button belongs to the host and is
 * measured in window units, so stage coordinates are scaled before it is laid out. The features
 * for authorization follow the host's `scope.userInfo` setting, and a tap that brings user
 * information turns both off.
 */
import { stage } from '@/engine/Stage';
import type { SoundOutput } from '@/framework/services';
import { HostAudio } from './HostAudio';
import { MiniGamePlatform } from './MiniGamePlatform';
import { type AuthorizationButton, PlatformAdapter } from './PlatformAdapter';
import type { Done } from './SdkPlatform';

interface SystemInformation {
  system?: string;
  windowWidth?: number;
  windowHeight?: number;
}

interface UserButton extends AuthorizationButton {
  onTap(tapped: (result: { userInfo?: unknown }) => void): void;
}

interface FileSystem {
  rmdir(options: {
    dirPath: string;
    recursive: boolean;
    success(): void;
    fail(error: unknown): void;
    complete(): void;
  }): void;
}

/** A mini-game host that plays the sounds itself and lets players in whom it knows by name. */
export class WeixinPlatform extends MiniGamePlatform {
  authButtonY = 0;
  readonly #audio = new HostAudio(this.host);

  /**
   * Any system text without "ios", in whatever case, counts as Android, and so does a missing one.
   */
  override getOs(): string {
    const { system = '' } = this.#system();
    return /ios/i.test(system) ? PlatformAdapter.SYS_IOS : PlatformAdapter.SYS_ANDROID;
  }

  override showLoading(title: string): void {
    void this.host.ask('showLoading', { title });
  }

  override hideLoading(): void {
    void this.host.ask('hideLoading');
  }

  override playEffect(name: string, _player: SoundOutput): void {
    this.#audio.playEffect(name);
  }

  override playBg(name: string, _player: SoundOutput): void {
    this.#audio.playBg(name);
  }

  override stopBg(name: string, _player: SoundOutput): void {
    this.#audio.stop(name);
  }

  override getInitQuery(): Record<string, unknown> {
    return (this.host.call('getLaunchOptionsSync') ?? {}) as Record<string, unknown>;
  }

  override customerService(): void {
    void this.host.ask('openCustomerServiceConversation');
  }

  shareGame(done: Done, receiver: unknown): void {
    this.startShare(done, receiver);
    this.sdk.call('share', { shareId: '65' });
  }

  /** Lays the host's button, which asks for the player's name, over a part of the stage. */
  createAuthButton(
    done: Done,
    receiver: unknown,
    x: number,
    y: number,
    width: number,
    height: number,
    image: string,
  ): void {
    // Only one button is remembered, so the earlier one must be destroyed before its reference is
    // overwritten.
    this.deleteAuthButton();
    const { windowWidth = stage.width, windowHeight = stage.height } = this.#system();
    // On a stage of 640 by 1280 in a window of 320 by 640 both factors are 0.5, so x = 100 becomes
    // left = 50. Without window sizes the factors are 1.
    const [across, down] = [windowWidth / stage.width, windowHeight / stage.height];
    const place = { left: x * across, top: y * down, width: width * across, height: height * down };
    const look = {
      lineHeight: 0,
      backgroundColor: '',
      color: '',
      textAlign: 'center',
      fontSize: 0,
      borderRadius: 0,
    };
    const button = this.host.call('createUserInfoButton', {
      type: 'image',
      image: `res/${image}`,
      style: { ...place, ...look },
      withCredentials: true,
    }) as UserButton | undefined;
    this.authButton = button;
    // These are window units, already scaled, not the stage coordinates that were passed in.
    this.authButtonX = place.left;
    this.authButtonY = place.top;
    button?.onTap((result) => {
      // A tap without user information leaves the button and both features as they are, and `done`
      // isn't called, so the player can tap again.
      if (!result.userInfo) return;
      this.sdk.call('getUserInfo', result);
      this.switchFeature('LOGIN_AUTHORIZATION', false);
      this.switchFeature('AUTHORIZATION', false);
      done.call(receiver);
    });
  }

  deleteAuthButton(): void {
    this.authButton?.destroy();
    this.authButton = undefined;
  }

  /** Empties the host's cache of resources. */
  clearCache(): void {
    this.showLoading('缓存清理中...');
    const files = this.host.call('getFileSystemManager') as FileSystem | undefined;
    const { USER_DATA_PATH = '' } = (this.host.members.env ?? {}) as { USER_DATA_PATH?: string };
    files?.rmdir({
      dirPath: `${USER_DATA_PATH}/resource`,
      recursive: true,
      success: () => void this.endAfterClearing(),
      fail: (error) => console.error('the cache stays:', error),
      // Runs after success and failure alike, so the loading notice doesn't stay when the folder
      // can't be removed.
      complete: () => this.hideLoading(),
    });
  }

  /** The feature is on until the player has told the host's user information to the game. */
  protected async askUnlessAuthorized(feature: 'AUTHORIZATION' | 'LOGIN_AUTHORIZATION'): Promise<void> {
    const { authSetting, failed } = await this.host.ask('getSetting');
    // Without an answer the player keeps the button that he has.
    if (failed) return;
    // A scope that is absent counts like a refused one: undefined and false both turn the feature
    // on, true turns it off.
    const isGranted = (authSetting as Record<string, boolean> | undefined)?.['scope.userInfo'];
    this.switchFeature(feature, !isGranted);
  }

  #system(): SystemInformation {
    return (this.host.call('getSystemInfoSync') ?? {}) as SystemInformation;
  }
}
