/**
 * Reads skin text into a tree of elements in one pass. A sticky expression takes token after
 * token, a stack of open elements decides whose child each new one becomes, and a running count of
 * line breaks gives elements and attributes the lines that errors name. Text between tags matches
 * no token and ends the reading with a SkinError.
 */
export interface XmlAttribute {
  name: string;
  value: string;
  line: number;
}

export interface XmlElement {
  tag: string;
  line: number;
  /** The line on which the start tag ends. */
  endLine: number;
  attributes: XmlAttribute[];
  children: XmlElement[];
}

export class SkinError extends Error {
  constructor(
    message: string,
    readonly line: number,
  ) {
    super(message);
  }
}

const ENTITIES: Record<string, string> = { lt: '<', gt: '>', amp: '&', quot: '"', apos: "'" };
/**
 * Sticky, so a match must start exactly at lastIndex and nothing unreadable is skipped.
 */
const TOKEN =
  /<!--[\s\S]*?-->|<\?[\s\S]*?\?>|<\/([\w:.-]+)\s*>|<([\w:.-]+)((?:\s+[\w:.-]+\s*=\s*"[^"]*")*)\s*(\/?)>/y;

/** Reads the part of XML that skins use: elements with attributes, comments, no text. */
export function readXml(text: string): XmlElement {
  const root: XmlElement = { tag: '', line: 1, endLine: 1, attributes: [], children: [] };
  const open = [root];
  let line = 1;
  let at = 0;
  while (at < text.length) {
    const blank = /\s*/y;
    blank.lastIndex = at;
    const gap = blank.exec(text)![0];
    line += newLines(gap);
    at += gap.length;
    if (at >= text.length) break;
    TOKEN.lastIndex = at;
    const match = TOKEN.exec(text);
    if (!match) throw new SkinError(`cannot read "${text.slice(at, at + 40).split('\n')[0]}"`, line);
    const [whole, close, tag, attributes = '', empty] = match;
    if (close) {
      // A closing tag too many pops the root, whose empty tag equals no name, so the check below
      // throws before anything meets an empty stack.
      const closed = open.pop()!;
      if (closed.tag !== close) throw new SkinError(`</${close}> closes <${closed.tag}>`, line);
    } else if (tag) {
      const element: XmlElement = {
        tag,
        line,
        endLine: line + newLines(whole),
        attributes: readAttributes(attributes, line),
        children: [],
      };
      open.at(-1)!.children.push(element);
      if (!empty) open.push(element);
    }
    line += newLines(whole);
    at += whole.length;
  }
  if (open.length > 1) throw new SkinError(`<${open.at(-1)!.tag}> is not closed`, open.at(-1)!.line);
  if (root.children.length !== 1) throw new SkinError('a skin file holds one element, <Skin>', 1);
  return root.children[0]!;
}

function readAttributes(text: string, startLine: number): XmlAttribute[] {
  const attributes: XmlAttribute[] = [];
  for (const match of text.matchAll(/([\w:.-]+)\s*=\s*"([^"]*)"/g)) {
    // With startLine 5, an attribute on the line after its tag's name has one line break before it
    // and gets 6.
    const line = startLine + newLines(text.slice(0, match.index));
    // Replaced text is not read again, so an escaped ampersand before "lt;" doesn't turn into a
    // bracket; unknown entities stay as written.
    const value = match[2]!.replace(/&(\w+);/g, (entity, name: string) => ENTITIES[name] ?? entity);
    if (attributes.some(({ name }) => name === match[1])) {
      throw new SkinError(`"${match[1]}" is set twice`, line);
    }
    attributes.push({ name: match[1]!, value, line });
  }
  return attributes;
}

function newLines(text: string): number {
  return text.split('\n').length - 1;
}
