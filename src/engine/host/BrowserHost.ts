/*
 * Gives the game its requests, sockets, storage, frame messages and clipboard by the means of a
 * browser. A request is the involved part: one timer guards it from the start to the last piece of
 * its body, and each piece sets that timer back. Any status counts as a reply, and an error is
 * thrown when no full answer comes.
 */
import { withoutQuery } from '../loader/address';
import { BrowserFrames } from './BrowserFrames';
import { BrowserSocket } from './BrowserSocket';
import { BrowserStorage } from './BrowserStorage';
import type { Host, HostReply, HostRequest, HostSocket } from './host';
import { systemName } from './systemName';

const FORM = 'application/x-www-form-urlencoded';
/**
 * 'no-cache' has the server confirm a stored copy before it is used, 'reload' fetches anew without
 * looking at it.
 */
const CACHE = { checked: 'no-cache', refused: 'reload' } as const;

/** The host of a page in a browser or in a web view. */
export class BrowserHost implements Host {
  readonly storage = new BrowserStorage();
  readonly frames = new BrowserFrames();

  openSocket(address: string): HostSocket {
    return new BrowserSocket(address);
  }

  async request(request: HostRequest): Promise<HostReply> {
    const { url, method = 'GET', body, binary, timeout, copies } = request;
    const headers = new Headers(request.headers);
    // A content type that the caller has set stays.
    if (typeof body === 'string' && !headers.has('content-type')) headers.set('content-type', FORM);
    const abort = new AbortController();
    // The network's time, not the game's: a paused game must still notice a dead server.
    let timer: ReturnType<typeof setTimeout> | undefined;
    // Starts the countdown over, so the limit applies to silence and not to the whole transfer.
    // With no timeout, or 0, there is none.
    const wait = () => {
      clearTimeout(timer);
      if (timeout) timer = setTimeout(() => abort.abort(), timeout);
    };
    wait();
    try {
      const answer = await fetch(url, {
        method,
        headers,
        body: body as BodyInit,
        signal: abort.signal,
        ...(copies && { cache: CACHE[copies] }),
      });
      const { status } = answer;
      const reply = watched(answer, wait);
      // A missing or unreadable date parses to NaN, which becomes undefined.
      const date = Date.parse(answer.headers.get('date') ?? '') || undefined;
      // The `await` keeps the reading inside the `try`: without it the timer would be cleared
      // before the content came, and a broken body would miss the `catch`.
      if (!binary) return { status, date, text: await reply.text() };
      return { status, date, text: '', bytes: new Uint8Array(await reply.arrayBuffer()) };
    } catch (cause) {
      // Nothing but the timer aborts, so an aborted signal means that time ran out.
      const reason = abort.signal.aborted ? `no answer within ${timeout} ms` : 'no connection';
      // The query is left out because it may hold keys that don't belong in a log.
      throw new Error(`${method} ${withoutQuery(url)}: ${reason}`, { cause });
    } finally {
      clearTimeout(timer);
    }
  }

  async copyText(text: string): Promise<boolean> {
    try {
      await navigator.clipboard.writeText(text);
      return true;
    } catch {
      // Pages without a secure address and old web views have no clipboard object.
      return copyBySelection(text);
    }
  }

  systemName(): string {
    return systemName(navigator);
  }
}

/** The same content, telling of each piece that comes. */
function watched(reply: Response, hear: () => void): Response {
  const transform = (piece: Uint8Array, content: TransformStreamDefaultController) => {
    hear();
    content.enqueue(piece);
  };
  // The new response has neither the status nor the headers of the old one, so `request` reads
  // those from the original.
  return new Response(reply.body?.pipeThrough(new TransformStream({ transform })));
}

function copyBySelection(text: string): boolean {
  if (typeof document === 'undefined') return false;
  const area = document.createElement('textarea');
  area.value = text;
  area.readOnly = true;
  // Transparent rather than hidden, since what isn't displayed can't be selected, and fixed so
  // that the page doesn't scroll to it.
  area.style.cssText = 'position:fixed;top:0;opacity:0';
  document.body.append(area);
  area.select();
  try {
    return document.execCommand('copy');
  } catch {
    return false;
  } finally {
    area.remove();
  }
}
