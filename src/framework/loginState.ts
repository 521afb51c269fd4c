/** A game server as the account server lists it. */
export interface ServerRecord {
  id: number | string;
  /** What players call it. */
  ne?: string;
  /** Digits that tell its state; see `serverState` of the login stage. */
  label?: string;
  /** The address of its socket. */
  ad?: string;
  /** Shown to who wants in during maintenance. */
  tips?: string;
  /** The player's role there, written by the login stage. */
  rn?: string;
}

/** A role that the account has on a server. */
export interface RoleRecord {
  sid: number | string;
  name: string;
  lv: number;
}

/** What a channel says of the player whom it has signed in. Each channel fills other fields. */
export interface ChannelLogin {
  acc?: string;
  pwd?: string;
  userId?: string | number;
  ext?: { openid?: string; openkey?: string };
  [field: string]: unknown;
}

/** What the account server said at the last login, and where the player plays. */
export interface AccountRecord {
  account: string;
  /** Lets the account into a game server. */
  token: string;
  channel: string;
  /** The server to play on. */
  lastServer: ServerRecord;
  newServer?: ServerRecord | undefined;
  /** Every server, in the order of the account server. */
  plserver: ServerRecord[];
  /** The same by the text of their id. */
  saveAllServers: Record<string, ServerRecord>;
  /** The account's roles at the login. */
  rl: RoleRecord[];
  /** Those played since, as the player has left them, the last one first. */
  played?: RoleRecord[];
  isFirst?: unknown;
  /** May enter a server under maintenance. */
  isWhite?: unknown;
  serverNullTip?: string | undefined;
  pl?: unknown;
  verify?: unknown;
  phoneBind?: unknown;
  follow?: unknown;
  /** True while a game-server login takes up a game that was cut off. */
  reconnect: boolean;
  reconnectNum: number;
  reconnectMax: number;
  /** The role, from the game-server login on. */
  aid?: string | number;
  surveyUrl?: string;
  welfareUrl?: string;
  /** The account has signed in on another device. */
  isERROR102?: boolean;
  /** The server has ended the session. */
  isERROR476?: boolean;
}

/** What the login stage found out, for all who come after it. */
export const loginState = {
  accountData: noAccount(),
  /** What the channel said of the player. */
  sdkData: {} as ChannelLogin,
};

/** The record before anybody has logged in: complete, so that nobody has to ask whether there is one. */
export function noAccount(): AccountRecord {
  return {
    account: '',
    token: '',
    channel: '',
    lastServer: { id: '' },
    plserver: [],
    saveAllServers: {},
    rl: [],
    reconnect: false,
    reconnectNum: 0,
    reconnectMax: 3,
  };
}
