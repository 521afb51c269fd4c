/*
 * Prints the name, width and height of the picture for each name given on the command line.
 */
import { readContent } from '../sandbox/content.ts';
import { Wishes } from '../sandbox/art/Wishes.ts';
import { pictureOf } from '../sandbox/art/pictures.ts';
import { subjectOf } from '../sandbox/art/assets.ts';
const w = new Wishes((await readContent()).pictures);
for (const n of process.argv.slice(2)) { const { width, height } = pictureOf(n, w.of(subjectOf(n))); console.log(n, width, height); }
