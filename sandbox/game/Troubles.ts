import type { MessageName } from '@/framework/ids/ProtoType';

/** What can go wrong with the next requests, for all players or for one account. */
export interface Trouble {
  /**
   * `drop` breaks the connection off, `lose` carries the request out before it does, `ignore` never answers it, and
   * after `mute` the connection stands, but nothing more comes through. After `garble` the server goes on under another
   * key, so that the client can't read a word.
   */
  kind: 'drop' | 'lose' | 'ignore' | 'mute' | 'garble' | 'delay' | 'refuse';
  /** The request that it waits for, or `connect` for a new connection; any request when missing. */
  at?: MessageName | 'connect';
  /** How many requests it hits; one when missing. */
  times?: number;
  /** The account's name. */
  account?: string;
  /** How long `delay` holds up the reply, and all that come after it. */
  milliseconds?: number;
  /** What `refuse` answers, always without a body. */
  state?: number;
}

/** The troubles that wait for their requests. */
export class Troubles {
  #waiting: (Trouble & { times: number })[] = [];

  add(trouble: Trouble): void {
    this.#waiting.push({ times: 1, ...trouble });
  }

  /** The trouble that hits this request, the oldest first. */
  take(request: string, account?: string): Trouble | undefined {
    const hit = this.#waiting.find(
      ({ at, account: name }) =>
        (at ? at === request : request !== 'connect') && (name === undefined || name === account),
    );
    if (hit && --hit.times <= 0) this.#waiting = this.#waiting.filter((trouble) => trouble !== hit);
    return hit;
  }
}
