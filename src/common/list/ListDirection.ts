/** The axis along which a list scrolls. */
export const ListDirection = { vertical: 1, horizontal: 2 } as const;

export type ListDirection = (typeof ListDirection)[keyof typeof ListDirection];
