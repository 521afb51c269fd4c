import { App } from '../App';
import { ProtoType } from '../ids/ProtoType';
import { MessageCenter } from '../net/MessageCenter';
import type { MessageRecord, RequestRecord } from '../net/message';
import { Socket } from '../net/Socket';
import type { BaseView } from '../view/BaseView';
import type { BaseModel } from './BaseModel';
import { isByItself } from './byItself';
import { inPassing } from './Phase';
import { RequestQueue } from './RequestQueue';
import type { Answer, CommonRow, PushRow, PushRows, RequestRow, RequestRows } from './rows';
import { lateRow, takeReply } from './takeReply';
import { unsent } from './unsent';

interface Request {
  row: RequestRow;
  type: number;
  reply: number | undefined;
  /** The arguments of the last call. */
  last: readonly unknown[];
  /** The state with which the last reply refused it, or 0. */
  refusal: number;
}

/** How long a reply may take, in milliseconds. At start-up all modules ask at once. */
const TIME_LIMIT = 10_000;
const LOAD_TIME_LIMIT = 30_000;

/** The state of a request that the server doesn't know. */
const UNKNOWN = 404;

/** The messages of one module, by the rows that it gives. */
export class MessageTable {
  /** The function ids that start-up applies and waits for, with the text it then logs. */
  readonly loads = new Map<number, string>();

  #requests = new Map<number, Request>();
  /** The answers that are still to come, by their calls, or by the kind of which there is one at a time. */
  #waiting = new Map<string, { call: string; answer: Promise<Answer> }>();

  /** `model` gives the module's state of the moment. */
  constructor(private readonly model: () => BaseModel | undefined) {}

  /** Adds requests and gives their function ids. */
  addRequests(rows: RequestRows, common?: CommonRow): number[] {
    return Object.entries<RequestRow>(rows).map(([key, own]) => {
      const functionId = Number(key) || messageId(key);
      const row = { replace: own.load !== undefined, ...common, ...own };
      const name = row.message ?? key;
      const reply = row.reply === false ? undefined : messageId(row.reply ?? name.replace(/_REQ$/, '_RES'));
      if (reply) RequestQueue.getInstance().listen(reply, (stray) => this.#takeLate(row, stray));
      if (row.load !== undefined) this.loads.set(functionId, row.load);
      this.#requests.set(functionId, { row, reply, type: messageId(name), last: [], refusal: 0 });
      return functionId;
    });
  }

  addPushes(rows: PushRows, common?: PushRow): void {
    for (const [name, own] of Object.entries<PushRow>(rows)) {
      const row = { checked: false, ...common, ...own };
      MessageCenter.getInstance().addListener(messageId(name), (push) => this.#take(row, push));
    }
  }

  /** Sends a request. The promise always resolves, to how it ended. */
  send(functionId: number, args: readonly unknown[]): Promise<Answer> {
    const request = this.#requests.get(functionId)!;
    request.last = args;
    if (request.row.repeats) return this.#send(request, args);
    const waiting = this.#waiting;
    const call = functionId + keyOf(args);
    const { oneAtATime } = request.row;
    const word = typeof oneAtATime === 'function' ? oneAtATime(...(args as never[])) : oneAtATime;
    const key = word === true ? String(functionId) : (word ?? call);
    const first = waiting.get(key);
    if (first)
      return first.answer.then((answer) => ({ ...(first.call === call ? answer : unsent), repeated: true }));
    let waits = true;
    const answer = this.#send(request, args, () => {
      waits = false;
      waiting.delete(key);
    });
    if (waits) waiting.set(key, { call, answer });
    return answer;
  }

  /** Takes a message in as if it were the reply to a request. */
  receive(functionId: number, { head, body }: MessageRecord, args: readonly unknown[]): void {
    const { row, reply = head.protoType } = this.#requests.get(functionId)!;
    this.#take(row, { head: { ...head, protoType: reply }, body }, args);
  }

  /** `endWait` is called before the reply is taken in, so that its own steps may ask again. */
  #send(asked: Request, args: readonly unknown[], endWait = () => {}): Promise<Answer> {
    const { row: own, reply } = asked;
    const row = isByItself()
      ? { ...own, silent: own.silent === true || [...(own.silent ?? []), UNKNOWN, asked.refusal] }
      : own;
    const isOutdated = () => row.latest && keyOf(args) !== keyOf(asked.last);
    const note = (answer: Answer) => {
      asked.refusal = answer.ok ? 0 : answer.state;
      return answer;
    };
    return new Promise<Answer>((resolve) => {
      const end = (answer: () => Answer) => {
        endWait();
        resolve(answer());
      };
      const lose = () => end(() => ({ ...unsent, lost: true }));
      const popup = openPopup(row);
      const take = (message: MessageRecord) =>
        end(() => {
          if (isOutdated()) return { ...unsent, state: message.head.state };
          const answer = note(this.#take(sparing(row, popup), message, args));
          // Whoever has asked finds the screens as the reply leaves them.
          App.ViewManager.refreshDue();
          return answer;
        });
      const takeLate = (message: MessageRecord) => {
        if (isOutdated()) this.#askAgain(asked);
        else note(this.#takeLate(row, message, args, popup));
      };
      const request = requestOf(asked, args);
      const waiting = {
        take,
        lose,
        takeLate,
        timeLeft: row.load === undefined ? TIME_LIMIT : LOAD_TIME_LIMIT,
        repeats: row.repeats,
      };
      if (reply) RequestQueue.getInstance().send(request, reply, waiting);
      else if (Socket.getInstance().send(request)) end(() => ({ ...unsent, ok: true }));
      else lose();
    });
  }

  /**
   * A slow server may have meant an outdated reply for the last call, which has then got the reply to an earlier one.
   * What comes now is no answer to a tap any more, so it is taken in like a late reply.
   */
  #askAgain(asked: Request): void {
    const { row, reply, last } = asked;
    const take = (message: MessageRecord) => {
      if (last === asked.last) this.#takeLate(row, message, last);
    };
    const waiting = { take, takeLate: take, lose() {}, timeLeft: TIME_LIMIT };
    if (reply) RequestQueue.getInstance().send(requestOf(asked, last), reply, waiting);
  }

  #take(row: PushRow, message: MessageRecord, args: readonly unknown[] = []): Answer {
    return takeReply(this.model(), row, { ...message, body: message.body ?? {} }, args);
  }

  /** A popup that would be paid in a second time closes here too. */
  #takeLate(row: RequestRow, message: MessageRecord, args?: readonly unknown[], popup?: BaseView): Answer {
    const late = sparing(lateRow(row), popup);
    return inPassing.during(() => this.#take(late, { ...message, isLate: true }, args));
  }
}

function keyOf(args: readonly unknown[]): string {
  return JSON.stringify(args);
}

/** The screen that a row closes, if it is open. */
function openPopup({ close }: RequestRow): BaseView | undefined {
  return close === undefined ? undefined : App.ViewManager.getOpenView(close);
}

/** The row, which leaves alone what has been opened since in place of the popup that has asked. */
function sparing(row: RequestRow, popup: BaseView | undefined): RequestRow {
  return openPopup(row) === popup ? row : { ...row, close: undefined };
}

/** Its body is made when its turn comes: it may tell how things are then, and what the request before it has changed. */
function requestOf({ type, row }: Request, args: readonly unknown[]): RequestRecord {
  return {
    type,
    get body() {
      return row.body?.(...(args as never[]));
    },
  };
}

function messageId(name: string): number {
  const id = (ProtoType as Record<string, number | undefined>)[name];
  if (id === undefined) throw new Error(`${name} is no message`);
  return id;
}
