/*
 * Turns each record into text through the config, keeping the order given, and opens them under
 * the title.
 */
import type { LogRecord } from '@/common/log/LogScroller';
import { openRecords } from '@/game/module/contest/shared/openRecords';
import { WjbzConfig } from './WjbzConfig';

/** Shows records of the tournament. */
export function openLog(titleId: number, lines: readonly LogRecord[]): void {
  openRecords(
    titleId,
    lines.map((line) => WjbzConfig.getLogText(line)),
  );
}
