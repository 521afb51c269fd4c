/*
 * Draws one foldable entry of the pill list: title, limit and, beneath, a `PillGroup` for each
 * tier of which pills were taken. The fold state comes with the data, so the cell keeps none
 * itself.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { setShown } from '@/common/display/setShown';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { textOf } from '@/framework/helpers/format';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { PillGroup } from './ConcentrateDanAllItem';
import { limitOf, pillTiers, SPECIAL, takenPills, tierTitle } from './pillLimits';

const ALL_TITLE = 9080;

/** Stands in the place of a quality for the entry that sums up all. */
export const ALL_PILLS = 0;

export interface TierEntry {
  tier: number;
  isOpen: boolean;
}

/** A tier of pills with its limit, or all tiers; unfolded, it shows what was taken. */
export class ConcentrateItem extends skinned(BaseCell<TierEntry>, 'ConcentrateItemSkin') {
  protected override dataChanged(): void {
    const { tier, isOpen } = this.data;
    const isAll = tier === ALL_PILLS;
    // Tiers with nothing taken drop out, so an empty `taken` is what brings up `noneLb`.
    const taken = (isAll ? pillTiers() : [tier]).map(takenPills).filter((pills) => pills.length);
    // Special pills have a limit each, so the entry shows that of the first one taken, or of the
    // last configured row if none was.
    const specialLimit = taken[0]?.[0]?.limit ?? AvatarConfig.special.rows.at(-1)?.limit;
    this.bgImg.source = isOpen ? 'df_img_dylbxz_png' : 'df_img_dylb_png';
    this.titleLb.textFlow = isAll ? trRich(ALL_TITLE) : tierTitle(tier);
    this.limitLb.visible = this.limitNumLb.visible = !isAll;
    this.limitNumLb.text = textOf(tier === SPECIAL ? specialLimit : limitOf(tier).now);
    setShown(this.btmGp, isOpen);
    setShown(this.noneLb, !taken.length);
    setList(
      this.itemGp,
      taken.map((pills, index): PillGroup => ({ pills, isLast: index === taken.length - 1 })),
    );
  }
}
