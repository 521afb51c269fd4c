/** The shops that the exchange popup shows; their modules enter them in `exchangeShops`. */
export const ExchangeType = { FISHING: 1, YINLING: 2, beastJDC: 3, beastSJY: 4, TgslAct: 5 } as const;
