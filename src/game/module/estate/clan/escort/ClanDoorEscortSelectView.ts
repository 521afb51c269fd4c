/*
 * Lets the player choose the disciples of one team, escort or rob, by the type given to open. A
 * DiscipleChoice starts from the saved team and holds the picks, the picker displays it, and the
 * button sends the whole team at once. refresh relies on open having set both fields.
 */
import { skinned } from '@/engine/ui/Component';
import { sortList } from '@/framework/helpers/sortList';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { clanModel } from '../clanScreens';
import { DiscipleChoice } from '../picker/DiscipleChoice';
import { ClanEscortTransPos, ClanEscortType } from './ClanEscortConst';
import type { ClanEscortModel } from './ClanEscortModel';

const ESCORT = { title: 12801, heading: 12798 };
const ROB = { title: 12802, heading: 12835 };
const EMPTY_PLACE = 12615;
const SCORE = 12804;
const TEAM_FULL = 12820;

/** Sets up the escort team or the rob team. A disciple is in one of them at the most. */
export class ClanDoorEscortSelectView extends skinned(BaseView<ClanEscortModel>, 'ClanTeamSelectViewSkin') {
  #isRob = false;
  #choice!: DiscipleChoice;

  override open(type: number): void {
    super.open();
    const isRob = type === ClanEscortType.stop;
    // A function rather than a list, so a later call reads the clan and the other team afresh.
    // Leaving out the other team's uids is what keeps a disciple from serving in both.
    const offered = () => {
      const others = this.model.getUids(!isRob);
      return sortList(
        clanModel().clan.disciples.filter(({ uid }) => !others.includes(uid)),
        ['score', 'quality'],
        true,
      );
    };
    const choice = new DiscipleChoice({
      offered,
      size: ClanEscortTransPos.length,
      chosen: this.model.getUids(isRob),
      full: TEAM_FULL,
    });
    this.#isRob = isRob;
    this.#choice = choice;
    this.tap(this.sureBtn, () => {
      // Positions follow the order of the picks: uids a and b become "1:a,2:b". With no picks the
      // text is empty.
      const team = choice.uids.map((uid, index) => `${ClanEscortTransPos[index]}:${uid}`);
      void this.applyFunc(ProtoType.HUSONG_SAVE_REQ, type, team.join(','));
    });
  }

  override refresh(): void {
    const { title, heading } = this.#isRob ? ROB : ESCORT;
    this.commDlg.textId = title;
    this.picker.show(this.#choice, { heading, empty: EMPTY_PLACE, score: SCORE });
  }
}
