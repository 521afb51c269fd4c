import type { ControllerName } from '@/framework/ids/ControllerConst';
import type { MessageName } from '@/framework/ids/ProtoType';
import type { ViewName } from '@/framework/ids/ViewConst';
import type { ModuleEntry } from '@/framework/module/Modules';
import type { Rules } from '@/framework/module/merge';
import type { PushRows, RequestRow, ServerBody } from '@/framework/module/rows';
import type { ViewClasses } from '@/framework/module/ViewRegistry';
import type { BannerData } from '../label/CommBanTimeRender';
import type { GoalsContent } from '../pages/pages';
import type { ActivityBaseModel } from './ActivityBaseModel';
import type { TemplateReaders } from './readers';

/** What hubs and the home screen show of an event; nothing at all while it is hidden. */
export interface ActivityShowData {
  isShow?: boolean;
  /** There is something to claim or do. */
  showEff?: boolean;
  /** The player hasn't looked at it yet. */
  showLoginEff?: boolean;
  actId?: number;
  /** Seconds for the countdown on its icon, where that isn't the event's own time. */
  cd?: number;
  /** A number on its icon. */
  showCount?: number;
}

/** A page of an event's own screen, with the button that leads there. */
export interface ActivityTab {
  name: string;
  icon?: string;
  /** The page's class under its name in `ViewConst`. It is opened with the event's id and that of the tab. */
  page: ViewClasses;
  /** What the tab is known by. The view id of its page, unless several tabs share one. */
  id?: number;
  isRed?: boolean;
  /** How the banner differs above this page; `model: undefined` hides the time left. */
  banner?: BannerData;
}

/** A request of an event. */
export interface ActivityRequestRow<State extends object, Body extends object = ServerBody>
  extends RequestRow<Body> {
  /** The list of claimed rewards that the first argument goes into, where the reply doesn't bring the list. */
  claims?: keyof State & string;
}

/** By name of the message, or by function id where that is no message. */
export type ActivityRequestRows<State extends object> = {
  readonly [Name in MessageName]?: ActivityRequestRow<State>;
} & { readonly [functionId: number]: ActivityRequestRow<State> };

/** A timed event: all that tells it from the others. Hand it to `activity`. */
export interface ActivityRecord<State extends object, Readers extends TemplateReaders, Look, Own = unknown> {
  /** The name of its controller in `ControllerConst`. */
  name: ControllerName;
  /** Its ids in `ActivityIds`. Several have each their own texts, time and state; replies belong to the first. */
  ids: readonly number[];
  /** Its tables in the game configuration. */
  configs?: ModuleEntry['configs'];

  /** What the server says of the player in it, by its keys, with the values before it says anything. */
  state?: State;
  /** What the client remembers by itself, with its first values: a tick, a choice. No server key reaches it. */
  own?: Own;
  /** Which of both is the player's whatever becomes of the event. The other begins anew with each run. */
  outlasts?: 'state' | 'own';
  /** How its keys change the state, where they don't just replace it. */
  rules?: Rules;
  /** How it reads the texts of its template. */
  texts?: Readers;
  /** A text that a later template lacks stays as it was. */
  keepsTexts?: boolean;
  /** What its screens show that differs from others of their kind: pictures, text ids. */
  look?: Look;

  /** A page that hubs show inside themselves, under its name in `ViewConst`. */
  page?: ViewClasses;
  /** Screens of its own and popups; without a page the first one is where its icon leads. */
  screens?: ViewClasses;
  /** Several events may list the same one; it is then opened with the id of the event to show. */
  popups?: ViewClasses;
  /** The resource group that stays in memory while one of its screens is open. */
  group?: string | undefined;
  /** The pages of a `TabbedActivityView`, asked at every change and when the time runs out. */
  tabs?(event: ActivityBaseModel<State, Readers, Look, Own>): readonly ActivityTab[];
  /** What `DuanWuTotalView` lists when it is opened with the event's id; `list` is its third argument. */
  totals?(event: ActivityBaseModel<State, Readers, Look, Own>, list?: number): GoalsContent;

  requests?: ActivityRequestRows<State>;
  pushes?: PushRows;
  /** The request that brings its state: asked after the login, and whenever the event starts or is reset. */
  load?: MessageName;

  /**
   * Whether there is something to claim or do, or how much. Without it, whether one of the tabs is red. The answer is
   * kept until the event or a module that it asks changes, or its time runs out.
   */
  red?(event: ActivityBaseModel<State, Readers, Look, Own>): boolean | number;
  /** Its icons also glow until the player has looked at it. */
  isNewsworthy?: boolean;
  /** What hubs and icons show otherwise than usual. */
  show?(event: ActivityBaseModel<State, Readers, Look, Own>): ActivityShowData;
  /** Whether items that come with the event's record fly up; they do unless this says no. */
  gains?(record: ServerBody, messageId: number): boolean;
  /**
   * Runs after everything that the server says has gone into the state: records of the event, replies and pushes.
   * `before` has the numbers and texts that the state held until then.
   */
  taken?(
    event: ActivityBaseModel<State, Readers, Look, Own>,
    body: ServerBody,
    messageId: number,
    before: Readonly<State>,
  ): void;
  /** The text that refuses what is too late. */
  endText?: number;
  /** All its lights go out when its time is over: on its icons, its tabs and its rows. */
  darkAtEnd?: boolean;
  /** The screens that close when its time is over. */
  closesAtEnd?: readonly ViewName[];
  /** Its screens stay open when the server takes it away. */
  staysWhenGone?: boolean;
  /** Frames and bars wear the festive look while it runs. */
  isAnniversary?: boolean;
  /** Runs at every opening of the home screen while the event runs. */
  greets?(event: ActivityBaseModel<State, Readers, Look, Own>): void;
}

/** What kind of event it is, for its state and screens. What it asks the server is its controller's. */
export type EventTraits<State extends object, Readers extends TemplateReaders, Look, Own> = Omit<
  ActivityRecord<State, Readers, Look, Own>,
  'requests'
>;
