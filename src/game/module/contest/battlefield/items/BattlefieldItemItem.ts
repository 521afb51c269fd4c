import { AvatarConfig } from '@/common/config/AvatarConfig';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { BattlefieldConfig } from '../BattlefieldConfig';
import { BattlefieldItemType } from '../BattlefieldConst';

const PLAIN_FRAME = 'com_img_wpk1_png';
const SKILL_SCALE = 0.92;
/** What could lie in an empty slot is only hinted at. */
const EMPTY_ALPHA = 0.4;

export interface ItemSlot {
  /** One of `BattlefieldItemType`. */
  type: number;
  /** Nothing for an empty slot. */
  tid?: number;
  /** The slot, from 1. */
  pos?: number;
}

/** A piece of equipment, a skill or a consumable in its frame. */
export class BattlefieldItemItem extends skinned(BaseCell<ItemSlot>, 'BattlefieldItemItemSkin') {
  protected override dataChanged(): void {
    const { type, tid, pos } = this.data;
    const isSkill = type === BattlefieldItemType.skill;
    [this.frameImg.source, this.iconImg.source] = picturesOf(this.data);
    this.iconImg.scale.set(isSkill && tid ? SKILL_SCALE : 1);
    this.iconImg.alpha = tid ? 1 : EMPTY_ALPHA;
    this.tagImg.source = isSkill && pos ? `bz_fonts_hh${pos}_png` : '';
  }
}

function picturesOf({ type, tid, pos }: ItemSlot): [frame: string, icon: string] {
  const icon = BattlefieldConfig.getItemSource(type, tid);
  switch (type) {
    case BattlefieldItemType.equip: {
      if (!tid) return [PLAIN_FRAME, `bb_img_dj${pos}_png`];
      const quality = BattlefieldConfig.equip.get(tid)?.quality;
      return [AvatarConfig.getQualityInfoByQua(quality)?.quaimage ?? PLAIN_FRAME, icon];
    }
    case BattlefieldItemType.skill:
      return ['lc_img_jnk_png', tid ? icon : 'wxzc_img_jxjy_png'];
    case BattlefieldItemType.prop:
      return [PLAIN_FRAME, icon];
    default:
      return ['', ''];
  }
}
