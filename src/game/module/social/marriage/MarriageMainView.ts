import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { MarriageConst } from './MarriageConst';

/** The two kinds of bonds: with companions, and with another player. */
export class MarriageMainView extends skinned(BaseView, 'MarriageMainSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.marriageEntry, () => this.applyFunc(MarriageConst.ENTER));
  }
}
