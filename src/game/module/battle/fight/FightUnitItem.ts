/*
 * Fills a cell from one unit: an avatar gets the head icon, any other unit the picture that the
 * NPC table holds for its id.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { NpcConfig } from '@/common/config/NpcConfig';
import { FightBodyType, type FightUnit } from '@/common/fight/FightReport';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

/** Somebody who fights, with name and blood. */
export class FightUnitItem extends skinned(BaseCell<FightUnit>, 'FightUnitItemSkin') {
  /**
   * Both ways of showing a unit are set on each call, so an avatar empties the picture and any
   * other unit hides the icon.
   */
  protected override dataChanged(): void {
    const { id, ty, n = '', gen, hp = 0, thp = 0 } = this.data;
    const isRole = ty === FightBodyType.avatar;
    this.headIcon.visible = isRole;
    if (isRole) this.headIcon.update(id === AvatarUtil.getAid() ? undefined : { fvo: { ge: gen } });
    this.npcImg.source = (!isRole && NpcConfig.getBaseData(id)?.image) || '';
    this.nameLb.text = n;
    this.bloodBar.maximum = thp;
    this.bloodBar.value = hp;
  }
}
