import { setList } from '@/common/list/setList';
import { addArrows } from '@/common/popup/addArrows';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { WarfareModel } from '../WarfareModel';
import type { Dot } from '../warfareRecords';

const TITLE = 11046;

/** The teams that hold a building, to attack one. It closes when none of another camp is left. */
export class WarfareBattleView extends skinned(BaseView<WarfareModel>, 'WarfareBattleViewSkin') {
  #dot!: Dot;

  override open(dot: Dot): void {
    super.open(dot);
    this.#dot = dot;
    this.commDlg.title = tr(TITLE);
    addArrows(this, this.scroller, this.list);
    this.#showTeams();
  }

  override updateByModel(): void {
    const now = this.model.getDotVo(this.#dot.tid);
    if (!now || now === this.#dot) return;
    const rows = rowsOf(now);
    // A finger on its way to attack a team must not attack the one that has come into its place.
    if (rowsOf(this.#dot).some(({ vo }, row) => vo.uid !== rows[row]?.vo.uid))
      strayTaps.guardGone(this.scroller);
    this.#dot = now;
    this.#showTeams();
    if (!now.occupied?.length || now.country === this.model.camp) this.closeSelf();
  }

  #showTeams(): void {
    setList(this.list, rowsOf(this.#dot));
  }
}

/** The team that defends the building comes first. */
function rowsOf({ occupied, protector }: Dot) {
  const rows = (occupied ?? []).map((vo) => ({ vo, sort: vo.uid === protector ? 0 : 1 }));
  return rows.sort((one, other) => one.sort - other.sort);
}
