import type { Wording } from '@/common/growth/wording';
import { say } from '@/common/growth/wording';
import { Palette } from '@/engine/Palette';
import { Component, skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { trRich } from '@/framework/tr';
import type { FabaoVo } from './FabaoVo';

/** One of the two treasures of a group. */
export class FaBaoGroupMember extends skinned(Component, 'FaBaoGroupMemberSkin') {
  /** The line below its name is its level unless another is given. */
  show(treasure: FabaoVo, line?: Wording): void {
    this.iconImg.source = treasure.getIconBg();
    setGray(this.iconImg, !treasure.act);
    this.nameLb.text = treasure.getFaBaoName();
    this.lvLb.color = treasure.act ? Palette.cream : Palette.shortOnInk;
    say(this.lvLb, line ?? (treasure.act ? trRich(764, treasure.lv) : 750));
  }
}
