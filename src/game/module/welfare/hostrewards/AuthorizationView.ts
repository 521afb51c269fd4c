import { ActivityPage } from '@/common/activity/ActivityPage';
import { UserSettingIds } from '@/common/config/SettingIds';
import { GameUtils } from '@/common/GameUtils';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { Image } from '@/engine/ui/Image';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { FrameDelay } from '@/framework/timer/FrameDelay';
import { tr } from '@/framework/tr';
import { DebugPlatform } from '@/platform/DebugPlatform';
import { FireEventType } from '@/platform/FireEventType';
import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';
import type { OnceEvent } from './hostRewards';

const TAKEN = 3350;
const CLAIM = 3352;
/** The host's button needs the place of the own one, which is laid out by then. */
const FRAMES = 5;
const HOST_BUTTON = [191, 59, 'schl_btn_tt.png', true] as const;

/** The reward for letting the game know who the player is at the host. Only a button of the host's can ask for that. */
export class AuthorizationView extends skinned(ActivityPage<OnceEvent>, 'AuthorizationSkin') {
  readonly #delay = new FrameDelay();

  override open(): void {
    this.setResGp('release_sqyl');
    super.open();
    this.#showRewards();
    this.own(() => void platform.fireEvent(FireEventType.DELETEAUTHBUTTON));
    const isTaken = Boolean(this.event.state.get);
    const asksHost = !isTaken && platform.enableFunc(FunctionID.AUTHORIZATION);
    this.getBtn.label = tr(isTaken ? TAKEN : CLAIM);
    this.getBtn.setUsable(!isTaken);
    this.getBtn.visible = !asksHost;
    if (isTaken) return;

    if (platform instanceof DebugPlatform) services.storeSetting(UserSettingIds.authorization, '1');
    if (asksHost) this.#delay.delayCall(FRAMES, () => this.#placeHostButton());
    else {
      this.tap(this.getBtn, () => this.#claim());
      void platform.fireEvent(FireEventType.DELETEAUTHBUTTON);
    }
  }

  override updateByModel(model: BaseModel): void {
    if (this.event.state.get) this.closeSelf();
    else super.updateByModel(model);
  }

  #showRewards(): void {
    const cells =
      this.event.actData?.getRewards({ showName: true, nameColor: Palette.white, nameVCenter: 76 }) ?? [];
    this.rewardList.items = cells;
    if (this.standGp.children.length) return;
    for (const _cell of cells) {
      this.standGp.addChild(
        Object.assign(new Image(), { source: 'sqyl_img_djdz_png', width: 128, height: 168 }),
      );
    }
  }

  #placeHostButton(): void {
    if (!this.isShow()) return;
    // The popup is still growing to its size, and the host's button stays where it is put.
    const { x, y } = GameUtils.localToGlobal(GameUtils.localToLocal2(this.getBtn, this), this);
    void platform.fireEvent(FireEventType.CREATEAUTHBUTTON, () => this.#claim(), this, x, y, ...HOST_BUTTON);
  }

  #claim(): void {
    void this.applyFunc(ProtoType.ACT_GRANT_REQ);
  }
}
