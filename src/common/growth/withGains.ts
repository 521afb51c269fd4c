/*
 * Compares two lists of named values and marks what has risen. Lines are matched by name, not by
 * position; a line that is new, unreadable, of another unit or not higher comes back as it was.
 */
import { accSub } from '@/framework/helpers/decimals';
import type { ShenhunTextData } from '../cell/ShenhunTextItem';
import type { ColumnContent } from './columns';

/** Adds to each line whose number has risen by how much. Percentages are compared with percentages. */
export function withGains(now: readonly ShenhunTextData[], before: ColumnContent): ShenhunTextData[] {
  const old = Array.isArray(before) ? (before as readonly ShenhunTextData[]) : [];
  return now.map((line) => {
    const last = old.find(({ name }) => String(name) === String(line.name));
    const [to, from] = [amountOf(line), last && amountOf(last)];
    if (!to || !from || to.unit !== from.unit || to.value <= from.value) return line;
    return { ...line, gain: accSub(to.value, from.value) };
  });
}

function amountOf({ value }: ShenhunTextData): { value: number; unit: string } | undefined {
  // Reads "+12.5%" as 12.5 with the unit "%", and "300" as 300 with none. A minus sign or any
  // other text gives undefined.
  const [, number, unit = ''] = /^\+?(\d+(?:\.\d+)?)(%?)$/.exec(String(value)) ?? [];
  return number === undefined ? undefined : { value: Number(number), unit };
}
