import { type ChildProcess, fork } from 'node:child_process';
import { request as ask, type IncomingMessage, type ServerResponse } from 'node:http';
import { connect } from 'node:net';
import type { Duplex } from 'node:stream';
import { ROOT } from '../command';

const HOST = '127.0.0.1';

/** The stand-ins for the servers in a process of their own, which can start anew while the address stays. */
export class SandboxProcess {
  #child: ChildProcess | undefined;
  /** Where it listens; nothing when it has failed to start. */
  #port: Promise<number | undefined> = Promise.resolve(undefined);

  /** Starts it, in place of the one that runs. False when its files are broken; it has then printed why. */
  async start(): Promise<boolean> {
    this.stop();
    const child = fork(`${ROOT}/sandbox/main.ts`, { cwd: ROOT, execArgv: ['--import', 'tsx'] });
    this.#child = child;
    this.#port = new Promise((resolve) => {
      child.once('message', (port) => resolve(Number(port)));
      child.once('exit', () => resolve(this.#child === child ? undefined : this.#port));
    });
    return (await this.#port) !== undefined && this.#child === child;
  }

  stop(): void {
    this.#child?.kill();
  }

  /** Hands a request on; one that comes during a start waits for its end. */
  async forward(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const fail = () => {
      if (response.headersSent) response.destroy();
      else response.writeHead(502).end('The sandbox is not running. The terminal says why.');
    };
    const port = await this.#port;
    if (!port) return fail();
    const { method, url: path, headers } = request;
    const forwarded = ask({ host: HOST, port, method, path, headers }, (reply) => {
      reply.on('error', fail).pipe(response.writeHead(reply.statusCode ?? 502, reply.headers));
    });
    request.pipe(forwarded.on('error', fail));
  }

  /** The same for a web socket. */
  async forwardSocket({ url, headers }: IncomingMessage, socket: Duplex, head: Buffer): Promise<void> {
    socket.on('error', () => socket.destroy());
    const port = await this.#port;
    if (!port) return void socket.destroy();
    const far = connect({ host: HOST, port, noDelay: true });
    const lines = Object.entries(headers).map(([name, value]) => `${name}: ${value}\r\n`);
    far.write(`GET ${url} HTTP/1.1\r\n${lines.join('')}\r\n`);
    far.write(head);
    far.on('error', () => socket.destroy());
    socket.on('close', () => far.destroy());
    socket.pipe(far).pipe(socket);
  }
}
