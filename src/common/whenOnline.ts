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

/** Acts when the game goes on after the next lost connection. Nothing happens if somebody else plays by then. */
export function onReturn(act: () => void): void {
  const player = AvatarUtil.getAid();
  const goOn = () => {
    App.MessageCenter.removeListener(SocketConst.GAME_RETURN, goOn);
    if (AvatarUtil.getAid() === player) act();
  };
  App.MessageCenter.addListener(SocketConst.GAME_RETURN, goOn);
}
