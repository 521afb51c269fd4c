/*
 * Shows the damage ranking of the raid with the player's own place and damage below the same
 * answer. It draws only on `LEGION_BOSSRANK_RES`, and reads the rows from the model, not from the
 * message.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { GuildScreen } from '../GuildScreen';

const MY_PLACE = 1069;
const MY_DAMAGE = 1070;
const UNRANKED = 9181;

/** The members by the damage that they have dealt in the raid. */
export class LegionDemonsRankView extends skinned(GuildScreen, 'LegionDemonsRankViewSkin') {
  protected override readonly listRequest = ProtoType.LEGION_BOSSRANK_REQ;

  override updateByModel(_model: BaseModel, messageId?: number): void {
    if (messageId !== ProtoType.LEGION_BOSSRANK_RES) return;
    const { vos, my } = this.model;
    setList(this.list, vos);
    // A place of 0 or less counts as unranked, and a text stands where the number would.
    this.placeLb.textFlow = trRich(MY_PLACE, my.r > 0 ? my.r : trRich(UNRANKED));
    this.damageLb.textFlow = trRich(MY_DAMAGE, my.h ?? 0);
  }
}
