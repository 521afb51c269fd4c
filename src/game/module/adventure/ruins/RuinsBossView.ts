/*
 * Shows a boss's name, picture and prize before the player commits. Confirming sends the move to
 * the cell with the given key through RuinsUtil and closes at once, without waiting for a reply.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { RuinsEventRow } from './RuinsConfig';
import { RuinsUtil } from './RuinsUtil';

const PRIZE = 12335;

/** Asks before the player meets a boss. */
export class RuinsBossView extends skinned(BaseView, 'RuinsBossSkin') {
  override open(row: RuinsEventRow, key: string): void {
    super.open(row, key);
    this.commDlg.title = row.name;
    this.iconImg.source = row.icon;
    this.tipLb.textFlow = trRich(PRIZE, row.value);
    this.tap(this.goBtn, () => {
      RuinsUtil.move(key);
      this.closeSelf();
    });
  }
}
