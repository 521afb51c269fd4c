import { LogType } from '@/common/log/LogType';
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
      // The notices come with every log; start-up asks for that of the day.
      CHAT_LOAD_REQ: { load: '加载日志数据完成', body: (t: number = LogType.DAILY) => ({ t }), silent: true },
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
