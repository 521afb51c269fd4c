/** Whether tabs stand in a row or in a column. */
export const BtnListDirection = { horizontal: 1, vertical: 2 } as const;

export type BtnListDirection = (typeof BtnListDirection)[keyof typeof BtnListDirection];
