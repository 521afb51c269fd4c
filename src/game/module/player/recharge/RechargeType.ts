/** Kinds of products, the column `type` of the product list. Every other kind is a plain one. */
export const RechargeType = { monthCard: 2, forverCard: 3 } as const;
