import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { Dot } from '../warfareRecords';

const TITLE = 11046;

/** The teams that hold a building, to attack one; the team that defends it comes first. */
export class WarfareBattleView extends skinned(BaseView, 'WarfareBattleViewSkin') {
  override open(dot: Dot): void {
    super.open(dot);
    this.commDlg.title = tr(TITLE);
    const rows = (dot.occupied ?? []).map((vo) => ({ vo, sort: vo.uid === dot.protector ? 0 : 1 }));
    setList(
      this.list,
      rows.sort((one, other) => one.sort - other.sort),
    );
  }
}
