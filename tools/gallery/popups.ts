import { DataIdKind } from '@/common/config/DataIdKind';
import { holdings } from '@/common/item/holdings';
import { CommonController } from '@/common/popup/CommonController';
import { stage } from '@/engine/Stage';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseController } from '@/framework/module/BaseController';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';

/** Keeps the player's options while the gallery is open. */
class Options extends BaseController {
  constructor() {
    super(ControllerConst.Setting);
    const chosen = new Set<string>();
    services.hasSetting = (id) => chosen.has(id);
    this.registerFunc(ProtoType.SETTING_SELECT_REQ, (id: string) => void chosen.add(id));
  }
}

/** Lets a page open the common popups as the game does, for a player who has 880 of everything. */
export function offerPopups(): void {
  stage.addChild(LayerManager.UI_Popup, LayerManager.UI_Tips, LayerManager.GUIDE);
  if (App.ControllerManager.isExists(ControllerConst.Common)) return;
  App.ControllerManager.register(ControllerConst.Common, new CommonController());
  App.ControllerManager.register(ControllerConst.Setting, new Options());
  App.readyNotify = true;
  for (const kind of Object.values(DataIdKind)) holdings.counts.set(kind, () => 880);
}
