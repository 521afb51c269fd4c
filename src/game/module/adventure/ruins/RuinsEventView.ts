/*
 * Offers the event of a cell: the player goes there or, while the model still has skips, passes it
 * over. Both buttons call `RuinsUtil.move` with the cell's key, the skip with an extra 1, and then
 * close. With `hidesClose` neither the close button nor a tap on the background dismisses the
 * popup.
 */
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { RuinsConfig, type RuinsEventRow } from './RuinsConfig';
import type { RuinsModel } from './RuinsModel';
import { RuinsUtil } from './RuinsUtil';

const SKIPS = 12334;
const SKIP = 9237;
const BESIDE_SKIP = 154;

/** Tells what waits on a cell; the player goes there, or skips it. */
export class RuinsEventView extends skinned(BaseView<RuinsModel>, 'RuinsEventSkin') {
  override open(row: RuinsEventRow, key: string, hidesClose = false): void {
    super.open(row, key, hidesClose);
    const maySkip = this.model.skipTimes > 0;
    this.commDlg.setCloseBtnVisible(!hidesClose);
    this.commDlg.setRectBgClick(!hidesClose);
    this.commDlg.title = row.name;
    this.iconImg.source = row.icon;
    this.descLb.textFlow = new Rich(row.text ?? '');
    this.getLb.textFlow = formatTextFlow(row.desc ?? '', row.value);
    this.goBtn.label = row.btnlb;
    // Alone, the button stands in the middle; with the skip button visible it moves 154 off centre
    // to make room.
    this.goBtn.horizontalCenter = maySkip ? BESIDE_SKIP : 0;
    this.skipBtn.label = tr(SKIP).slice(0, 2);
    this.skipBtn.visible = maySkip;
    this.tipLb.textFlow = maySkip ? trRich(SKIPS, RuinsConfig.getInitValue('skip_events')) : '';
    this.tap(this.goBtn, () => {
      RuinsUtil.move(key);
      this.closeSelf();
    });
    this.tap(this.skipBtn, () => {
      // Checked again at the tap, since the count may have changed while the popup was open. With
      // no skips left it just closes.
      if (this.model.skipTimes > 0) RuinsUtil.move(key, 1);
      this.closeSelf();
    });
  }
}
