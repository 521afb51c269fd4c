/** What must not stand at the start of a line. */
const CLOSING = /^[\])}>,.!?:;%、。，．！？：；…—～·）］｝〉》」』】〕〗”’％ー々]/u;
/** What must not stand at the end of a line. */
const OPENING = /[([{（［｛〈《「『【〔〖“‘￥$]$/u;

const MARKS = '[\\p{M}\\ufe0f\\u{1f3fb}-\\u{1f3ff}]*';
/** Characters that are a word of their own: Chinese, its punctuation, and pictures with all that joins them. */
const WIDE = `[\\u2014\\u2018-\\u201d\\u2026\\u2e80-\\ua4cf\\uac00-\\ud7ff\\uf900-\\ufaff\\ufe30-\\ufe4f\\uff00-\\uffef\\u{1f000}-\\u{3ffff}]`;
const WORD = new RegExp(
  `\\r\\n?|\\n|[ \\t]+|\\u2014+|\\u2026+|${WIDE}${MARKS}(?:\\u200d.${MARKS})*|(?:(?!${WIDE})[^ \\t\\r\\n])+`,
  'gu',
);
const CHARACTER = new RegExp(`.${MARKS}(?:\\u200d.${MARKS})*`, 'gsu');

/** What turns the direction of the text around it; some players have it in their names. */
const TURNS = /[\u202a-\u202e\u2066-\u2069]/g;

/** Splits a text into what a line takes whole: Chinese characters, other words, spaces and line ends. */
export function splitWords(text: string): string[] {
  return text.replace(TURNS, '').match(WORD) ?? [];
}

/** Splits a text into what a reader calls characters. */
export function splitCharacters(text: string): string[] {
  return text.match(CHARACTER) ?? [];
}

export function isLineEnd(word: string): boolean {
  return word === '\n' || word === '\r' || word === '\r\n';
}

export function isSpace(word: string): boolean {
  return word.charCodeAt(0) === 32 || word.charCodeAt(0) === 9;
}

/** Whether a line may end between two neighbouring words of one paragraph. */
export function mayBreak(before: string, after: string): boolean {
  if (isSpace(after)) return false;
  if (isSpace(before)) return true;
  if (CLOSING.test(after) || OPENING.test(before)) return false;
  return isWide(before) || isWide(after);
}

const WIDE_START = new RegExp(`^${WIDE}`, 'u');

/** Whether it is a Chinese character, or another that is a word of its own. */
export function isWide(word: string): boolean {
  return WIDE_START.test(word);
}
