import { BaseClass } from '../BaseClass';
import { MessageCenter } from '../net/MessageCenter';
import type { MessageRecord, RequestRecord } from '../net/message';
import { Socket } from '../net/Socket';
import { SocketConst } from '../net/SocketConst';
import { session } from '../net/session';
import { TimerManager } from '../timer/TimerManager';

/** A request, and who waits for its reply. */
interface Waiting {
  take(reply: MessageRecord): void;
  /** No reply has come in time, or none will come any more. */
  lose(): void;
  /** The reply comes after all. */
  takeLate(reply: MessageRecord): void;
  /** Milliseconds until it counts as lost. */
  timeLeft: number;
  /** Goes out at once, also while another request of the message waits. */
  repeats?: boolean;
  /** How much had come from the server when it went out. */
  heard?: number;
}

/** The requests with the same reply. */
interface Line {
  sent: Waiting[];
  /** They follow when those before them are answered or lost. */
  next: [RequestRecord, Waiting][];
}

const CHECK_INTERVAL = 1000;
/** How long a lost request is remembered, in milliseconds, so that a late reply still finds it. */
const MEMORY = 60_000;

/**
 * Brings each reply to the request that it answers. Replies don't say which one that is, so a request waits until the
 * one before it with the same message is answered. Of those that can't wait, the first one gets the reply. Those that
 * are overdue come last: perhaps the server has dropped them, and then every later reply would go astray.
 */
export class RequestQueue extends BaseClass {
  #lines = new Map<number, Line>();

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
    if (this.#lines.has(reply)) return;
    const line: Line = { sent: [], next: [] };
    this.#lines.set(reply, line);
    MessageCenter.getInstance().addListener(reply, (message: MessageRecord) => {
      const [first] = line.sent.splice(Math.max(0, line.sent.findIndex(isInTime)), 1);
      try {
        if (!first) unexpected(message);
        else if (isInTime(first)) first.take(message);
        else first.takeLate(message);
      } finally {
        this.#goOn(line);
      }
    });
  }

  /** Sends a request whose reply is listened to, at once or in its turn. */
  send(request: RequestRecord, reply: number, waiting: Waiting): void {
    const line = this.#lines.get(reply)!;
    if (waiting.repeats) this.#send(line, request, waiting);
    else {
      line.next.push([request, waiting]);
      this.#goOn(line);
    }
  }

  #goOn(line: Line): void {
    while (line.next.length && !line.sent.some(isInTime)) this.#send(line, ...line.next.shift()!);
  }

  #send({ sent }: Line, request: RequestRecord, waiting: Waiting): void {
    const socket = Socket.getInstance();
    waiting.heard = socket.heard;
    sent.push(waiting);
    if (socket.send(request)) return;
    sent.pop();
    waiting.lose();
  }

  /** While the client sleeps no frame runs, and what the server said meanwhile is still on its way. */
  #check(elapsed: number): void {
    const passed = Math.min(elapsed, 2 * CHECK_INTERVAL);
    const lost: Waiting[] = [];
    for (const { sent } of this.#lines.values()) {
      for (const waiting of sent) {
        if (waiting.timeLeft > 0 && waiting.timeLeft <= passed) lost.push(waiting);
        waiting.timeLeft -= passed;
      }
      if (sent[0] && sent[0].timeLeft <= -MEMORY) sent.shift();
    }
    if (lost.length) this.#lose(lost);
  }

  /**
   * A server that says nothing at all is gone, though the line to it may stand. One that is slow to let the player in
   * isn't, nor is one that he has left: its loss would log him in again.
   */
  #lose(lost: readonly Waiting[]): void {
    const socket = Socket.getInstance();
    const isIn = socket.isConnecting() && session.key !== '';
    if (isIn && lost.some(({ heard }) => heard === socket.heard)) socket.drop();
    for (const waiting of lost) waiting.lose();
    for (const line of this.#lines.values()) this.#goOn(line);
  }

  #loseAll(): void {
    const all = [...this.#lines.values()].flatMap(({ sent, next }) => [
      ...sent.splice(0).filter(isInTime),
      ...next.splice(0).map(([, waiting]) => waiting),
    ]);
    for (const waiting of all) waiting.lose();
  }
}

const isInTime = ({ timeLeft }: Waiting) => timeLeft > 0;
