/*
 * Answers the requests of a page from before it enters a game: its configuration script, the
 * notice, sign-in, documents and orders, and the word that an order is paid. The script carries a
 * form key, and forms encrypted with it come back to be read under the same key, which lives as
 * long as the instance. Accounts and orders are kept in memory. A path that belongs to none of
 * this gives false and leaves the response untouched.
 */
import { randomBytes } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { text } from 'node:stream/consumers';
import { setTimeout as delay } from 'node:timers/promises';
import { XxteaUtils } from '@/framework/net/XxteaUtils';
import type { SandboxPart } from '../server';
import { clockScript } from '../steering/time';
import { Accounts } from './Accounts';
import { documents, notice } from './documents';
import { hostScript } from './hosts';
import { Orders } from './Orders';
import { gameServers } from './servers';
import { webBridge } from './webBridge';

type Values = Record<string, string>;

/**
 * `s` is 0 for success, 1 when a needed value is absent, 2 for a form that can't be read and 3 for
 * an unknown action; `r` comes only with 0.
 */
interface Reply {
  s: number;
  r?: unknown;
}

const PAID = '/account/paid';
/**
 * `/account/down/action/notice` gives the mode `down` and the action `/action/notice`; without a
 * mode in the path, the first group is undefined. Any other word in that place doesn't match at
 * all.
 */
const PLACE = /^\/account(?:\/(down|slow|silent|closed))?(\/action\/.*)$/;
const SLOW = 3000;

/**
 * Stands in for the account server, and for the hosting page's own configuration. A page chooses how the server
 * behaves by the address that it has of it: `/?accURL=account/down` meets one that is down, and in its place `slow`,
 * `silent` (empty replies) or `closed` (no game server open). Any other key of the page configuration can be set
 * that way too. Every password is good.
 */
export class AccountServer implements SandboxPart {
  readonly accounts = new Accounts();
  readonly orders = new Orders();
  /** Shared with the pages served, as every operator shares one with theirs. */
  readonly #formKey = randomBytes(18).toString('base64').slice(0, 23);

  async handle(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    const { pathname, searchParams } = new URL(request.url ?? '/', 'http://localhost');
    if (pathname === PAID) {
      const isKnown = this.orders.pay(searchParams.get('order') ?? '');
      response.writeHead(isKnown ? 200 : 404).end();
      return true;
    }
    if (pathname === '/config.js') {
      // The key is new with each instance. A browser that kept the script would go on encrypting
      // with the old one, and get 2 for its forms.
      response.writeHead(200, { 'Content-Type': 'text/javascript', 'Cache-Control': 'no-store' });
      response.end(configurationScript(this.#formKey));
      return true;
    }
    const [, mode, action] = PLACE.exec(pathname) ?? [];
    if (!action) return false;
    // Only delays: the usual answer follows after three seconds.
    if (mode === 'slow') await delay(SLOW);
    if (mode === 'down') response.writeHead(503).end();
    else if (mode === 'silent') response.end();
    else {
      const reply = this.#answer(action, await text(request), request.headers.host ?? '', mode === 'closed');
      response.writeHead(200, { 'Content-Type': 'application/json' }).end(JSON.stringify(reply));
    }
    return true;
  }

  #answer(action: string, body: string, host: string, closed: boolean): Reply {
    // Comes before the form is read, so the notice needs no encrypted body.
    if (action === '/action/notice') return { s: 0, r: notice };
    const values = readForm(body, this.#formKey);
    if (!values) return { s: 2 };
    switch (action) {
      case '/action/user/login':
        return this.#signIn(values, host, closed);
      case '/action/user/getChannelExpand':
        // The text goes back under the name that was asked for, such as `age_tips`. For a name
        // without a text the value is undefined, which JSON leaves out.
        return { s: 0, r: { [values.keys ?? '']: documents[values.keys ?? ''] } };
      case '/action/user/getGameConfigStatus':
        return { s: 0, r: 1 };
      case '/action/user/getWenJuanConfig':
        return { s: 0, r: { url: 'https://example.com/survey', fuli: 'https://example.com/welfare' } };
      case '/action/order/create':
        return this.#order(values, host);
      default:
        return { s: 3 };
    }
  }

  #order(values: Values, host: string): Reply {
    const order = this.orders.create(values);
    if (!order) return { s: 1 };
    // Built on the host that the request named, so that it fits whatever port the server got;
    // `handle` takes the payment at this path.
    const callbackURL = `http://${host}${PAID}?order=${order.id}`;
    return { s: 0, r: { orderId: order.id, callbackURL, cpSign: '' } };
  }

  #signIn({ acc }: Values, host: string, closed: boolean): Reply {
    if (!acc) return { s: 1 };
    // Signing in has already counted this login, so the first one shows as 1.
    const { uid, token, server, roles, isWhite, logins } = this.accounts.signIn(acc);
    // With no servers, `newServer` is undefined and drops out of the JSON, but the account still
    // gets its token.
    const servers = closed ? [] : gameServers(host);
    return {
      s: 0,
      r: {
        uid,
        key: token,
        gsl: servers,
        newServer: servers.at(-1),
        preSid: server,
        rl: roles,
        isFirst: logins === 1,
        isWhite,
      },
    };
  }
}

/** The values of an encrypted form, or nothing when it wasn't encrypted under this key. */
function readForm(body: string, key: string): Values | undefined {
  const cipher = Buffer.from(new URLSearchParams(body).get('p') ?? '', 'base64');
  // XXTEA works on words of four bytes, so any other length can't be its output.
  if (cipher.length % 4) return undefined;
  const query = XxteaUtils.getInstance().decryptByte(Uint8Array.from(cipher), key);
  return query ? Object.fromEntries(new URLSearchParams(query)) : undefined;
}

function configurationScript(formKey: string): string {
  const configuration = {
    platform: 'debug',
    channel: '1',
    gameId: '1',
    version: '0.1.0',
    resURL: './',
    accURL: 'account',
    loginURI: '/action/user/login',
    noticeURI: '/action/notice',
    createOrderURI: '/action/order/create',
    noticeId: '1',
    formKey,
  };
  // What the address sets comes last in the assignment and wins over the defaults. `account/down`
  // then becomes a full address, resolved against the page's own. The host script reads
  // `_gameCfg_`, so it has to follow.
  return `var _gameCfg_ = Object.assign(${JSON.stringify(configuration)}, Object.fromEntries(new URLSearchParams(location.search)));
for (const key of ['accURL', 'accURLBak']) {
  // Paths begin with a slash, and a bare host would get one at its end.
  if (_gameCfg_[key]) _gameCfg_[key] = new URL(_gameCfg_[key], location.href).href.replace(/\\/$/, '');
}${webBridge}${hostScript}${clockScript()}`;
}
