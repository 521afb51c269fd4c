/** The parts of a role's face; only men have beards. */
export const FaceType = {
  HAIR: 1,
  FACE: 2,
  EYEBROW: 3,
  EYES: 4,
  NOSE: 5,
  MOUTH: 6,
  ORNAMENT: 7,
  BEARD: 8,
} as const;

export const AvaGender = { MALE: 1, FEMALE: 2 } as const;
