/**
 * `npm run leftovers [folder]`: names listeners, timers, effects and looping tweens that a screen starts and never ends.
 * Findings are advice; only a file that can't be read fails it.
 */
import { resolve } from 'node:path';
import { check } from './check';

const [folder] = process.argv.slice(2);
const wasAllRead = check(folder && resolve(process.env.INIT_CWD ?? '.', folder));
process.exitCode = wasAllRead ? 0 : 1;
