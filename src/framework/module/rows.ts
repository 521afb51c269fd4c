import type { Words } from '@/engine/text/Rich';
import type { Cost } from '../helpers/rewards';
import type { MessageName } from '../ids/ProtoType';
import type { MessageRecord } from '../net/message';

/** A body as it comes. A module that knows its fields gives them an interface: `this.requests<ArenaBody>({ ... })`. */
export type ServerBody = Record<string, unknown>;

/**
 * The body of a reply of which nobody says more: what the player gains comes as `ob`, the rest goes into the state. A
 * module says what else its steps and screens read of it, for all rows by `this.requests<ArenaBody>({ ... })`, for one
 * by `{ ... } satisfies RequestRow<FlopBody>`.
 */
export interface ReplyBody {
  readonly ob?: Cost;
}

/** How a request ended. */
export interface Answer<Body extends object = object> {
  /** The server agreed, and its reply was taken in. */
  ok: boolean;
  /** No reply came: the time limit passed or the connection dropped. */
  lost: boolean;
  /** The state of the reply; 0 without one. */
  state: number;
  body: Body;
  /**
   * This call sent nothing, since the same request was waiting already; the answer is that one's. What must happen once
   * for a reply, such as showing gains, is left to the first caller. If another one of its kind was waiting, this call
   * isn't `ok`.
   */
  repeated?: boolean;
  /** What went wrong while the reply was taken in. */
  error?: unknown;
}

/**
 * Gets the body, the arguments of the request and the whole message, which knows whether it is late. A push has no
 * arguments, nor has a reply that comes twice, or a minute after its time limit.
 */
type Step<Body extends object, Result = void> = {
  // Written as a method, so that a row may name the types of its arguments: `(body, [name]: [string]) => ...`.
  step(body: Body, args: readonly unknown[], message: MessageRecord<Body>): Result;
}['step'];

/** A key of the body. Of one that nobody has described it may be any. */
type Key<Body extends object> = keyof NoInfer<Body> & string;
/**
 * Gains come as `ob` nearly always. A module with a key of its own describes its body: `this.requests<ArenaBody>(...)`.
 */
type GainsKey<Body extends object> =
  'ob' | (string extends Key<Body> ? 'ac' | 'o' | 'obg' | 'rws' : Key<Body>);
type Gains<Body extends object> = GainsKey<Body> | readonly GainsKey<Body>[] | Step<Body, unknown>;

/**
 * What happens to a reply or push, as far as it differs from the common road: merge the body into the model, notify
 * the screens with the message id; when the server refused, show its tip and change nothing.
 */
export interface ReplyRow<Body extends object = ServerBody> {
  /** Takes only these keys, nothing at all, or does it by itself. */
  merge?: false | readonly Key<Body>[] | Step<Body>;
  /** The body's lists and maps replace those of the model instead of growing them. Loads do it anyway. */
  replace?: boolean;
  /** What the notification carries after the id; false for no notification. */
  notify?: false | Step<Body, readonly unknown[]>;
  /** Notifies under this id instead of the message's. */
  notifyAs?: number;

  /** The key of a battle report, or the report. It is played, and the steps below wait for its end. */
  replay?: Key<Body> | Step<Body, unknown>;
  /**
   * The key of items gained, which then fly up, or several, or a step that gives the items; false when a screen shows
   * them itself.
   */
  gains?: false | Gains<Body>;
  /** The same for a reply that comes too late, where in time a screen would have shown them. */
  lateGains?: Gains<Body>;
  /** A text id, or the text. */
  toast?: number | Step<Body, Words>;
  /** The screen to close, by view id; also when the reply comes too late, so that nobody pays there twice. */
  close?: number;
  after?: Step<Body>;
  /**
   * Tells what came of a fight, a guess or a game, mostly by `playThenResult` or `tellResult`: of a reply that comes too
   * late in passing.
   */
  outcome?: Step<Body>;

  /** States that count as success besides 200. */
  good?: readonly number[];
  /** States that show no tip; true for every state. */
  silent?: true | readonly number[];
  /** What takes the place of the server's tip for a state: the id of a text to toast, or a step. */
  states?: Readonly<Record<number, number | Step<Body>>>;
  /** Runs for every refusal, after the tip. */
  refused?: Step<Body>;
}

export interface RequestRow<Body extends object = ServerBody> extends ReplyRow<Body> {
  /** The message, when the function id has another name. */
  message?: MessageName;
  /**
   * The body made from the arguments: `(gid: number, num = 1) => ({ gid, num })`. It may leave some to the steps of the
   * row: `(gid: number, _isRaising: boolean) => ({ gid })`.
   */
  body?: (...args: never[]) => object;
  /** The reply, when it isn't the request's name with `_RES`; false when none comes. */
  reply?: MessageName | false;
  /**
   * Every call counts: toggles, timed feeds, points of a game, steps, a level of many. Any other request isn't sent
   * again with the same arguments while it waits for its reply, so that a second tap costs nothing.
   */
  repeats?: boolean;
  /**
   * Only one may count: while it waits, no other one is sent, whatever its arguments. Rows of a module that share a word,
   * such as 'mine', hold each other up too. Where that holds for each thing by itself, as for the refining of each pet, or
   * only for some calls, a function of the arguments gives the word.
   */
  oneAtATime?: true | string | ((...args: never[]) => string | undefined);
  /**
   * It asks for one of several things that are shown in the same place, as the list of a tab. Only what was asked for
   * last is taken in; where that has gone astray meanwhile, it is asked for again.
   */
  latest?: boolean;
  /** Start-up sends this request by itself and waits for it; the text is what it then logs. */
  load?: string;
}

/** What holds for every request of a module that doesn't say otherwise. */
export type CommonRow<Body extends object = ServerBody> = ReplyRow<Body> & Pick<RequestRow<Body>, 'repeats'>;

export interface PushRow<Body extends object = ServerBody> extends ReplyRow<Body> {
  /** The push carries a state that tells success from refusal. */
  checked?: boolean;
}

/** By name of the message, or by function id where that is no message. */
export type RequestRows<Body extends object = ServerBody> = {
  readonly [Name in MessageName]?: RequestRow<Body>;
} & { readonly [functionId: number]: RequestRow<Body> };

export type PushRows<Body extends object = ServerBody> = { readonly [Name in MessageName]?: PushRow<Body> };
