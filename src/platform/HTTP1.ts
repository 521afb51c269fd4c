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
/** Tries after the first one, all at the backup server. */
const REPEATS = 2;
/** The longest that a player waits for one try, in milliseconds. */
const TIMEOUT = 10_000;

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
  async ask<Result>(path: string, body?: string): Promise<AccountReply<Result>> {
    const url = /https?:\/\//.test(path) ? path : this.domain + path;
    try {
      const reply = await send(url, body);
      if (reply && typeof reply === 'object') return reply;
      console.warn('Http1 response null');
      return { state: 500, msg: 'no reply' };
    } catch (error) {
      console.error(`${withoutQuery(url)} failed:`, error);
      return { state: 500, msg: error };
    }
  }
}

function answer(reply: AccountReply, callback: ReplyHandler, caller: unknown, params: unknown): void {
  if (reply.state === 500 && reply.s === undefined) callback.call(caller, reply);
  else callback.call(caller, reply, params);
}

async function send(url: string, body: string | undefined): Promise<unknown> {
  if (body !== undefined && services.gameCfg.platform === PlatformAdapter.youku) return postByHost(url, body);
  const text = await sendRepeatedly(url, body);
  try {
    return text && JSON.parse(text);
  } catch {
    // The parser's own message quotes the reply, which may hold what lets a player in.
    throw new Error('the reply is no JSON');
  }
}

/** A server that can't be reached is tried again at the backup server. */
async function sendRepeatedly(url: string, body: string | undefined): Promise<string> {
  const { accURL, accURLBak } = services.gameCfg;
  const backup = accURL && accURLBak ? url.replace(String(accURL), () => String(accURLBak)) : url;
  for (let repeat = 0; ; repeat++) {
    try {
      const { status, text } = await host().request({
        url: repeat ? backup : url,
        method: body === undefined ? 'GET' : 'POST',
        ...(body !== undefined && { body }),
        headers: { 'content-type': FORM },
        timeout: TIMEOUT,
      });
      if (status >= 400) throw new Error(`status ${status}`);
      return text;
    } catch (error) {
      if (repeat === REPEATS) throw error;
      // The query may hold what lets a player in.
      console.warn(`Http1 try again ${withoutQuery(backup)}`);
    }
  }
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
