import { deliverEarned } from '@/common/deliver';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { tr } from '@/framework/tr';

/** The name of the first tab; buttons that invite bear its beginning. */
export const INVITE_TAB = 12445;

export function inviteLabel(): string {
  return tr(INVITE_TAB).slice(0, 2);
}

/** The host says that the player has shared the game, which may be long after the screen has closed. */
export function reportShare(): void {
  const { state } = App.ControllerManager.getControllerModel(ControllerConst.YqhlAct);
  deliverEarned(
    () => state.num,
    () => applyFunc(ProtoType.ACT_SHARE_REQ),
  );
}
