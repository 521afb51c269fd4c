import { type ChatMessage, ChatShowType } from '@/common/chat/ChatMessage';
import type { AdaptationItem } from '@/common/list/AdaptationList';
import type { Rich } from '@/engine/text/Rich';
import { ChatConfig } from './ChatConfig';
import { getChatContStr, getMsgContent } from './chatText';
import { EmojiLabel } from './EmojiLabel';

export interface ChatRow extends AdaptationItem<ChatMessage> {
  text: Rich;
  look: RowLook;
}

/** How wide the text of a row may be, what the row needs besides, and its skin where that isn't a speaker's. */
interface RowLook {
  width: number;
  extra: number;
  skin?: string;
}

const SPOKEN: RowLook = { width: 430, extra: 66 };
const SYSTEM: RowLook = { width: 570, extra: 20, skin: 'ChatItemCSkin' };
const TIP: RowLook = { ...SYSTEM, skin: 'ChatItemTipSkin' };

const rows = new WeakMap<ChatMessage, ChatRow>();
let ruler: EmojiLabel | undefined;

/** A message as a row of the list. It is measured once. */
export function rowOf(message: ChatMessage): ChatRow {
  const row = rows.get(message) ?? measure(message);
  rows.set(message, row);
  return row;
}

function measure(message: ChatMessage): ChatRow {
  const look = lookOf(message);
  const content = getChatContStr(message);
  const text = look === SPOKEN ? getMsgContent(content) : content;
  ruler ??= Object.assign(new EmojiLabel(), { size: 22, lineSpacing: 6 });
  ruler.maxWidth = look.width;
  ruler.show(text);
  return { itemData: message, text, look, height: ruler.height + look.extra };
}

function lookOf(message: ChatMessage): RowLook {
  const type = ChatConfig.getShowType(message);
  if (type === ChatShowType.tip) return TIP;
  return type === ChatShowType.system || !message.sAct ? SYSTEM : SPOKEN;
}
