/*
 * Connects the spiritual body to the framework: its cells, model, views, requests, push and entry
 * gate. No request or push names a merge of its own, and the model's updateData takes nothing but
 * the id from a body, so progress along the chain rests on that one number.
 */
import { gates } from '@/common/gates';
import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { gateOf } from '@/game/module/growth/shared/gateOf';
import { SpiritualBodyConfig } from './SpiritualBodyConfig';
import { SpiritualBodyMainView } from './SpiritualBodyMainView';
import { SpiritualBodyModel } from './SpiritualBodyModel';
import { SpiritualBodyNode } from './SpiritualBodyNode';
import { SpiritualBodyPreviewRender } from './SpiritualBodyPreviewRender';
import { SpiritualBodyPreviewView } from './SpiritualBodyPreviewView';

// Runs when the module is loaded, so the cells are known by name before a controller is
// constructed.
registerComponents('spiritualbody', { SpiritualBodyNode, SpiritualBodyPreviewRender });

/** The spiritual body: one long chain of acupoints, opened in their order. */
export class SpiritualBodyController extends BaseController<SpiritualBodyModel> {
  constructor() {
    super(ControllerConst.SpiritualBody, new SpiritualBodyModel());
    this.views(LayerManager.UI_Main, { SpiritualBodyMainView, SpiritualBodyPreviewView });
    this.requests({
      SPIRITS_LOAD_REQ: { load: '加载灵体数据完成' },
      SPIRITS_LVUP_REQ: {},
      SPIRITS_ONE_LVUP_REQ: {},
    });
    this.pushes({ SPIRITS_PUSH: {} });
    // The gate is built from the init settings and stored under the id of the frame, not of the
    // page inside it.
    gates.set(ViewConst.SpiritualBodyMainView, gateOf(SpiritualBodyConfig.init));
  }
}
