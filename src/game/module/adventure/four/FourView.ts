/*
 * Lists the chapters from the config and runs the countdown that asks the server for a used entry.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { FourConfig } from './FourConfig';
import type { FourModel } from './FourModel';

/** The four chapters, and the time until an entry comes back. */
export class FourView extends skinned(BaseView<FourModel>, 'FourViewSkin') {
  override open(): void {
    super.open();
    // With no entry used there is nothing to recover, so the end of the countdown then sends no
    // request.
    const onEnd = () => this.model.ts > 0 && void this.applyFunc(ProtoType.FOUR_RECOVER_REQ);
    this.countdown(this.cdLb, () => this.model.rcd, { onEnd });
  }

  override refresh(): void {
    // Compared with undefined because a countdown at 0 seconds still belongs to a used entry and
    // has to stay visible.
    this.cdGp.visible = this.model.getCd() !== undefined;
    this.list.items = FourConfig.chapter.rows;
  }
}
