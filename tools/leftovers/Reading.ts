/** A function of a class, as lines of text. */
export interface Block {
  name: string;
  lines: string[];
}

/** A call that starts something. Its texts are without white space. */
export interface Call {
  /** Where its result is kept. */
  handle?: string;
  parameters: string[];
  /** All of it, as it is written. */
  text: string;
}

export type CallKind = 'timer' | 'effect' | 'tween';

/** How the text of a source is cut up; that depends on the style it is written in. */
export interface Reading {
  readonly lines: readonly string[];
  /** Nothing when the source has no place to begin at. */
  readonly blocks: readonly Block[] | undefined;
  /** Whether `removeAll` and `removeMc` count as removals. */
  readonly knowsAllRemovals: boolean;
  /** What a listener is added to by the call at a column of the line. */
  listenedTo(line: string, column: number): string;
  /** Whether that takes its listeners along when the object of this source goes. */
  isOwn(name: string): boolean;
  /** The call whose name begins at a column of the line with this index. */
  call(kind: CallKind, index: number, column: number): Call;
  /** What a line gives a local name or takes from it, without white space. */
  partner(line: string, name: string): string | undefined;
}

export function isComment(line: string): boolean {
  return line.includes('//');
}

/** "this.box" is the field `box`; a local name is no field. */
export function fieldOf(text: string): string | undefined {
  return text.split('.')[1];
}
