import { LogConfig } from '@/common/log/LogConfig';
import type { LogRecord, Logs } from '@/common/log/LogScroller';
import { LogType } from '@/common/log/LogType';
import { App } from '@/framework/App';
import { sortList } from '@/framework/helpers/sortList';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MergeOptions } from '@/framework/module/merge';
import { Rule } from '@/framework/module/Rule';
import { LogConst } from './LogConst';

/** A line that the server pushes, with the logs that it belongs to. */
interface Pushed extends LogRecord {
  ups: readonly number[];
}

/** What the makers of the game tell all players. */
export interface Notice {
  id: number;
  isRead?: number;
  /** Higher ones stand first. */
  showOrder: number;
  title: string;
  context: string;
}

export interface LogBody {
  /** Logs that were asked for, whole. */
  t?: Logs;
  /** New lines. */
  cpvs?: readonly Pushed[];
  /** All of them. */
  notices?: readonly Notice[];
}

const inChat: readonly number[] = [LogType.DAILY, LogType.JOURNAL];

/** The logs that were asked for or pushed, and the notices. */
export class LogModel extends BaseModel {
  static override readonly rules = {
    t: new Rule({ take: loaded }).into('allLogDic'),
    cpvs: new Rule({ take: pushed }).into('allLogDic'),
  };

  allLogDic: Logs = {};
  notices: readonly Notice[] = [];

  override updateData(body: LogBody, options?: MergeOptions): void {
    super.updateData(body, options);
    const changed = [
      ...Object.keys(body.t ?? {}).map(Number),
      ...(body.cpvs ?? []).flatMap(({ ups }) => ups),
    ];
    if (!changed.some((type) => inChat.includes(type))) return;
    App.ControllerManager.getControllerModel(ControllerConst.Chat)?.notify(LogConst.chatUpdate);
  }

  /** The server has told all of this log, and may leave out one that holds nothing. */
  beginLog(type: number): void {
    this.allLogDic = { [type]: [], ...this.allLogDic };
  }

  /** The notices in the order in which they are read: new ones first. */
  get sortedNotices(): Notice[] {
    return sortList([...this.notices], ['isRead', 'showOrder', 'id'], [false, true, false]);
  }

  /** Whether the ways to the notices shine; they never do. */
  getNoticesRed(): boolean {
    return false;
  }

  readNotice(id: number): void {
    this.notices = this.notices.map((notice) => (notice.id === id ? { ...notice, isRead: 1 } : notice));
  }
}

function loaded(held: unknown, lists: unknown): Logs {
  const logs = Object.entries(lists as Logs).map(([type, records]) => [type, newest(Number(type), records)]);
  return { ...(held as Logs), ...Object.fromEntries(logs) };
}

function pushed(held: unknown, news: unknown): Logs {
  const logs: Record<number, readonly LogRecord[]> = { ...(held as Logs) };
  for (const { ups, ...record } of news as readonly Pushed[]) {
    for (const type of ups) logs[type] = newest(type, [...(logs[type] ?? []), record]);
  }
  return logs;
}

/** The lines that a log of this type holds. */
function newest(type: number, records: readonly LogRecord[]): readonly LogRecord[] {
  return records.slice(-(LogConfig.getChatBaseByType(type)?.recordcount ?? 0));
}
