import { resources } from '@/engine/loader/resources';

let texts: Readonly<Record<number, string>> = {};

/** Takes the start texts, which are in memory by now. */
export function loadStartJson(): void {
  texts = resources.getRes<{ i18: Record<number, string> }>('start_json')?.i18 ?? {};
}

/** The start text of a number, with its markup; one that is missing shows as "{number}". */
export function tr(id: number): string {
  return texts[id] ?? `{${id}}`;
}
