/** A member's badge, as some channels show it beside names. */
export interface Membership {
  isBlue?: boolean;
  isLuxury?: boolean;
  isYear?: boolean;
  level?: number;
}

/** So many stars of one picture. */
export interface StarGroup {
  str: string;
  num: number;
}

/** What labels and cells show of game modules, which fill it in. */
export const sources = {
  playerName: (): string => '',
  /** The player's own badge. */
  membership: (): Membership => ({}),
  /** The stars of a spirit tool. @filledBy Spirit */
  spiritStars: (_star: number, _flag: boolean): readonly StarGroup[] => [],
};
