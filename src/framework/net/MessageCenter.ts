import { BaseClass } from '../BaseClass';
import type { MessageRecord } from './message';

interface Listener {
  handler: (payload: never) => void;
  owner: unknown;
  removed: boolean;
}

/**
 * Brings server messages, socket events and HTTP replies to whoever subscribed to their type: a message id,
 * an event name or a request path. A number and its decimal text are the same type.
 */
export class MessageCenter extends BaseClass {
  #listeners = new Map<string, Listener[]>();

  /**
   * Calls the handler on its owner at every later dispatch of the type; a repeated subscription counts once.
   */
  addListener<Payload = MessageRecord>(
    type: number | string,
    handler: (payload: Payload) => void,
    owner?: unknown,
  ): void {
    const entries = this.#listeners.get(String(type)) ?? [];
    if (entries.some((entry) => entry.handler === handler && entry.owner === owner)) return;
    this.#listeners.set(String(type), [...entries, { handler, owner, removed: false }]);
  }

  removeListener<Payload = MessageRecord>(
    type: number | string,
    handler: (payload: Payload) => void,
    owner?: unknown,
  ): void {
    const entries = this.#listeners.get(String(type));
    const gone = entries?.find((entry) => entry.handler === handler && entry.owner === owner);
    if (!entries || !gone) return;
    gone.removed = true;
    if (entries.length === 1) this.#listeners.delete(String(type));
    else
      this.#listeners.set(
        String(type),
        entries.filter((entry) => entry !== gone),
      );
  }

  /**
   * Tells the listeners at once, in order of subscription. One that throws is logged, the others still hear.
   */
  dispatch(type: number | string, payload?: unknown): void {
    // Lists are replaced, never changed, so this one stays whole while listeners come and go.
    for (const { handler, owner, removed } of this.#listeners.get(String(type)) ?? []) {
      if (removed) continue;
      try {
        handler.call(owner, payload as never);
      } catch (error) {
        console.error(error);
      }
    }
  }
}
