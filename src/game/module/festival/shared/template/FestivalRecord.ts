import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import type { PackStyle, ShopStyle } from '@/common/activity/eventRows';
import type { Stock } from '@/common/activity/offers';
import type { TabbedLook } from '@/common/activity/TabbedActivityView';
import type { TaskRecord } from '@/common/activity/tasks';
import type { BannerData } from '@/common/label/CommBanTimeRender';
import type { DrawRules } from '@/common/lottery/Draw';
import type { DrawContent } from '@/common/lottery/DrawPanel';
import type { GoalsContent, PacksContent, ShopContent } from '@/common/pages/pages';
import type { ControllerConst } from '@/framework/ids/ControllerConst';
import type { ViewName } from '@/framework/ids/ViewConst';
import type { Rules } from '@/framework/module/merge';
import type { PushRows, ServerBody } from '@/framework/module/rows';
import type { ViewClass } from '@/framework/module/ViewRegistry';
import type { FestivalRequests } from './festivalRequests';
import type { festivalState, festivalTexts } from './festivalTexts';

/** The tabs by their ids, which are their places in the template's `note`, from 1. */
export const grainAct = { burst: 1, disciplin: 2, gift: 3, shop: 4 } as const;

export type FestivalTab = keyof typeof grainAct;

/** A festival: all that tells it from the others. What it leaves out is as the dragon boat's. Hand it to `festival`. */
export interface Festival {
  /** The name of its controller in `ControllerConst`, and its id in `ActivityIds`. */
  name: keyof typeof ControllerConst;
  id: number;
  /** Its screens by their names in `ViewConst`. Those that it doesn't name it shares with the others. */
  views: Record<'main' | 'draw', ViewName> & Partial<Record<SharedView, ViewName>>;

  /** The picture of its title, its resource group, its help, and the text of a running total. */
  title: string;
  group?: string;
  help?: number;
  targetText: number;
  /** The text of the time left above the draw, and the toast when it is taken away while it is open. */
  timeText?: number;
  goneText?: number;
  /** Which of its screens lie among the popups. */
  popups?: readonly ('main' | 'totals' | 'odds')[];
  /** What the names of its pictures begin with: background, hero, and the banner of the draw. */
  art: string;
  /** The banner above another tab, where it isn't the one that the template names. */
  listBanner?(tab: ListTab, event: FestivalEvent): BannerData;
  /** The ids of the tabs, where they aren't those of `grainAct`. */
  tabIds?: Readonly<Record<FestivalTab, number>>;
  /** The names and pictures of the tabs, where the template doesn't bring them. */
  tabButtons?: readonly { name: string; icon: string }[];
  /** False where the pictures of the tabs carry their names. */
  namesTabs?: boolean;
  /** All tabs stay when the time is over; else only the shop does. */
  keepsTabs?: boolean;
  /** The text that refuses what is too late. */
  endText?: number;
  /** Running totals, packs and goods stay in the order of their texts; else what is done goes to the end. */
  keepsOrder?: boolean;

  requests: FestivalRequests;
  pushes?: PushRows;
  /** Where the server has other keys than the state: `{ alt: set.into('total') }`. */
  rules?: Rules;
  /** The records of the tasks after a body, where they don't come as `dm` or `um`; see `takeTasks`. */
  tasks?(held: readonly TaskRecord[], body: ServerBody): TaskRecord[];
  /** The readers of the texts that are laid out otherwise. */
  texts?: Partial<typeof festivalTexts>;
  /** A text that a later template lacks stays as it was. */
  keepsTexts?: boolean;
  /** The key by which a record of the event tells that its gains are those of a draw; false where none does. */
  drawKey?: string | false;
  /** The gains of a draw fly up with its reply, and not when its result closes. */
  gainsAtOnce?: boolean;

  /** A draw page of its own, made of `festivalDraw`. */
  drawView?: ViewClass;
  /** How its draw is checked and worded otherwise. */
  draw?(event: FestivalEvent): Partial<DrawRules>;
  /**
   * Where `param` has the price that stands in for the ticket, the cap of draws, and the draws
   * within which a best prize is certain; what isn't named there isn't. Negative places count from the end.
   */
  drawPlaces?: { currency?: number; cap?: number; best?: number };
  /** A popup of its own under `views.odds`. */
  oddsView?: ViewClass;
  packs?: PackStyle;
  /** How often a pack can still be had, where that isn't a matter of its kind of limit and of `gifts`. */
  packStock?(pack: FestivalPack, state: FestivalEvent['state']): Stock;
  shop?: ShopStyle;
  /** The picture behind the shop's currencies. */
  walletPicture?: string;
  /** What a page shows, and when a tab is red, where none of the above says it. */
  shows?: {
    draw?(event: FestivalEvent): Partial<DrawContent>;
    tasks?(event: FestivalEvent): GoalsContent;
    packs?(event: FestivalEvent): PacksContent;
    shop?(event: FestivalEvent): ShopContent;
    totals?(event: FestivalEvent): GoalsContent;
  };
  reds?: Partial<Record<FestivalTab, (event: FestivalEvent) => boolean>>;
}

export type SharedView = 'tasks' | 'packs' | 'shop' | 'totals' | 'odds';
export type ListTab = Exclude<FestivalTab, 'burst'>;

export type FestivalPack = ReturnType<typeof festivalTexts.reward>[number];

/** What the client keeps by itself: the records of the tasks, put together from many bodies. */
export interface FestivalOwn {
  tasks: TaskRecord[];
}

export type FestivalEvent = ActivityBaseModel<
  typeof festivalState,
  typeof festivalTexts,
  Festival & TabbedLook,
  FestivalOwn
>;
