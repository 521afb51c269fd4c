/*
 * Checks the replacements by asking the same expression in two fresh contexts: one stripped of the
 * newer functions and then given ours, one left as Node has it. Answers are compared as JSON,
 * because objects of different contexts have different prototypes.
 */
import { readFileSync } from 'node:fs';
import { createContext, runInContext } from 'node:vm';
import { transformWithOxc } from 'vite';
import { beforeAll, expect, it } from 'vitest';

/**
 * The last owner is the prototype that all typed arrays share.
 */
const AGE = `
  const owners = [Object, String.prototype, Array.prototype, Object.getPrototypeOf(Uint8Array.prototype)];
  const newer = ['hasOwn', 'at', 'replaceAll', 'findLast', 'findLastIndex', 'toReversed', 'toSorted'];
  for (const owner of owners) for (const name of newer) delete owner[name];`;

let given = '';
beforeAll(async () => {
  const file = 'src/engine/host/newerFunctions.ts';
  const { code } = await transformWithOxc(readFileSync(file, 'utf8'), file);
  // The context runs plain scripts, in which an export would be a syntax error.
  given = code.replace(/^export .*$/m, '');
});

it.each([
  `['own', 'inherited', 'none'].map((key) =>
     Object.hasOwn(Object.assign(Object.create({ inherited: 1 }), { own: undefined }), key))`,
  `['abcd', [3, 1, 20, 1], new Uint8Array(4)].flatMap((from) =>
     [0, 3, 4, -1, -4, -5, 1.9, -0.5, NaN].map((index) => from.at(index)))`,
  `[1, 20, 7].flatMap((wanted) => {
     const is = (value) => value === wanted;
     return [[3, 1, 20, 1].findLast(is), [3, 1, 20, 1].findLastIndex(is)];
   })`,
  `[[3, 1, 20, 1]].flatMap((list) => [list.toSorted(), list.toSorted((a, b) => a - b), list.toReversed(), list])`,
  `['a.b.c'.replaceAll('.', '$&$&'), 'a\\\\n(b)\\\\n'.replaceAll('\\\\n', () => '$1'), '[x][x]'.replaceAll('[x]', ''),
     'ab'.replaceAll('', '-'), 'Aa'.replaceAll(/a/gi, (found) => found + '!')]`,
  `(() => { const names = []; for (const name in ['a']) names.push(name); return names; })()`,
])('an older web view answers as newer ones do: %s', (asked) => {
  const old = createContext();
  // Has to run before the replacements, which skip each name that is still there.
  runInContext(AGE, old);
  runInContext(given, old);
  // JSON writes undefined and NaN in a list as null, so these can't be told apart here.
  const answer = (context: object) => JSON.stringify(runInContext(asked, context));
  expect(answer(old)).toBe(answer(createContext()));
});
