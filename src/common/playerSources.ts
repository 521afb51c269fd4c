/** What gates and the player's own screens ask of other modules, which fill it in. */
export const playerSources = {
  /** @filledBy Immortal */
  hasAscended: (): boolean => false,
  /** The name of the player's guild; empty without one. @filledBy Legion */
  legionName: (): string => '',
  /** Which of the two privilege cards the player holds. @filledBy OfficialAct */
  cards: (): { month: boolean; forever: boolean } => ({ month: false, forever: false }),
  /** Whether the player has a maid for the time being. @filledBy Maid */
  hasMaid: (): boolean => false,
};
