import { BaseClass } from '../BaseClass';
import { MessageCenter } from '../net/MessageCenter';
import type { MessageRecord, RequestRecord } from '../net/message';
import { Socket } from '../net/Socket';
import { SocketConst } from '../net/SocketConst';
import { TimerManager } from '../timer/TimerManager';

/** A request that waits for its reply. */
interface Waiting {
  take(reply: MessageRecord): void;
  /** No reply will come. */
  lose(): void;
  /** Milliseconds until it counts as lost. */
  timeLeft: number;
}

const CHECK_INTERVAL = 1000;

/**
 * Brings each reply to the request that it answers. The server answers the requests of one message in order, so the
 * first one that waits gets the reply.
 */
export class RequestQueue extends BaseClass {
  #waiting = new Map<number, Waiting[]>();

  constructor() {
    super();
    const center = MessageCenter.getInstance();
    center.addListener(SocketConst.SOCKET_CLOSE, this.#loseAll, this);
    // A connection that was closed on purpose tells nobody, so the next one clears what the last one owed.
    center.addListener(SocketConst.SOCKET_CONNECT, this.#loseAll, this);
    TimerManager.getInstance().doTimer(CHECK_INTERVAL, 0, this.#check, this);
  }

  /** Takes charge of a reply. One that nobody waits for goes to `unexpected`. */
  listen(reply: number, unexpected: (reply: MessageRecord) => void): void {
    if (this.#waiting.has(reply)) return;
    this.#waiting.set(reply, []);
    MessageCenter.getInstance().addListener(reply, (message: MessageRecord) => {
      const first = this.#waiting.get(reply)!.shift();
      if (first) first.take(message);
      else unexpected(message);
    });
  }

  /** Sends a request whose reply is listened to. */
  send(request: RequestRecord, reply: number, waiting: Waiting): void {
    this.#waiting.get(reply)!.push(waiting);
    if (!Socket.getInstance().send(request)) this.#lose((entry) => entry === waiting);
  }

  /** While the client sleeps no frame runs, and what the server said meanwhile is still on its way. */
  #check(elapsed: number): void {
    const passed = Math.min(elapsed, 2 * CHECK_INTERVAL);
    this.#lose((waiting) => {
      waiting.timeLeft -= passed;
      return waiting.timeLeft <= 0;
    });
  }

  #loseAll(): void {
    this.#lose(() => true);
  }

  #lose(isLost: (waiting: Waiting) => boolean): void {
    const lost: Waiting[] = [];
    for (const [reply, all] of this.#waiting) {
      if (!all.length) continue;
      const kept = all.filter((waiting) => !isLost(waiting) || !lost.push(waiting));
      this.#waiting.set(reply, kept);
    }
    for (const waiting of lost) waiting.lose();
  }
}
