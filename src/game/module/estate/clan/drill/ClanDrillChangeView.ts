/*
 * Shows the teams side by side in one of three modes, which decides the rows, the texts and what
 * the button does. Own teams come from the model, which open prepares for the mode; the opponent's
 * come from the record passed in. While attacking, the view also watches the messages and closes
 * itself when that record no longer holds.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { PVPViewType, TEAMS } from './ClanarenaConst';
import type { ClanarenaModel } from './ClanarenaModel';
import type { TeamRow } from './ClanDrillTeamItem';
import type { DrillBody, Opponent } from './drillRecords';
import { ownSide, shownSide } from './teams';

const { Attack, Defend, Show } = PVPViewType;
/** The title and the button of each mode. */
const WORDS: Readonly<Record<number, readonly [number, number]>> = {
  [Attack]: [1506, 1506],
  [Defend]: [1507, 970],
  [Show]: [1507, 1263],
};
const LIST_CHANGED = 1508;
const OPPONENT_CHANGED = 1509;
const EMPTY_TEAM = 1519;

/** The three teams: to attack an opponent with, to save as the defence, or another's to look at. */
export class ClanDrillChangeView extends skinned(BaseView<ClanarenaModel>, 'ClanDrillChangeViewSkin') {
  /**
   * Show is the mode that reads no own teams and reacts to no change of the opponent, so it does
   * for the time before open has set another.
   */
  #mode: number = Show;
  #opponent: Opponent = {};

  override open(mode: number, opponent: Opponent = {}): void {
    super.open();
    this.#mode = mode;
    this.#opponent = opponent;
    [this.commDlg.textId, this.sureBtn.textId] = WORDS[mode] ?? [0, 0];
    this.model.initArmyData(mode);
  }

  override refresh(): void {
    const mode = this.#mode;
    const { fs, isNpc } = this.#opponent;
    const rows = TEAMS.map((id): TeamRow => {
      const onTap = () => App.ViewManager.open(ViewConst.ClanDrillSelectView, mode, id);
      const mine = mode === Show ? [] : [{ ...ownSide(this.model.getTeam(id)), onTap }];
      // Attack gives two sides, own first; Defend only the own; Show only the other's.
      return { id, sides: mode === Defend ? mine : [...mine, shownSide(fs?.[id], isNpc)] };
    });
    setList(this.list, rows);
    // A single empty team is enough for a refusal. Show is exempt, since its button just closes
    // the view.
    this.sureBtn.setRefusal(() => (mode !== Show && this.#lacksTeam ? EMPTY_TEAM : undefined));
  }

  override updateByModel(_model: BaseModel, messageId: unknown, body?: DrillBody): void {
    this.refreshSoon();
    const change = this.#mode === Attack && this.#changeOf(messageId, body);
    if (!change) return;
    toast(change);
    // The selection may be open for this view's teams, so it goes too.
    App.ViewManager.close(ViewConst.ClanDrillSelectView);
    this.closeSelf();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.sureBtn, () => this.#confirm());
  }

  get #lacksTeam(): boolean {
    return TEAMS.some((id) => !this.model.getTeam(id).length);
  }

  /** What has happened to the opponent: a text id, or nothing. */
  #changeOf(messageId: unknown, body: DrillBody = {}): number | undefined {
    // r and cn together identify the opponent in a reloaded list. If that pair is gone, someone
    // else has the place or the opponent has moved.
    const { r, cn } = this.#opponent;
    // Loaded anew after a lost connection, the list doesn't tell what has changed in it.
    if (messageId === ProtoType.CLAN_ARENA_LOAD_RES)
      return this.model.list.some((one) => one.r === r && one.cn === cn) ? undefined : OPPONENT_CHANGED;
    if (messageId !== ProtoType.CLAN_ARENA_UPDATE) return undefined;
    // A whole new list ends the attack whatever it contains; single modifications matter only when
    // one has the opponent's r.
    if (body.list) return LIST_CHANGED;
    return body.modify?.some((one) => one.r === r) ? OPPONENT_CHANGED : undefined;
  }

  #confirm(): void {
    const isAttack = this.#mode === Attack;
    if (this.#mode === Show) this.closeSelf();
    else if (isAttack && this.model.getRemainCnt() < 1) App.ViewManager.open(ViewConst.ClanDrillAddView);
    else {
      // Commas part the members and bars the teams, in the order of TEAMS: [1, 2], [3] and [4, 5]
      // become "1,2|3|4,5".
      const uids = TEAMS.map((id) => this.model.getTeam(id).join(',')).join('|');
      if (isAttack) applyFunc(ProtoType.CLAN_ARENA_FIGHT_POSTION_REQ, uids, this.#opponent);
      else applyFunc(ProtoType.CLAN_ARENA_DEF_POSTION_REQ, uids);
      this.closeSelf();
    }
  }
}
