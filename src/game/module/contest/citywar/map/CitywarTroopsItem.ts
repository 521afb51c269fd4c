/*
 * Shows the player's troops in the same skin as the supply bars, but without a refill countdown.
 */
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import { CitywarConfig } from '../CitywarConfig';
import { CitywarHPType, CitywarType } from '../CitywarConst';
import { offerMore, showTroops } from '../supplies';

/** The bar of the player's troops. */
export class CitywarTroopsItem extends skinned(BasePart, 'CitywarCostItemSkin') {
  /**
   * The caller passes the troops in; the bar itself is filled by showTroops, and the add button
   * offers more troops.
   */
  show(blood: number): void {
    const { icon, name } = CitywarConfig.getCostIcon(CitywarType.troops);
    this.iconImg.source = icon;
    this.nameLb.text = name;
    showTroops(this.bar, blood, CitywarConfig.getHpRes(CitywarHPType.green2, blood));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.addBtn, () => offerMore(CitywarType.troops));
  }
}
