/*
 * Shows the newest two chat messages in a bar and opens the chat from it. Each update both
 * remembers where taps should lead and redraws the lines. A tap on a line opens that line's
 * channel, a tap on the background the remembered one, and both go through the same check for a
 * closed mode.
 */
import type { ChatMessage } from '@/common/chat/ChatMessage';
import { chatChannels } from '@/common/chat/chatChannels';
import { ChannelType } from '@/common/config/ChannelType';
import { wearAnniversary } from '@/common/frame/anniversary';
import type { ChatStrip } from '@/common/frame/homePieces';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { BasePart } from '@/framework/view/BasePart';
import { isLog } from './chatText';

const LINES = 2;
const CLOSED = 3336;

/** The newest lines of the chat, and the way into it. */
export class ChatBottomView extends skinned(BasePart, 'ChatBottomSkin') implements ChatStrip {
  #crossChannel: number | undefined;
  #openByViewId: number | undefined;
  /** The channel that a tap beside the lines opens. */
  #crossChannelType: number = ChannelType.world;

  update(channel?: number, ofTower = false, viewId?: number, openedChannel?: number): void {
    // An argument left out keeps the value of an earlier call: after channel 5 was given once, a
    // plain update still uses 5. Passing undefined therefore can't clear it. `ofTower` isn't
    // remembered and falls back to false.
    this.#crossChannel = channel ?? this.#crossChannel;
    this.#openByViewId = viewId ?? this.#openByViewId;
    this.#crossChannelType = openedChannel ?? this.#crossChannelType;
    const chat = App.ControllerManager.getControllerModel(ControllerConst.Chat);
    setList(this.itemGrp, chat.getNewChatVos(LINES, ofTower, this.#crossChannel !== undefined));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.bgImg, () => this.#open(this.#crossChannelType));
    this.listen(this.itemGrp, 'itemtap', ({ item }: ItemTap) => {
      const { t } = item as ChatMessage;
      // A log message opens the shared LOG channel and passes its own `t` along as the second
      // value.
      if (isLog(t)) this.#open(ChannelType.LOG, t);
      else this.#open(t);
    });
  }

  protected override enterStage(): void {
    super.enterStage();
    this.own(wearAnniversary([[this.bgImg, 'chat_img_jrlt_png', 'znqd_img_ltd_png']]));
  }

  #open(channel: number, log?: number): void {
    const cross = this.#crossChannel;
    // The check asks about the remembered cross channel, whichever line was tapped. A channel
    // without an entry, or whose entry has no `isClosed`, counts as open.
    if (cross !== undefined && chatChannels.get(cross)?.isClosed?.()) toast(CLOSED);
    else App.ViewManager.open(ViewConst.ChatView, channel, log, cross, this.#openByViewId);
  }
}
