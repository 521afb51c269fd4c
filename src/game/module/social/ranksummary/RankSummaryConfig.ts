/** The pictures that rankings share. */
export const RankSummaryConfig = {
  /** The mark of an office; empty for none. */
  getWefImage: (wef: number | undefined): string => (wef ? `txzz_img_wef${wef}_png` : ''),
};
