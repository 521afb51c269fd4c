import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { playModes } from '../beastModels';
import { membersOf } from '../lineUp';
import { type BattleArrayVo, TEAM_IDS } from './BattleArrayVo';

const IDLE = 1600;
const EMPTY = 7096;
const TIME_LEFT = 10013;

export interface TeamCell {
  teamId: number;
  /** None for a team that was never formed. */
  teamVo: BattleArrayVo | undefined;
  /** Whether it leads to the team's records. */
  showBtn: boolean;
  clickCB(cell: TeamCell): void;
}

/** The cells of the three teams as they are now. */
export function teamCells(showBtn: boolean, clickCB: TeamCell['clickCB']): TeamCell[] {
  return TEAM_IDS.map((teamId) => ({
    teamId,
    teamVo: playModes().sjyVo.getTeamVo(teamId),
    showBtn,
    clickCB,
  }));
}

/** A team with its blood, and its time while it is out. */
export class BeastTeamItem extends skinned(BaseCell<TeamCell>, 'BeastTeamItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.clickGp, () => this.data.clickCB(this.data));
  }

  protected override dataChanged(): void {
    const { teamId, teamVo, showBtn } = this.data;
    const { sjyVo } = playModes();
    const members = membersOf(teamVo?.sm ?? {});
    const team = members.length ? teamVo : undefined;
    this.nameLab.text = `${teamId} 队`;
    setShown(this.btnGp, showBtn);
    this.btn.viewData = [ViewConst.BeastRecordView, teamId];
    this.iconImg.source = team?.getIcon() ?? 'com_img_kekq_png';
    this.hpBar.visible = Boolean(team);
    this.hpBar.maximum = members.length * sjyVo.getBloodMax();
    this.hpBar.value = members.reduce((sum, uid) => sum + sjyVo.getBlood(uid), 0);
    if (team) this.countdown(this.cdLab, team.cd, { format: 1, textId: TIME_LEFT, endText: trRich(IDLE) });
    else this.cdLab.textFlow = trRich(EMPTY);
  }
}
