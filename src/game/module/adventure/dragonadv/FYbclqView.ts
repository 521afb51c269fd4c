/*
 * Gathers the supplies from the bosses in the model and lets the player give them one by one in
 * the cells, or all at once with the button. List, refusal and request share one method, which
 * works them out afresh each time.
 */
import { skinned } from '@/engine/ui/Component';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { DragonadvConfig } from './DragonadvConfig';
import type { DragonadvModel } from './DragonadvModel';
import type { Supply } from './FYbclqItem';
import { hasRoomFor } from './hasRoomFor';

const NO_SUPPLY = 1127;

/** The supplies that the sealed bosses wait for. */
export class FYbclqView extends skinned(BaseView<DragonadvModel>, 'FYbclqViewSkin') {
  override refresh(): void {
    this.list.items = this.#supplies();
    // Given as a function, so the button judges by the supplies there are when it asks, not by
    // those of the last refresh.
    this.btn.setRefusal(() => (this.#supplies().length ? undefined : NO_SUPPLY));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.btn, () => {
      // Room is checked for all rewards together, since a single request brings them all.
      const rewards = this.#supplies().map(({ reward }) => reward);
      if (hasRoomFor(rewards)) void this.applyFunc(ProtoType.DADV_SUPPLYALL_REQ);
    });
  }

  #supplies(): Supply[] {
    // A boss without a supply id, or with one that the config doesn't know, adds an empty array
    // and so drops out. Of three bosses with one valid id, a single supply remains.
    return this.model.bvos.flatMap(({ id, rid }) => {
      const row = rid ? DragonadvConfig.reiki.get(rid) : undefined;
      return row ? { event: id, cost: toPair(row.cons), reward: toPair(row.reward) } : [];
    });
  }
}
