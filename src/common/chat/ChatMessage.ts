import type { Numeric } from '@/framework/helpers/rewards';
import type { Look } from '../figure/look';

/** How a message is drawn: as somebody's words in the first three, else as a line of the system or a tip. */
export const ChatShowType = { player: 1, share: 2, CroServer: 3, system: 4, tip: 5 } as const;

/** The template of a message, and what it shares. */
export interface Shared {
  tid?: number;
  fills?: readonly Numeric[] | null;
  /** A guild, a piece of a pet's equipment, a team of the camp war. */
  lid?: number;
  pevo?: object;
  wvo?: { uid: number | string };
  /** A team of the trial, and its stage. */
  tvo?: { uid: number | string; cid: number };
}

interface ChatSender extends Look {
  id: number;
  /** The realm level. */
  l?: number;
  /** The badges of a member. */
  isb?: boolean;
  iss?: boolean;
  isy?: boolean;
  blv?: number;
}

export interface ChatMessage {
  /** Lines of logs have none. */
  id?: number;
  /** The channel, one of `ChannelType`. */
  t: number;
  /** When it was sent, in seconds. */
  st: number;
  /** Emoji stand in it as `@name#`, with the `name_chi` of their row. */
  msg?: string;
  /** A line of the system whose whole text is `msg`. */
  wo?: number | boolean;
  svo?: Shared;
  sAct?: { avo: ChatSender };
  /** One of `ChatShowType`; worked out from the rest where it is missing. */
  d?: number;
}
