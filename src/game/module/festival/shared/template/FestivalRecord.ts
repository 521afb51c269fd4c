import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import type { ActivityRecord } from '@/common/activity/ActivityRecord';
import type { TabbedLook } from '@/common/activity/TabbedActivityView';
import type { TaskRecord } from '@/common/activity/tasks';
import type { BannerData } from '@/common/label/CommBanTimeRender';
import type { GoalsContent, PacksContent, ShopContent } from '@/common/pages/pages';
import type { ViewName } from '@/framework/ids/ViewConst';
import type { ViewClass } from '@/framework/module/ViewRegistry';
import type { FestivalRequests } from './festivalRequests';
import type { festivalState, festivalTexts } from './festivalTexts';

/** The tabs by their ids, which are their places in the template's `note`, from 1. */
export const grainAct = { burst: 1, disciplin: 2, gift: 3, shop: 4 } as const;

export type FestivalTab = keyof typeof grainAct;

/**
 * Where `param` has what is paid in place of the ticket, and the cap of draws. What has no place there isn't, nor is a
 * cap that the template leaves out.
 */
export interface DrawPlaces {
  currency?: number;
  cap?: number;
}

/** What tells the screens of festivals apart. */
export interface FestivalLook extends TabbedLook {
  /** Its screens by their names in `ViewConst`. Those that it doesn't name it shares with the others. */
  views: Record<'main' | 'draw', ViewName> & Partial<Record<SharedView, ViewName>>;
  /** What the names of its pictures begin with: background, hero, and the banner of the draw. */
  art: string;
  /** The text of a running total. */
  targetText: number;
  requests: FestivalRequests;
  /** The gains of a draw fly up with its reply, and not when its result closes. */
  gainsAtOnce?: boolean;

  drawPlaces?: DrawPlaces;
  /** A draw page of its own, made of `festivalDraw`. */
  drawView?: ViewClass;
  /** What another tab shows otherwise, made of `festivalTasks`, `festivalPacks` and `festivalShop`. */
  shows?: {
    tasks?(event: FestivalEvent): GoalsContent;
    packs?(event: FestivalEvent): PacksContent;
    shop?(event: FestivalEvent): ShopContent;
  };
  /** When a tab is red, and the banner above it, where those aren't the usual ones. */
  reds?: Partial<Record<FestivalTab, (event: FestivalEvent) => boolean>>;
  listBanner?(tab: ListTab, event: FestivalEvent): BannerData;
  /** The ids of the tabs, where they aren't those of `grainAct`. */
  tabIds?: Readonly<Record<FestivalTab, number>>;
  /** All tabs stay when the time is over; else only the shop does. */
  keepsTabs?: boolean;
}

type Words = ActivityRecord<typeof festivalState, typeof festivalTexts, FestivalLook, FestivalOwn>;

/** A festival. Hand it to `festival`. What else is its own it says in the words of `activity`. */
export interface Festival
  extends FestivalLook,
    Omit<Words, 'ids' | 'look' | 'state' | 'own' | 'requests' | 'texts' | 'tabs'> {
  id: number;
  /** The readers of the texts that are laid out otherwise. */
  texts?: Partial<typeof festivalTexts>;
}

export type SharedView = 'tasks' | 'packs' | 'shop' | 'totals' | 'odds';
export type ListTab = Exclude<FestivalTab, 'burst'>;

/** What the client keeps by itself: the records of the tasks, put together from many bodies. */
export interface FestivalOwn {
  tasks: TaskRecord[];
}

export type FestivalEvent = ActivityBaseModel<
  typeof festivalState,
  typeof festivalTexts,
  FestivalLook,
  FestivalOwn
>;
