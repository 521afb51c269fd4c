import type { Container } from 'pixi.js';
import type { ChannelLogin } from '@/framework/loginState';
import type { PageConfiguration } from '@/framework/services';
import type { OpenDataContext } from './FriendPanel';

/** The game proper as the login stage needs it. */
export interface GameEntry extends Container {
  /** Connects to the chosen game server and logs in there. */
  loginToServer(): void;
  /** Leaves what is played and shows the login screen again. */
  selectServer(): void;
  /** Ends the connection and the scene, since another account signs in. */
  leave(): void;
}

/** What the hosting page offers by global names. Pages differ, so any of it may be missing. */
interface HostingPage {
  _gameCfg_?: PageConfiguration;
  /** Starts the client in an element of the page; the login stage's scripts bring it. */
  startClient?(host: HTMLElement): Promise<void>;
  /** Loads the game's scripts, then calls back; the first two arguments are always empty. */
  gameStar?(first: undefined, second: undefined, loaded: () => void, receiver: unknown): void;
  /** Begins to load them, while the player is still at the login. */
  prepareGame?(): void;
  /** Shows a text on the page's loading layer. */
  setloadtxt?(text: string): void;
  /** Takes the page's loading layer away. */
  removeLoading?(): void;
  /** Shows the page's own picture over the client, or takes it away. */
  showBackground?(shown: boolean): void;
  /** Takes the loading layer and the page's background away, since the client shows its own. */
  existLoginScene?(): void;
  /** Shows an error over everything; a tap loads the page again. */
  popUiMessage?(message: string): void;
  showLogo?(): void;
  hiddenLogo?(): void;
  /** Forgets what the login stage keeps on the device. */
  clearCache?(): void;
  location?: { reload(): void };
  addEventListener?(type: 'click', listener: () => void): void;
  /** The page's own login. */
  InnerSdk?: { login(callback: (record: ChannelLogin) => void): void };
  /** What a store's page knows of the player once its login is through. */
  loginData?: ChannelLogin | undefined;
  /** The page has started the store's SDK. */
  isInitSdk?: boolean;
  /** Hands over a login that the page gets by itself. */
  __loading?(callback: (record: { loginParams?: ChannelLogin }) => void): void;
  /** Opens the page's own payment. */
  gotopay?(order: unknown): void;
  /** Where the invite screen shows the player's friends, as it was last told to the host. */
  shareData?: unknown;
  /** The host's canvas with the player's friends. */
  WxgameOpenDataContext?(): OpenDataContext;
  /** What the game was launched with: a percent-encoded text, or on one host a record. */
  cpQuery?: string | { key?: string };
  /** Shows the survey inside the page. */
  setPage?(isShown: boolean): void;
  /** Who the player is at the host, on pages that say so themselves. */
  openid?: string;
  openkey?: string;
  /** A channel adapter of the page's own, used unchanged. */
  platform?: object;
  /** The entry of the game, from its scripts on. */
  GameMain?: new () => GameEntry;
}

/** The global names of the hosting page. */
export const page = globalThis as HostingPage;
