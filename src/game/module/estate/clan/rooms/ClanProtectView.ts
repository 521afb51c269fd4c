/*
 * Lists the practice rooms from roomRows and, below them, a log of names and the levels reached; a
 * notice takes the log's place when it is empty.
 */
import { setList } from '@/common/list/setList';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { ClanConfig } from '../ClanConfig';
import { ClanListView } from '../ClanListView';
import type { ClanModel } from '../ClanModel';
import { roomRows } from './roomRows';

const ENTRY = 12457;

/** The rooms in which disciples practise, and who has come how far there. */
export class ClanProtectView extends skinned(ClanListView<ClanModel>, 'ClanProtectViewSkin') {
  protected override readonly help = [12455, 12454] as const;

  override refresh(): void {
    const { clan } = this.model;
    const lines = clan.rs.map(({ name, lv }) => trRich(ENTRY, name, ClanConfig.pupilLv.get(lv)?.name ?? ''));
    setList(this.list, roomRows(clan));
    // Puts the last record on top. The reversal touches only the mapped lines, so clan.rs keeps
    // its order.
    this.logLb.textFlow = joinRich(lines.reverse());
    this.noLogLb.visible = !lines.length;
  }
}
