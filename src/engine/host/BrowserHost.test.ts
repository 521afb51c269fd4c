/*
 * Tests the browser host against a real local server for requests and sockets, and against stubbed
 * globals for what Node lacks or can't be made to fail at will: storage, the parent page and a
 * body that comes in pieces. One host serves all the tests, so whatever a test stubs has to be
 * undone after it.
 */
import { once } from 'node:events';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import { BrowserHost } from './BrowserHost';
import { systemName } from './systemName';

const host = new BrowserHost();
let server: Server;
let address: string;

beforeAll(async () => {
  server = createServer(async (request, response) => {
    // Leaves the request open without a reply, so that its time limit runs out.
    if (request.url?.startsWith('/never')) return;
    const body = await text(request);
    response.writeHead(request.url === '/gone' ? 404 : 200);
    // The reply repeats what came in, so a test can read from it what the host has sent.
    response.end(`${request.method} ${request.headers['content-type']} ${body}`);
  }).listen(0, '127.0.0.1');
  // Port 0 lets the system choose a free port, which is known once the server listens.
  await once(server, 'listening');
  address = `127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => {
  // Connections that are still open would hold up `close()`.
  server.closeAllConnections();
  server.close();
});
// Without this a stubbed `fetch` or fake timers would reach into the tests that follow.
afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test('a text body is posted as a form, and any status is a reply', async () => {
  const form = await host.request({ url: `http://${address}/`, method: 'POST', body: 'p=%2B' });
  expect(form).toEqual({
    status: 200,
    date: expect.any(Number),
    text: 'POST application/x-www-form-urlencoded p=%2B',
  });
  const missing = await host.request({ url: `http://${address}/gone`, binary: true });
  expect(missing.status).toBe(404);
  // A GET gets no content type and no body, hence the 'undefined' and the blank at the end.
  expect(new TextDecoder().decode(missing.bytes)).toBe('GET undefined ');
});

test('a request without a reply fails by its address, without the secrets behind it', async () => {
  const late = host.request({ url: `http://${address}/never?key=secret`, timeout: 30 });
  await expect(late).rejects.toThrow(`GET http://${address}/never: no answer within 30 ms`);
  // Here `fetch` itself fails before any time limit, so the reason is the connection.
  const refused = host.request({ url: 'http://127.0.0.1:9/login?key=secret', method: 'POST' });
  await expect(refused).rejects.toThrow(/^POST http:\/\/127.0.0.1:9\/login: no connection$/);
});

test('what goes on coming may take longer than its time limit, what stops on its way may not', async () => {
  vi.useFakeTimers();
  let content!: ReadableStreamDefaultController<Uint8Array>;
  vi.stubGlobal('fetch', async (_url: string, { signal }: { signal: AbortSignal }) => {
    // Keeps the controller, so the test decides when a piece comes and when the body ends.
    const body = new ReadableStream<Uint8Array>({ start: (controller) => void (content = controller) });
    // A real `fetch` breaks off its body on abort; the stub has to do it by hand.
    signal.addEventListener('abort', () => content.error(signal.reason));
    return new Response(body);
  });
  const slow = async () => {
    const reply = host.request({ url: 'slow', timeout: 150 });
    // Three pieces 100 ms apart and 100 ms more make 400 ms, well over the limit of 150, but no
    // single gap reaches it.
    for (const piece of 'abc') {
      await vi.advanceTimersByTimeAsync(100);
      content.enqueue(new TextEncoder().encode(piece));
    }
    await vi.advanceTimersByTimeAsync(100);
    // Wrapped in an object, because an async function that returned the bare promise would wait
    // for a body that hasn't ended yet.
    return { reply };
  };
  const { reply } = await slow();
  content.close();
  expect(await reply).toMatchObject({ text: 'abc' });
  const { reply: stopped } = await slow();
  // The expectation is attached before time goes on, or the rejection would come while nobody
  // handles it.
  const failed = expect(stopped).rejects.toThrow('no answer within 150 ms');
  // Now 200 ms have passed since the last piece, so the timer has gone off at 150.
  await vi.advanceTimersByTimeAsync(100);
  await failed;
});

test('a socket carries bytes, and one to a bad address fails like any other', async () => {
  vi.stubGlobal('WebSocket', WebSocket);
  // Shares the port of the HTTP server and sends each message back.
  const echo = new WebSocketServer({ server });
  echo.on('connection', (peer) => peer.on('message', (data) => peer.send(data)));
  const socket = host.openSocket(`ws://${address}`);
  socket.onopen = () => socket.send(Uint8Array.of(1, 2, 255));
  const data = await new Promise((resolve) => {
    socket.onmessage = resolve;
  });
  expect(data).toEqual(Uint8Array.of(1, 2, 255));
  const closed = new Promise<void>((resolve) => {
    socket.onclose = resolve;
  });
  socket.close();
  await closed;
  echo.close();

  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const events: string[] = [];
  const bad = host.openSocket('no address');
  // The handlers are set after `openSocket` has returned and must still hear of the failure, so it
  // may not be reported, or thrown, during the call.
  bad.onerror = () => events.push('error');
  bad.onclose = () => events.push('close');
  await Promise.resolve();
  expect(events).toEqual(['error', 'close']);
});

test('values that cannot be stored last as long as the page', () => {
  const stored = new Map([['old', 'kept']]);
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: () => {
      throw new Error('full');
    },
    removeItem: (key: string) => stored.delete(key),
  });
  // Writing fails while an older value is still stored: the new one must win over 'kept', and
  // after the removal neither may come back.
  host.storage.set('old', 'new');
  expect(host.storage.get('old')).toBe('new');
  host.storage.remove('old');
  expect(host.storage.get('old')).toBeUndefined();
});

// The same Macintosh user agent stands for iOS with touch points and for a Mac without them, while
// Windows stays a PC even with ten.
test.each([
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X)', 5, 'iOS'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', 5, 'iOS'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', 0, 'Mac PC'],
  ['Mozilla/5.0 (Linux; Android 14; Pixel)', 5, 'Android'],
  ['Mozilla/5.0 (X11; Linux x86_64)', 0, 'Linux PC'],
  ['Mozilla/5.0 (Windows NT 10.0; Win64; x64)', 10, 'Windows PC'],
])('%s with %i touch points is %s', (userAgent, maxTouchPoints, name) => {
  expect(systemName({ userAgent, maxTouchPoints })).toBe(name);
});

test('frame messages count only when they come from the parent page', () => {
  const parent = { postMessage: vi.fn() };
  const page = new EventTarget();
  // A parent other than the window itself makes the page count as framed.
  vi.stubGlobal('window', Object.assign(page, { parent }));
  host.frames.post('hello', '*');
  expect(parent.postMessage).toHaveBeenCalledWith('hello', '*');
  const heard = vi.fn();
  const stop = host.frames.listen(heard);
  const send = (source: unknown): void => {
    page.dispatchEvent(Object.assign(new Event('message'), { source, data: 'login', origin: 'http://page' }));
  };
  send({});
  expect(heard).not.toHaveBeenCalled();
  send(parent);
  stop();
  // Sent after `stop()`, so it must not add a second call.
  send(parent);
  expect(heard.mock.calls).toEqual([['login', 'http://page']]);
});
