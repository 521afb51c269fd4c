/*
 * Lets the player pick the disciples of one team in the formation being edited. `open` builds the
 * choice, and `refresh` draws it, so the choice must exist before the first draw. Confirming
 * writes the team into the model's draft and notifies; nothing is sent to the server from here.
 */
import { skinned } from '@/engine/ui/Component';
import { sortList } from '@/framework/helpers/sortList';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { clanModel } from '../clanScreens';
import type { DiscipleVo } from '../DiscipleVo';
import { DiscipleChoice } from '../picker/DiscipleChoice';
import { ClanarenaConst, ClanDrillDiscipleNum } from './ClanarenaConst';
import type { ClanarenaModel } from './ClanarenaModel';

const TITLE = 1278;
const CONFIRM = 220;
const WORDS = { heading: 12606, empty: 12604, score: 12603 };
const HURT = 1513;
const CANNOT_JOIN = 1517;
const TEAM_FULL = 1518;

/** Fills one team of the formation that is being edited. */
export class ClanDrillSelectView extends skinned(BaseView<ClanarenaModel>, 'ClanTeamSelectViewSkin') {
  #choice!: DiscipleChoice;

  override open(_mode: number, team: number): void {
    super.open();
    // Keeps a disciple from standing in two teams. While team 2 is edited, one from team 1 is left
    // out, one already in team 2 stays, and one without a team falls back to 2 and is offered.
    const isFree = ({ uid }: DiscipleVo) => (this.model.getArmyIdByuid(uid) ?? team) === team;
    const choice = new DiscipleChoice({
      offered: () => sortList(clanModel().clan.disciples.filter(isFree), ['score', 'tid'], true),
      size: ClanDrillDiscipleNum,
      chosen: this.model.armyData[team],
      refusal: (disciple) => disciple.getIsHurt() && trRich(CANNOT_JOIN, trRich(HURT)),
      full: TEAM_FULL,
    });
    this.commDlg.textId = TITLE;
    this.sureBtn.textId = CONFIRM;
    this.#choice = choice;
    this.tap(this.sureBtn, () => {
      // The draft is written before the notice, so that listeners read the new team.
      this.model.armyData[team] = choice.uids;
      this.model.notify(ClanarenaConst.armyData_update);
      this.closeSelf();
    });
  }

  override refresh(): void {
    this.picker.show(this.#choice, WORDS);
  }
}
