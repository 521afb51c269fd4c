import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { SystemadvItem } from './SystemadvItem';
import { SystemadvMainView } from './SystemadvMainView';

registerComponents('systemadv', { SystemadvItem });

/** The preview of the systems that are still to open. */
export class SystemadvController extends BaseController {
  constructor() {
    super(ControllerConst.Systemadv);
    // It leads to main screens, which would open behind a popup.
    this.views(LayerManager.UI_Main, { SystemadvMainView });
  }
}
