/** `npm run build`: makes the page and the scripts that players get, in `dist`. */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { versionTag } from '@sandbox/versionTag';
import { ROOT, requireSkins } from '../command';
import { buildClient, CLIENT } from './buildClient';

// Comes before the build, which copies `CLIENT.theme` and fails if that file isn't there.
await requireSkins();
const { initial, game, start } = await buildClient(CLIENT, `${ROOT}/dist`);
console.log('Gzipped, in kB:');
// The lists are named for when the page loads them: `game` holds the login stage, `start` what the
// game adds to it.
console.log(`  shared by login and game  ${kilobytes(initial!)}`);
console.log(`  login                     ${kilobytes(game!)}`);
console.log(`  game                      ${kilobytes(start!)}`);
console.log(`For version.json: "default.thm.json": "${versionTag(readFileSync(join(ROOT, CLIENT.theme)))}"`);

function kilobytes(bytes: number): string {
  return (bytes / 1000).toFixed(1).padStart(8);
}
