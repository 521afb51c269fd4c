/** `npm start`: the client and the stand-ins for its servers; `--built` takes what `npm run build` made. */
import { requireSkins } from '../command';
import { addressOf, serveBuild, serveClient } from './serve';

await requireSkins();
const server = await (process.argv.includes('--built') ? serveBuild() : serveClient());
console.log(`The game is at ${addressOf(server)}/`);
console.log(`Every screen, event and switch is at ${addressOf(server)}/sandbox`);
