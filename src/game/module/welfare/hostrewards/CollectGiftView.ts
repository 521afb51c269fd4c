import { ActivityPage } from '@/common/activity/ActivityPage';
import { deliverEarned } from '@/common/deliver';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';
import type { OnceEvent } from './hostRewards';

/** Where the player has put the game, as the claim names it. */
const FAVOURITES = 1;
const DESKTOP = 2;
/** What the host's launch options say of a game that was started from the favourites. */
const FROM_FAVOURITES = 1089;

const comesFromFavourites = () => Number(platform.getInitQuery().scene) === FROM_FAVOURITES;

/** One reward for putting the game among the favourites or on the desktop. */
export class CollectGiftView extends skinned(ActivityPage<OnceEvent>, 'CollectGiftSkin') {
  override open(): void {
    super.open();
    this.event.setSeen();
    this.tap(this.getBtn, () => void this.#claim(FAVOURITES));
    const added = () =>
      deliverEarned(
        () => this.event.state.get,
        () => this.#claim(DESKTOP),
      );
    this.tap(this.desktopBtn, () => void platform.fireEvent(FireEventType.ADD_DESKTOP, added, this));
  }

  override refresh(): void {
    const { actData, state } = this.event;
    this.rewardRow.show(actData?.getRewards() ?? []);
    this.buttonGp.visible = !state.get;
    this.gotImg.visible = Boolean(state.get);
    this.getBtn.setRefusal(() => (comesFromFavourites() ? undefined : '请先收藏游戏，再从收藏中进入'));
  }

  #claim(type: number) {
    return this.event.state.get ? null : this.applyFunc(ProtoType.ACT_ADD_REQ, type);
  }
}
