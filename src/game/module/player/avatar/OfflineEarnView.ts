/*
 * Fills a dialog with the resources gained or lost offline. Opening it takes the report from the
 * avatar controller's model, lets `earnings` turn it into amounts by item id, and writes one line
 * of the skin for each entry of `LINES`. The dialog's own close handler and the OK button share
 * one function, so both ways out lead on to the same guide check.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { getResourcesStr } from '@/framework/helpers/numberText';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { earnings } from './earnings';

const TITLE = 6043;
const LINE = 6042;

/** The line of the skin for each resource. */
const LINES = {
  expLine: ItemIds.exp,
  spiritLine: ItemIds.Spirit,
  prestigeLine: ItemIds.prestige,
  contributeLine: ItemIds.contribute,
  virLine: ItemIds.vir,
  eviLine: ItemIds.evi,
  stoneLine: ItemIds.stone,
  foodLine: ItemIds.food,
  woodLine: ItemIds.wood,
  ironLine: ItemIds.iron,
} as const;

/** What the role gained and lost while the player was away. */
export class OfflineEarnView extends skinned(BaseView, 'OfflineEarnSkin') {
  override open(): void {
    super.open();
    const report = App.ControllerManager.getControllerModel(ControllerConst.Avatar).offLineEarnData;
    const amounts = earnings(report);
    for (const [name, itemId] of Object.entries(LINES)) {
      // A resource without an amount counts as 0, so its line is still filled in and is dimmed
      // below.
      const amount = amounts.get(itemId) ?? 0;
      const line = this[name as keyof typeof LINES];
      line.initItem(itemId, trRich(LINE, ItemConfig.getItemName(itemId), getResourcesStr(amount)), true);
      // What has changed stands out.
      line.alpha = amount ? 1 : 0.45;
    }
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.title = tr(TITLE);
    const close = () => {
      this.closeSelf();
      // The view closes itself before the check, which runs on a first login and is skipped
      // otherwise.
      if (AvatarUtil.isFirstLogin()) AvatarUtil.checkOpenGuide(false, true);
    };
    this.commDlg.setCloseHandler(close);
    this.tap(this.okBtn, close);
  }
}
