/** How the events of the cold season word their end and name their tabs. Each spreads it into its record. */
export const SEASON = { endText: 3377, buttons: { key: 'Icon' } } as const;

/** The same for the look of their main screens, which close without a word. */
export const SEASON_LOOK = { time: { textId: 11661 }, goneText: undefined } as const;
