import type { Numeric } from '@/framework/helpers/rewards';
import type { ChatStrip } from '../frame/homePieces';
import type { ChatMessage, Shared } from './ChatMessage';

/** The messages that a mode keeps itself, oldest first. The chat adds to them, takes from them and shows them. */
export interface OwnMessages {
  /** What players say in its channel. */
  crossMsgs?: ChatMessage[];
  /** What the tab of the system shows in a chat that is opened from the mode. */
  systemMsgs?: ChatMessage[];
  /** Both, for its chat bar. */
  cAllMsgs?: ChatMessage[];
}

/** How many messages each of those lists holds; readers show fewer. */
const OWN_KEPT = 200;

/** Adds a message to such a list, and drops the oldest beyond what it holds. */
export function appendOwn(messages: ChatMessage[], message: ChatMessage): void {
  messages.splice(0, messages.push(message) - OWN_KEPT);
}

/** What a mode says of its channel. A channel that needs none of it needs no entry. */
interface ChatChannel {
  /** The realm level below which its tab is locked. */
  level?(): Numeric | undefined;
  /** What the player has contributed; it must reach the chat's setting "cost2" for him to speak. */
  contribution?(): number;
  /** Who isn't a member is asked to join, with a button that does this. */
  membership?: { isMember(): boolean; join(): void };
  /** While it answers true, the mode's chat bar opens nothing and says so. */
  isClosed?(): boolean;
  /** Further channels, whose tabs follow its own in a chat that is opened from this screen. */
  beside?: { viewId: number; channels: readonly number[] };
  messages?(): OwnMessages;
}

/**
 * The channels by `ChannelType`; see `docs/chat.md`.
 * @filledBy Legion, Climb, Wjbz, Xianmo
 */
export const chatChannels = new Map<number, ChatChannel>();

/**
 * Contests whose players talk to each other while they play: what the menu's chat bar shows while the contest's screen
 * is on top.
 * @filledBy Warfare, Wjbz, Crusade, Citywar, NewCityWar, Xianmo, GrandHunt, Battlefield
 */
export const contestChats = new Map<number, Parameters<ChatStrip['update']>>();

/** What a template of a message shares. */
export const ShareType = { legShare: 1, petEquipShare: 2, warfare: 3, newYear: 4, trial: 5 } as const;

/**
 * How a tap on a link goes on: not at all, with the chat closing if the template says so, or first to the template's
 * jump.
 */
export type LinkOutcome = 'refused' | 'done' | 'jump';

/**
 * What a tap on a shared thing does, by `ShareType`.
 * @filledBy Legion, Petequip, Warfare, Newyear
 */
export const chatLinks = new Map<number, (shared: Shared) => LinkOutcome>();

/**
 * Whom a link asks before it leads elsewhere, by the jump id of that mode itself: a link there asks it nothing.
 * @filledBy Xianmo, Battlefield
 */
export const linkGuards = new Map<number, () => boolean>();
