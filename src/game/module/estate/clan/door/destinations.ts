/**
 * Derives the names of a destination's pictures and effect from its travel id, so that id 3 gives
 * zm_mc_yy3; only destination 2 has an effect size and offset of its own.
 */
export const ClanTravelId = { hsl: 2, cfl: 3 } as const;

/** How the destinations look, by travel id. */
export const ClanTravelBgSource = (id: number) => `zm_img_yy${id}_png`;
export const ClanTravelNameSource = (id: number) => `zm_fonts_yy${id}_png`;
export const ClanTravelEffectName = (id: number) => `zm_mc_yy${id}`;
export const ClanTravelEffectOffsetY: Readonly<Record<number, number>> = { [ClanTravelId.hsl]: 30 };

export function effectBoxOf(id: number): { width: number; height: number; scale: number } {
  return id === ClanTravelId.hsl
    ? { width: 477, height: 215, scale: 1.25 }
    : { width: 597, height: 330, scale: 1 };
}
