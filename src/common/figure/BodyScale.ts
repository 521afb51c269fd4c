/** How large a role's figure stands on a screen. */
export const BodyScale = {
  BIG: { MALE: 0.6, FEMALE: 0.6 },
  MIDDLE: { MALE: 0.45, FEMALE: 0.45 },
} as const;
