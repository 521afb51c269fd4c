import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { LogModel } from './LogModel';
import { LogNoticesItem } from './LogNoticesItem';
import { LogNoticesView } from './LogNoticesView';

registerComponents('log', { LogNoticesItem });

/** What has happened to the player, as the server keeps it, and its notices to all. */
export class LogController extends BaseController<LogModel> {
  constructor() {
    super(ControllerConst.Log, new LogModel());
    this.views(LayerManager.UI_Popup, { LogNoticesView });
    this.requests({
      CHAT_LOAD_REQ: { body: ['t'], silent: true },
      DEL_NOTICE_RED_DOT_REQ: {
        body: ['nid'],
        merge: (body, [noticeId]) => {
          this.model.readNotice(Number(noticeId));
          this.model.updateData(body);
        },
      },
    });
    this.pushes({ CHAT_PUSH: {}, CHAT_NOTCIE_PUSH: {} }, { checked: true });
  }
}
