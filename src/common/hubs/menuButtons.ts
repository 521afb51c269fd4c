/** What a module says of its button in the menu below all screens, or in a popup of the menu. */
export interface MenuButton {
  /** What the names of its pictures have in common. */
  picture: string;
  /** The button of the menu in whose popup it stands. */
  popupOf?: number;
  /** The main screen that it leads to. The way is shut while the gate of that screen is. */
  view?: number | (() => number);
  /** It leads there whatever the gate says, which only other ways ask. */
  isAlwaysOpen?: boolean;
  /** The screens on top of which it is lit, if not only that one. */
  litBy?: readonly number[];
  /** Whether a popup shows it to this player; always unless told otherwise. */
  isShown?(): boolean;
  /** Whether something waits behind it. */
  isRed?(): unknown;
}

/**
 * The buttons by `BottomBtnIds`, in whose order a popup shows them; each module files its own.
 * @filledBy Home, Cave, Experience, Legion, Pack, Warehouse, Sect, Clan, Gong, FaBao, Sword, LingBao, Pet, Weapon, Child, Spirit, Circle, God, Lineup
 */
export const menuButtons = new Map<number, MenuButton>();
