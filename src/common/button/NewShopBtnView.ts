import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import type { Label } from '@/engine/ui/Label';
import type { Numeric } from '@/framework/helpers/rewards';
import { BaseButton } from './BaseButton';

/** A button for a price, with an outline around its label. */
export class NewShopBtnView extends skinned(BaseButton, 'BaseButtonSkin', {
  bgStr: 'v1_btn_zyellow_png',
  colour: Palette.black as Numeric,
  /** The outline of the label. */
  sk: '0' as Numeric,
  skColor: '0xd1881f' as Numeric,
  /** How wide the background is drawn. */
  bgScaX: '1' as Numeric,
}) {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.imgScaleX = Number(this.bgScaX);
    const label = this.part<Label>('labelDisplay');
    if (label) Object.assign(label, { stroke: Number(this.sk), strokeColor: this.skColor });
  }
}
