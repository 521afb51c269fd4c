import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import type { Label } from '@/engine/ui/Label';
import { type Cost, costToPairs, type Numeric } from '@/framework/helpers/rewards';
import { ItemConfig } from '../config/ItemConfig';
import { ItemUtils } from '../ItemUtils';
import { BaseButton } from './BaseButton';
import { stateLooks } from './ButtonType';

/** A button that shows what it costs: the icon of an item and how many. */
export class NewShopBtnView extends skinned(BaseButton, 'BaseButtonSkin', {
  bgStr: 'v1_btn_zyellow_png',
  colour: Palette.black as Numeric,
  /** The outline of the label. */
  sk: '0' as Numeric,
  skColor: '0xd1881f' as Numeric,
  /** How wide the background is drawn. */
  bgScaX: '1' as Numeric,
}) {
  /** Shows the first item of a cost, on gold in red when the player has too little of it. */
  setCost(cost: Cost): void {
    const [{ k, v } = { k: 0, v: 0 }] = costToPairs(cost);
    this.imgRes = k ? ItemConfig.getItemIcon(k) : '';
    this.label = String(v);
    const { bgStr, colour } = stateLooks.gold;
    if (this.bgStr === bgStr) this.colour = ItemUtils.isItemEnough(k, v) ? colour : Palette.red;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.imgScaleX = Number(this.bgScaX);
    const label = this.part<Label>('labelDisplay');
    if (label) Object.assign(label, { stroke: Number(this.sk), strokeColor: this.skColor });
  }
}
