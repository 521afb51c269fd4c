import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { TrialModel } from './TrialModel';

/** The state of the trial, for cells. */
export function trialModel(): TrialModel {
  return App.ControllerManager.getControllerModel(ControllerConst.Trial);
}
