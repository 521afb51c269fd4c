import type { KeyframeRow } from '@/engine/motion/playKeyframes';
import type { ResultTitleData } from './ResultTitle';

export interface ResultLook extends ResultTitleData {
  /** The picture behind the texts. */
  band: string;
  /** The words that ask for a tap. */
  hint: string;
}

/** How the ends of a fight look, and rewards that come without one. */
export const resultLooks = {
  victory: {
    word: 'com_fonts_sl_png',
    light: 'succeed_title',
    sides: 'succeed_flower',
    band: 'com_img_sld_png',
    hint: 'com_fonts_djgb_png',
  },
  defeat: {
    word: 'com_fonts_sb_png',
    light: 'fail_title',
    sides: 'fail_leaf',
    band: 'com_fonts_sbd_png',
    hint: 'com_fonts_djgb1_png',
  },
  draw: { word: 'com_fonts_pj_png', band: 'com_fonts_pjd_png', hint: 'com_fonts_djgb3_png' },
  plain: {
    word: 'com_fonts_gdjl_png',
    light: 'succeed_title',
    band: 'com_img_hdjld_png',
    hint: 'com_fonts_djgb_png',
  },
} satisfies Record<string, ResultLook>;

/** Behind a draw: circles that spread on water one after another, and mist that parts to both sides. */
export const drawMotion = [
  [0, { alpha: 0, scale: 1 }, [530, { alpha: 1, scale: 1.75 }], [800, { alpha: 0, scale: 2.5 }], 930],
  [1, { alpha: 0, scale: 1 }, 600, [600, { alpha: 1, scale: 1.75 }], [600, { alpha: 0, scale: 2.5 }], 460],
  [2, { alpha: 0, scale: 1 }, 1260, [600, { alpha: 1, scale: 1.75 }], [400, { alpha: 0, scale: 2.5 }]],
  [3, { alpha: 0, scale: 1 }, 1260, [1000, { alpha: 1, scale: 1.75 }]],
  [4, { alpha: 1, scale: 1.75 }, [600, { alpha: 0, scale: 2.5 }]],
  ...[1, -1].flatMap((side, index): KeyframeRow[] => [
    [5 + index * 3, { alpha: 0, scale: 0.85, x: 0 }, [3000, { alpha: 0.8, scale: 0.93, x: 85 * side }]],
    [6 + index * 3, { alpha: 0.8, scale: 0.93, x: 85 * side }, [3000, { scale: 1.01, x: 194 * side }]],
    [
      7 + index * 3,
      { alpha: 0.8, scale: 1.01, x: 194 * side },
      [3000, { alpha: 0, scale: 0.93, x: 285 * side }],
    ],
  ]),
] satisfies KeyframeRow[];
