import type { FullDlg } from '@/common/frame/FullDlg';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { applyFunc } from '@/framework/module/applyFunc';
import type { ArgumentsOf, Callable } from '@/framework/module/functionTypes';
import type { BaseView } from '@/framework/view/BaseView';

/** "… is short", and the texts of held and needed: enough, short. */
export const SHORT_OF = 6075;
export const HELD_AND_NEEDED = { i18id1: 12299, i18id2: 12297 };

export const clanModel = () => App.ControllerManager.getControllerModel(ControllerConst.Clan);

export const escortModel = () => App.ControllerManager.getControllerModel(ControllerConst.ClanEscort);
export const drillModel = () => App.ControllerManager.getControllerModel(ControllerConst.ClanPVP);

/** Sends a request and closes the popup without waiting for the reply. */
export function askAndClose<Id extends number>(
  popup: BaseView,
  request: Callable<Id>,
  ...args: ArgumentsOf<Id>
): void {
  applyFunc<Id>(request, ...args);
  popup.closeSelf();
}

/** Lets the bars show three resources and mark the button of a screen. */
export function showBars(frame: FullDlg, viewId: number, itemIds: readonly number[]): void {
  frame.addHomeHeadIds(itemIds);
  frame.addHomeBottomIds(viewId);
}

/** The picture of a level of the clan. */
export function levelBadge(lv: number): string {
  return lv ? `zmdj_${lv}_png` : '';
}
