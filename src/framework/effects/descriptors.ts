/** Tells the clip of a highlight and its sizes in points. */
export interface EffectDescriptor {
  readonly mc: string;
  /** The size of the clip's frames. */
  readonly width: number;
  readonly height: number;
  /** The area in the middle that the light runs around: it is stretched over what is highlighted. */
  readonly innerWidth?: number;
  readonly innerHeight?: number;
  /** The size of what is highlighted, where it isn't the target's own. */
  readonly conWidth?: number;
  readonly conHeight?: number;
}

const effect = (
  mc: string,
  [width, height]: [number, number],
  [innerWidth, innerHeight]: [number?, number?] = [],
): EffectDescriptor => ({ mc, width, height, innerWidth, innerHeight });

export const lengBtnEff = effect('lengBtnEff', [124, 127]);
/** A small entry, tab or icon has something to claim. */
export const jyan_mc_tx = effect('jyan_mc_tx', [165, 155]);
/** A button has something to claim or do. */
export const fatxan_mc_txtx = effect('fatxan_mc_txtx', [150, 150], [98, 98]);
/** A round button has something to do. */
export const yuanBtnEff = effect('yuanBtnEff', [144, 144]);
export const buttonEff = effect('buttonEff', [229, 107], [158, 50]);
/** An item of quality 10 to 12. */
export const wdsg_huswpk = effect('wdsg_huswpk', [180, 180], [85, 85]);
/** An item of quality 13 to 18. */
export const wdsg_hsswpk = effect('wdsg_hsswpk', [180, 180], [85, 85]);
export const lc_mc_txgx = effect('lc_mc_txgx', [140, 140], [100, 100]);
export const cztx_mc_hsbk = effect('cztx_mc_hsbk', [140, 140]);
export const cztx_mc_jsbk = effect('cztx_mc_jsbk', [140, 140]);
export const xztx_mc_fag = effect('xztx_mc_fag', [250, 260]);
export const tjan_mc_bktx = effect('tjan_mc_bktx', [150, 150]);
export const valuables_mc_bx = effect('valuables_bx', [150, 130]);
export const ghxc_mc_rkd = effect('ghxc_mc_rkd', [150, 150]);
export const ghxc_mc_lggq = effect('ghxc_mc_lggq', [191, 173]);
