import type { FireEventType } from './FireEventType';
import type { FunctionID } from './FunctionID';
import type { PlatformAdapter } from './PlatformAdapter';

export type Feature = keyof typeof FunctionID;
type ChannelEvent = keyof typeof FireEventType;

// biome-ignore lint/suspicious/noExplicitAny: every event has arguments of its own
export type EventHandler = (...args: any[]) => unknown;

/** What happens to features and to the page when the client starts. */
export interface StartSettings {
  on?: readonly Feature[];
  off?: readonly Feature[];
  /** The page gets a function that forgets the player's consent to the terms, and notes it in the log in these words. */
  forgetsConsent?: string;
  /** Tall screens get a band at the top: of this height, or as high as its picture. */
  topBand?: number | 'picture';
}

/** What an adapter does for an event: a method of its own by name, or a function that gets the adapter first. */
type EventAction<Adapter> =
  | { [Name in keyof Adapter]: Adapter[Name] extends EventHandler ? Name : never }[keyof Adapter]
  // biome-ignore lint/suspicious/noExplicitAny: every event has arguments of its own
  | ((adapter: Adapter, ...args: any[]) => unknown);

export interface SplashPicture {
  /** A file below `resource/`, or a key of the page configuration that names one in `resource/special/`. */
  file?: string;
  key?: 'bgPath' | 'logoPath' | 'zzPath';
  /** Where it stands in the middle of the stage; without a place it covers the stage. */
  place?: { y?: number; bottom?: number };
}

/** What an adapter does for events, by their names in `FireEventType`. */
type ChannelEvents<Adapter> = { readonly [Event in ChannelEvent]?: EventAction<Adapter> };

/** How a channel differs from the base adapter. */
export interface ChannelSettings extends StartSettings {
  /** Features that Apple's devices have besides. */
  onIos?: readonly Feature[];
  /** What single channels of the family add, by the values of `channel` in the page configuration: "24 32". */
  byChannel?: Readonly<Record<string, StartSettings>>;
  /** Features that are on when the page configuration sets this key. */
  byFlag?: Readonly<Record<string, readonly Feature[]>>;
  /** Features that are on only on the server where stores review the game, on all devices or on Apple's. */
  review?: { readonly [Name in Feature]?: 'all' | 'ios' };
  /** See `ChannelEvents`; typed by the adapter's class where a channel is written down. */
  events?: object;
  /** Pictures for the time until the login screen. */
  splash?: readonly SplashPicture[];
  /** Shows no loading text, or none while the page signs the player in. */
  isQuiet?: boolean | 'atLogin';
  /** The host has pages for the account: its id, its customer service. */
  hasAccountPages?: boolean;
  /** False where the game keeps the stage as the login stage has fitted it. */
  fitsStage?: boolean;
  /** Reports a level at every update, not just once. */
  repeatsLevels?: boolean;
  /** The start text of a failed login, by number. */
  loginError?: number;
}

/** Makes the adapter of a channel from its name. */
export type Channel = (name: string) => PlatformAdapter;

/** A channel by the class of its adapter and by how it differs from that. */
export function channel<Adapter extends PlatformAdapter, Settings extends ChannelSettings>(
  Adapter: new (name: string, settings: Settings) => Adapter,
  settings: Settings & { events?: ChannelEvents<Adapter> },
): Channel {
  return (name) => new Adapter(name, settings);
}
