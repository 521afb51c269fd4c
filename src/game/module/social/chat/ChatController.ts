import { homePieces } from '@/common/frame/homePieces';
import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { FireEventType } from '@/platform/FireEventType';
import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';
import { ChatBottomItem } from './ChatBottomItem';
import { ChatBottomView } from './ChatBottomView';
import { type ChatBody, ChatModel } from './ChatModel';
import { ChatView } from './ChatView';
import { EmojiItem } from './EmojiItem';
import { EmojiLabel } from './EmojiLabel';
import { EmojiPageView } from './EmojiPageView';
import { EmojiView } from './EmojiView';

registerComponents('chat', { ChatBottomItem, EmojiItem, EmojiLabel, EmojiPageView });

/** How channels that check words know a text of the chat from a name. */
const CHAT_SCENE = 2;

/** What players say to each other, and what the system tells them. Modes join in through `chatChannels`. */
export class ChatController extends BaseController<ChatModel> {
  constructor() {
    super(ControllerConst.Chat, new ChatModel());
    this.views(LayerManager.UI_Popup, { ChatView, EmojiView });
    this.requests<ChatBody>({
      TALK_LOAD_REQ: { load: '加载聊天系统信息完成', merge: (body) => this.model.loadChatData(body) },
      TALK_MSG_REQ: {
        body: (channelId: number, content: string) => ({ channelId, content }),
        merge: (_body, [channel]) => this.model.startCooldown(Number(channel)),
        notify: (_body, said) => said,
      },
      TALK_SHARE_REQ: {
        body: (cid: number, tid: number, fill: string[], svo: object) => ({ cid, tid, fill, svo }),
        merge: false,
        notify: false,
      },
    });
    this.pushes<ChatBody>({
      TALK_MSG_PUSH: { checked: true, merge: (body) => this.model.pushChatData(body) },
    });
    this.registerFunc(ProtoType.TALK_MSG_REQ, this.#say);
    homePieces.chat = () => new ChatBottomView();
  }

  /** Where the channel checks words, a text leaves only once it has passed; the channel says why one hasn't. */
  #say(channel: number, text: string): Promise<unknown> {
    const send = () => this.send(ProtoType.TALK_MSG_REQ, channel, text);
    if (!platform.enableFunc(FunctionID.CHECK_WORD)) return send();
    // Who has tapped again meanwhile says it once: with the answer to the first begins the wait for the next.
    const accept = () => {
      if (!this.model.getCooldown(channel)) void send();
    };
    return platform.fireEvent(FireEventType.CHECK_WORD, accept, text, CHAT_SCENE);
  }
}
