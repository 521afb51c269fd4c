/*
 * A cell that weighs one system against the player's level. While it is locked, it shows the
 * realm, and the day if one matters, at which it opens; after that it shows a button to the
 * system's screen, if the row has a link.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { OverviewRow } from './SystemadvConfig';

const OPENS_AT = 11561;
const OPENS_AT_DAY = 11562;

/** A system that is still to open, or the way to one that is there. */
export class SystemadvItem extends skinned(BaseCell<OverviewRow>, 'SystemadvItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    // The row is read at the tap, so a cell that has been given other data jumps to the right
    // place.
    this.tap(this.jumpBtn, () => ViewMapUtils.jumpToDlg(this.data.link ?? 0));
  }

  protected override dataChanged(): void {
    const { lv, day, icon, scale, name, text, link } = this.data;
    const isLocked = !AvatarUtil.getIsLvEnough(lv);
    const realm = CultivationConfig.getBoundaryName(lv);
    this.iconImg.source = icon;
    // A missing scale, or one of 0, gives full size; a scale of 0 would make the picture vanish.
    this.iconImg.scale.set(toNumber(scale) || 1);
    this.nameLb.text = name;
    this.descLb.textFlow = new Rich(text);
    this.limitLb.visible = isLocked;
    // Day 3 is named beside the realm; day 1 or none leaves the realm alone.
    this.limitLb.textFlow = toNumber(day) > 1 ? trRich(OPENS_AT_DAY, realm, day) : trRich(OPENS_AT, realm);
    this.jumpBtn.visible = !isLocked && Boolean(link);
  }
}
