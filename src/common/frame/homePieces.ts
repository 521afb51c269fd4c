import type { Box } from '@/engine/ui/Box';

/** A piece of the home screen that another module brings. It shows or hides itself, and does what its taps are for. */
export interface HomePiece extends Box {
  /** Its module's state has changed. */
  update(): void;
}

/** The two newest messages of a chat channel; a tap opens the chat. */
export interface ChatStrip extends Box {
  /** The channel is one of `ChannelType`. What is left out stays as it was. */
  update(channel?: number, ofTower?: boolean, viewId?: number, openedChannel?: number): void;
}

/** How each piece is made, for every opening anew: `homePieces.mainTask = () => new MainTaskItem()`. */
export const homePieces = {
  /** The quest at hand, 380 points wide and 66 high, above the main button. */
  mainTask: (): HomePiece | undefined => undefined,
  /** Who wants to tell the player a story. @filledBy Story */
  story: (): HomePiece | undefined => undefined,
  /** A wedding invitation. @filledBy Marriage */
  wedding: (): HomePiece | undefined => undefined,
  /** Above the main button, and above the menu during contests. @filledBy Chat */
  chat: (): ChatStrip | undefined => undefined,
};

/** What modules do at every opening of the home screen, by `ControllerConst`: mostly open or close an offer. */
export const homeGreetings = new Map<number, () => void>();
