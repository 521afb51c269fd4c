/** Help texts that code knows by name; other screens ask for theirs by number. */
export const TipsHelpID = { LegionDemons: 4, LegionGongXiu: 6, LegionDuel: 1717 } as const;
