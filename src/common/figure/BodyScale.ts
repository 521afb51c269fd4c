/** How large a role's figure stands on a screen. */
export const BodyScale = {
  BIG: { MALE: 0.6, FEMALE: 0.6 },
} as const;
