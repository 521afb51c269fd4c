import type { Client } from '@sandbox/game/Playground';
import type { GridPos } from '@/common/map/GridPos';
import type { MapLayer } from '@/common/map/MapLayer';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';

/** Plays on maps in the Playground, for tests. */
export function walker(client: Client) {
  const { ViewManager } = client.App;
  const viewOf = <View extends BaseView>(name: ViewName) => ViewManager.getOpenView<View>(ViewConst[name]);

  /** Waits until a screen is open, and takes taps. */
  async function sees<View extends BaseView>(name: ViewName): Promise<View> {
    await client.until(() => viewOf(name));
    const view = viewOf<View>(name)!;
    await client.pass(500);
    return view;
  }

  return {
    viewOf,
    sees,
    /** Waits for a screen, and closes it. */
    async closes(name: ViewName): Promise<void> {
      (await sees(name)).closeSelf();
    },
    /** Draws the way to a cell and lets go. */
    walk({ walk }: MapLayer, target: GridPos): void {
      walk.aim(walk.cell);
      walk.drag(target);
      walk.release();
    },
  };
}
