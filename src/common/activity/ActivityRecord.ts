import type { ControllerConst } from '@/framework/ids/ControllerConst';
import type { MessageName } from '@/framework/ids/ProtoType';
import type { ModuleEntry } from '@/framework/module/Modules';
import type { Rules } from '@/framework/module/merge';
import type { PushRows, RequestRow, ServerBody } from '@/framework/module/rows';
import type { ViewClasses } from '@/framework/module/ViewRegistry';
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
  icon: string;
  /** The page's class under its name in `ViewConst`. It is opened with the event's id and that of the tab. */
  page: ViewClasses;
  /** What the tab is known by. The view id of its page, unless several tabs share one. */
  id?: number;
  isRed?: boolean;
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
export interface ActivityRecord<State extends object, Readers extends TemplateReaders, Look> {
  /** The name of its controller in `ControllerConst`. */
  name: keyof typeof ControllerConst;
  /** Its ids in `ActivityIds`. Several have each their own texts, time and state; replies belong to the first. */
  ids: readonly number[];
  /** Its tables in the game configuration. */
  configs?: ModuleEntry['configs'];

  /** What the server says of the player in it, by its keys, with the values before it says anything. */
  state?: State;
  /** How its keys change the state, where they don't just replace it. */
  rules?: Rules;
  /** How it reads the texts of its template. */
  texts?: Readers;
  /** What its screens show that differs from others of their kind: pictures, text ids. */
  look?: Look;

  /** A page that hubs show inside themselves, under its name in `ViewConst`. */
  page?: ViewClasses;
  /** Screens of its own and popups; without a page the first one is where its icon leads. */
  screens?: ViewClasses;
  popups?: ViewClasses;
  /** The pages of a `TabbedActivityView`. */
  tabs?(event: ActivityBaseModel<State, Readers, Look>): readonly ActivityTab[];

  requests?: ActivityRequestRows<State>;
  pushes?: PushRows;

  /** Whether there is something to claim or do, or how much. Without it, whether one of the tabs is red. */
  red?(event: ActivityBaseModel<State, Readers, Look>): boolean | number;
  /** Its icons also glow until the player has looked at it. */
  isNewsworthy?: boolean;
  /** What hubs and icons show otherwise than usual. */
  show?(event: ActivityBaseModel<State, Readers, Look>): ActivityShowData;
  /** Whether items that come with the event's record fly up; they do unless this says no. */
  gains?(record: ServerBody, messageId: number): boolean;
  /**
   * Runs after everything that the server says has gone into the state: records of the event, replies and pushes.
   * `before` has the numbers and texts that the state held until then.
   */
  taken?(
    event: ActivityBaseModel<State, Readers, Look>,
    body: ServerBody,
    messageId: number,
    before: Readonly<State>,
  ): void;
  /** The text that refuses what is too late. */
  endText?: number;
  /** The event is over for the player when the countdown on its icon has run out. */
  endsWithIcon?: boolean;
}

// biome-ignore lint/suspicious/noExplicitAny: any event fits where only the common part is read
export type AnyActivityRecord = ActivityRecord<any, any, any>;
