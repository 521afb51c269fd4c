import type { PlainText, Rich, Value } from '@/engine/text/Rich';
import { formatTextFlow, textOf } from './helpers/format';

/** The configured texts; the configuration fills the slot when it arrives. */
export const texts: { lookup(id: number): string | undefined } = { lookup: () => undefined };

/**
 * The text of an id with its placeholders "{0}", "{1}" ... filled, each once and one after another. An id
 * without text shows as "{id}". For a rich label, or to be filled into another text, use `trRich`.
 */
export function tr(id: number, ...values: unknown[]): PlainText {
  const text = texts.lookup(id);
  if (!text) return `{${id}}` as PlainText;
  return values.reduce<string>(
    (filled, value, index) => filled.replace(`{${index}}`, () => textOf(value)),
    text,
  ) as PlainText;
}

/** The text of an id as rich text: its own markup counts, values are escaped unless they are `Rich`. */
export function trRich(id: number, ...values: Value[]): Rich {
  const text = texts.lookup(id);
  return text ? formatTextFlow(text, ...values) : formatTextFlow(`{${id}}`);
}
