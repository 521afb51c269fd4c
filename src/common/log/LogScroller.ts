import { clock } from '@/engine/clock';
import { Group } from '@/engine/ui/Group';
import { Scroller } from '@/engine/ui/Scroller';
import { formatTextFlow } from '@/framework/helpers/format';
import type { Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { LogConfig, type LogTextRow } from './LogConfig';
import { LogLine } from './LogLine';

/** Something that happened: the id of its text, and what that is filled with. */
export interface LogRecord {
  tid: number;
  fills?: readonly Numeric[] | null;
  /** When, in seconds. */
  st?: number;
}

/** Logs by their type, the oldest line first. */
export type Logs = Readonly<Record<number, readonly LogRecord[]>>;

/** The table that the texts of a log are in. */
interface LogTexts {
  get(textId: number): LogTextRow | undefined;
}

/** A log that stays at its newest line. Its screen fills it whenever the log has changed. */
export class LogScroller extends Scroller {
  /** The most lines that `updateLogs2` shows; 0 for all. */
  logMax = 0;
  readonly logCont = new Group();
  #type: number | undefined;
  #shown: readonly LogRecord[] | undefined;

  constructor() {
    super();
    this.horizontalPolicy = 'off';
    this.logCont.layout = 'column gap=0 align=stretch';
    this.addChild(this.logCont);
  }

  /** Which log of `LogType` it shows, now at its newest line. The server is asked for all of it. */
  set logType(type: number) {
    this.#type = type;
    this.#goToEnd();
    applyFunc(ProtoType.CHAT_LOAD_REQ, type);
  }

  /** Fills it with its log out of all that the log module holds. It stays empty until that has come. */
  updateLogs({ allLogDic }: { allLogDic: Logs }): void {
    this.#fill(allLogDic[this.#type ?? 0], LogConfig.logConf);
  }

  /** Fills it with the news of another module, whose texts are in this table. */
  updateLogs2(records: readonly LogRecord[], texts: LogTexts): void {
    this.#fill(records, texts, this.logMax);
  }

  #fill(records: readonly LogRecord[] | undefined, texts: LogTexts, most = 0): void {
    // Other changes must not take the player back to the end, nor must the same lines that come anew.
    if (records === this.#shown || JSON.stringify(records) === JSON.stringify(this.#shown)) return;
    this.#shown = records;
    for (const line of this.logCont.removeChildren()) line.destroy({ children: true });
    for (const { tid, fills } of records?.slice(-most) ?? []) {
      const text = texts.get(tid)?.content;
      if (text) this.logCont.addChild(new LogLine(formatTextFlow(text, ...(fills ?? []))));
    }
    if (records && !this.logCont.children.length) this.logCont.addChild(new LogLine());
    this.#goToEnd();
  }

  #goToEnd(): void {
    // By then the screen has its size.
    clock.beforeRender(() => {
      if (!this.destroyed) this.scrollY = this.maxScrollY;
    });
  }
}
