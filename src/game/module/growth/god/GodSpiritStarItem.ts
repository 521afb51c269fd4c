import { AvatarConfig } from '@/common/config/AvatarConfig';
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

export interface GodStarData {
  attrId: number;
  value: number;
  /** What the next star adds. */
  add?: number | undefined;
  /** The star that first gives an attribute which the piece doesn't have yet. */
  star?: number | undefined;
}

/** An attribute that a piece has from its stars, or will have. */
export class GodSpiritStarItem extends skinned(BaseCell<GodStarData>, 'GodSpiritStarItemSkin') {
  protected override dataChanged(): void {
    const { attrId, value, add, star } = this.data;
    const name = AvatarConfig.getAttrNameById(attrId);
    this.valueGp.visible = star === undefined;
    say(this.tipLb, star === undefined ? undefined : trRich(14789, star, name));
    this.nameLb.text = name;
    this.valueLb.text = AvatarConfig.getValueStr(attrId, value);
    this.arrowImg.visible = add !== undefined;
    this.addLb.text = add === undefined ? '' : `+${AvatarConfig.getValueStr(attrId, add)}`;
  }
}
