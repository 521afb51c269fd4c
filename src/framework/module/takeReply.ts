import { App } from '../App';
import { withoutNulls } from '../helpers/withoutNulls';
import type { MessageRecord } from '../net/message';
import { services } from '../services';
import { toast } from '../toast';
import type { BaseModel } from './BaseModel';
import type { Answer, PushRow, ReplyRow } from './rows';

/** The common road of replies and pushes: into the model and to the screens, or the tip that says why not. */
export function takeReply(
  model: BaseModel | undefined,
  row: PushRow,
  message: MessageRecord,
  args: readonly unknown[],
): Answer {
  const { head } = message;
  // Only the merge is told of nulls, since a rule may tell them from what is missing.
  const given = { ...message, body: withoutNulls(message.body) };
  const ok = row.checked === false || head.state === 200 || !!row.good?.includes(head.state);
  const answer = { ok, lost: false, state: head.state, body: given.body };
  try {
    if (ok) {
      if (typeof row.merge === 'function') row.merge(message.body, args, message);
      else if (row.merge !== false)
        model?.updateData(message.body, { replace: row.replace, only: row.merge });
      tell(model, row, given, args);
    } else refuse(row, message, args);
    return answer;
  } catch (error) {
    console.error(`message ${head.protoType}:`, error);
    return { ...answer, ok: false, error };
  }
}

/**
 * What a reply follows that comes too late. It brings the state up to date or says why not, and leaves out what belongs to
 * the player's tap: by now he may be doing something else. The outcome he reads in passing.
 */
export function lateRow(row: ReplyRow): ReplyRow {
  const { gains, lateGains = gains } = row;
  return { ...row, gains: lateGains, replay: undefined, toast: undefined, after: undefined };
}

function tell(
  model: BaseModel | undefined,
  row: ReplyRow,
  message: MessageRecord,
  args: readonly unknown[],
): void {
  const { head, body } = message;
  if (row.notify !== false) {
    model?.notify(row.notifyAs ?? head.protoType, ...(row.notify?.(body, args, message) ?? []));
  }

  const { replay } = row;
  const report = typeof replay === 'function' ? replay(body, args, message) : replay && body[replay];
  const finish = () => showResult(row, message, args);
  if (report) services.playFight(report, finish);
  else finish();
}

function showResult(row: ReplyRow, message: MessageRecord, args: readonly unknown[]): void {
  const { body } = message;
  const { gains } = row;
  const gained =
    typeof gains === 'function' ? [gains(body, args, message)] : [gains || []].flat().map((key) => body[key]);
  for (const items of gained) if (items) services.showItems(items);
  if (typeof row.toast === 'number') toast(row.toast);
  else if (row.toast) services.toast(row.toast(body, args, message));
  if (row.close !== undefined) App.ViewManager.close(row.close);
  row.after?.(body, args, message);
  row.outcome?.(body, args, message);
}

function refuse(row: ReplyRow, message: MessageRecord, args: readonly unknown[]): void {
  const { state } = message.head;
  const own = row.states?.[state];
  if (typeof own === 'number') toast(own);
  else if (own) own(message.body, args, message);
  else if (row.silent !== true && !row.silent?.includes(state)) services.serverTip(message);
  row.refused?.(message.body, args, message);
}
