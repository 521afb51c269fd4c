/**
 * Text with markup that is safe to show as it stands.
 *
 * Markup: `<font color="0xff0000" size="24" b="1" i="1" u="1" stroke="2" strokecolor="0x000000"
 * href="event:buy">text</font>`, `<b>`, `<i>`, `<u>`, `<br/>` and the entities `&lt; &gt; &amp; &quot; &#39;`.
 */
export class Rich {
  readonly markup: string;

  /** Tables and messages may lack the text, or hold a number in its place. */
  constructor(markup: string | undefined) {
    this.markup = String(markup ?? '');
  }

  toString(): string {
    return this.markup;
  }
}

const ENTITIES: Record<string, string> = {
  '<': '&lt;',
  '>': '&gt;',
  '&': '&amp;',
  '"': '&quot;',
  "'": '&#39;',
};

/** What `tr` gives, for plain labels. Rich ones and other texts take the same from `trRich`, or its markup would show. */
export type PlainText = string & { readonly isPlain: true };

/** What can be filled into a rich text. */
export type Value = { toString(): string; readonly isPlain?: never } | null | undefined;

/** Rich text, or words that are shown as they stand, such as a name. */
export type Words = Rich | (string & Value);

/** Takes rich text as it is and escapes every other value; a missing value is empty text. */
export function rich(value: Value): Rich {
  if (value instanceof Rich) return value;
  return new Rich(String(value ?? '').replace(/[<>&"']/g, (character) => ENTITIES[character]!));
}

/** Texts one below the other, or with another separator between them. */
export function joinRich(texts: readonly Rich[], separator = '<br/>'): Rich {
  return new Rich(texts.join(separator));
}
