import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';
import { AccountServer } from './account/AccountServer';
import { type Content, readContent } from './content';
import type { Exchange } from './game/exchanges';
import { GameServer } from './game/GameServer';
import { ResourceServer } from './ResourceServer';
import { Steering } from './steering/Steering';

/** A stand-in for one server. It takes the requests that are its own and leaves the others. */
export interface SandboxPart {
  /** Answers a request; false when it is somebody else's. */
  handle?(request: IncomingMessage, response: ServerResponse): Promise<boolean>;
  /** Takes over a connection, for web sockets; false when it is somebody else's. */
  upgrade?(request: IncomingMessage, socket: Duplex, head: Buffer): boolean;
}

export interface Sandbox extends Required<SandboxPart> {
  /** Adds another server; the first part that takes a request answers it. */
  plug(part: SandboxPart): void;
  /** Brings the players the days that have begun since the last call. */
  beginDays(): Promise<void>;
}

export interface SandboxOptions {
  /** What the servers hold; the files of all modules unless given. */
  content?: Promise<Content>;
  /** Hears of every request that the game server has answered. */
  heard?: (exchange: Exchange) => void;
}

/** The stand-ins for the servers, to be put in front of whatever serves the page. */
export function createSandbox({ content = readContent(), heard }: SandboxOptions = {}): Sandbox {
  // Whoever asks first is told; until then a broken module file is no unhandled failure.
  content.catch(() => {});
  const accountServer = new AccountServer();
  const gameServer = new GameServer(content, accountServer.accounts, heard);
  accountServer.orders.deliver = (order) => void gameServer.deliver(order);
  const steering = new Steering(content, gameServer);
  const parts: SandboxPart[] = [new ResourceServer(content), accountServer, gameServer, steering];
  return {
    plug: (part) => void parts.push(part),
    beginDays: () => steering.beginDays(),
    handle: async (request, response) => {
      // By the sandbox's time of day, which can be moved.
      response.setHeader('Date', new Date(Date.now()).toUTCString());
      for (const part of parts) if (await part.handle?.(request, response)) return true;
      return false;
    },
    upgrade: (request, socket, head) => parts.some((part) => part.upgrade?.(request, socket, head)),
  };
}
