import { readFileSync } from 'node:fs';
import { ROOT } from '../command';
import { Examination } from './Examination';
import { getDirectoryAllListing, getFileName } from './files';
import { TEXTS } from './texts';

const SUBCLASS = /\bclass\b\s*[\w$]*\s*(<[^{]*?>|<.*>)?\s*extends\s/;
const TYPE_PARAMETER = /[<,]\s*\w+ extends /g;
const TEST = /\.(test|e2e)\.\w+$/;

/** Examines the screens, cells and components below a folder and prints the report. */
export function check(folder = `${ROOT}/src/game/module`, print: (line: string) => void = console.log): void {
  let report = '';
  for (const path of getDirectoryAllListing(folder)) {
    if (TEST.test(path)) continue;
    const text = readFileSync(path, 'utf-8');
    if (!isExamined(text)) continue;
    const label = getFileName(path);
    for (const finding of new Examination(label, text, print).run()) report += `${label} : ${finding}\n`;
  }
  print(report);
}

/** A screen that is generic in its model is no model. */
function isExamined(text: string): boolean {
  const heads = text.replace(TYPE_PARAMETER, '');
  return SUBCLASS.test(text) && !TEXTS.unexamined.some((head) => heads.includes(head));
}
