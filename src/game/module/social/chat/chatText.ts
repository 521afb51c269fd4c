import { type ChatMessage, ChatShowType } from '@/common/chat/ChatMessage';
import { ChannelType } from '@/common/config/ChannelType';
import { LogConfig } from '@/common/log/LogConfig';
import { Rich, rich } from '@/engine/text/Rich';
import { formatTextFlow } from '@/framework/helpers/format';
import { ChatConfig } from './ChatConfig';

const LINE_BREAK = /\r\n?|\n/g;

/** Whether a channel is one of the player's logs, which share a tab. */
export function isLog(channel: number): boolean {
  return channel === ChannelType.DAILY || channel === ChannelType.JOURNAL;
}

/**
 * What a message says; nothing where its template is missing. Only templates and the system's own lines bring markup,
 * never what a player wrote.
 */
export function getChatContStr(message: ChatMessage, isShort = false): Rich {
  const { t, msg, wo, sAct, svo } = message;
  const { tid, fills } = svo ?? {};
  const type = ChatConfig.getShowType(message);
  if (type === ChatShowType.player && !tid) return getMsgContent(rich(msg));
  if (wo) return sAct ? rich(msg) : new Rich(msg ?? '');
  const template = tid && isLog(t) ? LogConfig.getLogById(tid) : ChatConfig.getChatConf(tid);
  const mayShorten = isShort && type !== ChatShowType.player && type !== ChatShowType.share;
  return formatTextFlow((mayShorten && template?.content2) || template?.content, ...(fills ?? []));
}

/** A player's words take no lines of their own: a line break reads as backslash and n, or as what is given. */
export function getMsgContent(text: Rich, lineBreak = '\\n'): Rich {
  return new Rich(text.markup.replace(LINE_BREAK, lineBreak));
}
