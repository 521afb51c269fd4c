import type { Container } from 'pixi.js';
import { clock } from '@/engine/clock';
import { guard } from '@/engine/guard';
import { Component } from '@/engine/ui/Component';
import type { BaseController } from '../module/BaseController';
import type { BaseModel } from '../module/BaseModel';
import { byItself } from '../module/byItself';
import type { ArgumentsOf, Callable, ResultOf } from '../module/functionTypes';
import { Reading } from '../module/hearing';
import { inPassing } from '../module/Phase';
import type { Answer } from '../module/rows';
import { MessageCenter } from '../net/MessageCenter';
import { SocketConst } from '../net/SocketConst';
import { ResourceUtils } from '../ResourceUtils';
import { services } from '../services';
import { scoped } from './Scope';
import { ViewManager } from './ViewManager';

/**
 * Base of all screens. A screen shows the state in `refresh`, which runs after every opening, and once before the next
 * frame when a module has changed that it reads. What it starts with `tap`, `every`, `tween` or `own` ends when it
 * closes or is opened anew. One that reads its module's state says of which type that is:
 * `skinned(BaseView<ArenaModel>, 'ArenaViewSkin')`.
 */
export class BaseView<Model extends BaseModel | undefined = BaseModel> extends scoped(Component) {
  /**
   * What the player has answered, for whoever awaits `prompt` of the screen registry. A popup says of which type it is,
   * `declare outcome?: number`, and answers with `closeWith`.
   */
  outcome?: unknown;
  /** While the screen plays how something ends: what is told afterwards, since it would give that away. */
  news: (() => void)[] | undefined;

  readonly #reading = new Reading();
  #isDue = false;
  #groups: readonly string[] = [];
  #counted: readonly string[] = [];
  #show = false;
  #openings = 0;
  /** How many of its requests wait for their replies. */
  #asking = 0;
  /** Those whose reply was lost or a refusal, by function id. */
  readonly #missing = new Set<number>();
  /** Whether it shows that something is still to come. */
  #isAwaited = false;
  /** The function ids of what it had asked for before that showed: other taps that follow bring nothing of it. */
  readonly #loads = new Set<number>();
  /** The bodies that `answerTo` has given. Two calls that waited together are told the same one. */
  readonly #given = new WeakSet<object>();

  constructor(
    readonly controller: BaseController,
    readonly myParent: Container,
  ) {
    super();
    const draw = this.refresh;
    // However it comes about, a refresh shows all changes so far.
    this.refresh = () => {
      this.#isDue = false;
      this.noting(() => draw.call(this));
    };
    this.percentWidth = 100;
    this.percentHeight = 100;
  }

  /** The state of the screen's own module, as it is now. */
  get model(): Model {
    return this.controller.model as Model;
  }

  /** The resource groups that stay in memory while the screen is open. */
  setResGp(...groups: string[]): void {
    this.#groups = groups;
  }

  /** Moves the screen above the others of its layer. Emits `raised` when it lay below one. */
  topView(): void {
    if (this.myParent.children.at(-1) === this) return;
    this.myParent.addChild(this);
    this.emit('raised');
  }

  /** Moves the screen below the others of its layer. */
  fallView(): void {
    this.myParent.addChildAt(this, 0);
  }

  /** Calls a function of the screen's module; see `BaseController.applyFunc`. */
  applyFunc<Id extends number>(functionId: Callable<Id>, ...args: ArgumentsOf<Id>): ResultOf<Id> | null {
    return this.awaited(functionId, this.controller.applyFunc<Id>(functionId, ...args));
  }

  /** Calls a function of another module. */
  applyControllerFunc<Id extends number>(
    controllerId: number,
    functionId: Callable<Id>,
    ...args: ArgumentsOf<Id>
  ): ResultOf<Id> | null {
    return this.awaited(
      functionId,
      this.controller.applyControllerFunc<Id>(controllerId, functionId, ...args),
    );
  }

  /** Whether the reply to something that the screen has asked is still to come. */
  get isAsking(): boolean {
    return this.#asking > 0;
  }

  /** Also after a reply that was lost or a refusal nobody knows whether there is nothing. */
  override get awaitsReplies(): boolean {
    this.#isAwaited = this.isAsking || this.#missing.size > 0;
    return this.#isAwaited;
  }

  /**
   * The body of a reply after which something opens or happens on this screen. Nothing when the server refuses or takes too
   * long, when an earlier tap here has got it, or when the screen has closed or begun anew meanwhile.
   */
  async answerTo<Body extends object>(request: Promise<Answer<Body>> | null): Promise<Body | undefined> {
    const opening = this.#openings;
    const answer = await request;
    const isWanted = this.#show && opening === this.#openings;
    if (!answer?.ok || !isWanted || this.#given.has(answer.body)) return undefined;
    this.#given.add(answer.body);
    return answer.body;
  }

  addToParent(): void {
    if (this.parent !== this.myParent) this.myParent.addChild(this);
  }

  initData(): void {}

  /**
   * Called by the screen registry with the arguments of its `open`, also when the screen is open already: then it begins
   * anew. Here goes what depends on the arguments or happens once for an opening; `refresh` follows.
   */
  open(...args: unknown[]): void {
    this.#show = true;
    this.#openings++;
    this.outcome = undefined;
    this.beginScope();
    this.#count();
    services.guide.viewOpened(this, args);
  }

  /**
   * Called on an open screen when the game goes on after a lost connection, with the modules loaded anew. Here goes what
   * only then has to be done; for what the opening does too there is `eachConnection`.
   */
  comeBack(): void {}

  /**
   * Acts now, and while the screen is open again after each return from a lost connection: the server has forgotten who
   * was looking at what, and its last replies may have been lost.
   */
  eachConnection(act: () => void): void {
    const center = MessageCenter.getInstance();
    const again = () => byItself(act);
    center.addListener(SocketConst.GAME_RETURN, again);
    this.own(() => center.removeListener(SocketConst.GAME_RETURN, again));
    act();
  }

  isShow(): boolean {
    return this.#show;
  }

  /** Whether it keeps taps from what lies below, as bars and effects don't. */
  get isSolid(): boolean {
    return this.eventMode !== 'none' && !this.touchThrough;
  }

  close(..._args: unknown[]): void {
    this.#show = false;
    this.endScope();
    services.guide.viewClosed(this);
    this.tellNews();
  }

  /** Nothing plays any more. */
  tellNews(): void {
    const news = this.news ?? [];
    this.news = undefined;
    for (const tell of news) guard(tell);
  }

  /** Gives the resources back; the registry calls it after `close`. */
  destory(): void {
    for (const group of this.#counted) ResourceUtils.getInstance().destroyGroup(group);
    this.#counted = [];
  }

  closeSelf(): void {
    ViewManager.getInstance().closeView(this);
  }

  /** Closes with the player's answer. */
  closeWith(outcome: this['outcome']): void {
    this.outcome = outcome;
    this.closeSelf();
  }

  setVisible(visible: boolean): void {
    this.visible = visible;
  }

  /** Runs a step of the screen. Of what it asks other modules, the screen hears from now on. */
  noting(step: () => void): void {
    this.#reading.note(step);
  }

  /** Whether the changes of a module reach the screen: those of its own, and of all whose state it has asked for. */
  hears(controllerId: number): boolean {
    return controllerId === this.controller.id || this.#reading.has(controllerId);
  }

  /** A module that it hears has changed. A reply that comes late brings what was missing. */
  hear(model: BaseModel, ...args: unknown[]): void {
    if (inPassing.holds) this.#missing.clear();
    this.noting(() => this.updateByModel(model, ...args));
  }

  /** Shows the state as it is now. */
  refresh(): void {}

  /** Lets `refresh` run before the next frame, once however often it is asked for. */
  refreshSoon(): void {
    if (this.#isDue) return;
    this.#isDue = true;
    clock.beforeRender(() => {
      this.refreshIfDue();
      this.#isDue = false;
    });
  }

  /** Lets a `refresh` that would come before the next frame run now. */
  refreshIfDue(): void {
    if (this.#isDue && this.#show) this.refresh();
  }

  /**
   * A module that the screen hears changed; by convention the first argument is the id of the change. Only a screen that
   * does more at some changes overrides it. What that shows on parts which are drawn anew comes after a `refresh`.
   */
  updateByModel(_model: BaseModel, ..._args: unknown[]): void {
    this.refreshSoon();
  }

  /** Passes on what a request gives. Until its reply `isAsking` holds. */
  protected awaited<Result>(functionId: number, result: Result): Result {
    if (!(result instanceof Promise)) return result;
    if (!this.isAsking && !this.#missing.size) this.#loads.clear();
    if (!this.#isAwaited || !this.awaitsReplies) this.#loads.add(functionId);
    this.#asking++;
    const end = (answer?: Answer) => {
      this.#asking--;
      const isMissing = answer?.ok === false && (answer.lost || answer.state > 0);
      if (!isMissing) this.#missing.delete(functionId);
      else if (this.#isAwaited && this.#loads.has(functionId)) this.#missing.add(functionId);
      if (!this.#isAwaited) return;
      this.refreshSoon();
      if (!this.awaitsReplies) this.emit('answered');
    };
    void result.then(
      (answer) => end(answer),
      (error) => {
        end();
        throw error;
      },
    );
    return result;
  }

  /** Opened again without being closed, a screen counts its resources once. */
  #count(): void {
    if (this.#counted.length) return;
    this.#counted = this.#groups;
    for (const group of this.#counted) ResourceUtils.getInstance().recodeGroup(group);
  }
}
