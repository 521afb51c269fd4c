/*
 * Runs a store channel whose SDK has to be started with the game's data before a login. The start
 * begins in init, and signIn waits for its result.
 */
import { services } from '@/framework/services';
import { channel } from '../ChannelSettings';
import type { HostAnswer } from '../HostObject';
import { storeRecord } from '../records';
import { SdkPlatform } from '../SdkPlatform';
import { setting } from '../setting';

/** Signs nobody in before its SDK knows the game. */
class UcPlatform extends SdkPlatform {
  /**
   * Keeps the start under way or done, so that init and a login share one call; undefined means
   * that the next login has to start anew.
   */
  #start: Promise<HostAnswer> | undefined;

  override init(): boolean {
    this.#start = this.#startSdk();
    return super.init();
  }

  protected override async signIn(call: string, ...values: unknown[]): Promise<unknown> {
    this.showLoading(services.login.tr(3));
    const { statusCode } = await (this.#start ??= this.#startSdk());
    if (statusCode === 0) return super.signIn(call, ...values);
    // Forgets the failed start, or later logins would get the same failure again.
    this.#start = undefined;
    return this.refuseLogin();
  }

  #startSdk(): Promise<HostAnswer> {
    return this.sdk.ask('init', {
      game_id: setting('game_id'),
      game_name: setting('gameName'),
      channel_id: setting('channelId'),
      vosk_appid: setting('appId'),
    });
  }
}

export const uc = channel(UcPlatform, {
  sdk: 'ucGameSDK',
  login: ['login', {}],
  on: ['SHOWUSERAGREE_BTN', 'SHOWUSERAGREE'],
  pay: storeRecord,
});
