/** `npm run build`: makes the page and the scripts that players get, in `dist`. */
import { ROOT, requireSkins } from '../command';
import { buildClient } from './buildClient';

await requireSkins();
const sources = { root: ROOT, page: 'index.html', login: 'src/login/main.ts', game: 'src/game/main.ts' };
const { initial, game, start } = await buildClient(sources, `${ROOT}/dist`);
console.log('Gzipped, in kB:');
console.log(`  shared by login and game  ${kilobytes(initial!)}`);
console.log(`  login                     ${kilobytes(game!)}`);
console.log(`  game                      ${kilobytes(start!)}`);

function kilobytes(bytes: number): string {
  return (bytes / 1000).toFixed(1).padStart(8);
}
