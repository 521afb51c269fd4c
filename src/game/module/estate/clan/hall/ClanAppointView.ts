/*
 * Joins every configured office with its holder and its lock, sorts them and fills the list. The
 * joined array is new on each refresh, so sorting it in place leaves the config's order alone.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { ClanConfig } from '../ClanConfig';
import type { ClanModel } from '../ClanModel';
import type { Office } from './ClanAppointItem';

/** The offices of the clan: vacant ones first, locked ones last. */
export class ClanAppointView extends skinned(BaseView<ClanModel>, 'ClanAppointViewSkin') {
  override refresh(): void {
    const { clan } = this.model;
    const offices = ClanConfig.position.rows.map(
      (row): Office => ({ row, holder: clan.getDiscipleByPos(row.id), isLocked: clan.lv < row.unlock }),
    );
    // False counts as 0 and goes first, so open offices precede locked ones and vacant ones
    // precede held ones. Ties go to the higher id: of two open vacant offices, 5 stands before 3.
    offices.sort(
      (a, b) =>
        Number(a.isLocked) - Number(b.isLocked) ||
        Number(!!a.holder) - Number(!!b.holder) ||
        b.row.id - a.row.id,
    );
    setList(this.list, offices);
  }
}
