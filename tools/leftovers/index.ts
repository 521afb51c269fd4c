/**
 * `npm run leftovers [folders]`: names listeners, timers, effects and looping tweens that a screen starts and never ends.
 * Findings are advice; only a file that can't be read fails it.
 */
import { resolve } from 'node:path';
import { check } from './check';

const folders = process.argv
  .slice(2)
  .filter(Boolean)
  .map((folder) => resolve(process.env.INIT_CWD ?? '.', folder));
for (const folder of folders.length ? folders : [undefined]) {
  if (!check(folder)) process.exitCode = 1;
}
