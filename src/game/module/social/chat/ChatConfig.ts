import { type ChatMessage, ChatShowType } from '@/common/chat/ChatMessage';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';

export interface ChannelRow {
  /** How many of the newest messages it shows. */
  recordcount: Numeric;
  /** The milliseconds between two messages of a player, and how long one may be. */
  needtime?: Numeric;
  maxchar?: Numeric;
  /** Its name, what its empty input says, and its mark in the chat bar. */
  describe: string;
  test?: string;
  icon?: string;
  /** It reaches across servers. */
  iscross?: Numeric;
}

export interface TemplateRow {
  content: string;
  /** A shorter text for the chat bar. */
  content2?: string;
  showtype?: Numeric;
  /** The event that must still run for a tap. */
  actid?: Numeric;
  /** One of `ShareType`. */
  type?: Numeric;
  jump?: Numeric;
  /** A tap closes the chat. */
  isclose?: Numeric;
}

export interface EmojiRow {
  /** Its name of two characters. */
  name_chi: string;
  imgname: string;
  orid: Numeric;
}

export class ChatConfig extends BaseConfig {
  static readonly init = new Settings('talk_init');
  static readonly base = new Table<ChannelRow>('talk_base');
  static readonly notice = new Table<TemplateRow>('talk_notice');
  static readonly share = new Table<TemplateRow>('talk_share');
  static readonly emoji = new Table<EmojiRow>('chat_emoji');

  static getBaseByChannel(channel: number): ChannelRow | undefined {
    return this.base.get(channel);
  }

  static getChatConf(tid: number | undefined): TemplateRow | undefined {
    return this.notice.get(tid) ?? this.share.get(tid);
  }

  /** All emoji in the order of the picker. */
  static getEmojis(): EmojiRow[] {
    return [...this.emoji.rows].sort((one, other) => toNumber(one.orid) - toNumber(other.orid));
  }

  static getEmojiData(name: string): EmojiRow | undefined {
    return this.emoji.find({ name_chi: name });
  }

  /** One of `ChatShowType`. */
  static getShowType({ d, wo, svo }: ChatMessage): number {
    if (d) return d;
    if (wo) return ChatShowType.system;
    if (!svo?.tid) return ChatShowType.player;
    return toNumber(this.getChatConf(svo.tid)?.showtype) || ChatShowType.system;
  }
}
