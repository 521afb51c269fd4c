import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import type { ActivityRecord, ActivityRequestRow } from '@/common/activity/ActivityRecord';
import type { TabbedLook } from '@/common/activity/TabbedActivityView';
import type { BannerData } from '@/common/label/CommBanTimeRender';
import type { GoalsContent } from '@/common/pages/pages';
import type { Settings } from '@/framework/config/Settings';
import type { GameTables } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';
import type { MessageName } from '@/framework/ids/ProtoType';
import type { ViewName } from '@/framework/ids/ViewConst';
import type { ViewClass, ViewClasses } from '@/framework/module/ViewRegistry';

/** What the server says of the player in a holiday. */
export const holidayState = {
  /** Today, from 1; the days on which the player was there, and those whose reward is taken. */
  ad: 0,
  logins: [] as Numeric[],
  loginTake: [] as Numeric[],
  /** What was recharged and spent during it, and the tasks whose rewards are taken. */
  recharge: 0,
  consume: 0,
  takes: [] as Numeric[],
  /** How often each pack and each row of the shop was had, by id. */
  gifts: {} as Record<string, Numeric>,
  stores: {} as Record<string, Numeric>,
  /** The draws that the draw's page counts, those that count for the running totals, and the totals that are taken. */
  times: 0,
  total: 0,
  gets: [] as Numeric[],
  /** The games played. */
  gameTimes: 0,
};

export type HolidayState = typeof holidayState;

/** The server's keys that are not the names of the state, with those names: `{ d: 'ad' }`. */
export type HolidayKeys = Readonly<Record<string, keyof HolidayState>>;

/** What the pages of a holiday know of its record. */
export interface HolidayLook extends TabbedLook {
  main: ViewName;
  shop?: HolidayPart | undefined;
  plays?: (() => number) | undefined;
}

type NoTexts = Record<never, never>;

/** A holiday's model, with what it keeps beyond the usual. */
export type HolidayEvent<State extends object = object, Own = undefined> = ActivityBaseModel<
  HolidayState & State,
  NoTexts,
  HolidayLook,
  Own
>;

/** What the shared parts need of an event; every holiday has it. */
export type AnyHoliday = Pick<
  HolidayEvent,
  'id' | 'state' | 'look' | 'actData' | 'isEnd' | 'isDark' | 'applyFunc'
>;

/** A screen of a holiday with all that belongs to it. */
export interface HolidayPart<Event = AnyHoliday> {
  /** Its name in `ViewConst`, and its class. */
  view: ViewName;
  page?: ViewClass | undefined;
  isRed?: ((event: Event) => boolean) | undefined;
  /** How the banner differs above it; `FULL_PAGE` gives the page its room. */
  banner?: BannerData | undefined;
  requests?: { readonly [Name in MessageName]?: Omit<ActivityRequestRow<object>, 'claims'> } | undefined;
  /** What opens from it. */
  popups?: ViewClasses | undefined;
  /** What `DuanWuTotalView` lists. */
  totals?: ((event: Event) => GoalsContent) | undefined;
}

/** In place of a banner: the tabs stand right under the title. */
export const FULL_PAGE: BannerData = { banner: undefined };

/** A holiday: its parts, and what else any event may say. Hand it to `holiday`. */
export interface Holiday<State extends object, Own>
  extends Omit<
    ActivityRecord<HolidayState & State, NoTexts, HolidayLook, Own>,
    'ids' | 'configs' | 'state' | 'look' | 'tabs' | 'texts' | 'page'
  > {
  /** Its id in `ActivityIds`, and its tables. */
  id: number;
  config: { readonly init: Settings<string | undefined>; initConfig(tables: GameTables): void };
  /** Its main screen by its name in `ViewConst`; a `TabbedActivityView` unless `mainView` is another. */
  main: ViewName;
  mainView?: ViewClass;
  /** The main screen lies among the popups. */
  isPopup?: boolean;
  look: TabbedLook;

  /** What the server says beyond `holidayState`, with the first values. */
  state?: State;
  keys?: HolidayKeys;

  /** The pages in the order of their buttons. */
  tabs: readonly HolidayPart<HolidayEvent<NoInfer<State>, NoInfer<Own>>>[];
  /**
   * The setting that names the buttons, "name:icon;name:icon", what stands between a name and its icon, and what holds
   * where the tables have no such setting.
   */
  buttons?: { key?: string; separator?: string; usual?: string };
  /** The shop, where it is a popup that `openShop` opens. */
  shop?: HolidayPart;
  /** Other parts that are popups. */
  parts?: readonly HolidayPart<HolidayEvent<NoInfer<State>, NoInfer<Own>>>[];
  /** How many games a player has; see `playsLeft`. */
  plays?: () => number;
}
