/*
 * Ties the acupoint module into the game when its controller is constructed. It registers the two
 * screens and the requests that load the levels and raise a single acupoint, and sets how the main
 * screen is reached. The first import is there only for its side effects.
 */
import '@/game/module/growth/shared/components';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { gates } from '@/common/gates';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { AcupointConfig } from './AcupointConfig';
import { AcupointMainView } from './AcupointMainView';
import { AcupointModel } from './AcupointModel';
import { DanTianItem } from './DanTianItem';
import { DanTianTips } from './DanTianTips';

// This runs when the module is loaded, before any controller is constructed, so the component is
// known by name to skins built later.
registerComponents('acupoint', { DanTianItem });

/** Nine acupoints that are raised with items, and the regions of the dantian that rise with them. */
export class AcupointController extends BaseController<AcupointModel> {
  constructor() {
    super(ControllerConst.Acupoint, new AcupointModel());
    this.views(LayerManager.UI_Main, { AcupointMainView, DanTianTips });
    this.requests({
      ACUPOINT_LOAD_REQ: { load: '加载穴位数据完成' },
      ACUPOINT_UP_REQ: { body: (id: number) => ({ id }), repeats: true },
    });
    // The level needed to open the screen comes from the settings, not from code.
    gates.set(ViewConst.AcupointMainView, { level: AcupointConfig.getInitValue('openLv') });
    ViewMapUtils.jumps.set(ViewMapingIndex.AcupointMainView, ViewConst.AcupointMainView);
  }
}
