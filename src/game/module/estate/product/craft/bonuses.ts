/*
 * Works out two additions to a craft's success that come from beyond the craft itself: festivals
 * that have not ended, and the player's sect. Both read their models at the moment of the call, so
 * a later call can give another answer.
 */
import { App } from '@/framework/App';
import { accMul } from '@/framework/helpers/decimals';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { SectsConfig } from '@/game/module/estate/sect/SectsConfig';
import { AnniversaryConfig } from '@/game/module/festival/anniversary/AnniversaryConfig';
import { ThreeYearConfig } from '@/game/module/festival/threeyear/ThreeYearConfig';
import type { CraftKind } from './CraftKind';

const ANNIVERSARIES = [
  [ControllerConst.Anniversary, AnniversaryConfig],
  [ControllerConst.ThreeYear, ThreeYearConfig],
] as const;

/** The percentage points that running anniversaries add to a craft's success. */
export function eventBonus({ settings }: CraftKind): number {
  // Each setting is a fraction and becomes points before the sum: 0.05 and 0.1 running together
  // give 5 + 10 = 15. With nothing running the sum starts and ends at 0.
  return ANNIVERSARIES.filter(([id]) => !App.ControllerManager.getControllerModel(id).isEnd())
    .map(([, { init }]) => accMul(toNumber(init.value(settings.success)), 100))
    .reduce((sum, points) => sum + points, 0);
}

/** What the player's sect adds to a craft; nothing without a sect. */
export function sectBonus({ sectBonus: column }: CraftKind): Numeric | undefined {
  const { lid } = App.ControllerManager.getControllerModel(ControllerConst.Sect);
  return SectsConfig.getBaseData(lid)?.[column];
}
