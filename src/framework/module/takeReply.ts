import type { MessageRecord } from '../net/message';
import { services } from '../services';
import { trRich } from '../tr';
import type { BaseModel } from './BaseModel';
import type { Answer, ReplyRow } from './rows';

interface Reply<Body extends object> {
  message: MessageRecord<Body>;
  row: ReplyRow<Body>;
  /** What the request was made with. Without them nobody waits for the reply, and it only changes the state. */
  args?: readonly unknown[];
}

/** The common road of every reply: takes it into the model and tells the screens, or shows why it was refused. */
export function takeReply<Body extends object>(model: BaseModel | undefined, reply: Reply<Body>): Answer<Body> {
  const { message, row } = reply;
  const { state, protoType } = message.head;
  const answer = { ok: state === 200 || !!row.good?.includes(state), lost: false, state, body: message.body };
  try {
    if (answer.ok) accept(model, reply);
    else refuse(reply);
    return answer;
  } catch (error) {
    console.error(`message ${protoType}`, error);
    return { ...answer, ok: false, error };
  }
}

function accept<Body extends object>(model: BaseModel | undefined, { message, row, args = [] }: Reply<Body>): void {
  const { body, head } = message;
}
