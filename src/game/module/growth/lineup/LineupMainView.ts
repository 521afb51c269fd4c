/*
 * Shows one line-up at a time, chosen through a box of teams and a box of the line-ups in that
 * team. Opening wires the boxes first and then fills the team box; its item function fills the
 * second box, whose own item function sets `id` and refreshes the list. The functions must be in
 * place before the first fill, or that chain has nothing to run. Closed line-ups are turned away
 * by the change functions, and the button asks for the best pieces in all slots of the one shown.
 */
import type { LineupDownBox } from '@/common/list/LineupDownBox';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import type { LineupEntry } from './LineupConfig';
import { LineupConfig } from './LineupConfig';
import type { LineupModel } from './LineupModel';

const ARRANGED = 12095;
const NOTHING_TO_ARRANGE = 12097;
const BOX_ROW = 48;
const BOX_RIM = 10;

type Selection = readonly [team: number, id: number];

/** The line-ups by team, each with the slots of its systems. */
export class LineupMainView extends skinned(BaseView<LineupModel>, 'LineupMainViewSkin') {
  /** The line-up shown. */
  id: number | undefined;
  /** The button's request waits for its reply. */
  isTap = false;
  #closeFunc: (() => void) | undefined;

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_gong', 'release_rankSummary');
    this.fullDlg.addHomeBottomIds(ViewConst.LineupMainView);
  }

  override open(selection?: Selection, closeFunc?: () => void): void {
    super.open(selection, closeFunc);
    this.#closeFunc = closeFunc;
    // Forgets the line-up of an earlier opening, so that a refresh shows an empty list and an
    // unusable button until a box has chosen one.
    this.id = undefined;
    this.tap(this.upBtn, () => void this.#arrange());
    this.#wireBoxes();

    const teams = LineupConfig.getTeamList();
    const all = teams.flatMap(({ team }) => LineupConfig.getSystemList(team));
    const [team, id] = selection ?? [];
    // Without a selection both values become NaN, which equals nothing, so no entry is found and
    // the first open line-up is taken instead.
    const asked = all.find((entry) => entry.team === Number(team) && entry.id === Number(id));
    const start = asked && this.#isOpen(asked) ? asked : this.#firstOpen(all);
    // When no line-up is open, `start` is undefined and the index is -1, so no team is given as
    // chosen.
    const index = teams.findIndex((entry) => entry.team === start?.team);
    fill(this.teamDB, teams, index, start?.id);
  }

  override refresh(): void {
    this.upBtn.setUsable(this.id !== undefined);
    setList(this.list, this.id === undefined ? [] : this.model.getMainList(this.id));
  }

  override close(): void {
    super.close();
    const closeFunc = this.#closeFunc;
    // Cleared before the call, so the callback runs once even if it leads to another close.
    this.#closeFunc = undefined;
    closeFunc?.();
  }

  #wireBoxes(): void {
    const { teamDB, systemDB } = this;
    teamDB.setTapFunc(() => systemDB.showOrHide());
    systemDB.setTapFunc(() => teamDB.showOrHide());
    // A team counts as open when at least one of its line-ups is; the id beside the answer names
    // the first of these.
    teamDB.setChangeFunc(({ team }: LineupEntry) => {
      const first = this.#firstOpen(LineupConfig.getSystemList(team));
      return [first !== undefined, first?.id];
    });
    systemDB.setChangeFunc((entry: LineupEntry) => [this.#firstOpen([entry]) !== undefined]);
    teamDB.setItemFunc(({ team }: LineupEntry, start) => {
      const entries = LineupConfig.getSystemList(team);
      fill(
        systemDB,
        entries,
        Math.max(
          0,
          entries.findIndex(({ id }) => id === start),
        ),
      );
    });
    systemDB.setItemFunc(({ id }: LineupEntry) => {
      this.id = id;
      this.listScr.scrollY = 0;
      this.refresh();
    });
  }

  #isOpen({ id }: LineupEntry): boolean {
    return this.model.getSystemOpen(id).isOpen;
  }

  /** Where all are closed, a toast tells what the nearest one asks for. */
  #firstOpen(entries: readonly LineupEntry[]): LineupEntry | undefined {
    const first = entries.find((entry) => this.#isOpen(entry));
    if (first) return first;
    // Nearest means the lowest level, whatever the days say: of closed line-ups at levels 30, 12
    // and 20, the toast is that of 12. An empty list gives no toast.
    const [nearest] = entries.map(({ id }) => this.model.getSystemOpen(id)).sort((a, b) => a.level - b.level);
    if (nearest) services.toast(nearest.tipsStr);
    return undefined;
  }

  async #arrange(): Promise<void> {
    if (this.id === undefined || this.isTap) return;
    // The model works out the best pieces once here, only to learn whether anything would change.
    // The request is sent without a change, so its body works them out again.
    if (!this.model.getCommonData(this.id)) return toast(NOTHING_TO_ARRANGE);
    this.isTap = true;
    const answer = await this.applyFunc(ProtoType.FIGHT_ARRAY_REARRANGE_REQ, this.id);
    // Released whatever the answer, so that the button works again after a failed request; the
    // toast needs a good one.
    this.isTap = false;
    if (answer?.ok) toast(ARRANGED);
  }
}

function fill(box: LineupDownBox, entries: readonly LineupEntry[], index: number, start?: number): void {
  box.setLDBSSkinHeight(entries.length, BOX_ROW, 0, BOX_RIM);
  box.setData(entries, index, start);
}
