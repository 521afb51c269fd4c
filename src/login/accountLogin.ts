import {
  type AccountRecord,
  type ChannelLogin,
  noAccount,
  type RoleRecord,
  type ServerRecord,
} from '@/framework/loginState';
import type { PageConfiguration } from '@/framework/services';
import type { PlatformAdapter } from '@/platform/PlatformAdapter';

/** What the account server says of an account that it lets in. */
export interface AccountResult {
  uid?: string;
  key?: string;
  jo?: unknown;
  gsl?: ServerRecord[] | null;
  newServer?: ServerRecord;
  preSid?: number | string;
  rl?: RoleRecord[] | null;
  isFirst?: unknown;
  isWhite?: unknown;
  serverNullTip?: string;
  pl?: unknown;
  verify?: unknown;
  phoneBind?: unknown;
  follow?: unknown;
}

/** The values of an account login, in the order in which they are sent; what is empty stays out. */
export function accountParams(
  record: ChannelLogin,
  { gameId, channel, version, noticeId, slchannel }: PageConfiguration,
  platform: PlatformAdapter,
): Record<string, unknown> {
  const { cp_ext: extra, ext } = record;
  const params = {
    uid: record.uid,
    timestamp: record.timestamp,
    gameId,
    channel,
    cid: channel,
    version,
    acc: record.acc,
    pwd: record.pwd,
    tokenid: record.tokenid,
    idfa: platform.idfaGenerate(),
    userId: record.userId,
    platformChanleId: record.platformChanleId,
    sign: record.sign,
    guid: record.guid,
    // Inside the maker's own app it is a record.
    cp_ext: platform.mark && extra ? JSON.stringify(extra) : extra,
    noticeId,
    auth_code: record.auth_code,
    openid: ext?.openid,
    openkey: ext?.openkey,
    user_id: record.user_id,
    ts: record.ts,
    game_id: record.game_id,
    slchannel,
  };
  return Object.fromEntries(Object.entries(params).filter(([, value]) => value));
}

/** The account record from the server's result, or nothing when no server is open. */
export function accountRecord(result: AccountResult, channel: string): AccountRecord | undefined {
  const { newServer } = result;
  if (!newServer) return undefined;
  const gsl = result.gsl ?? [];
  const rl = result.rl ?? [];
  const roles = new Map(rl.map((role) => [String(role.sid), role]));
  for (const server of gsl) {
    const role = roles.get(String(server.id));
    if (role) server.rn = `${role.name}Lv.${role.lv}`;
  }
  const saveAllServers = Object.fromEntries(gsl.map((server) => [String(server.id), server]));
  const last = String(result.preSid);
  return {
    ...noAccount(),
    account: String(result.uid ?? ''),
    token: String(result.key ?? ''),
    channel,
    lastServer: Object.hasOwn(saveAllServers, last) ? saveAllServers[last]! : newServer,
    newServer,
    plserver: gsl,
    saveAllServers,
    rl,
    isFirst: result.isFirst,
    isWhite: result.isWhite,
    serverNullTip: result.serverNullTip,
    pl: result.pl,
    verify: result.verify,
    phoneBind: result.phoneBind,
    follow: result.follow,
  };
}
