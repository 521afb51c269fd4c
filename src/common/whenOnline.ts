import { guard } from '@/engine/guard';
import { App } from '@/framework/App';
import { SocketConst } from '@/framework/net/SocketConst';
import { AvatarUtil } from './AvatarUtil';

/** Whether the game server takes requests: the connection is open, and the player has logged in on it. */
export function isOnline(): boolean {
  return App.Socket.isConnecting() && Boolean(App.ProxyUserKey);
}

/**
 * Acts at once, or if the connection is lost, as soon as the game goes on after that. For what the player has earned
 * outside the game, where he may have been long.
 */
export function whenOnline(act: () => void): void {
  if (isOnline()) act();
  else onReturn(act);
}

/** What is to be done at the next return, and for whom. */
let waiting: { player: unknown; act: () => void }[] = [];

App.MessageCenter.addListener(SocketConst.GAME_RETURN, () => {
  const due = waiting;
  waiting = [];
  for (const { player, act } of due) if (AvatarUtil.getAid() === player) guard(act);
});

/** Acts when the game goes on after the next lost connection. Nothing happens if somebody else plays by then. */
export function onReturn(act: () => void): void {
  waiting.push({ player: AvatarUtil.getAid(), act });
}
