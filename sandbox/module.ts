import type { Attributes } from '@/framework/helpers/attributes';
import type { MessageName } from '@/framework/ids/ProtoType';
import type { ViewName } from '@/framework/ids/ViewConst';
import type { Account } from './account/Accounts';
import type { HostName } from './account/hosts';
import type { PictureRule } from './art/Wishes';

/** The row of a table, as the game configuration holds it. */
export type Row = Record<string, unknown>;

export type Tables = Readonly<Record<string, Readonly<Record<string, Row>>>>;

export type Body = Record<string, unknown>;

/** What the game server says to one request; the state is 200 unless told otherwise. */
export interface Reply {
  state?: number;
  body?: object;
  /** The reply's name, when it isn't the request's with `_RES`. */
  message?: MessageName;
  /** Messages that come along unasked, by name; a list of bodies is so many messages. */
  pushes?: { [Name in MessageName]?: object };
  /** They come ahead of the reply. */
  pushesFirst?: boolean;
  /** Messages for all other players who are on this server now. */
  toOthers?: Reply['pushes'];
}

/** Who asks: an account on one of the game servers. */
export interface Player {
  account: Account;
  /** The number of the game server. */
  server: number;
  /** The role's id. */
  aid: number;
  /** When he last signed in here. */
  enteredAt: number;
  /** The configuration tables of all modules. */
  tables: Tables;
  /** The attributes that he has from all modules. */
  attributes(): readonly Attributes[];
  /** What another module remembers of this player, by the name of its file without the ending. */
  stateOf<State>(module: string): State;
}

/**
 * A fixed reply, or one worked out from the request, what the module remembers of this player, and the player. Nothing
 * for a request that gets no reply.
 */
export type Answer<State, Request = Body> =
  Reply | ((request: Request, state: State, player: Player) => Reply | undefined);

/** The body of a request, as its row in the module's controller makes it. */
export type BodyOf<Name extends MessageName> = Name extends keyof RequestBodies
  ? Readonly<RequestBodies[Name]>
  : Body;

/**
 * What a module gives for a product that the player has paid for, as messages by name; nothing for one that isn't its
 * own.
 */
export type Delivery<State> = (productId: string, state: State, player: Player) => Reply['pushes'];

/** Changes what a module remembers of a player, and returns the messages that tell him so if he is playing. */
export type Change<State> = (state: State, player: Player) => Reply['pushes'];

/** A screen and what it is opened with. */
export type Opening = [view: ViewName, ...parameters: unknown[]];

/** A screen that a new player can't open just like that, or of which the tour must know more. */
export interface GuardedVisit<State> {
  open: Opening;
  /** The screen that holds it, for the page of a tab. */
  within?: Opening;
  /** Brings the player so far that it opens: changes what this module, and others, remember of him. */
  given?: (state: State, player: Player) => void;
  /** The message or state that brings the screen up, where no chain of taps from the home screen does. */
  cause?: string;
  /** A veteran can open more screens from here than a newcomer, so a tour of the whole game comes again as one. */
  opensMore?: boolean;
  /** The same on this channel, which has buttons that the developer's page lacks. */
  host?: HostName;
  /**
   * Buttons whose tap changes nothing here, or that go before the tour gets to them: by the last name that it gives
   * them, each with the reason.
   */
  idle?: Record<string, string>;
  /**
   * The button that starts something which plays by itself, such as a fight, or true where the screen does so at once. The
   * tour watches that to its end, and taps nothing else.
   */
  plays?: string | true;
}

/** What one game module brings to the stand-ins for the servers. */
export interface SandboxModule<State = unknown> {
  /** Rows of the configuration tables, by table name and row key. */
  tables?: Record<string, Record<string, Row>>;
  /** Texts by id, as players read them. Of an id that several modules define the first holds. */
  texts?: Record<number, string>;
  /** What title pictures, tabs and badges read, by resource name. */
  titles?: Record<string, string>;
  /** Pictures whose name alone doesn't tell how to draw them, by resource name or pattern: `docs/pictures.md`. */
  pictures?: Record<string, PictureRule>;
  /** Resource groups that the module's screens load, by group name. */
  groups?: Record<string, string[]>;
  /** The materials that a player starts with in store, as "item:count;item:count". They take no grid of the bag. */
  supplies?: string;
  /** What a newcomer has instead: little, but enough for several steps when the module opens. */
  firstSupplies?: string;
  /** What a new player starts with; handed to the replies, which may change it. */
  state?: (player: Player) => State;
  /** Replies by the name of the request. */
  replies?: { [Name in MessageName]?: Answer<State> };
  /**
   * The attributes that the player has from here. What a reply of the module changes in them changes his combat power,
   * and he is told.
   */
  attributes?: (state: State, player: Player) => readonly Attributes[];
  paid?: Delivery<State>;
  /** Hears of every request that is carried out, also those of other modules, and may push something for it. */
  sees?: (request: string, body: Body, state: State, player: Player) => Reply['pushes'];
  /** Opens for the veteran what his level, his server's age and his full bag don't open by themselves. */
  veteran?: (state: State, player: Player) => void;
  /**
   * What who plays daily did here when he played last: he has claimed and spent most of it, so that the few lights of
   * his home screen mean something. So did the veteran, after `veteran`, and who is halfway there; not the recluse.
   */
  yesterday?: (state: State, player: Player) => void;
  /**
   * The stages of timed contests, by the names that `/sandbox` shows: `{ 仙魔大战: { 报名: …, 开战: …, 休战: … } }`. The
   * one that is chosen there is applied to every player, also to those who come later; until then `state` holds.
   */
  stages?: Record<string, Record<string, Change<State>>>;
  /** Called every second for a player who is connected: here the others move on a map that he is on. */
  beat?: Change<State>;
  /** What happens when `/sandbox` moves the clock past midnight. What goes by `Date.now()` needs none. */
  newDay?: Change<State>;
  /**
   * Keys that the server may say and these replies never do, as `npm run wire -- --unsent` names them, each with the
   * reason: `{ 'AvatarInfo.ol': 'only servers that were merged say it' }`.
   */
  unsent?: Record<string, string>;
  /** Screens to look at on a tour and from `/sandbox`, each by a player who is new; one may be there several times. */
  visits?: (Opening | GuardedVisit<State>)[];
}

/** The same as one writes it: each reply knows the body of its request. */
interface SandboxFile<State> extends Omit<SandboxModule<State>, 'replies'> {
  replies?: { [Name in MessageName]?: Answer<State, BodyOf<Name>> };
}

/** For `unsent`: keys that the client keeps and shows nowhere, and whose meaning only the server knows. */
export function onlyKept(...keys: string[]): Record<string, string> {
  return Object.fromEntries(keys.map((key) => [key, 'the client only keeps it']));
}

/** Checks the types of a module's file, which exports the result as its default. */
export function defineSandbox<State>(module: SandboxFile<State>): SandboxModule {
  return module as unknown as SandboxModule;
}

/** A visit in its long form. */
export function guarded<State>(visit: Opening | GuardedVisit<State>): GuardedVisit<State> {
  return Array.isArray(visit) ? { open: visit } : visit;
}
