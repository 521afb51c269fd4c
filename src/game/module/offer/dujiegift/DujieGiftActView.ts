/*
 * Shows the gift and sends the claim for it. `state.ig` decides between the button and the claimed
 * picture, so exactly one of them is visible after a refresh.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityPage } from '@/common/activity/ActivityPage';
import type { pairs } from '@/common/activity/readers';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';

const NO_SPACE = 3145;

type GiftEvent = ActivityBaseModel<{ ig: boolean }, { reward: typeof pairs }>;

/** The gift's items, and the button that claims them. */
export class DujieGiftActView extends skinned(ActivityPage<GiftEvent>, 'DuJieGiftActSkin') {
  override open(activityId?: number): void {
    super.open(activityId);
    this.tap(this.getBtn, () => {
      // Tested before anything is sent: without room for the rewards the player gets a toast and
      // the gift stays unclaimed.
      if (ItemUtils.getIsHasSpace(this.event.texts.reward))
        void this.applyFunc(ProtoType.ACT_DUJIEGIFT_REWARD_REQ);
      else toast(NO_SPACE);
    });
    this.clip(this.getBtn, 'buttonEff', { x: -38, y: -28, scaleX: 1.4, scaleY: 1.2 });
  }

  override refresh(): void {
    const { state, texts } = this.event;
    this.rewardRow.show(
      strToCommIconRenderData(texts.reward, true, true, false, { bgStr: 'com_img_wpkzi_png' }),
    );
    // The claim itself changes nothing here; the button goes at the first refresh that finds `ig`
    // set.
    this.getBtn.visible = !state.ig;
    this.gotImg.visible = Boolean(state.ig);
  }
}
