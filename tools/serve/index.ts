/** `npm start`: the client and the stand-ins for its servers; `--built` takes what `npm run build` made. */
import { compileSkins } from '../command';
import { serve } from './serve';

const skins = await compileSkins();
if (!skins.passed) console.error(skins.output.trim());

const server = await serve({ built: process.argv.includes('--built') ? 'dist/classic' : undefined });
console.log(`The game is at ${server.resolvedUrls?.local[0]}`);
