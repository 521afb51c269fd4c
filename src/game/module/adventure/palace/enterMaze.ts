import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';

/** Leads from the list of palaces into the run, unless the player has left that list before the reply. */
export function enterMaze(): void {
  if (!App.ViewManager.isMainScreen(ViewConst.DiGongView)) return;
  App.ViewManager.close(ViewConst.DiGongView);
  App.ViewManager.open(ViewConst.DiGongMapView);
}
