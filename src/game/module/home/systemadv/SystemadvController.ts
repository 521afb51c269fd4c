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
    this.views(LayerManager.UI_Popup, { SystemadvMainView });
  }
}
