/*
 * Shows the guild's main screen and the marks on its buildings. `refresh` writes the guild's data
 * and ends with `#showWaiting`, which a timer also calls once a second, so that marks and labels
 * which depend on running time change between messages. The marks come from the guild's model, the
 * two contest labels from the models of other controllers.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { NewShopType } from '@/common/config/NewShopType';
import { setRedPoint } from '@/common/display/marks';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { CitywarTime } from '@/game/module/contest/citywar/CitywarConst';
import { LegionDuelStateType } from '@/game/module/social/legionduel/LegionDuelConst';
import { GuildScreen } from './GuildScreen';
import { LegionConfig } from './LegionConfig';

const LEVEL = 930;
const MEMBERS = 929;

/** From the sign-up to the last match. */
const DUEL_RUNS: readonly number[] = [
  LegionDuelStateType.sign,
  LegionDuelStateType.ready,
  LegionDuelStateType.open,
];

/** The guild's grounds, with a building for everything that members do. */
export class LegionHallView extends skinned(GuildScreen, 'LegionHallViewSkin') {
  override open(): void {
    super.open();
    this.fullDlg.addHomeBottomIds(ViewConst.LegionHall);
    this.fullDlg.addHomeHeadIds([ItemIds.LegionGold, ItemIds.stone, ItemIds.gold]);
    // Missions finish without a message.
    this.every(1000, () => this.#showWaiting());
  }

  override refresh(): void {
    const { legionVo: guild, mj, mc, dr } = this.model;
    // The model has no guild once the player has left, and the lines below read its fields
    // directly.
    if (!guild) return;
    this.flagImg.source = LegionConfig.getFlagImgStr(guild.fid);
    this.nameLb.text = guild.n;
    this.levelLb.textFlow = trRich(LEVEL, guild.lv);
    this.membersLb.textFlow = trRich(MEMBERS, guild.ms, LegionConfig.getMemberMax(guild.lv));
    this.noticeLb.text = guild.nt;
    this.jobLb.text = LegionConfig.getJobStr(mj);
    this.contributionLb.text = mc;
    this.payLb.text = LegionConfig.getDailyAdd(mj);
    // `dr` tells whether the day's pay is taken, so exactly one of the button and the picture is
    // visible.
    this.payBtn.visible = !dr;
    this.paidImg.visible = dr;
    this.#showWaiting();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('legionFlag');
    this.tap(this.payBtn, () => this.applyFunc(ProtoType.LEGION_DAYREWARD_REQ));
    this.tap(this.shopBtn, () => {
      const shopId = NewShopType.LEGION;
      App.ViewManager.open(ViewConst.DragonStore, { shopId });
    });
  }

  #showWaiting(): void {
    // `waiting` is a getter that works out its flags anew each time, so it is read once per call.
    const { waiting } = this.model;
    setRedPoint(this.payBtn, waiting.pay);
    // Beside the roofs, which leave the corner free.
    setRedPoint(this.managerBtn, waiting.applicants, 1, 64, 54);
    setRedPoint(this.raidBtn, waiting.raid);
    setRedPoint(this.gatheringBtn, waiting.gathering);
    setRedPoint(this.missionBtn, waiting.missions);
    setRedPoint(this.donateBtn, waiting.activity);

    const duel = App.ControllerManager.getControllerModel(ControllerConst.LegionDuel);
    const war = App.ControllerManager.getControllerModel(ControllerConst.Citywar);
    this.duelLb.visible = DUEL_RUNS.includes(duel.s);
    // The state alone is not enough: the countdown of the current state can run out before a new
    // state arrives, and the label must then go.
    this.warLb.visible = war.s !== CitywarTime.end && war.timeVo.getStateCd(war.s).left() > 0;
  }
}
