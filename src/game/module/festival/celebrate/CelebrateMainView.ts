/*
 * Opens the tabs and then notes the visit, which ends the glow that waits for a first look at the
 * celebration.
 */
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { setJoined } from './CelebrateEvent';

export class CelebrateMainView extends TabbedActivityView {
  override open(...args: number[]): void {
    super.open(...args);
    setJoined(App.ControllerManager.getControllerModel(ControllerConst.Celebrate), 'main');
  }
}
