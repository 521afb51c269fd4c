import { type MessageName, ProtoType } from '../ids/ProtoType';
import type { FunctionId } from './functionTypes';
import type { Answer, ReplyBody } from './rows';

interface Row {
  readonly body?: (...args: never[]) => object;
}

type Taken<Body> = Body extends (...args: infer Args) => object ? Args : [];

/**
 * The id of a request whose row is shared by many modules, each with a message of its own: the row says what it takes.
 * It is a constant, `{ body: (day: number) => ({ day }) }`, that also stands under the message's name in `requests`.
 */
export function requestId<Shared extends Row>(
  message: MessageName,
  _row: Shared,
): FunctionId<(...args: Taken<Shared['body']>) => Promise<Answer<ReplyBody>>> {
  return ProtoType[message];
}
