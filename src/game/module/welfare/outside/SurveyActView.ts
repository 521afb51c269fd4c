/*
 * Lists the survey's rewards and opens the survey from a button. Opening the view requests the
 * address through the login controller, and the button reads it from `loginState` only when
 * tapped, so an answer that arrives after opening still counts.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { loginState } from '@/framework/loginState';
import { LoginConst } from '@/login/game/LoginConst';
import { FireEventType } from '@/platform/FireEventType';
import { page } from '@/platform/page';
import { platform } from '@/platform/platforms';
import { checkAddress } from './addresses';

/** Shows what answering a survey outside the game brings, and leads there. */
export class SurveyActView extends skinned(ActivityPage, 'SurveyActSkin') {
  override open(activityId?: number): void {
    super.open(activityId);
    this.giftList.show(this.event.actData?.getRewards() ?? []);
    void this.applyControllerFunc(ControllerConst.Login, LoginConst.SURVEY_URL_REQ);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_surveyAct');
    this.tap(this.doBtn, () => {
      const { surveyUrl } = loginState.accountData;
      // A missing address fails here too, and `checkAddress` has then already told the player.
      if (!checkAddress(surveyUrl)) return;
      // A host page that has `setPage` takes over; otherwise the platform opens the address.
      if (page.setPage) page.setPage(true);
      else void platform.fireEvent(FireEventType.GOTOURL, surveyUrl);
    });
  }
}
