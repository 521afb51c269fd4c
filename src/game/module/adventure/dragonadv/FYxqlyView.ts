/*
 * Leads through three states by the time left in the model: nothing under way, absorbing, and
 * ready to take. The buttons only send requests; the state changes when the model gets a new time.
 */
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { formatByType } from '@/framework/helpers/durationText';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import type { DragonadvModel } from './DragonadvModel';

/** Absorbs the spirit that the sealed bosses give off, and takes what comes of it. */
export class FYxqlyView extends skinned(BaseView<DragonadvModel>, 'FYxqlyViewSkin') {
  override open(): void {
    super.open();
    // The step from absorbing to ready comes from the clock alone, so the view looks again each
    // second.
    this.every(1000, () => this.refresh());
  }

  override refresh(): void {
    const { sn, sl } = this.model;
    const left = this.model.getFYxqCD();
    this.numLb.text = sn;
    this.levelLb.text = sl;
    // The -1 that stands for no absorbing is raised to 0, so that no negative time is printed.
    this.timeLb.text = formatByType(Math.max(0, left), 3);
    setShown(this.timeGp, left > 0);
    // The three tests exclude one another: -1 shows the button to absorb, 5000 the timer, and 0
    // the button to claim.
    setShown(this.suckBtn, left < 0);
    setShown(this.claimBtn, left === 0);
    this.suckBtn.setUsable(sn > 0);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.suckBtn, () => this.applyFunc(ProtoType.DADV_SUCK_REQ));
    this.tap(this.claimBtn, () => this.applyFunc(ProtoType.DADV_SUCKREWARD_REQ));
  }
}
