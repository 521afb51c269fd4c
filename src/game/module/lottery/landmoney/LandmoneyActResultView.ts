import type { CommIconData } from '@/common/item/CommIconRender';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import type { DrawnNumber } from './LandmoneyActNumItem';

export interface TenNumbers {
  rewardList: readonly CommIconData[];
  /** The winning number, and those that were drawn. */
  backResult: readonly number[];
  result: readonly { numGroup: readonly number[] }[];
  /** Comes once, however the result closes. */
  callback?: () => void;
}

/** The numbers of ten draws, and what they have won. */
export class LandmoneyActResultView extends skinned(BaseView, 'LandmoneyActResultViewSkin') {
  override open(record: TenNumbers): void {
    super.open(record);
    const { rewardList, backResult, result, callback } = record;
    this.itemList.items = rewardList.map((cell) => ({ ...cell, nameColor: Palette.cream }));
    this.numList.items = result.map(
      ({ numGroup }, index): DrawnNumber => ({ place: index + 1, digits: numGroup, winning: backResult }),
    );
    this.clip(this.effectGp, 'sbjdg_mc_gxhd');
    this.tap(this.bgRect, () => this.closeSelf());
    if (callback) this.own(callback);
  }
}
