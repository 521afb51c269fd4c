/** Any other kind of skill is passive. */
export const GodSkillType = { active: 1 } as const;

/** The general quality, which has frame and colour, by the quality of a deity. */
export const GodQualityMap: Readonly<Record<number, number>> = { 1: 4, 2: 7, 3: 10, 4: 13, 5: 16 };

export const GodPieceNum = 6;

/** By position from 1: the rotation of the selection mark, and the corners of the position's triangle in the diagram. */
export const GodPieceParam: Readonly<Record<number, readonly [number, ...Triangle]>> = {
  1: [0, 210, 182, 105, 0, 315, 0],
  2: [60, 210, 182, 315, 0, 420, 182],
  3: [120, 210, 182, 420, 182, 315, 364],
  4: [180, 210, 182, 315, 364, 105, 364],
  5: [240, 210, 182, 105, 364, 0, 182],
  6: [300, 210, 182, 0, 182, 105, 0],
};

type Triangle = [ax: number, ay: number, bx: number, by: number, cx: number, cy: number];
