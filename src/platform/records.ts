import { type ChannelLogin, loginState } from '@/framework/loginState';
import { services } from '@/framework/services';
import type { ReportKind } from './PlatformAdapter';

/** The order as the recharge module has sent it to the account server. */
export interface Order {
  uname?: string;
  gameId?: unknown;
  productId?: number | string;
  aid?: number | string;
  roleName?: string;
  roleLevel?: number;
  /** The price. */
  money?: number | string;
  serid?: number | string;
  serName?: string;
  orderName?: string;
  /** How much of the premium currency it buys. */
  gold?: number | string;
  /** What the role has of it. */
  xs?: number | string;
  roleChannelId?: unknown;
  newCpProductId?: string;
  goodsldentifier?: string;
}

/** What the account server says of an order that it has taken. */
export interface OrderResult {
  orderId?: string;
  callbackURL?: string;
  cpSign?: string;
  /** The order in JSON, as the traditional-Chinese web channels want it. */
  params?: string;
  /** The order as an app store wants it. */
  chargeConfig?: { product_id?: string; amount?: number | string };
  signature?: string;
}

/** What records for a host are made of. */
interface Facts {
  order: Order;
  reply: OrderResult;
  /** The role as channels report it. */
  role: Record<string, unknown>;
  /** What the channel said of the player. */
  login: ChannelLogin;
  /** The kind of a role report. */
  kind: ReportKind;
}

type RoleField =
  | 'roleId'
  | 'roleName'
  | 'roleLevel'
  | 'serverId'
  | 'serverName'
  | 'vipLevel'
  | 'power'
  | 'fighting'
  | 'petlevel'
  | 'partylevel'
  | 'fortlevel';

/** Where a value comes from. */
type Source =
  | `order.${keyof Order}`
  | `reply.${keyof OrderResult}`
  | `role.${RoleField}`
  | `login.${string}`
  | ((facts: Facts) => unknown);

/** A record for a host: its keys in order, each with the source of its value. */
export type Rows = Readonly<Record<string, Source>>;

/** A value that is always the same. */
export const is = (value: unknown) => () => value;

/** The price in hundredths, and the bought amount as a number. */
export const cents: Source = ({ order }) => 100 * Number(order.money);
export const bought: Source = ({ order }) => Number(order.gold);

/** A value for each kind of role report. */
export const ofKind =
  (createRole: unknown, changeRole: unknown, upgradeRole: unknown): Source =>
  ({ kind }) =>
    ({ createRole, changeRole, upgradeRole })[kind];

/** The rows with other keys, in their old places. */
export function renamed(rows: Rows, names: Readonly<Record<string, string>>): Rows {
  return Object.fromEntries(Object.entries(rows).map(([key, source]) => [names[key] ?? key, source]));
}

export function buildRecord(rows: Rows, known: Partial<Facts>): Record<string, unknown> {
  const facts: Facts = {
    order: {},
    reply: {},
    role: services.role.report(),
    login: loginState.sdkData,
    kind: 'changeRole',
    ...known,
  };
  return Object.fromEntries(Object.entries(rows).map(([key, source]) => [key, read(facts, source)]));
}

export function buildPayRecord(rows: Rows, reply: OrderResult, order: Order): Record<string, unknown> {
  return buildRecord(rows, { reply, order });
}

function read(facts: Facts, source: Source): unknown {
  if (typeof source === 'function') return source(facts);
  const [owner, field] = source.split('.') as [keyof Facts, string];
  return (facts[owner] as Record<string, unknown>)[field];
}

/** The pay record that most stores take. */
export const storeRecord: Rows = {
  amount: cents,
  CpProductId: 'order.newCpProductId',
  productName: is('仙石'),
  chargeDesc: 'order.orderName',
  callbackURL: 'reply.callbackURL',
  cpOrderId: 'reply.orderId',
  callbackInfo: 'reply.orderId',
  chargeMount: bought,
  serverId: 'order.serid',
  serverName: 'order.serName',
  roleName: 'order.roleName',
  roleId: 'order.aid',
  roleLevel: 'order.roleLevel',
  vipLevel: is('0'),
  sociaty: is(''),
  power: 'role.fighting',
  userMoney: 'order.xs',
};

/** The pay record of the maker's own hosts: its web bridge and its Android app. */
export const ownRecord: Rows = {
  amount: cents,
  newCpProductId: 'order.newCpProductId',
  roleChannelId: 'order.roleChannelId',
  cpSign: 'reply.cpSign',
  productName: is('仙石'),
  callbackURL: 'reply.callbackURL',
  callbackInfo: 'reply.orderId',
  chargeDesc: 'order.orderName',
  chargeMount: bought,
  serverId: 'order.serid',
  serverName: 'order.serName',
  roleName: 'order.roleName',
  roleId: 'order.aid',
  rate: is(1),
  roleLevel: 'order.roleLevel',
  vipLevel: is('0'),
  sociaty: is(''),
  lastMoney: 'order.xs',
};

/** The role as the SDKs of distribution channels take it. */
export const pushedRole: Rows = {
  gameAccountId: 'login.uid',
  serverId: 'role.serverId',
  serverName: 'role.serverName',
  roleId: 'role.roleId',
  roleName: 'role.roleName',
  level: 'role.roleLevel',
  rolePower: 'role.power',
  vipLevel: 'role.vipLevel',
  region: is('0'),
  extend1: is(''),
  extend2: is(''),
  type: ofKind(2, 1, 4),
};
