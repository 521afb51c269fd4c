/*
 * Fills a dialog from the record that it is opened with: the texts as given, and an icon with text
 * for each entry of the cost. The build button runs the record's handler, if it has one, and
 * closes the dialog.
 */
import { IconText } from '@/common/label/IconText';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import type { BuildTipRecord } from './CaveConst';

/** Tells what a building is for and what it takes, and builds it. */
export class CaveTips extends skinned(BaseView, 'CaveTipsSkin') {
  override open(record: BuildTipRecord): void {
    super.open(record);
    this.commDlg.title = record.btnStr;
    this.contentLb.textFlow = record.content;
    this.lvLb.textFlow = record.lvUnlock;
    this.costLb.textFlow = record.cost;
    for (const { icon, text } of record.costData) {
      const cost = this.iconTextsGrp.addChild(
        Object.assign(new IconText(), { lbSize: 24, lbColor: Palette.text }),
      );
      cost.initData(icon, text);
      // The rows are created at each opening, so their destruction is registered along with them.
      this.own(() => cost.destroy({ children: true }));
    }
    this.tap(this.buildBtn, () => {
      record.handler?.();
      this.closeSelf();
    });
  }
}
