/*
 * Lists what the journeys have gathered and lets the player claim it all with one button.
 */
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { sumListItem } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import type { ChildModel } from './ChildModel';

/** What the child's journeys have gathered. */
export class ChildBagView extends skinned(BaseView<ChildModel>, 'ChildBagSkin') {
  override refresh(): void {
    this.list.items = strToCommIconRenderData(sumListItem(this.model.bag));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.claimBtn, () => {
      // Sent without a type, the request empties the travel bag and not an adventure's reward. The
      // screen closes at once, without waiting for the reply.
      void this.applyFunc(ProtoType.CHILD_REWARD_REQ);
      this.closeSelf();
    });
  }
}
