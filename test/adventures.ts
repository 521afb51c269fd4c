import { vi } from 'vitest';
import type { Client } from '@sandbox/game/Playground';
import type { GridPos } from '@/common/map/GridPos';
import type { MapLayer } from '@/common/map/MapLayer';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ItemConsumeView } from '@/game/module/player/pack/ItemConsumeView';

/** Uses one of a thing in the bag, on the screen that a tap on its grid opens. */
export async function useItem(client: Client, itemId: number): Promise<void> {
  const { ControllerManager, ViewManager } = client.App;
  const bag = ControllerManager.getControllerModel(ControllerConst.Pack);
  const place = bag.gridData.findIndex(({ tid }) => tid === itemId);
  const { num, uid } = bag.gridData[place]!;
  ViewManager.open(ViewConst.ItemConsume, { i: itemId, c: num }, place, uid, false, true);
  client.tap((await client.sees<ItemConsumeView>('ItemConsume')).useBtn);
}

/** Taps a cell of the map. */
export function drawWay({ walk }: MapLayer, target: GridPos): void {
  walk.aim(target);
  walk.release();
}

/** The sandbox lets the player win. This answers the fight that `begin` asks for in its place, and skips the replay. */
export async function loseFight(
  client: Client,
  reply: keyof typeof ProtoType,
  body: object,
  begin: () => void,
): Promise<void> {
  const { MessageCenter } = await import('@/framework/net/MessageCenter');
  const { services } = await import('@/framework/services');
  const type = ProtoType[reply];
  const send = vi.spyOn(client.App.Socket, 'send').mockReturnValue(true);
  const replay = vi.spyOn(services, 'playFight').mockImplementation((_report, onEnd) => onEnd?.());
  begin();
  send.mockRestore();
  MessageCenter.getInstance().dispatch(type, { head: { protoType: type, state: 200 }, body });
  await client.until(() => replay.mock.calls.length);
  replay.mockRestore();
}
