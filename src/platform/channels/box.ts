/*
 * Connects the game to a host box through its SDK, with the wx object used for sharing. A role
 * report also asks the host whether the game is under review, and the answer turns a feature on or
 * off. Texts go to the host before they are let through, and a login that has run out there starts
 * a new one. The tables of rows say which value of the role, the order or the reply goes out under
 * which name.
 */
import { services } from '@/framework/services';
import { channel } from '../ChannelSettings';
import { HostObject } from '../HostObject';
import type { ReportKind } from '../PlatformAdapter';
import { bought, buildRecord, cents, is, ofKind, type Rows } from '../records';
import { type Done, SdkPlatform } from '../SdkPlatform';
import { loginPicture } from '../Splash';
import { setting } from '../setting';

/**
 * The keys are the host's names, the values paths into the report. The VIP level is rolevip here
 * but viplevel in the role report.
 */
const reviewQuery: Rows = {
  roleid: 'role.roleId',
  rolename: 'role.roleName',
  serverid: 'role.serverId',
  rolelevel: 'role.roleLevel',
  servername: 'role.serverName',
  rolevip: 'role.vipLevel',
  rolepower: 'role.fighting',
};

/**
 * The three kinds go out by one call, so type alone tells them apart.
 */
const roleReport: Rows = {
  roleid: 'role.roleId',
  rolename: 'role.roleName',
  rolelevel: 'role.roleLevel',
  viplevel: 'role.vipLevel',
  serverid: 'role.serverId',
  servername: 'role.serverName',
  type: ofKind('createrole', 'enter', 'roleup'),
  online_minute: is(''),
  game_levels: is(''),
};

/** The text of a player was refused since his login at the host is over. */
const LOGIN_OVER = 12001;

/** A box of mini-games, which checks what players write and says after each report whether the game is reviewed. */
class BoxPlatform extends SdkPlatform {
  readonly host = new HostObject('wx', 'success');

  override async loginSdk(): Promise<unknown> {
    const record = await super.loginSdk();
    console.debug('触发登录接口');
    return record;
  }

  override updateRole(kind: ReportKind): void {
    super.updateRole(kind);
    // A creation event for a role that isn't new asks nothing.
    if (kind !== 'createRole' || services.role.isNew()) void this.pswitch(services.role.report());
  }

  /** Asks whether what stores must not see is hidden. */
  async pswitch(report: Record<string, unknown>): Promise<void> {
    // An is_shield of 0, as number or text, turns the feature on; another value turns it off.
    const { is_shield, failed } = await this.sdk.ask('pswitch', buildRecord(reviewQuery, { role: report }));
    // Without an answer the last one holds.
    if (!failed) this.switchFeature('WEIXIN_EXAMINE_VERIFY_SERVER', String(is_shield) === '0');
  }

  /** Lets a text through that the host accepts. */
  async checkWord(done: Done, content: string, scene: number): Promise<void> {
    const { code } = await this.sdk.ask('msgSecCheck', { content, scene });
    // Only code 0 runs the callback. After a lost login the text is dropped without a toast, and
    // any other code counts as a forbidden word.
    if (code === 0) done();
    else if (code === LOGIN_OVER) {
      console.debug('玩家重新登录');
      void this.loginSdk();
    } else services.toast('内容含有敏感词');
  }

  /** Opens the host's share dialog. */
  shareQueryStr(): void {
    // The SDK makes the query, and the host's dialog carries it along.
    const query = this.sdk.call('shareQueryStr');
    this.host.call('shareAppMessage', { title: '', imageUrl: setting('shareImage'), query });
  }

  protected override reportRole(kind: ReportKind, report: Record<string, unknown>): void {
    void this.sdk.ask('report', buildRecord(roleReport, { role: report, kind }));
  }
}

export const box = channel(BoxPlatform, {
  sdk: 'mgsdk',
  answers: 'callback',
  isQuiet: true,
  on: ['SHOWUSERAGREE_BTN', 'SHOWUSERAGREE', 'CHECK_WORD', 'TIPS_SIX_AGE'],
  pay: {
    amount: cents,
    productid: 'order.productId',
    productname: is('仙石'),
    chargeDesc: 'order.orderName',
    callbackURL: 'reply.callbackURL',
    // Takes the whole order result, not one field of it.
    orderid: ({ reply }) => reply,
    callbackInfo: 'reply.orderId',
    chargeMount: bought,
    serverid: 'order.serid',
    servername: 'order.serName',
    rolename: 'order.roleName',
    roleid: 'order.aid',
    orderext: is(''),
    roleLevel: 'order.roleLevel',
    vipLevel: is('0'),
    sociaty: is(''),
    power: 'role.fighting',
    userMoney: 'order.xs',
  },
  events: { SHAREGAME: 'shareAtOnce', CHECK_WORD: 'checkWord' },
  splash: loginPicture,
});
