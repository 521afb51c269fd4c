import { type ChatMessage, ChatShowType } from '@/common/chat/ChatMessage';
import { appendOwn, chatChannels, type OwnMessages } from '@/common/chat/chatChannels';
import { ChannelType } from '@/common/config/ChannelType';
import type { LogRecord } from '@/common/log/LogScroller';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { ChatConfig } from './ChatConfig';
import { isLog } from './chatText';

export interface ChatBody {
  msgs?: readonly ChatMessage[];
  /** The ids of messages that are taken away. */
  rids?: readonly number[];
}

/**
 * Every message since the login. They are kept by channel and in their order, and a sender's messages share one record
 * of him, so that a new line costs the same however many came before.
 */
export class ChatModel extends BaseModel {
  readonly #channels = new Map<number, ChatMessage[]>();
  readonly #senders = new Map<number, NonNullable<ChatMessage['sAct']>>();
  readonly #cooldowns = new Map<number, Countdown>();
  readonly #logLines = new WeakMap<LogRecord, ChatMessage>();

  loadChatData({ msgs }: ChatBody): void {
    this.#channels.clear();
    this.#senders.clear();
    for (const message of msgs ?? []) this.#keep(message);
  }

  pushChatData({ msgs, rids }: ChatBody): void {
    for (const message of msgs ?? []) this.addChatVo(message);
    if (rids?.length) this.removeChatByIds(rids);
  }

  addChatVo(message: ChatMessage): void {
    const { sAct } = message;
    const own = sAct && ownMessages(message.t);
    if (!own) {
      this.#keep(message);
      return;
    }
    own.crossMsgs ??= [];
    for (const earlier of own.crossMsgs) if (earlier.sAct?.avo.id === sAct.avo.id) earlier.sAct = sAct;
    appendOwn(own.crossMsgs, message);
    // The mode makes that list when its messages are loaded; begun here, it would lack what was said before.
    if (own.cAllMsgs) appendOwn(own.cAllMsgs, message);
  }

  removeChatByIds(ids: readonly number[]): void {
    const stays = ({ id }: ChatMessage) => id === undefined || !ids.includes(id);
    for (const [channel, messages] of this.#channels) this.#channels.set(channel, messages.filter(stays));
    for (const channel of chatChannels.keys()) {
      const own = ownMessages(channel);
      if (own?.crossMsgs) own.crossMsgs = own.crossMsgs.filter(stays);
      if (own?.cAllMsgs) own.cAllMsgs = own.cAllMsgs.filter(stays);
    }
  }

  /** What a channel shows, oldest first. */
  getChatDatas(channel: number): ChatMessage[] {
    if (isLog(channel)) {
      const records = App.ControllerManager.getControllerModel(ControllerConst.Log).allLogDic[channel] ?? [];
      return records.map((record) => this.#lineOf(channel, record)).sort(byTime);
    }
    const own = ownMessages(channel);
    const messages = own ? own.crossMsgs : this.#channels.get(channel);
    return last(messages, toNumber(ChatConfig.getBaseByChannel(channel)?.recordcount)).sort(byTime);
  }

  /** The newest lines of all channels for a chat bar, or those of the tower; oldest first. */
  getNewChatVos(count: number, ofTower = false, withCross = false): ChatMessage[] {
    const isShown = (channel: number) =>
      withCross || !toNumber(ChatConfig.getBaseByChannel(channel)?.iscross);
    const newest = ofTower
      ? (ownMessages(ChannelType.climb)?.cAllMsgs ?? [])
      : [...this.#channels.values()].flatMap((messages) => last(messages, count));
    return last(newest.filter(({ t }) => isShown(t)).sort(byTime), count);
  }

  /** The player has spoken in a channel, and must wait for its whole seconds. */
  startCooldown(channel: number): void {
    const milliseconds = toNumber(ChatConfig.getBaseByChannel(channel)?.needtime);
    this.#cooldowns.set(channel, new Countdown(Math.floor(milliseconds / 1000)));
  }

  /** The seconds until the player may speak there again. */
  getCooldown(channel: number): number {
    return this.#cooldowns.get(channel)?.seconds() ?? 0;
  }

  #keep(message: ChatMessage): void {
    const { t, sAct } = message;
    if (sAct) {
      message.sAct = Object.assign(this.#senders.get(sAct.avo.id) ?? {}, sAct);
      this.#senders.set(sAct.avo.id, message.sAct);
    }
    const messages = this.#channels.get(t) ?? [];
    this.#channels.set(t, messages);
    messages.splice(messages.findLastIndex((earlier) => byTime(earlier, message) <= 0) + 1, 0, message);
  }

  /** A record of a log stays the same message, so that a list knows it again. */
  #lineOf(channel: number, record: LogRecord): ChatMessage {
    const { tid, fills, st = 0 } = record;
    const line = this.#logLines.get(record) ?? {
      t: channel,
      d: ChatShowType.system,
      st,
      svo: { tid, fills },
    };
    this.#logLines.set(record, line);
    return line;
  }
}

/** The lists of a channel whose mode keeps them itself. */
export function ownMessages(channel: number | undefined): OwnMessages | undefined {
  return channel === undefined ? undefined : chatChannels.get(channel)?.messages?.();
}

function byTime(one: ChatMessage, other: ChatMessage): number {
  return one.st - other.st || (one.id ?? 0) - (other.id ?? 0);
}

function last(messages: readonly ChatMessage[] | undefined = [], count: number): ChatMessage[] {
  return messages.slice(Math.max(0, messages.length - count));
}
