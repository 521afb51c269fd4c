import { resources } from '@/engine/loader/resources';

let texts: Readonly<Record<number, string>> = {};

/** Takes the start texts, which are in memory by now; false when what is there holds none. */
export function loadStartJson(): boolean {
  const { i18 } = resources.getRes<{ i18?: Record<number, string> }>('start_json') ?? {};
  texts = i18 ?? {};
  return i18 !== undefined;
}

/** The start text of a number, with its markup; one that is missing shows as "{number}". */
export function tr(id: number): string {
  return texts[id] ?? `{${id}}`;
}
