/*
 * Shows a candidate from the config table, whether or not the player knows this NPC; `loverVo` is
 * absent for a stranger.
 */
import { NpcConfig } from '@/common/config/NpcConfig';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { LoverEntry } from './loversList';

const FRIENDSHIP = 47;
const STRANGER = 48;

export class LoversListItem extends skinned(BaseCell<LoverEntry>, 'LoversListItemSkin') {
  protected override dataChanged(): void {
    const { conf, loverVo } = this.data;
    const npc = NpcConfig.getBaseData(conf.npc);
    this.roleImg.source = npc?.image ?? '';
    this.nameLb.text = npc?.name;
    this.sectLb.text = npc?.sectnmae;
    // An NPC without a sect hides the whole group, not only its text.
    this.sectGp.visible = Boolean(npc?.sectnmae);
    // Strangers stay covered and get a fixed wording instead of a friendship value.
    this.coverRect.visible = !loverVo;
    this.friendLb.textFlow = loverVo ? trRich(FRIENDSHIP, loverVo.f) : trRich(STRANGER);
  }
}
