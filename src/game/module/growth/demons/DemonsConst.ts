import { ViewConst } from '@/framework/ids/ViewConst';

/** The tabs that `DemonsView` opens with: the trial against the inner demon, and the tempering. */
export const DemonsViewType = { heart: ViewConst.DemonsHeartView, meat: ViewConst.DemonsMeatView } as const;
