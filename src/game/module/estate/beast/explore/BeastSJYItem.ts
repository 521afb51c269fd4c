/*
 * A card for one fixed area, with icon, name and a button that runs the callback of the carousel's
 * owner. The owner also tells it which area is centred and when to read its resource count again
 * from the shared exploration state.
 */
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import { BeastActConfig } from '../BeastActConfig';
import { playModes } from '../beastModels';

/** An area in the carousel. */
export class BeastSJYItem extends skinned(BasePart, 'BeastSJYItemSkin') {
  constructor(
    readonly area: number,
    explore: () => void,
  ) {
    super();
    const row = BeastActConfig.explore.get(area);
    this.iconImg.source = row?.icon ?? '';
    this.nameLab.text = row?.name ?? '';
    this.tap(this.btn, explore);
  }

  /** All areas but the one in the middle are covered. */
  onCentred(centred: number): void {
    this.maskRect.visible = centred !== this.area;
    this.btn.visible = centred === this.area;
  }

  updateRs(): void {
    this.hasLab.text = `${playModes().sjyVo.getRs(this.area)} / ${BeastActConfig.explore.get(this.area)?.resource ?? 0}`;
  }
}
