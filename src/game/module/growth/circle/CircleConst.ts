/** The elements of a formation; `none` while none is out. */
export const CircleType = { none: 0, metal: 1, wood: 2, water: 3, fire: 4, earth: 5 } as const;

/** The id of the text that names a type. */
export const typeNameOf = (type: number): number => (type === CircleType.none ? 13287 : 13293 + type);
