/*
 * Scans markup once from left to right and keeps a stack of open tags, whose top holds the
 * complete look and link for the text that follows. Text between tags becomes a run with that
 * look; an opening tag pushes a changed copy, and a closing tag cuts the stack back. Entities are
 * decoded only after the tags have been found, so an escaped bracket can never start a tag.
 */
import { parseColor } from './parseColor';
import type { TextFormat } from './TextFormat';

/** A stretch of text in one look, and where a tap on it leads. */
export interface TextRun {
  readonly text: string;
  readonly format: TextFormat;
  readonly href?: string;
}

interface OpenTag {
  readonly name: string;
  readonly format: TextFormat;
  readonly href?: string;
}

/**
 * Just these names count, and one must be followed by a space, a slash or the bracket, so <bold>
 * stays text. A tag ends at the first >, even inside quotes.
 */
const TAG = /<(\/?)(font|b|i|u|br)(\s[^<>]*?)?\s*\/?>/gi;
const ATTRIBUTE = /([a-z]+)\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"']+))/gi;
const ENTITY = /&(lt|gt|amp|quot|apos|nbsp|#\d{1,6});/g;
const CHARACTERS: Record<string, string> = {
  lt: '<',
  gt: '>',
  amp: '&',
  quot: '"',
  apos: "'",
  nbsp: '\u00a0',
};

/**
 * Turns markup into runs. It is lenient, since texts come from tables that people fill: what is no known tag
 * is text, a closing tag without its opening one is left out, and an open one ends with the text.
 */
export function parseMarkup(markup: string, base: TextFormat): TextRun[] {
  const runs: TextRun[] = [];
  // The bottom entry carries the base look and is never closed, so there is a top at every moment.
  const open: OpenTag[] = [{ name: '', format: base }];
  const add = (text: string) => {
    const { format, href } = open.at(-1)!;
    if (text) runs.push(href === undefined ? { text, format } : { text, format, href });
  };
  let end = 0;
  for (const match of markup.matchAll(TAG)) {
    add(decode(markup.slice(end, match.index)));
    end = match.index + match[0].length;
    const name = match[2]!.toLowerCase();
    if (name === 'br') {
      add('\n');
    } else if (match[1]) {
      const index = open.findLastIndex((tag) => tag.name === name);
      // Tags opened inside the closed one end with it: in <b>1<i>2</b>3 the 3 is plain. Index 0 is
      // the base, and -1 means nothing of that name is open.
      if (index > 0) open.length = index;
    } else {
      open.push(openTag(name, match[3] ?? '', open.at(-1)!));
    }
  }
  add(decode(markup.slice(end)));
  return runs;
}

function openTag(name: string, attributes: string, outer: OpenTag): OpenTag {
  if (name === 'b') return { ...outer, name, format: { ...outer.format, bold: true } };
  if (name === 'i') return { ...outer, name, format: { ...outer.format, italic: true } };
  if (name === 'u') return { ...outer, name, format: { ...outer.format, underline: true } };
  // A copy, because runs already made share the outer format.
  const format: { -readonly [Key in keyof TextFormat]: TextFormat[Key] } = { ...outer.format };
  let href = outer.href;
  for (const [, key, quoted, single, bare] of attributes.matchAll(ATTRIBUTE)) {
    const value = decode(quoted ?? single ?? bare ?? '');
    switch (key!.toLowerCase()) {
      case 'color':
        format.color = parseColor(value) ?? format.color;
        break;
      case 'size':
        // Zero or an unreadable size keeps the outer one, whereas a stroke of 0 is taken as it is
        // and removes an outer outline.
        format.size = positive(value) || format.size;
        break;
      case 'b':
        format.bold = isOn(value);
        break;
      case 'i':
        format.italic = isOn(value);
        break;
      case 'u':
        format.underline = isOn(value);
        break;
      case 'stroke':
        format.stroke = positive(value);
        break;
      case 'strokecolor':
        format.strokeColor = parseColor(value) ?? format.strokeColor;
        break;
      case 'href':
        href = value.replace(/^event:/, '');
        break;
    }
  }
  return { name, format, href };
}

function decode(text: string): string {
  // One pass, so what an entity yields is not decoded again. Six digits reach 999999 at most,
  // below the last code point of 1114111, so fromCodePoint cannot throw.
  return text.replace(ENTITY, (_, name: string) =>
    name.startsWith('#') ? String.fromCodePoint(Number(name.slice(1))) : CHARACTERS[name]!,
  );
}

function positive(value: string): number {
  // Trailing letters are ignored, so "30px" gives 30; negative or unreadable values give 0.
  return Math.max(0, Number.parseFloat(value) || 0);
}

function isOn(value: string): boolean {
  // An empty value counts as on. Being able to say 0 lets a font tag switch off what an outer tag
  // switched on.
  return value !== '0' && value !== 'false';
}
