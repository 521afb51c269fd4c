import { LogType } from '@/common/log/LogType';
import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseController } from '@/framework/module/BaseController';
import type { Answer } from '@/framework/module/rows';
import { LayerManager } from '@/framework/view/layers';
import { type LogBody, LogModel } from './LogModel';
import { LogNoticesItem } from './LogNoticesItem';
import { LogNoticesView } from './LogNoticesView';

registerComponents('log', { LogNoticesItem });

/** What has happened to the player, as the server keeps it, and its notices to all. */
export class LogController extends BaseController<LogModel> {
  /** The logs that were asked for, first both that the chat shows. */
  readonly #asked = new Set<number>([LogType.DAILY, LogType.JOURNAL]);

  constructor() {
    super(ControllerConst.Log, new LogModel());
    this.views(LayerManager.UI_Popup, { LogNoticesView });
    this.requests<LogBody>({
      CHAT_LOAD_REQ: {
        load: '加载日志数据完成',
        body: (t: number) => ({ t }),
        silent: true,
        merge: (body, [type]) => {
          this.model.updateData(body);
          if (type) this.model.beginLog(Number(type));
        },
      },
      DEL_NOTICE_RED_DOT_REQ: {
        body: (nid: number) => ({ nid }),
        merge: (body, [noticeId]) => {
          this.model.readNotice(Number(noticeId));
          this.model.updateData(body);
        },
      },
    });
    this.pushes({ CHAT_PUSH: {}, CHAT_NOTCIE_PUSH: {} }, { checked: true });
    this.registerFunc(ProtoType.CHAT_LOAD_REQ, this.#load);
  }

  /** Start-up names no log, and gets the notices with them. After a lost connection all come anew, for open screens. */
  async #load(...types: number[]): Promise<Answer> {
    for (const type of types) this.#asked.add(type);
    const logs = types.length ? types : [...this.#asked];
    const answers = await Promise.all(logs.map((type) => this.send(ProtoType.CHAT_LOAD_REQ, type)));
    return answers.find(({ ok }) => !ok) ?? answers[0]!;
  }
}
