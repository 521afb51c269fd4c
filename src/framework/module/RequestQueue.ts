import { BaseClass } from '../BaseClass';
import { MessageCenter } from '../net/MessageCenter';
import type { MessageRecord, RequestRecord } from '../net/message';
import { Socket } from '../net/Socket';
import { SocketConst } from '../net/SocketConst';
import { TimerManager } from '../timer/TimerManager';

/** A request that waits for its reply. */
interface Waiting {
  take(reply: MessageRecord): void;
  /** No reply has come in time, or none will come any more. */
  lose(): void;
  /** The reply comes after all. */
  takeLate(reply: MessageRecord): void;
  /** Milliseconds until it counts as lost. */
  timeLeft: number;
}

const CHECK_INTERVAL = 1000;
/** How long a lost request is remembered, in milliseconds, so that a late reply still finds it. */
const MEMORY = 60_000;

/**
 * Brings each reply to the request that it answers. The server answers the requests of one message in order, so the
 * first one that waits gets the reply. Those that are overdue come last: perhaps the server has dropped them, and then
 * every later reply would go astray.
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
      const all = this.#waiting.get(reply)!;
      const [first] = all.splice(Math.max(0, all.findIndex(isInTime)), 1);
      if (!first) unexpected(message);
      else if (isInTime(first)) first.take(message);
      else first.takeLate(message);
    });
  }

  /** Sends a request whose reply is listened to. */
  send(request: RequestRecord, reply: number, waiting: Waiting): void {
    const all = this.#waiting.get(reply)!;
    all.push(waiting);
    if (Socket.getInstance().send(request)) return;
    all.pop();
    waiting.lose();
  }

  /** While the client sleeps no frame runs, and what the server said meanwhile is still on its way. */
  #check(elapsed: number): void {
    const passed = Math.min(elapsed, 2 * CHECK_INTERVAL);
    const lost: Waiting[] = [];
    for (const all of this.#waiting.values()) {
      for (const waiting of all) {
        if (waiting.timeLeft > 0 && waiting.timeLeft <= passed) lost.push(waiting);
        waiting.timeLeft -= passed;
      }
      if (all[0] && all[0].timeLeft <= -MEMORY) all.shift();
    }
    for (const waiting of lost) waiting.lose();
  }

  #loseAll(): void {
    const all = [...this.#waiting.values()].flatMap((waiting) => waiting.splice(0));
    for (const waiting of all.filter(isInTime)) waiting.lose();
  }
}

const isInTime = ({ timeLeft }: Waiting) => timeLeft > 0;
