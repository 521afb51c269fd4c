import { functionIds } from '@/framework/ids/functionIds';

/** The buildings of the cave. */
export const BuildId = { DAN: 1, FORGE: 2, LIBRARY: 3, WINE: 4, LOVER: 5 } as const;

/** The states of a run: it goes on, has left nothing, has left a product. `STOP` and `GET` are also sent to end it. */
export const AlchemyVoOpt = { REFINING: 0, OK: 1, GET: 2, STOP: 3 } as const;

/** What the server is asked to settle: a run or a year of research, of either craft. */
export const LianDanQi = { liandan: 1, liandanZY: 2, lianqi: 3, lianqiZY: 4 } as const;

/** The kinds of stoves. The same numbers tell the pickers their craft. */
export const Furnace = { MEDICINESTOVE: 1, HEATER: 2 } as const;

export const BookTab = { ALL: 0, THEOTY: 1, BIOGRAPHY: 2, EXPERIENCE: 3, SENTIMENT: 4 } as const;

/** The states of a book that the player holds. */
export const BookState = { IDLE: 0, READING: 1, STAGE_DONE: 2 } as const;

export const WineType = { normal: 1, super: 2 } as const;

/** What is notified besides replies. */
export const ProductConst = functionIds(['REFRESH_BOOK']);

/** Choose the recipe, or the drawing, of the next run. */
export const DanFangConst = functionIds(['ITEM_ID', 'LQ_ITEM_ID']);
