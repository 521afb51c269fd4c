import { Rich } from '@/engine/text/Rich';

/** Texts one below the other. */
export function joinLines(lines: readonly Rich[]): Rich {
  return new Rich(lines.map(({ markup }) => markup).join('<br/>'));
}
