import { App } from '@/framework/App';
import type { Settings } from '@/framework/config/Settings';
import { accMul } from '@/framework/helpers/decimals';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ask } from '@/framework/module/ask';
import { SectsConfig } from '@/game/module/estate/sect/SectsConfig';
import { AnniversaryConfig } from '@/game/module/festival/anniversary/AnniversaryConfig';
import { ProductConfig } from '../ProductConfig';
import type { CraftKind } from './CraftKind';

/** The percentage points that running anniversaries add to a craft's success. */
export function eventBonus({ settings }: CraftKind): number {
  const points = (isOpen: boolean | undefined, table: Settings) =>
    isOpen ? accMul(toNumber(table.value(settings.success)), 100) : 0;
  const runs = (event: { isOpen(): boolean }) => event.isOpen();
  return (
    points(
      App.ControllerManager.getControllerModel(ControllerConst.Anniversary).isRunning(),
      AnniversaryConfig.init,
    ) + points(ask(ControllerConst.ThreeYear, runs), ProductConfig.threeYear)
  );
}

/** What the player's sect adds to a craft; nothing without a sect. */
export function sectBonus({ sectBonus: column }: CraftKind): Numeric | undefined {
  const { lid } = App.ControllerManager.getControllerModel(ControllerConst.Sect);
  return SectsConfig.getBaseData(lid)?.[column];
}
