import { readContent } from '@sandbox/content';
import type { Client } from '@sandbox/game/Playground';
import { guarded, type SandboxModule } from '@sandbox/module';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';

/** Opens every screen that a player at home can reach, or those of some modules, and closes it again when its turn is over. */
export async function everyScreen(
  client: Client,
  visit: (name: string, views: readonly BaseView[]) => void,
  isWanted: (module: SandboxModule) => boolean = () => true,
): Promise<void> {
  const { modules } = await readContent();
  const wanted = Object.values(modules).filter(isWanted);
  const visits = wanted.flatMap(({ visits = [] }) => visits.map(guarded));
  const screens = client.App.ViewManager;
  const atHome = new Set(screens.openViews);
  const others = () => screens.openViews.filter((view) => !atHome.has(view));
  for (const { open, within, given } of visits) {
    if (given) continue;
    for (const [view, ...parameters] of within ? [within, open] : [open]) {
      screens.open(ViewConst[view], ...parameters);
    }
    await client.pass(100);
    visit(open[0], others());
    for (const view of others().reverse()) screens.closeView(view);
  }
  await client.until(() => !others().length);
}
