import { services } from '@/framework/services';

/** What the operator sets in the page configuration for a channel. Keys and accounts are never built in. */
interface ChannelConfiguration {
  /** Signs the player of a test build in. */
  testAccount: string;
  testPassword: string;
  /** Sign payments and role reports of the traditional-Chinese web channels. */
  payKey: string;
  roleKey: string;
  /** The service that takes their role reports. */
  roleURL: string;
  /** The store's id of the first growth fund. */
  growthFundId: string;
  /** Identify the game to a store's SDK. */
  game_id: string;
  gameName: string;
  channelId: string;
  appId: string;
  /** Customer service of a web channel. */
  serviceURL: string;
  /** What players share, and where the app can be had. */
  shareTitle: string;
  shareImage: string;
  shareURL: string;
  storeURL: string;
  /** Where feedback goes. */
  feedbackURL: string;
  feedbackAppId: string;
  /** The page of the spring festival. */
  festivalURL: string;
}

/** A value of the page configuration. One that is missing is empty, and the log says so. */
export function setting(name: keyof ChannelConfiguration): string {
  const value = services.gameCfg[name] ?? '';
  if (value === '') console.error(`the page configuration has no "${name}"`);
  return String(value);
}

/** The host's id of the advert for a place in the game: `videoUnits` of the page configuration by scene, or "other". */
export function videoUnit(scene: number | 'other' = 'other'): string | undefined {
  const units = (services.gameCfg.videoUnits ?? {}) as Record<string, string>;
  return units[scene] ?? units.other;
}
