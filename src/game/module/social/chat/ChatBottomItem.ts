/*
 * Draws one chat message as a line of the bar: the icon of its channel, then its text, with the
 * speaker's name in front when the message has a sender.
 */
import type { ChatMessage } from '@/common/chat/ChatMessage';
import { ChannelType } from '@/common/config/ChannelType';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { ChatConfig } from './ChatConfig';
import { getChatContStr, getMsgContent, isLog } from './chatText';

const SAYS = 9242;

/** A line of the chat bar, behind the mark of its channel. */
export class ChatBottomItem extends skinned(BaseCell<ChatMessage>, 'ChatBotItemSkin') {
  protected override dataChanged(): void {
    const { t, sAct } = this.data;
    const speaker = sAct ? trRich(SAYS, sAct.avo.n) : '';
    // Log messages of every kind share the icon of the LOG channel, so their own `t` isn't looked
    // up.
    this.typeImg.source = ChatConfig.getBaseByChannel(isLog(t) ? ChannelType.LOG : t)?.icon ?? '';
    this.descLab.show(getMsgContent(new Rich(`${speaker}${getChatContStr(this.data, true)}`), ' '));
  }
}
