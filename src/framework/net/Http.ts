import { clock } from '@/engine/clock';
import { host } from '@/engine/host/host';
import { BaseClass } from '../BaseClass';
import { MessageCenter } from './MessageCenter';

interface HttpRequest {
  path: string;
  body: string;
}

/** The longest that one request may hold up the next ones, in milliseconds. */
const TIMEOUT = 30_000;

/**
 * The queue of form posts to the account server: one at a time, in the order of sending. Replies reach the
 * subscribers of the request's path at the message centre; of a request that failed they hear a record with
 * `s` 10.
 */
export class Http extends BaseClass {
  #serverUrl = '';
  #waiting: HttpRequest[] = [];
  #isRequesting = false;

  initServer(address: string): void {
    this.#serverUrl = address;
  }

  /** Queues a post of a form body to a path below the base address, or to a full address. */
  send(path: string, body: string): void {
    this.#waiting.push({ path, body });
    if (!this.#isRequesting) void this.#postAll();
  }

  async #postAll(): Promise<void> {
    this.#isRequesting = true;
    for (let request = this.#waiting.shift(); request; request = this.#waiting.shift()) {
      const reply = await this.#post(request);
      if (reply !== undefined) MessageCenter.getInstance().dispatch(request.path, reply);
    }
    this.#isRequesting = false;
  }

  async #post({ path, body }: HttpRequest): Promise<unknown> {
    try {
      const { status, text, date } = await host().request({
        url: /https?:\/\//.test(path) ? path : this.#serverUrl + path,
        method: 'POST',
        body,
        timeout: TIMEOUT,
      });
      if (date) clock.learnTime(date, true);
      if (status >= 400) throw new Error(`status ${status}`);
      if (text) return JSON.parse(text);
      console.debug('Http错误,返回数据为空');
      return undefined;
    } catch (error) {
      console.error(`${path} IO_ERROR`, error);
      return { s: 10 };
    }
  }
}
