/*
 * Shows a poster and opens the welfare page from a button. Opening the view requests the address,
 * and the tap reads it from `loginState`, so the two steps need not wait for each other.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { loginState } from '@/framework/loginState';
import { LoginConst } from '@/login/game/LoginConst';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';
import { checkAddress } from './addresses';

/** A poster that leads to the welfare page outside the game. */
export class WelfareView extends skinned(ActivityPage, 'WelfareSkin') {
  override open(activityId?: number): void {
    super.open(activityId);
    // The event's `cost` field serves as the image source here; without event data the image stays
    // blank.
    this.bgImg.source = this.event.actData?.cost ?? '';
    void this.applyControllerFunc(ControllerConst.Login, LoginConst.WELFARE_URL_REQ);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_welfare');
    this.tap(this.btn, () => {
      const { welfareUrl } = loginState.accountData;
      // The address goes to the host only if it begins with http or https.
      if (checkAddress(welfareUrl)) void platform.fireEvent(FireEventType.GOTOURL, welfareUrl);
    });
  }
}
