import type { Container } from 'pixi.js';
import { App } from '../App';
import type { ViewName } from '../ids/ViewConst';
import type { MessageRecord } from '../net/message';
import type { BaseModel } from './BaseModel';
import type {
  ArgumentsOf,
  Callable,
  FunctionId,
  ResultOf,
  Sendable,
  SentFor,
  SentWith,
} from './functionTypes';
import { noteRead } from './hearing';
import { MessageTable } from './MessageTable';
import type { Answer, CommonRow, PushRow, PushRows, ReplyBody, RequestRows, ServerBody } from './rows';
import type { ViewClasses, ViewOptions } from './ViewRegistry';

interface Handler {
  method: (...args: never[]) => unknown;
  owner: unknown;
}

/**
 * The way into a module: its screens, messages and functions, written as tables in the constructor. Others reach it
 * by controller id and function id only.
 */
export class BaseController<Model extends BaseModel = BaseModel> {
  #handlers = new Map<number, Handler>();
  #messages = new MessageTable(() => this.#model);
  #model: Model | undefined;

  constructor(
    readonly id: number,
    model?: Model,
  ) {
    if (model) this.model = model;
  }

  /** The module's state. A reset replaces it. */
  get model(): Model {
    noteRead(this.id);
    return this.#model as Model;
  }
  set model(model: Model) {
    model.attach(this.id);
    this.#model = model;
  }

  /** The requests that start-up makes, with the text it logs for each. */
  get loads(): ReadonlyMap<FunctionId<() => Promise<Answer>>, string> {
    return this.#messages.loads;
  }

  /** Sets what happens when the function id is applied, in place of an earlier handler or row. */
  registerFunc(functionId: number, method: Handler['method'], owner: unknown = this): void {
    this.#handlers.set(functionId, { method, owner });
  }

  hasFunc(functionId: number): boolean {
    return this.#handlers.has(functionId);
  }

  /**
   * Calls a function of the module. A request gives a promise that always resolves, to how it ended; for another
   * function name the type of its result. One that throws is logged and gives null, so it never breaks its caller.
   */
  applyFunc<Id extends number>(functionId: Callable<Id>, ...args: ArgumentsOf<Id>): ResultOf<Id> | null {
    const handler = this.#handlers.get(functionId);
    if (!handler) {
      console.debug(`消息${functionId}不存在侦听`);
      return null;
    }
    try {
      return Reflect.apply(handler.method, handler.owner, args);
    } catch (error) {
      console.warn(error);
      return null;
    }
  }

  /** Calls a function of another module. */
  applyControllerFunc<Id extends number>(
    controllerId: number,
    functionId: Callable<Id>,
    ...args: ArgumentsOf<Id>
  ): ResultOf<Id> | null {
    return App.ControllerManager.applyFunc<Id>(controllerId, functionId, ...args);
  }

  /**
   * The place to stop what the module has running: timers, walks, feeds. Called at `RESET_STATE`, when the connection is
   * lost or another account or server comes. If the game goes on, the loads follow.
   */
  onReset(): void {}

  /** Registers screens on a layer, by their names in `ViewConst`. */
  protected views(layer: Container, views: ViewClasses, options?: ViewOptions): void {
    for (const [name, view] of Object.entries(views)) {
      App.ViewManager.register({ ...options, name: name as ViewName, view, layer, controller: this });
    }
  }

  /** What the module asks the server, a row each. `common` holds for every row that doesn't say otherwise. */
  protected requests<Body extends object = ReplyBody>(
    rows: RequestRows<Body>,
    common?: CommonRow<Body>,
  ): void {
    for (const functionId of this.#messages.addRequests(rows as RequestRows, common as CommonRow)) {
      this.registerFunc(functionId, (...args: unknown[]) => this.#messages.send(functionId, args));
    }
  }

  /** What the server says unasked, a row each. */
  protected pushes<Body extends object = ServerBody>(rows: PushRows<Body>, common?: PushRow<Body>): void {
    this.#messages.addPushes(rows as PushRows, common as PushRow);
  }

  /** Follows the row of a request for a reply that came inside another module's. */
  protected takeAsReply(functionId: number, message: MessageRecord, ...args: unknown[]): void {
    this.#messages.receive(functionId, message, args);
  }

  /** Sends the request of a row: for functions in its place that check or prepare something first. */
  protected send<Id extends number>(functionId: Sendable<Id>, ...args: SentWith<Id>): SentFor<Id> {
    return this.#messages.send(functionId, args) as SentFor<Id>;
  }
}
