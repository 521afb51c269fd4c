import type { Client } from '@sandbox/game/Playground';
import type { GridPos } from '@/common/map/GridPos';
import type { MapLayer } from '@/common/map/MapLayer';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import type { ItemConsumeView } from '@/game/module/player/pack/ItemConsumeView';

/** Plays on maps and with what is found there in the Playground, for tests. */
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
    /** Uses one of a thing in the bag, on the screen that a tap on its grid opens. */
    async uses(itemId: number): Promise<void> {
      const bag = client.App.ControllerManager.getControllerModel(ControllerConst.Pack);
      const place = bag.gridData.findIndex(({ tid }) => tid === itemId);
      const { num, uid } = bag.gridData[place]!;
      ViewManager.open(ViewConst.ItemConsume, { i: itemId, c: num }, place, uid, false, true);
      client.tap((await sees<ItemConsumeView>('ItemConsume')).useBtn);
    },
    /** Draws the way to a cell and lets go. */
    walk({ walk }: MapLayer, target: GridPos): void {
      walk.aim(walk.cell);
      walk.drag(target);
      walk.release();
    },
  };
}
