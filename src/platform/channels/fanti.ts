/*
 * Runs the game inside an app whose SDK signs players in, takes payments and counts what they do.
 * Role reports go to the SDK as a record, and next to them named events are collected for an
 * entry, a new level or a first role. A payment passes the account server's charge settings and
 * signature on to the SDK and collects a purchase if it succeeds.
 */
import { DateUtils } from '@/framework/helpers/DateUtils';
import { type ChannelLogin, loginState } from '@/framework/loginState';
import { services } from '@/framework/services';
import { channel } from '../ChannelSettings';
import type { HostAnswer } from '../HostObject';
import type { AccountReply } from '../HTTP1';
import type { ReportKind } from '../PlatformAdapter';
import { buildRecord, type Order, type OrderResult, ofKind, type Rows } from '../records';
import { SdkPlatform, type SdkSettings } from '../SdkPlatform';
import { setting } from '../setting';

const REPORT: Rows = {
  // A function, so the id is read when a record is built and not when the module loads.
  game_code: () => services.gameCfg.gameId,
  uname: 'login.uname',
  role_id: 'role.roleId',
  role_name: 'role.roleName',
  // Sent as text: server 3 goes out as "3".
  server_id: ({ role }) => String(role.serverId),
  level: ({ role }) => String(role.roleLevel),
  type: ofKind('createRole', 'enterGame', 'levelUp'),
};

/** The app of the traditional-Chinese distribution. Its SDK counts what players do. */
class FantiPlatform extends SdkPlatform {
  constructor(name: string, settings: SdkSettings) {
    super(name, settings);
    // The game raises it by this name, which is no event of the table.
    this.answer({ collect: (name: string) => this.#collect(name) });
  }

  override pay({ r }: AccountReply<OrderResult>, _order: Order): Promise<boolean> {
    // Without an order result the SDK is still asked, with nothing to charge, and its answer
    // decides the toast.
    return this.#purchase(r ?? {});
  }

  protected override readLogin(answer: HostAnswer): ChannelLogin | undefined {
    // An empty answer counts as a refused login, just like a failed one.
    if (answer.failed || !Object.keys(answer).length) return undefined;
    this.sdkuser = answer as ChannelLogin & { uname?: string };
    return answer;
  }

  protected override reportRole(kind: ReportKind, role: Record<string, unknown>): void {
    void this.sdk.ask('updateRole', buildRecord(REPORT, { role, kind })).then(({ code }) => {
      console.debug(code === 0 ? '角色上传成功!' : '角色上传失败!');
    });
    // Collected at once, whether or not the report above succeeds.
    if (kind === 'changeRole') this.#collect('EnterGame');
    else if (kind === 'upgradeRole') {
      this.#collect('LevelUp');
      // Counts level 10 exactly, so a report that goes from 9 to 11 doesn't collect it.
      if (Number(role.roleLevel) === 10 && isCreatedToday()) this.#collect('FirstDayLv');
    } else if (!loginState.accountData.rl.length) this.#collect('CompleteRegistration');
  }

  async #purchase({ chargeConfig, signature }: OrderResult): Promise<boolean> {
    const { code } = await this.sdk.ask('purchaseAsync', chargeConfig, signature);
    services.toast(code === 0 ? '充值成功!' : '充值失败!');
    // True on failure too, since the payment is over either way; just the purchase events are left
    // out.
    if (code !== 0) return true;
    const { product_id, amount: value } = chargeConfig ?? {};
    this.#collect('Purchase', { product_id, value, currency: 'USD' });
    // Counts the growth fund a second time when it is bought on the day the role was created.
    if (product_id === setting('growthFundId') && isCreatedToday()) this.#collect('CustomizeProduct');
    return true;
  }

  #collect(...event: unknown[]): void {
    this.sdk.call('collect', ...event);
  }
}

function isCreatedToday(): boolean {
  return DateUtils.isSameDay(Number(services.role.report().roleCTime));
}

export const fanti = channel(FantiPlatform, {
  sdk: 'TFsdk',
  answers: 'promise',
  login: ['loginAsync'],
});
