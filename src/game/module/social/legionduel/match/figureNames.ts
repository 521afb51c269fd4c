import { MovieName } from '@/framework/effects/clipNames';

/** The clips of the duel, by what they show. */
export const FigureNames = {
  man: 'orlithnan',
  woman: 'orlithnv',
  knockOut: 'xmdj_mc_jfbz',
  triumph: 'xmdj_mc_lg',
} as const;

export const FIGURE_CLIPS = [FigureNames.man, FigureNames.woman].flatMap((figure) =>
  [MovieName.Stand, MovieName.MOVE, MovieName.ATTACK].map((ending) => figure + ending),
);
