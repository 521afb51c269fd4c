import { App } from '@/framework/App';
import { SocketConst } from '@/framework/net/SocketConst';
import { AvatarUtil } from './AvatarUtil';

/**
 * Acts at once, or if the connection is lost, as soon as the game goes on after that. For what the player has earned
 * outside the game, where he may have been long. Nothing happens if somebody else plays by then.
 */
export function whenOnline(act: () => void): void {
  if (App.Socket.isConnecting() && App.ProxyUserKey) {
    act();
    return;
  }
  const player = AvatarUtil.getAid();
  const goOn = () => {
    App.MessageCenter.removeListener(SocketConst.GAME_RETURN, goOn);
    if (AvatarUtil.getAid() === player) act();
  };
  App.MessageCenter.addListener(SocketConst.GAME_RETURN, goOn);
}
