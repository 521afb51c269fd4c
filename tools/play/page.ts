/**
 * Where the links of `/sandbox` lead: the game, entered without a login. `as` is the account; with `fresh`, another one
 * that starts the same way. `file` and `visit` name a visit of a module to open, `jump` a jump to take.
 */
import { guarded, type SandboxModule } from '@sandbox/module';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { LayerManager } from '@/framework/view/layers';
import { SelfStarter } from './SelfStarter';

/** Milliseconds in which what greets the player has opened, and in which a screen is ready to hold another. */
const SETTLING = 600;
const LOOK = 50;

const files = import.meta.glob<{ default: SandboxModule }>(['/sandbox/modules/**/*.ts', '!**/*.test.ts']);
const query = new URLSearchParams(location.search);
const file = query.get('file');
const jump = query.get('jump');
const visit = query.get('visit') ?? '0';
const name = query.get('as') ?? 'yunke';
const account = file || query.has('fresh') ? `${name}-${Date.now().toString(36)}` : name;

const pause = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));

async function until(holds: () => unknown): Promise<void> {
  while (!holds()) await pause(LOOK);
}

/** What greets the player stands in the way. */
async function closeGreetings(): Promise<void> {
  await pause(SETTLING);
  for (const view of [...App.ViewManager.openViews].reverse()) {
    if (view.myParent !== LayerManager.GAME && view.myParent !== LayerManager.FIXED_UI) {
      App.ViewManager.closeView(view);
    }
  }
}

async function openVisit(path: string): Promise<void> {
  const chosen = (await files[`/${path}`]?.())?.default.visits?.[Number(visit)];
  if (!chosen) throw new Error(`${path} has no visit ${visit}`);
  const { open, within } = guarded(chosen);
  for (const [view, ...parameters] of within ? [within, open] : [open]) {
    if (!App.ViewManager.isOpen(ViewConst[view])) App.ViewManager.open(ViewConst[view], ...parameters);
    await pause(SETTLING);
  }
}

if (file) {
  const module = file.replace(/^.*\/|\.ts$/g, '');
  await fetch(`/sandbox/given?${new URLSearchParams({ account, module, visit })}`);
}
await new SelfStarter(until).start(account);
if (file || jump) await closeGreetings();
if (file) await openVisit(file);
if (jump) ViewMapUtils.jumpToDlg(jump);
document.title = account;
