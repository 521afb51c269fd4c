import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { BeastActModel } from './BeastActModel';
import type { BeastModel } from './BeastModel';

/** The workshop's state, which the play modes read their beasts from. */
export function workshop(): BeastModel {
  return App.ControllerManager.getControllerModel(ControllerConst.Beast);
}

/** The state of trial, duel and exploration. */
export function playModes(): BeastActModel {
  return App.ControllerManager.getControllerModel(ControllerConst.BeastAct);
}
