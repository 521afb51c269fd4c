import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { GridCell } from './GridCell';

/** Opens the details of a piece of equipment; one that is worn lies in no place. */
export function openEquipment(state: number, { uid, isWarehouse }: GridCell, place?: number): void {
  if (place === undefined) App.ViewManager.open(ViewConst.EquipmentDetail, state, { uid });
  else App.ViewManager.open(ViewConst.EquipmentDetail, state, { uid, cid: place }, isWarehouse);
}
