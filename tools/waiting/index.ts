/**
 * `npm run waiting`: starts the client's modules on the sandbox's tables and lists, by module, what their code names
 * and doesn't find; it fails if there is any. `npm run waiting -- pet` keeps what holds one of the words.
 */
import '@test/setup';
import { readContent } from '@sandbox/content';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { Modules } from '@/framework/module/Modules';
import { SourceFile } from '../check/SourceFile';
import { screensIn } from '../check/screens';
import { report } from './Entry';
import { expectedBy } from './expectations';
import { Slot } from './Slot';

const files = SourceFile.ofClient();
const content = await readContent();
const slots = files.flatMap(Slot.in);
for (const slot of slots) await slot.load();
await startModules();

const visits = Object.values(content.modules).flatMap(({ visits = [] }) => visits);
const visited = visits.map((visit) => (Array.isArray(visit) ? visit : visit.open)[0]);
/** The rows of tab hosts, the parts of events, and what screens register inside themselves. */
const HOSTED = [
  /\bid: ViewConst\.(\w+),\s+view\b/g,
  /\bpage: ViewConst\.(\w+)/g,
  /\bview: '(\w+)'/g,
  /registerSub\(\s*[\w.]+,\s+ViewConst\.(\w+)/g,
];
const hosted = files.flatMap(({ text }) =>
  HOSTED.flatMap((pattern) => [...text.matchAll(pattern)].map(([, name = '']) => name)),
);
const pages = new Set([...screensIn(files).keys(), ...visited, ...hosted]);
const sources = [...files, ...SourceFile.below('resource/skins', /\.xml$/)];
const entries = [
  ...sources.flatMap((file) => expectedBy(file, pages)),
  ...slots.flatMap((slot) => slot.entries),
];
const lines = report(entries, process.argv.slice(2));
console.log(lines.join('\n') || 'Nothing waits.');
process.exitCode = Number(lines.length > 0);

/** Starts them as the game does, and looks at the slots after each. */
async function startModules(): Promise<void> {
  await import('@/game/main');
  Modules.getInstance().initConfig(content.tables);
  for (const slot of slots) slot.look();
  const names = new Map<number, string>(Object.entries(ControllerConst).map(([name, id]) => [id, name]));
  const controllers = App.ControllerManager;
  const register = controllers.register.bind(controllers);
  controllers.register = (id, controller) => {
    register(id, controller);
    for (const slot of slots) slot.look(names.get(id));
  };
  const { LoginController } = await import('@/login/game/LoginController');
  controllers.register(ControllerConst.Login, new LoginController());
  Modules.getInstance().register();
}
