/*
 * Answers channel events on the spot instead of passing them to a host, and signs the player in
 * through `page.InnerSdk`. The constructor adds its handlers to those of the base class, and
 * `init` switches on the features listed in the settings.
 */
import type { ChannelLogin } from '@/framework/loginState';
import { services } from '@/framework/services';
import { FireEventType } from './FireEventType';
import { openPage } from './openPage';
import { PlatformAdapter, type ReportKind } from './PlatformAdapter';
import { page } from './page';

interface FollowModel {
  setAttention(state: number): void;
}

/** The channel of developers and testers: the page signs the player in, and whatever a host would do counts as done. */
export class DebugPlatform extends PlatformAdapter {
  constructor() {
    // These features start off, so `enableFunc` denies them until `init` has run.
    super(PlatformAdapter.debug, {
      on: ['SHOWUSERAGREE', 'DISABLE_FIGHT_TEST', 'QQ_SPRING_ACT', 'TIPS_AGE', 'LOGOUT_BTN'],
      hasAccountPages: true,
    });
    // The base class answers its real-name and phone checks from these two flags.
    this.isRealName = this.isBindPhone = true;
    this.answer({
      [FireEventType.GOTOGM]: () => services.toast('客服中心'),
      [FireEventType.SHAREGAME]: (shared: () => void, receiver: unknown) => shared.call(receiver),
      [FireEventType.CREATEAUTHBUTTON]: () => {
        if (!services.hasSetting('authorization')) services.storeSetting('authorization', '1');
      },
      [FireEventType.GETATTENTIONSTATUS]: (model?: Partial<FollowModel>) => model?.setAttention?.(1),
    });
  }

  override init(): boolean {
    Object.assign(services.gameCfg, { deployId: '2', examineId: 1 });
    return super.init();
  }

  override loginSdk(): Promise<ChannelLogin> {
    return new Promise((resolve) => {
      // Thrown inside the promise, this rejects it: `loginSdk` itself doesn't throw.
      if (!page.InnerSdk) throw new Error('the page has no login: InnerSdk is missing');
      page.InnerSdk.login((record) => {
        // Hands the login on before the promise resolves, so whoever awaits it comes after
        // `loginSDKRes`.
        services.login.loginSDKRes(record);
        page.cpQuery = encodeURIComponent('sh_xxxxxx');
        resolve(record);
      });
    });
  }

  override getInitQuery(): Record<string, unknown> {
    return { scene: 1089 };
  }

  openGmPage(address: string): void {
    openPage(address);
  }

  protected override reportRole(kind: ReportKind): void {
    console.debug(`uploadRole...${kind}`);
  }
}
