import type { ChannelLogin } from '../framework/loginState';
import { services } from '../framework/services';
import { FireEventType } from './FireEventType';
import { FunctionID } from './FunctionID';
import { PlatformAdapter } from './PlatformAdapter';
import { page } from './page';

interface FollowModel {
  setAttention(state: number): void;
}

/** The channel of developers and testers: the page signs the player in, and whatever a host would do counts as done. */
export class DebugPlatform extends PlatformAdapter {
  constructor() {
    super(PlatformAdapter.debug);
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
    this.spliceArr(
      FunctionID.SHOWUSERAGREE,
      FunctionID.DISABLE_FIGHT_TEST,
      FunctionID.QQ_SPRING_ACT,
      FunctionID.TIPS_AGE,
      FunctionID.LOGOUT_BTN,
    );
    Object.assign(services.gameCfg, { deployId: '2', examineId: 1 });
    return super.init();
  }

  override loginSdk(): Promise<ChannelLogin> {
    return new Promise((resolve) => {
      if (!page.InnerSdk) throw new Error('the page has no login: InnerSdk is missing');
      page.InnerSdk.login((record) => {
        services.login.loginSDKRes(record);
        page.cpQuery = encodeURIComponent('sh_xxxxxx');
        resolve(record);
      });
    });
  }

  override getIsBind(): boolean {
    return true;
  }

  override getIsRealName(): boolean {
    return true;
  }

  override getIsShowBindId(): boolean {
    return true;
  }

  override async checkRealNameAuth(): Promise<boolean> {
    return this.getIsRealName();
  }

  override async checkBindPhone(): Promise<boolean> {
    return this.getIsBind();
  }

  override getInitQuery(): Record<string, unknown> {
    return { scene: 1089 };
  }

  /** Opens an address in a page of its own. */
  openGmPage(address: string): void {
    const opened = window.open('');
    if (!opened) return;
    // The other page gets no hold on this one.
    opened.opener = null;
    opened.location.href = address;
  }

  protected override reportRole(kind: string): void {
    console.debug(`uploadRole...${kind}`);
  }
}
