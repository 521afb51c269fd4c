import type { Rich } from '@/engine/text/Rich';
import type { Numeric } from '@/framework/helpers/rewards';

/** What a mode says of its card in the lists of modes. Picture, description and rewards stand in the table. */
export interface PlayCard {
  /** Below this realm level the card is locked. */
  level?: Numeric;
  /** Before this day of the server's life its button only says so. */
  day?: Numeric;
  enter(): void;
  /** The ids of the help text and of its title. */
  help?: readonly [textId: number, titleId?: number];
  /** The picture of the button to its ranking, and what that and the button to its rewards do. */
  rank?: { picture: string; open(): void };
  openRewards?(): void;
  /** Fills the description of the table. */
  describe?(desc: string): Rich;
  isRed?(): boolean;
  /** The milliseconds for which the player is kept out. They count down beside a grey button. */
  cooldown?(): number;
  /** The button takes no taps, and no time shows. */
  isBarred?(): boolean;
}

/**
 * The cards by `PlayId`; each mode files its own.
 * @filledBy DiGong, tower, ArenaPlus, Crossmacth, Climb, Exorcism, Trial, Warfare, Wjbz, Crusade, Ruins, SwordValley, Xianmo, WorldBoss, FieldBoss, GrandHunt, Empyrean, Battlefield
 */
export const playCards = new Map<number, PlayCard>();
