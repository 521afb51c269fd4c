/*
 * Runs a mini-game channel on the shared platform for this host, and defines the payment record
 * that the xl channels use too. A login goes through the shared platform first, then asks the SDK
 * for a channel id that becomes the deployId of the game. Role reports get the user's id added on
 * their way to the shared code.
 */
import { type ChannelLogin, loginState } from '@/framework/loginState';
import { services } from '@/framework/services';
import { channel } from '../ChannelSettings';
import { type HostAnswer, HostObject } from '../HostObject';
import type { ReportKind } from '../PlatformAdapter';
import { cents, type Rows } from '../records';
import { WeixinPlatform } from '../WeixinPlatform';

/** What the SDK of the mini-game channels wants to know of a payment. */
export const wxRecord: Rows = {
  roleId: 'order.aid',
  serverName: 'order.serName',
  serverId: 'order.serid',
  petLevel: 'role.petlevel',
  roleLevel: 'order.roleLevel',
  roleName: 'order.roleName',
  guildLevel: 'role.partylevel',
  fortLevel: 'role.fortlevel',
  amount: cents,
  newCpProductId: 'order.newCpProductId',
  callbackInfo: 'reply.orderId',
  cpSign: 'reply.cpSign',
  notifyUrl: 'reply.callbackURL',
};

class WxPlatform extends WeixinPlatform {
  override async loginSdk(): Promise<unknown> {
    const answer = await super.loginSdk();
    const { data } = await this.sdk.ask('getPTID');
    // An answer without data leaves deployId as it was, and the login result is returned all the
    // same.
    const { channelId } = (data ?? {}) as { channelId?: unknown };
    if (channelId !== undefined) services.gameCfg.deployId = channelId;
    return answer;
  }

  /** Tells the activity whether the player follows the game's official account. */
  async getAttentionStatus(model?: { setAttention?(state: number): void }): Promise<void> {
    const account = new HostObject('ShSwxdk');
    // Without this object the model is not told anything, so it keeps the state it had.
    if (!account.exists) return;
    const { subscribe } = await account.ask('subscribe');
    // The model gets a plain 1 or 0: a subscribe of 1 gives 1, and any other value, undefined
    // included, gives 0.
    model?.setAttention?.(subscribe === 1 ? 1 : 0);
  }

  protected override readLogin({ data }: HostAnswer): ChannelLogin | undefined {
    // Keeps all fields of the answer and copies cpExt to cp_ext, the name that the login record
    // uses. No data gives undefined instead of an empty login.
    return data ? { ...data, cp_ext: (data as ChannelLogin).cpExt } : undefined;
  }

  protected override reportRole(kind: ReportKind, role: Record<string, unknown>): void {
    super.reportRole(kind, { ...role, userId: loginState.sdkData.userId ?? 0 });
    // Asks when a role is created or changed, and not at a level-up, which would interrupt the
    // player during the game.
    if (kind !== 'upgradeRole') void this.askUnlessAuthorized('AUTHORIZATION');
  }
}

export const wx = channel(WxPlatform, {
  sdk: 'ShSdk',
  host: 'wx',
  answers: 'promise',
  login: ['login'],
  onIos: ['WEIXIN_NO_SHOW_BEFORE_LV8'],
  review: { WEIXIN_EXAMINE_VERIFY_SERVER: 'ios' },
  hasAccountPages: true,
  pay: wxRecord,
  payCall: 'recharge',
  reports: { createRole: 'roleAdd', changeRole: 'roleLogin', upgradeRole: 'roleUpgrade' },
  events: {
    SHAREGAME: 'shareGame',
    CREATEAUTHBUTTON: 'createAuthButton',
    DELETEAUTHBUTTON: 'deleteAuthButton',
    GETATTENTIONSTATUS: 'getAttentionStatus',
    CUSTOMERSERVICE: 'customerService',
  },
});
