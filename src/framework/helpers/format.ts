import { Rich, rich, type Value } from '@/engine/text/Rich';

const PLACEHOLDER = /\{(\d+)\}/g;

/** Width of an outline that is asked for by its colour alone. */
const OUTLINE = 2;

export interface HtmlStyle {
  readonly color?: number | string;
  readonly size?: number;
  readonly bold?: boolean;
  readonly underline?: boolean;
  readonly strokeColor?: number | string;
}

/** What a value reads as inside a text; a missing one is empty. */
export function textOf(value: unknown): string {
  return String(value ?? '');
}

/** Fills "{0}", "{1}" ... from the list in one pass; a placeholder without a value stays. */
export function format(text: string | undefined, values: readonly unknown[]): string {
  return fill(text, values, textOf);
}

/**
 * Rich text for a label from a configured text with markup. Only the configured text may bring markup: what
 * players or the server wrote goes into the values, which are escaped unless they are `Rich`.
 */
export function formatTextFlow(text: string | Rich | undefined, ...values: Value[]): Rich {
  return new Rich(fill(textOf(text), values, (value) => rich(value).markup));
}

/** The value in a look of its own, as rich text. */
export function toHtmlStr(value: Value, style: HtmlStyle): Rich {
  const attributes = [
    attribute('color', colorText(style.color)),
    attribute('size', style.size),
    attribute('b', style.bold ? 1 : undefined),
    attribute('u', style.underline ? 1 : undefined),
    attribute('stroke', style.strokeColor === undefined ? undefined : OUTLINE),
    attribute('strokecolor', colorText(style.strokeColor)),
  ];
  return new Rich(`<font${attributes.join('')}>${rich(value)}</font>`);
}

function fill<Each>(text = '', values: readonly Each[], read: (value: Each) => string): string {
  return text.replace(PLACEHOLDER, (placeholder, index: string) =>
    Number(index) < values.length ? read(values[Number(index)]) : placeholder,
  );
}

function attribute(name: string, value: number | string | undefined): string {
  return value === undefined ? '' : ` ${name}="${rich(value)}"`;
}

function colorText(color: number | string | undefined): string | undefined {
  return typeof color === 'number' ? `0x${color.toString(16).padStart(6, '0')}` : color;
}
