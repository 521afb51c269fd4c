/*
 * Shows a single record in detail: the title, both clans, the change of rank and one row for each
 * bout. A record tells its outcomes from the attacker's side, so `open` turns them into the
 * player's view before the rows reach the list.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { withoutNulls } from '@/framework/helpers/withoutNulls';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { rankChange } from './ClanDrillRecordItem';
import type { TeamRow } from './ClanDrillTeamItem';
import type { BattleRecord } from './drillRecords';
import { shownSide } from './teams';

/** The titles when the attacker won, and when he lost. */
const ATTACKED = [871, 872] as const;
const DEFENDED = [873, 874] as const;
const UNCHANGED = 875;

/** One fight of the records, team by team. */
export class ClanDrillRecordDetailView extends skinned(BaseView, 'ClanDrillRecordDetailViewSkin') {
  override open(record: BattleRecord): void {
    super.open();
    const { isFighter, isWin, isNpc, p, details = [] } = withoutNulls(record);
    // Bouts carry bare template ids, which are wrapped here into the objects that `shownSide`
    // takes; a bout without ids gives an empty team.
    const sideOf = (templates: readonly number[] = [], isRobot = false) =>
      shownSide(
        templates.map((tid) => ({ tid })),
        isRobot,
      );
    // `bout.isWin` means that the attacker won. If the player defended and the attacker lost, both
    // flags are false, they are equal, and the row counts as won. The mask goes by the bout alone
    // and covers the losing side.
    const rows = details.map(
      (bout, index): TeamRow => ({
        id: index + 1,
        isWon: Boolean(isFighter) === Boolean(bout.isWin),
        sides: [
          { ...sideOf(bout.ctid), score: bout.cs ?? 0, isMask: !bout.isWin },
          { ...sideOf(bout.dtid, isNpc), score: bout.ds ?? 0, isMask: bout.isWin },
        ],
      }),
    );
    this.commDlg.textId = (isFighter ? ATTACKED : DEFENDED)[isWin ? 0 : 1];
    this.clans.show(record);
    this.rankLb.textFlow = p ? rankChange(isWin, p) : trRich(UNCHANGED);
    setList(this.list, rows);
  }
}
