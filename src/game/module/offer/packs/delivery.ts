/** What `bom` says of a purchase: it went into the bag, or by mail. */
export const Delivered = { toBag: 1, byMail: 2 } as const;
