import { DataIdKind } from '../common/config/DataIdKind';
import { holdings } from '../common/item/holdings';
import { CommonController } from '../common/popup/CommonController';
import { stage } from '../engine/Stage';
import { App } from '../framework/App';
import { ControllerConst } from '../framework/ids/ControllerConst';
import { LayerManager } from '../framework/view/layers';

/** Lets a page open the common popups as the game does, for a player who has 880 of everything. */
export function offerPopups(): void {
  stage.addChild(LayerManager.UI_Popup, LayerManager.UI_Tips, LayerManager.GUIDE);
  if (App.ControllerManager.isExists(ControllerConst.Common)) return;
  App.ControllerManager.register(ControllerConst.Common, new CommonController());
  App.readyNotify = true;
  for (const kind of Object.values(DataIdKind)) holdings.counts.set(kind, () => 880);
}
