import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';

/** Leads from the list of palaces into the run. */
export function enterMaze(): void {
  App.ViewManager.close(ViewConst.DiGongView);
  App.ViewManager.open(ViewConst.DiGongMapView);
}
