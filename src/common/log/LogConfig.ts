import { BaseConfig } from '@/framework/config/BaseConfig';
import { type GameTables, Table } from '@/framework/config/Table';

interface LogBaseRow {
  /** The most lines that a log of this type holds. */
  recordcount: number;
  /** What it is called. */
  describe: string;
}

/** What a line of a log says, with placeholders for what it is about. */
export interface LogTextRow {
  content: string;
  /** A shorter text for the chat bar of the home screen. */
  content2?: string;
}

/** The tables of texts; where two hold the same id, the later one counts. */
const TEXTS = [
  'chat_common',
  'chat_linggen',
  'chat_cave',
  'chat_lover',
  'chat_school',
  'chat_experience',
  'chat_daily',
  'chat_journal',
  'chat_makelove',
  'chat_store',
  'chat_lianbao',
  'chat_fugue',
  'chat_clan',
  'chat_daghunt',
];

/** The logs by type, and what their lines say. */
export class LogConfig extends BaseConfig {
  static readonly base = new Table<LogBaseRow>('chat_base');
  static readonly logConf = new Table<LogTextRow>('logConf');

  static override initConfig(tables: GameTables): void {
    const logConf = Object.assign({}, ...TEXTS.map((name) => tables[name]));
    super.initConfig({ ...tables, logConf });
  }

  static getChatBaseByType(type: number): LogBaseRow | undefined {
    return this.base.get(type);
  }

  static getLogById(textId: number): LogTextRow | undefined {
    return this.logConf.get(textId);
  }
}
