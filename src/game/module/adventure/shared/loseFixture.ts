import { vi } from 'vitest';
import type { Client } from '@sandbox/game/Playground';
import { ProtoType } from '@/framework/ids/ProtoType';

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
