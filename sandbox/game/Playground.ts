import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { setTimeout as delay } from 'node:timers/promises';
import { format } from 'node:util';
import { runInNewContext } from 'node:vm';
import { Container, EventBoundary, FederatedPointerEvent, type PointData, Texture } from 'pixi.js';
import { beforeEach, vi } from 'vitest';
import { WebSocket } from 'ws';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { Answer, ServerBody } from '@/framework/module/rows';
import type { BaseView } from '@/framework/view/BaseView';
import { type HostName, playHost } from '../account/hosts';
import { collect, readContent } from '../content';
import type { SandboxModule } from '../module';
import { createSandbox } from '../server';
import { noteExchange } from './exchanges';
import { noteSent } from './sentInTests';

export type Client = Awaited<ReturnType<Playground['client']>>;

/** Knows no page, beside which a relative address would lie. */
const fetchAny = globalThis.fetch;
const boundary = new EventBoundary(new Container());

/**
 * The servers on a port of this machine, and clients that play on them in Node: the real client, from the channel's
 * login on. Only pictures are left out, and the clock runs as fast as the servers answer.
 */
export class Playground {
  #server: Server | undefined;
  #address = '';
  readonly #sent = new Set<string>();
  #comeBack: (() => Promise<void>) | undefined;

  constructor() {
    // While the game still takes up a connection that the test before has lost, it loads everything anew.
    beforeEach(() => this.#comeBack?.());
  }

  /** Starts the servers with these modules, by name, or with all that there are. */
  async start(modules?: Record<string, SandboxModule>): Promise<void> {
    // Read before a client loads its own copy of every file, the modules share their helpers with the servers.
    const content = modules ? collect(modules) : await readContent();
    const sandbox = createSandbox({
      content: Promise.resolve(content),
      // What a test's own modules answer is no example for anybody.
      ...(!modules && { heard: noteExchange }),
    });
    const server = createServer(async (request, response) => {
      if (!(await sandbox.handle(request, response))) response.writeHead(404).end();
    });
    // On a busy machine a client would meet a connection that is just being closed.
    server.keepAliveTimeout = 0;
    server.on('upgrade', sandbox.upgrade);
    await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
    this.#server = server;
    this.#address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  }

  /** Starts the servers with all modules and brings a player into the game; this one has a role already. */
  async enter(account = 'baihe', host?: HostName): Promise<Client> {
    for (const method of ['debug', 'log', 'warn', 'error'] as const) {
      vi.spyOn(console, method).mockImplementation(() => {});
    }
    await this.start();
    const client = await this.client(account);
    if (host) client.playHost(host);
    client.pressStart();
    await client.until(() => client.App.readyNotify);
    let isIn = true;
    client.App.MessageCenter.addListener('SOCKET_CLOSE', () => {
      isIn = false;
    });
    client.App.MessageCenter.addListener('GAME_RETURN', () => {
      isIn = true;
      // Tests lose the connection more often than the client would bear.
      client.LoginUtil.accountData.reconnectNum = 0;
    });
    this.#comeBack = () => client.until(() => isIn);
    return client;
  }

  close(): void {
    noteSent(this.#sent);
    // The last client still fetches pictures, and would log each that is missing now.
    vi.stubGlobal('fetch', () => new Promise(() => {}));
    this.#server?.closeAllConnections();
    this.#server?.close();
  }

  /** Lets something go wrong, as in `trouble('drop?at=AVATAR_LOAD_REQ')`; see `GameServer`. */
  async trouble(command: string): Promise<void> {
    await fetch(`${this.#address}sandbox/${command}`);
  }

  /** Opens a new client and brings an account to the start button. */
  async client(account: string) {
    vi.resetModules();
    vi.stubGlobal('WebSocket', WebSocket);
    vi.stubGlobal('fetch', (url: string, init?: RequestInit) => fetchAny(new URL(url, this.#address), init));
    vi.stubGlobal('platform', undefined);
    vi.stubGlobal('loginData', { acc: account });
    vi.stubGlobal('_gameCfg_', await this.#configuration());
    vi.stubGlobal('gameStar', (_first: unknown, _second: unknown, loaded: () => void, receiver: unknown) =>
      loaded.call(receiver),
    );

    const { clock } = await import('@/engine/clock');
    const { resources } = await import('@/engine/loader/resources');
    const { stage } = await import('@/engine/Stage');
    const { App } = await import('@/framework/App');
    const { Modules } = await import('@/framework/module/Modules');
    const { LoginMain } = await import('@/login/LoginMain');
    const { LoginUtil } = await import('@/login/LoginUtil');
    const { page } = await import('@/platform/page');
    await import('@/login/loginScreens');
    await import('@/game/main');
    type LoginView = import('@/login/LoginView').LoginView;
    type LoginTip = import('@/login/LoginTip').LoginTip;

    const { Touches } = await import('@test/Touches');
    let touches: InstanceType<typeof Touches> | undefined;
    const { Toast } = await import('@/common/Toast');
    const toasts: string[] = [];
    const showToast = Toast.showTipsDownToUp.bind(Toast);
    Toast.showTipsDownToUp = (text, ...look) => {
      toasts.push(String(text));
      showToast(text, ...look);
    };

    const { ProtoType } = await import('@/framework/ids/ProtoType');
    const names = new Map<unknown, string>(Object.entries(ProtoType).map(([name, id]) => [id, name]));
    const send = App.Socket.send.bind(App.Socket);
    App.Socket.send = (request) => {
      this.#sent.add(names.get(request.type) ?? '');
      return send(request);
    };

    // In time that a test lets pass at once no server can answer, and none must pass for gone.
    let isListening = false;
    clock.onFrame('before', () => {
      if (!isListening) App.Socket.heard++;
    });

    const client = {
      /** All toasts so far, the newest last, with their markup. */
      toasts,
      App,
      LoginUtil,
      modules: Modules.getInstance(),
      /** Lets the game run until the condition holds, and is drawn. */
      async until(holds: () => unknown): Promise<void> {
        for (let frame = 0; !holds(); frame++) {
          if (frame === 3000)
            throw new Error([`waited in vain for ${holds}`, ...lastWords(toasts)].join('\n'));
          isListening = true;
          clock.advance(16);
          isListening = false;
          await delay(1);
        }
        client.draw();
      },
      /** Draws what has changed, as before the player sees it. What others here do is drawn by itself. */
      draw: () => clock.frame(),
      /** Lets so many milliseconds of the game pass. */
      async pass(milliseconds: number): Promise<void> {
        const end = clock.now() + milliseconds;
        await client.until(() => clock.now() >= end);
      },
      /** Waits for what the servers do by themselves, which goes by the real time. */
      async meanwhile(holds: () => unknown): Promise<void> {
        await vi.waitUntil(() => client.pass(16).then(holds), { timeout: 240_000, interval: 100 });
      },
      /** Lets so many milliseconds pass at once: whatever the server is about to say comes after them. */
      skip: (milliseconds: number) => clock.advance(milliseconds),
      /** From now on the servers' time of day goes with the game's. */
      keepServerTime(): void {
        const start = Date.now() - clock.now();
        vi.spyOn(Date, 'now').mockImplementation(() => Math.round(start + clock.now()));
      },
      /** Calls a function of a module, or sends its request, with whatever arguments the test has. */
      applyFunc(functionId: number, ...args: unknown[]): Promise<Answer<ServerBody>> | null {
        const { ControllerManager } = App;
        const owner = ControllerManager.ownerOf(functionId);
        return Reflect.apply(ControllerManager.applyFunc, ControllerManager, [owner, functionId, ...args]);
      },
      /** Takes a message in as the server's push or reply. */
      tell(protoType: number, body: object = {}): void {
        App.MessageCenter.dispatch(protoType, { head: { protoType, state: 200 }, body });
        client.draw();
      },
      /** Takes a message in as the reply to a request that the server never gets, after its time limit. */
      tellLate(ask: () => unknown, protoType: number, body?: object): void {
        const { send } = App.Socket;
        App.Socket.send = () => true;
        ask();
        App.Socket.send = send;
        client.skip(31_000);
        client.tell(protoType, body);
      },
      isOpen: (name: ViewName) => App.ViewManager.isOpen(ViewConst[name]),
      /** The open screen of this name; whether it is open, `isOpen` says. */
      viewOf: <View = BaseView>(name: ViewName) => App.ViewManager.getOpenView(ViewConst[name]) as View,
      /** Waits until a screen is open, and takes taps. */
      async sees<View = BaseView>(name: ViewName): Promise<View> {
        await client.until(() => client.isOpen(name));
        await client.pass(600);
        return client.viewOf<View>(name);
      },
      /** Waits for a screen, and closes it. */
      async closes(name: ViewName): Promise<void> {
        (await client.sees(name)).closeSelf();
      },
      tap(part: Container): void {
        part.emit('pointertap', new FederatedPointerEvent(boundary));
        client.draw();
      },
      /**
       * Fingers on the stage, which meet whatever lies there. From the first on, what has left the scene is held until
       * that is drawn.
       */
      get touches() {
        touches ??= new Touches(stage.parent!);
        return touches;
      },
      /** A finger on the middle of a part, or where that was. Gives whether it counts: it may be too quick. */
      touch(where: Container | PointData): boolean {
        const middle = ({ width, height }: Container) => ({ x: width / 2, y: height / 2 });
        const { x, y } = where instanceof Container ? where.toGlobal(middle(where)) : where;
        const met = client.touches.at(x, y);
        if (!met) throw new Error('nothing takes taps there');
        let counts = false;
        met.once('pointertapcapture', () => {
          counts = true;
        });
        client.touches.tap(x, y);
        client.draw();
        return counts;
      },
      /** Taps, and waits for what should follow and until buttons take taps again. */
      async press(part: Container | undefined, follows: () => unknown = () => true): Promise<void> {
        client.tap(part!);
        await client.until(follows);
        await client.pass(700);
      },
      /** From now on the channel has this host; gives the list of the pages that it shows. */
      playHost: (name: HostName) => playHost(page.platform!, name),
      pressStart: () => LoginUtil.getOpenView<LoginView>('LoginView')!.doLoginGame(),
      /** What the login tip says; empty without one. */
      tip: () => String(LoginUtil.getOpenView<LoginTip>('LoginTip')?.contLb.textFlow ?? ''),
      tapTip(): void {
        const tip = LoginUtil.getOpenView<LoginTip>('LoginTip')!;
        client.tap(tip.buttonGp.visible ? tip.okBtn : tip);
      },
    };
    clock.manual();
    resources.loadTexture = async () => Texture.WHITE;
    stage.addChild(new LoginMain());
    await client.until(() => LoginUtil.isViewOpen('LoginView'));
    return client;
  }

  /** The page configuration that the account server hands out, for a channel whose page signs players in. */
  async #configuration(): Promise<object> {
    const script = await (await fetch(`${this.#address}config.js`)).text();
    const page = { location: new URL(this.#address), URL, URLSearchParams, _gameCfg_: {} };
    runInNewContext(script, page);
    return { ...page._gameCfg_, platform: 'vosk', resURL: this.#address };
  }
}

/** The last toasts, and what was logged while the console was silenced: they mostly tell why a wait was in vain. */
function lastWords(toasts: readonly string[]): string[] {
  const logged = (kind: 'warn' | 'error') => {
    const log = console[kind];
    return vi.isMockFunction(log) ? log.mock.calls.map((parts) => format(...parts)) : [];
  };
  return Object.entries({ toast: toasts, warning: logged('warn'), error: logged('error') }).flatMap(
    ([kind, lines]) =>
      [...new Set(lines.toReversed())]
        .slice(0, 5)
        .reverse()
        .map((line) => `  ${kind}: ${line.split('\n', 3).join('\n  ')}`),
  );
}
