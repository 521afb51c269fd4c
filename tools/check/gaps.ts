import { entriesOf, nameOf, type SourceFile } from './SourceFile';

/** What fills the gaps of a text with the values behind its id. */
const FILLERS = /^(tr|trRich|toast)$/;
/** The login has texts of its own under the same ids, and a `tr` of its own. */
const FRAMEWORK = /from '(@\/framework|\.\.?)\/(tr|toast)'/;

/**
 * The calls that leave gaps of a text open, a line each: players would read "{0}". More values than gaps do no harm, since
 * a text may use only the first.
 */
export function openGaps(files: readonly SourceFile[], texts: Readonly<Record<string, string>>): string[] {
  return files.filter(({ text }) => FRAMEWORK.test(text)).flatMap((file) => openGapsIn(file, texts));
}

function openGapsIn(file: SourceFile, texts: Readonly<Record<string, string>>): string[] {
  const numbers = new Map<string, number>();
  const calls: { at: number; name: string; values: number }[] = [];
  file.visit({
    VariableDeclarator({ id, init }) {
      const name = nameOf(id);
      if (!name || !init) return;
      if (init.type === 'Literal' && typeof init.value === 'number') numbers.set(name, init.value);
      const table = init.type === 'TSAsExpression' ? init.expression : init;
      for (const [key, value] of entriesOf(table)) {
        if (value.type === 'Literal' && typeof value.value === 'number')
          numbers.set(`${name}.${key}`, value.value);
      }
    },
    CallExpression({ callee, arguments: [id, ...values], start }) {
      if (callee.type !== 'Identifier' || !FILLERS.test(callee.name)) return;
      if (!id || values.some(({ type }) => type === 'SpreadElement')) return;
      calls.push({ at: start, name: file.text.slice(id.start, id.end), values: values.length });
    },
  });
  return calls.flatMap(({ at, name, values }) => {
    const id = numbers.get(name) ?? name;
    const text = texts[id];
    if (text === undefined) return [];
    const gaps = Math.max(0, ...[...text.matchAll(/\{(\d+)\}/g)].map(([, gap]) => Number(gap) + 1));
    return gaps <= values
      ? []
      : `${file.placeOf(at)}: ${name} needs ${gaps} values, not ${values}: text ${id} reads "${text}"`;
  });
}
