import type { PointData } from 'pixi.js';
import { stage } from '@/engine/Stage';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import type { AttributeData } from './AttributeItem';

/** Explains an attribute beside its line; a tap anywhere takes it away. */
export class AvatarAttrTipView extends skinned(BaseView, 'AvatarAttrTipSkin') {
  override open({ tips = '' }: AttributeData, point: PointData): void {
    super.open();
    // It comes from the tables, so its markup counts.
    this.tipLb.textFlow = tips instanceof Rich ? tips : new Rich(tips);
    this.contentGp.position.copyFrom(this.toLocal(point, stage));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.maskRect, () => this.closeSelf());
  }
}
