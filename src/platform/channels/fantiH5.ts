import { encodeBase64 } from '@/engine/host/base64';
import { host } from '@/engine/host/host';
import { md5 } from '@/engine/host/md5';
import { queryText } from '@/engine/host/queryText';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { loginState } from '@/framework/loginState';
import { services } from '@/framework/services';
import { channel } from '../ChannelSettings';
import { type AccountReply, HTTP1 } from '../HTTP1';
import { PlatformAdapter, type ReportKind } from '../PlatformAdapter';
import { page } from '../page';
import type { Order, OrderResult } from '../records';
import { setting } from '../setting';

/** The channel whose page takes payments packed, and the one that signs less of them. */
const PACKS_PAYMENTS = '6';
const SIGNS_ACCOUNT_ONLY = '7';

/** How the log names the answers of the role service. */
const ANSWERED = { createRole: 'createRoleBack', changeRole: 'enterGameBack', upgradeRole: 'levelUpBack' };

/** The web pages of the traditional-Chinese distribution, which sign the player in before the game starts. */
class FantiH5Platform extends PlatformAdapter {
  override async loginSdk(): Promise<unknown> {
    this.showLoading(services.login.tr(3));
    const { user_id, game_id, sign, ts } = services.gameCfg;
    return user_id ? this.signedIn({ user_id, game_id, sign, ts }) : this.refuseLogin();
  }

  override pay({ r }: AccountReply<OrderResult>, { newCpProductId: item_id }: Order): Promise<boolean> {
    const key = setting('payKey');
    const { params = '' } = r ?? {};
    const pay_money = priceOf(params);
    const isPacked = this.isChannel(PACKS_PAYMENTS);
    // A packed payment goes without its price, so there may be none.
    if (!key || !page.gotopay || (isPacked ? !params : pay_money === undefined)) {
      services.toast('充值失败!');
      return Promise.resolve(true);
    }
    const { user_id, game_id, server_id, role_id } = this.#player();
    const ts = DateUtils.getLoad(2);
    const order = this.isChannel(SIGNS_ACCOUNT_ONLY) ? [] : [item_id, role_id];
    const sign = signature(key, user_id, ts, ...order);
    const record = { user_id, game_id, server_id, role_id, params, item_id, pay_money, sign, ts: String(ts) };
    if (!isPacked) page.gotopay(record);
    else page.gotopay(encodeBase64(JSON.stringify({ ...record, pay_money: undefined })));
    return Promise.resolve(false);
  }

  protected override reportRole(kind: ReportKind, role: Record<string, unknown>): void {
    const { game_id } = services.gameCfg;
    if (kind === 'createRole' && loginState.accountData.rl.length === 1) {
      host().frames.post({ gameId: game_id, type: 'gameRole_ad' }, '*');
    }
    const key = setting('roleKey');
    const address = setting('roleURL');
    if (!key || !address) return;
    const ts = DateUtils.getLoad(2);
    const player = this.#player();
    const query = queryText({
      ...player,
      role_name: role.roleName,
      create_date: DateUtils.getFormatBySecond2(Number(role.roleCTime) * 1000),
      sign: signature(key, player.user_id, ts),
      ts,
    });
    void new HTTP1()
      .ask(`${address}/api/gameRole.php?${query}`)
      .then((reply) => console.debug(ANSWERED[kind], reply));
  }

  #player(): Record<'user_id' | 'game_id' | 'server_id' | 'role_id', unknown> {
    const { user_id, game_id } = services.gameCfg;
    const { serverId, roleId } = services.role.report();
    return { user_id, game_id, server_id: String(serverId), role_id: String(roleId) };
  }
}

/** The price in the channel's currency, which the account server writes into the order. */
function priceOf(params: string): unknown {
  try {
    return JSON.parse(params).twd_money;
  } catch {
    console.error('the order has no parameters in JSON');
    return undefined;
  }
}

/** What proves to the channel's servers that a request comes from the game. */
function signature(...values: unknown[]): string {
  return md5(values.map((value) => encodeURIComponent(String(value))).join(''));
}

export const fantiH5 = channel(FantiH5Platform, {
  off: ['IS_WECHAT_ATTENTION', 'FANTI_H5'],
  repeatsLevels: true,
});
