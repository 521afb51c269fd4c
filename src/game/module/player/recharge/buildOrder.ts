import type { Product } from '@/common/products';
import type { Numeric } from '@/framework/helpers/rewards';
import type { AccountRecord } from '@/framework/loginState';
import type { PageConfiguration } from '@/framework/services';
import { PlatformAdapter } from '@/platform/PlatformAdapter';
import type { Order } from '@/platform/records';

/** Who buys what, and where. */
export interface Purchase {
  /** The product as the buyer named it. */
  productId: Numeric;
  product: Product;
  role: { id?: number; n?: string; l?: number; xs?: number };
  account: AccountRecord;
  page: PageConfiguration;
  /** The player as the host knows him. */
  sdkuser: { uname?: string } | undefined;
}

/** The order that the account server creates and the channel takes the money for. What isn't known is left out. */
export function buildOrder({ productId, product, role, account, page, sdkuser }: Purchase): Order {
  const { lastServer } = account;
  const order = {
    uname: sdkuser?.uname,
    gameId: page.gameId,
    productId,
    uid: account.account,
    aid: role.id,
    roleName: role.n,
    roleLevel: role.l,
    money: product.price,
    scur: product.money,
    channel: account.channel,
    serid: lastServer.id,
    serName: lastServer.ne,
    orderName: product.name,
    gold: product.recharge,
    give: 0,
    xs: role.xs,
    channelId: page.deployId,
    roleChannelId: page.deployId,
    newCpProductId: product.countID,
    goodsldentifier: product.gsi,
    // The same once more, by the names that the maker's newer services read.
    game_id: page.game_id,
    server_id: lastServer.id,
    role_id: role.id,
    item_id: productId,
    pay_money: product.price,
    user_id: account.account,
    // That channel's own currency; its product ids end in the amount.
    twd_money: page.platform === PlatformAdapter.fantiH5 ? product.countID?.split('.').at(-1) : undefined,
  };
  return Object.fromEntries(
    Object.entries(order).filter(([, value]) => value !== undefined && value !== null),
  );
}
