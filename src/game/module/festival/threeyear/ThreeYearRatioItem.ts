import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const BONUS = 14982;

export interface BonusData {
  icon: string;
  /** The text of its name. */
  typeId: number;
  percent: number;
  go(): void;
}

/** Something that succeeds more often during the anniversary, with the way there. */
export class ThreeYearRatioItem extends skinned(BaseCell<BonusData>, 'ThreeYearRatioItemSkin') {
  constructor() {
    super();
    this.tap(this.goBtn, () => this.data.go());
  }

  protected override dataChanged(): void {
    const { icon, typeId, percent } = this.data;
    this.iconImg.source = icon;
    this.typeLb.textFlow = trRich(typeId);
    this.ratioLb.textFlow = trRich(BONUS, percent);
  }
}
