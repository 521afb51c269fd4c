/*
 * Brings the player back to the list of servers: it ends the running game first, clears what that
 * game left on the screen, and opens the login view last.
 */
import { ItemUtils } from '@/common/ItemUtils';
import { Toast } from '@/common/Toast';
import { removeAllTweens } from '@/engine/motion/tween';
import type { ServerRecord } from '@/framework/loginState';
import { applyFunc } from '@/framework/module/applyFunc';
import { ObjectPool } from '@/framework/timer/ObjectPool';
import { BaseScene } from '@/framework/view/BaseScene';
import { platform } from '@/platform/platforms';
import { LoginUtil } from '../LoginUtil';
import { LoginConst } from './LoginConst';

/** The player chooses a server again, with the server given to start with. */
export class SelectServerScene extends BaseScene {
  override onEnter(server?: ServerRecord): void {
    super.onEnter();
    // Closes the connection and its retry timers, and sets the count of tries to 0 for the next
    // start.
    applyFunc(LoginConst.LEAVE_GAME);
    platform.adapterDeal();
    removeAllTweens();
    Toast.closeAllTips();
    ItemUtils.closeGains();
    ObjectPool.clear();
    LoginUtil.openView('LoginView', server);
  }
}
