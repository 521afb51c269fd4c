import { setList } from '@/common/list/setList';
import { addArrows } from '@/common/popup/addArrows';
import { skinned } from '@/engine/ui/Component';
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
    this.#dot = now;
    this.#showTeams();
    if (!now.occupied?.length || now.country === this.model.camp) this.closeSelf();
  }

  #showTeams(): void {
    const { occupied, protector } = this.#dot;
    const rows = (occupied ?? []).map((vo) => ({ vo, sort: vo.uid === protector ? 0 : 1 }));
    setList(
      this.list,
      rows.sort((one, other) => one.sort - other.sort),
    );
  }
}
