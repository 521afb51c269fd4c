/*
 * Shows a player's body, title, name, power, path and realms. Two things are needed: act, which
 * describes the player, and row, the place on the board with its rank and power. Both come from
 * the item if it has a rank, otherwise from the model.
 */
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { placeTitle } from '@/common/rank/awards';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { TurnjobConfig } from '@/game/module/growth/turnjob/TurnjobConfig';
import type { HallItem } from './boards';
import type { RankSummaryModel } from './RankSummaryModel';

const POWER = 10617;
const PATH = 10613;
const NO_PATH = 10610;
const REALM = 10612;
const BODY = 10611;

/** Another player: the one of an item, or else the one whom the hall has asked about. */
export class RankRoleView extends skinned(BaseView<RankSummaryModel>, 'RankRoleSkin') {
  override open(item?: HallItem): void {
    super.open(item);
    this.tap(this.okBtn, () => this.closeSelf());
    // An item with a rank but no act doesn't fall back on the model, which might hold somebody
    // else.
    const act = item?.rank ? item.rank.act : this.model.act;
    const row = item?.rank ?? this.model.lookInfo;
    this.roleGp.visible = Boolean(act && row);
    // The group has been hidden by now, so nothing half filled is seen; the close button works all
    // the same.
    if (!act || !row) return;
    this.avatarBody.updatePeople(act);
    this.titleImg.source = placeTitle(row.act, row.r);
    this.commName.setMsg(act.n, act.isb, act.iss, act.isy, act.blv);
    this.powerLb.textFlow = trRich(POWER, row.xl ?? 0);
    this.jobLb.textFlow = trRich(PATH, TurnjobConfig.getJobByType(act.job, trRich(NO_PATH)));
    this.realmLb.textFlow = trRich(REALM, CultivationConfig.getBoundaryName(act.l));
    this.bodyLb.textFlow = trRich(BODY, CultivationConfig.getBodyName(act.bl));
  }
}
