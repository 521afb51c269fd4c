import { clock } from '@/engine/clock';
import { host } from '@/engine/host/host';
import { withoutQuery } from '@/engine/loader/address';
import { encryptForm } from '@/framework/module/encryptForm';
import { services } from '@/framework/services';
import { PlatformAdapter } from './PlatformAdapter';

/** What the account server answers: `s` is 0 on success. A request that failed has `state` 500 and no `s`. */
export interface AccountReply<Result = unknown> {
  s?: number;
  r?: Result;
  state?: number;
  msg?: unknown;
}

type ReplyHandler = (reply: AccountReply, params?: unknown) => void;

/** A mini-game host whose pages may post through its own function alone. */
interface MiniGameHost {
  request(request: {
    url: string;
    data: string;
    method: 'POST';
    headers: Record<string, string>;
    success(reply: { data?: unknown }): void;
    fail(reply: { data?: unknown }): void;
  }): void;
}

const FORM = 'application/x-www-form-urlencoded';
/** How often a server is asked before that counts as failed: the first time at its own address, then at the backup. */
const TRIES = 3;
/** The longest that a player waits for one try, in milliseconds. */
const TIMEOUT = 10_000;

/** Which of those tries the next order is: after one that has failed, it goes to the other server. */
let orderTry = 1;

/** One request to the account server, or by a full address to any other. */
export class HTTP1 {
  constructor(readonly domain = String(services.gameCfg.accURL ?? '')) {}

  /** Posts a form body and calls back once, whatever happens. `params` comes along with a reply. */
  post(path: string, body: string, callback: ReplyHandler, caller?: unknown, params?: unknown): this {
    void this.ask(path, body).then((reply) => answer(reply, callback, caller, params));
    return this;
  }

  /** The same without a body. */
  get(path: string, callback: ReplyHandler, caller?: unknown, params?: unknown): this {
    void this.ask(path).then((reply) => answer(reply, callback, caller, params));
    return this;
  }

  /** The values as the encrypted form body that the account server reads. */
  encrypParams(values: Readonly<Record<string, unknown>>): string {
    return encryptForm(values, String(services.gameCfg.formKey ?? ''));
  }

  /** Resolves with the reply, or with the record of a failure: never rejects. Posts when there is a body. */
  ask<Result>(path: string, body?: string): Promise<AccountReply<Result>> {
    return this.#ask(path, body, 1, TRIES);
  }

  /** Posts what creates something, such as an order: once, since a server that is slow to answer may have done it. */
  async create<Result>(path: string, body: string): Promise<AccountReply<Result>> {
    const attempt = orderTry;
    const reply = await this.#ask<Result>(path, body, attempt, attempt);
    if (hasFailed(reply)) orderTry = attempt === 1 ? 2 : 1;
    return reply;
  }

  async #ask<Result>(
    path: string,
    body: string | undefined,
    first: number,
    last: number,
  ): Promise<AccountReply<Result>> {
    const url = /https?:\/\//.test(path) ? path : this.domain + path;
    try {
      return (await send(url, body, first, last)) as AccountReply<Result>;
    } catch (error) {
      console.error(`${withoutQuery(url)} failed:`, error);
      return { state: 500, msg: error };
    }
  }
}

const hasFailed = ({ s, state }: AccountReply) => state === 500 && s === undefined;

function answer(reply: AccountReply, callback: ReplyHandler, caller: unknown, params: unknown): void {
  if (hasFailed(reply)) callback.call(caller, reply);
  else callback.call(caller, reply, params);
}

/** The server has answered, but with nothing of use. */
class NoRecord extends Error {}

/** A server that can't be reached or answers with anything but a record is tried again at the backup server. */
async function send(url: string, body: string | undefined, first: number, last: number): Promise<object> {
  const { accURL, accURLBak } = services.gameCfg;
  const backup = accURL && accURLBak ? url.replace(String(accURL), () => String(accURLBak)) : url;
  const addressOf = (attempt: number) => (attempt === 1 ? url : backup);
  if (body !== undefined && services.gameCfg.platform === PlatformAdapter.youku) {
    return record(await postByHost(addressOf(first), body));
  }
  for (let attempt = first; ; attempt++) {
    try {
      return await sendOnce(addressOf(attempt), body);
    } catch (error) {
      // The same server would only say the same again.
      const isFutile = error instanceof NoRecord && backup === url;
      if (attempt === last || isFutile) throw error;
      // The query may hold what lets a player in.
      console.warn(`Http1 try again ${withoutQuery(backup)}`);
    }
  }
}

async function sendOnce(url: string, body: string | undefined): Promise<object> {
  const { status, text, date } = await host().request({
    url,
    method: body === undefined ? 'GET' : 'POST',
    ...(body !== undefined && { body }),
    headers: { 'content-type': FORM },
    timeout: TIMEOUT,
  });
  if (date) clock.learnTime(date, true);
  if (status >= 400) throw new Error(`status ${status}`);
  return record(text && parse(text));
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    // The parser's own message quotes the reply, which may hold what lets a player in.
    throw new NoRecord('the reply is no JSON');
  }
}

function record(reply: unknown): object {
  if (reply && typeof reply === 'object') return reply;
  throw new NoRecord('Http1 response null');
}

function postByHost(url: string, data: string): Promise<unknown> {
  const { my } = globalThis as { my?: MiniGameHost };
  return new Promise((success, fail) => {
    my!.request({
      url,
      data,
      method: 'POST',
      headers: { 'content-type': FORM },
      success: (reply) => success(reply.data),
      fail: (reply) => fail(reply.data),
    });
  });
}
