/** The lists of modes, by the column `type` of `playcollection_play`. */
export const PlayType = { LUNHUI: 1, PVP: 2, WMZZ: 3, YMLF: 4 } as const;
