import { MessageTable } from '@/framework/module/MessageTable';
import { RequestQueue } from '@/framework/module/RequestQueue';
import type { RequestRow } from '@/framework/module/rows';
import { MessageCenter } from '@/framework/net/MessageCenter';
import { Socket } from '@/framework/net/Socket';
import { SocketConst } from '@/framework/net/SocketConst';
import { awaited, isInFrame } from './time';
import { messages } from './watch';

/** How a request can end badly: the server says no, it says nothing, it says yes and nothing more, or it says so too late. */
export const BAD_ENDS = ['refused', 'lost', 'empty', 'late'] as const;
export type BadEnd = (typeof BAD_ENDS)[number];

const STATES = { refused: 400, empty: 200 };

/** Knows the requests that the game has and those that it sends, and can keep them from the server. */
export class Wire {
  /** All that modules can send, and all that was sent so far, by name. */
  readonly requests: string[] = [];
  readonly sent: string[] = [];
  /** Counts those that wait for a reply, also where they never reach the server. */
  asked = 0;
  #spoiling: { badEnd: BadEnd; names: string[] } | undefined;
  /** The replies that have come and are held back. */
  #late: (() => void)[] = [];

  /** To be made before the modules start. */
  constructor() {
    const { addRequests } = MessageTable.prototype;
    const { requests } = this;
    MessageTable.prototype.addRequests = function (rows, common) {
      requests.push(...Object.entries<RequestRow>(rows).map(([key, { message }]) => message ?? key));
      return addRequests.call(this, rows, common);
    };

    const socket = Socket.getInstance();
    const sendOnSocket = socket.send.bind(socket);
    socket.send = (request) => {
      this.sent.push(nameOf(request.type));
      return sendOnSocket(request);
    };
    waitForConnections(socket);

    const queue = RequestQueue.getInstance();
    const send = queue.send.bind(queue);
    queue.send = (request, reply, waiting) => {
      this.asked++;
      if (!this.#spoiling || isInFrame) return send(request, reply, waiting);
      const { badEnd, names } = this.#spoiling;
      names.push(nameOf(request.type));
      awaited.set(waiting, nameOf(request.type));
      if (badEnd === 'late') {
        const end = () => void awaited.delete(waiting);
        const take: typeof waiting.take = (message) => {
          end();
          this.#late.push(() => waiting.takeLate(message));
        };
        send(request, reply, { ...waiting, take, lose: end });
        setTimeout(() => waiting.lose());
        return;
      }
      setTimeout(() => {
        awaited.delete(waiting);
        if (badEnd === 'lost') return waiting.lose();
        waiting.take({ head: { protoType: reply, len: 0, pid: 0, ver: 0, state: STATES[badEnd] }, body: {} });
      });
    };
  }

  /** Lets all that an action asks, timers aside, end in this way, if one is given, and tells what that was. */
  async spoil(badEnd: BadEnd | undefined, act: () => Promise<void>): Promise<string[]> {
    const names: string[] = [];
    this.#spoiling = badEnd && { badEnd, names };
    await act().finally(() => {
      this.#spoiling = undefined;
    });
    return names;
  }

  /** Hands over the replies that come too late. */
  deliver(): void {
    for (const take of this.#late.splice(0)) take();
  }
}

/** Until a connection stands the time goes by the real one: the game gives up what doesn't open within seconds. */
function waitForConnections(socket: Socket): void {
  const [connect, close] = [socket.connect.bind(socket), socket.close.bind(socket)];
  const end = () => void awaited.delete(socket);
  socket.connect = (address) => {
    connect(address);
    awaited.set(socket, 'the connection');
  };
  socket.close = () => {
    end();
    close();
  };
  MessageCenter.getInstance().addListener(SocketConst.SOCKET_CONNECT, end);
}

function nameOf(type: number | string): string {
  return messages.get(Number(type)) ?? String(type);
}
