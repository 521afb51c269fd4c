type Text = string | number | undefined;

/**
 * Splits a configured text at the first separator, each piece at the second and each of those at the third:
 * "1:2;3:4" with ";" and ":" gives [["1", "2"], ["3", "4"]]. An empty or missing text gives an empty list.
 */
export function splitMuilt(text: Text, first: string): string[];
export function splitMuilt(text: Text, first: string, second: string): string[][];
export function splitMuilt(text: Text, first: string, second: string, third: string): string[][][];
export function splitMuilt(text: Text, ...separators: string[]): unknown[] {
  return split(String(text ?? ''), separators);
}

function split(text: string, [separator, ...rest]: string[]): unknown[] {
  const pieces = text === '' ? [] : text.split(separator);
  return rest.length ? pieces.map((piece) => split(piece, rest)) : pieces;
}
