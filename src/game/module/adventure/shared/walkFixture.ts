import type { Client } from '@sandbox/game/Playground';
import type { GridPos } from '@/common/map/GridPos';
import type { MapLayer } from '@/common/map/MapLayer';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ItemConsumeView } from '@/game/module/player/pack/ItemConsumeView';

/** In a test, uses one of a thing in the bag, on the screen that a tap on its grid opens. */
export async function useItem(client: Client, itemId: number): Promise<void> {
  const { ControllerManager, ViewManager } = client.App;
  const bag = ControllerManager.getControllerModel(ControllerConst.Pack);
  const place = bag.gridData.findIndex(({ tid }) => tid === itemId);
  const { num, uid } = bag.gridData[place]!;
  ViewManager.open(ViewConst.ItemConsume, { i: itemId, c: num }, place, uid, false, true);
  client.tap((await client.sees<ItemConsumeView>('ItemConsume')).useBtn);
}

/** In a test, taps a cell of the map. */
export function drawWay({ walk }: MapLayer, target: GridPos): void {
  walk.aim(target);
  walk.release();
}
