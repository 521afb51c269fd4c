import { guard } from '@/engine/guard';
import { App } from '../App';
import { services } from '../services';
import { apart, CHANNEL, followersOf } from './hearing';
import { type MergeOptions, merge, type Rules } from './merge';

/**
 * The state of a module: what the server said, in plain typed fields. A reset replaces the model, so ask for it each
 * time instead of keeping it.
 */
export class BaseModel {
  /** How server keys change the fields, where it isn't simply by replacing the one of the same name. */
  static readonly rules: Rules = {};

  #controllerId = 0;
  #views: number[] = [];

  /** Whose state it is. */
  get controllerId(): number {
    return this.#controllerId;
  }

  /** Tells the model whose it is; the controller does. */
  attach(controllerId: number): void {
    this.#controllerId = controllerId;
  }

  init(): void {}

  /** The model is about to be replaced: the place to stop its timers. */
  clear(): void {}

  /** Adds screens that hear of every change, also while they show nothing of this module. */
  addListenerView(...viewIds: number[]): void {
    this.#views = [...new Set([...this.#views, ...viewIds])];
  }

  removeListenerView(viewId: number): void {
    this.#views = this.#views.filter((id) => id !== viewId);
  }

  /** Takes in a server body by the rules. Override it for what follows from the new state. */
  updateData(body: object, options?: MergeOptions): void {
    merge(this, body, undefined, options);
  }

  /** Tells the open screens of a change, by convention with its message or function id first. */
  notify(...args: unknown[]): void {
    this.notifyView(this, ...args);
  }

  /** The last one opened hears first. One that throws is logged, the others still hear. */
  notifyView(source: BaseModel, ...args: unknown[]): void {
    for (const changed of followersOf(this.#controllerId)) guard(() => apart(changed));
    if (!App.readyNotify) return;
    for (const viewId of App.ViewManager.openIds.reverse()) {
      const screen = App.ViewManager.getOpenView(viewId);
      if (screen?.hears(this.#controllerId) || this.#views.includes(viewId))
        guard(() => screen?.hear(source, ...args));
    }
  }
}

const channel = new BaseModel();
channel.attach(CHANNEL);
services.featureSwitched = () => channel.notify();
