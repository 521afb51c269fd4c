import { ClanDiscipleNameColor } from '../ClanConst';

/** The team that goes with the player's cars, and the one that stops those of others. */
export const ClanEscortType = { escort: 1, stop: 2 } as const;

export const ClanEscortRefreshType = { ordinary: 1, special: 2 } as const;

/** The positions of a team. */
export const ClanEscortTransPos: readonly number[] = [1, 2, 3, 4, 5];

/** How cars look, from the first quality. */
const QUALITIES = [1, 2, 3, 4, 5];
export const ClanEscortEffectList = QUALITIES.map((quality) => `zmhs_mc_che${quality}`);
export const ClanEscortNameImgList = QUALITIES.map((quality) => `zmhs_fonts_che${quality}_png`);
export const ClanEscortCarImgList = QUALITIES.map((quality) => `zmhs_img_che${quality}_png`);
export const ClanEscortNameColor = ClanDiscipleNameColor;
