import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { EmpyreanConfig } from './EmpyreanConfig';
import type { EmpyreanModel } from './EmpyreanModel';

const IN_PROGRESS = 13989;

/** The state of the crawl, for cells and parts. */
export function crawl(): EmpyreanModel {
  return App.ControllerManager.getControllerModel(ControllerConst.Empyrean);
}

/** Leads back into the crawl in progress if that is what the player means, or tells him where it is. */
export function resumeCrawl(isMeant: boolean): void {
  if (isMeant) App.ViewManager.open(ViewConst.EmpyreanView);
  else toast(IN_PROGRESS, EmpyreanConfig.chapter.get(crawl().cid)?.name);
}
