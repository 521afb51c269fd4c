import { whenOnline } from '@/common/whenOnline';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';

/** The name of the first tab; buttons that invite bear its beginning. */
export const INVITE_TAB = 12445;

export function inviteLabel(): string {
  return tr(INVITE_TAB).slice(0, 2);
}

/** The host says that the player has shared the game, which may be long after the screen has closed. */
export function reportShare(): void {
  whenOnline(() => void App.ControllerManager.applyFunc(ControllerConst.YqhlAct, ProtoType.ACT_SHARE_REQ));
}
