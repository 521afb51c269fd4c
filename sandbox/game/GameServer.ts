import { randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';
import { setTimeout as delay } from 'node:timers/promises';
import { type WebSocket, WebSocketServer } from 'ws';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { MessageRecord } from '@/framework/net/message';
import type { Accounts } from '../account/Accounts';
import type { SandboxOrder } from '../account/Orders';
import type { Content } from '../content';
import type { Body, Reply } from '../module';
import type { SandboxPart } from '../server';
import { Connection } from './Connection';
import type { Exchange } from './exchanges';
import { type Trouble, Troubles } from './Troubles';
import { type News, World } from './World';

/** Ends a session; the state says why, this one that the account has signed in elsewhere. */
const KICK = -101;
const ELSEWHERE = 204;
/** Refusals: of a token that isn't the newest, and without a reason. */
const NO_ENTRY = 401;
const FAILED = 500;

/** The milliseconds between two beats of the world. */
const BEAT = 1000;

const PLACE = /^\/game\/(\d+)$/;
const COMMAND = /^\/sandbox\/(drop|lose|ignore|mute|garble|delay|refuse|kick|given)$/;
const NUMBERS = ['times', 'milliseconds', 'state', 'visit'];

const messages: Readonly<Record<string, number>> = ProtoType;
const names = new Map(Object.entries(messages).map(([name, id]) => [id, name]));

/**
 * Stands in for the game servers, each at `/game/<number>`. The modules' files say what they answer. To see how the
 * client takes trouble, open `/sandbox/kick` or one with the name of a trouble; the fields of `Trouble` are the
 * parameters, as in `/sandbox/delay?at=AVATAR_LOAD_REQ&milliseconds=5000`. `/sandbox/given` takes those of `give`.
 */
export class GameServer implements SandboxPart {
  readonly world: Promise<World>;
  readonly #sockets = new WebSocketServer({ noServer: true, maxPayload: 1 << 20 });
  readonly #connections = new Set<Connection>();
  readonly #troubles = new Troubles();

  constructor(
    content: Promise<Content>,
    private readonly accounts: Pick<Accounts, 'find' | 'byId'>,
    private readonly heard?: (exchange: Exchange) => void,
  ) {
    this.world = content.then(({ modules, tables }) => new World(modules, tables));
    // Whoever asks first is told; until then a broken module file is no unhandled failure.
    this.world.catch(() => {});
  }

  async handle(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    const { pathname, searchParams } = new URL(request.url ?? '/', 'http://localhost');
    const [, kind] = COMMAND.exec(pathname) ?? [];
    if (!kind) return false;
    const options = Object.fromEntries(
      [...searchParams].map(([name, value]) => [name, NUMBERS.includes(name) ? Number(value) : value]),
    );
    if (kind === 'given') await this.give(options);
    else if (kind === 'kick') this.kick(options);
    else this.trouble({ ...options, kind } as Trouble);
    response.writeHead(200, { 'Content-Type': 'text/plain' }).end(`${kind} ${JSON.stringify(options)}\n`);
    return true;
  }

  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer): boolean {
    const [, server] = PLACE.exec(request.url ?? '') ?? [];
    if (!server) return false;
    const trouble = this.#troubles.take('connect');
    if (trouble?.kind === 'ignore') return true;
    if (trouble) socket.destroy();
    else this.#sockets.handleUpgrade(request, socket, head, (opened) => this.#open(opened, Number(server)));
    return true;
  }

  /** Lets something go wrong: at the requests it waits for, or at once for the end of a connection that waits for none. */
  trouble(trouble: Trouble): void {
    const { kind, at, account } = trouble;
    if (at || (kind !== 'drop' && kind !== 'mute')) this.#troubles.add(trouble);
    else for (const connection of this.#connectionsOf(account)) connection[kind]();
  }

  /** Lets a new account start in the state that a visit of a module asks for; see `GuardedVisit`. */
  async give({ account = '', module = '', visit = 0 }): Promise<void> {
    (await this.world).give(account, module, visit);
  }

  /** Gives a player what he has paid for. Whoever isn't there finds it at the next login. */
  async deliver({ uid, server, productId }: SandboxOrder): Promise<void> {
    const account = this.accounts.byId(uid);
    if (!account) return;
    const world = await this.world;
    const player = world.player(account, server);
    const pushes = world.deliver(productId, player);
    for (const connection of this.#connectionsOf(account.name)) {
      if (connection.player === player) connection.push(pushes);
    }
  }

  /** Does something to the players of one account or to all, and tells those who are there. */
  async tell(news: News, account?: string): Promise<void> {
    for (const player of (await this.world).players) {
      if (account && player.account.name !== account) continue;
      const pushes = news(player) ?? {};
      for (const connection of this.#connections) if (connection.player === player) connection.push(pushes);
    }
  }

  /** Ends the session of one account or of everybody. */
  kick({ state = ELSEWHERE, account }: { state?: number; account?: string } = {}): void {
    for (const connection of this.#connectionsOf(account)) {
      connection.send(KICK, {}, state);
      connection.close();
    }
  }

  #connectionsOf(account?: string): Connection[] {
    return [...this.#connections].filter(({ player }) => !account || player?.account.name === account);
  }

  #open(socket: WebSocket, server: number): void {
    const connection = new Connection(socket, server, this.heard);
    this.#connections.add(connection);
    let answered = Promise.resolve();
    socket.on('message', (data: Buffer) => {
      const message = connection.read(new Uint8Array(data));
      if (!message) console.warn(`game server ${server}: a frame that can't be read`);
      // A player's requests are answered in their order.
      else answered = answered.then(() => this.#take(connection, message)).catch(console.error);
    });
    socket.on('error', console.error);
    const beats = setInterval(() => this.#beat(connection).catch(console.error), BEAT).unref();
    socket.on('close', () => {
      clearInterval(beats);
      this.#connections.delete(connection);
    });
  }

  async #beat(connection: Connection): Promise<void> {
    // Who has just left isn't there any more, though his connection still takes its time to close.
    if (connection.player && connection.isOpen) connection.push((await this.world).beat(connection.player));
  }

  async #take(connection: Connection, { head, body }: MessageRecord): Promise<void> {
    // What was on its way when the connection broke is gone.
    if (!connection.isOpen) return;
    const name = names.get(head.protoType) ?? `message ${head.protoType}`;
    const trouble = this.#troubles.take(name, connection.player?.account.name);
    if (trouble?.kind === 'drop' || trouble?.kind === 'mute') return connection[trouble.kind]();
    if (trouble?.kind === 'ignore') return;
    if (trouble?.kind === 'garble') connection.garble();
    if (trouble?.kind === 'delay') await delay(trouble.milliseconds ?? 1000);
    // A reply without a name of its own has the request's number below zero.
    const typeOf = (message: string) => messages[message] ?? -head.protoType;
    const common = name.replace(/_REQ$/, '_RES');
    if (trouble?.kind === 'refuse') return connection.refuse(typeOf(common), trouble.state ?? FAILED);
    const reply = await this.#answer(connection, name, body);
    this.heard?.({ message: name, body, reply });
    if (trouble?.kind === 'lose') return connection.drop();
    if (!reply) return;
    const type = typeOf(reply.message ?? common);
    if (reply.pushesFirst) connection.push(reply.pushes ?? {});
    connection.send(type, reply.body, reply.state);
    if (!reply.pushesFirst) connection.push(reply.pushes ?? {});
    for (const other of this.#connections) {
      if (other !== connection && other.player?.server === connection.server)
        other.push(reply.toOthers ?? {});
    }
  }

  async #answer(connection: Connection, request: string, body: Body): Promise<Reply | undefined> {
    const world = await this.world;
    if (request === 'ACCOUNT_LOGIN_REQ') return this.#logIn(world, connection, body);
    if (!connection.player) return { state: NO_ENTRY };
    return world.answer(request, body, connection.player);
  }

  /** Lets an account in that the account server has sent on to this server. */
  #logIn(world: World, connection: Connection, { uid, token, sid }: Body): Reply {
    const account = this.accounts.find(String(uid), String(token));
    if (!account || Number(sid) !== connection.server) return { state: NO_ENTRY };
    this.kick({ account: account.name });
    const key = randomUUID();
    const player = world.player(account, connection.server);
    account.server = connection.server;
    player.enteredAt = Date.now();
    connection.player = player;
    connection.key = key + uid;
    return { body: { aid: player.aid, key } };
  }
}
