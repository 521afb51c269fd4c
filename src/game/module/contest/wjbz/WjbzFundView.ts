/*
 * Opens a popup that shows the model's pool, places it on the middle of the anchor if one was
 * given, and closes at a tap on the cover.
 */
import type { Container } from 'pixi.js';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import type { WjbzModel } from './WjbzModel';

/** The prize fund, hanging at what was tapped. */
export class WjbzFundView extends skinned(BaseView<WjbzModel>, 'WjbzFundSkin') {
  override open(anchor?: Container): void {
    super.open(anchor);
    if (!anchor) return;
    // Goes by way of global coordinates, since the anchor's own mean nothing in this view.
    const centre = anchor.toGlobal({ x: anchor.width / 2, y: anchor.height / 2 });
    this.fund.position.copyFrom(this.toLocal(centre));
  }

  override refresh(): void {
    this.fund.show(this.model.pool);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.coverRect, () => this.closeSelf());
  }
}
