/** The qualities that code knows by their colour. */
export const Quas = { PUP: 7, ORG: 10, RED: 13 } as const;
