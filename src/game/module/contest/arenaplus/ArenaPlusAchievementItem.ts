/*
 * Shows one ladder task with its reward and one of three marks: claimable, received or still
 * waiting. The model decides the first two, and a tap on the claim button sends the task's id
 * unless the bag is full for the reward.
 */
import { GameUtils } from '@/common/GameUtils';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { buttonEff } from '@/framework/effects/descriptors';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseCell } from '@/framework/view/BaseCell';
import type { LadderTask } from './ArenaPlusConfig';
import { ladder } from './ladderEntries';

/** A place worth reaching, and its reward. */
export class ArenaPlusAchievementItem extends skinned(BaseCell<LadderTask>, 'ArenaPlusAchievementItemSkin') {
  constructor() {
    super();
    this.tap(this.getBtn, () => {
      // Read at the tap, because the handler is set once while the cell's data can change.
      const { id, reward } = this.data;
      if (GameUtils.isFullBag(reward)) return;
      void applyFunc(ProtoType.ARENA_REWARD_REQ, Number(id));
    });
  }

  protected override dataChanged(): void {
    const { id, task, reward } = this.data;
    const model = ladder();
    this.taskLb.textFlow = formatTextFlow(task);
    this.rewardRow.show(strToCommIconRenderData(reward));
    this.getBtn.visible = model.isClaimable(this.data);
    this.receiveImg.visible = model.isReceive(Number(id));
    // Derived from the two lines above, so it must come after them; it shows when neither of the
    // others does.
    this.waitBtn.visible = !this.getBtn.visible && !this.receiveImg.visible;
    App.MCUtils.setBtnEffect(this.getBtn, buttonEff, this.getBtn.visible);
  }
}
