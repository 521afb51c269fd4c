import type { MessageRecord } from '../net/message';

type Arrival = Pick<MessageRecord, 'isLate'>;

/**
 * For `notify` where the screen does something at the reply, as replay a fight or open a popup: it gets the body, and
 * nothing when the reply comes too late. Then the screen only shows the new state.
 */
export function bodyInTime<Body>(body: Body, _args: readonly unknown[], { isLate }: Arrival): Body[] {
  return isLate ? [] : [body];
}

/** The same with what was asked for. */
export function argsInTime(
  _body: unknown,
  args: readonly unknown[],
  { isLate }: Arrival,
): readonly unknown[] {
  return isLate ? [] : args;
}
