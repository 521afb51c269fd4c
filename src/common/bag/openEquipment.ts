import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { openItemDetail } from '../item/openItemDetail';
import type { GridCell } from './GridCell';

/** Opens the details of a piece of equipment; while there is no screen for them, those of its item. */
export function openEquipment(state: number, { tid, uid, isWarehouse }: GridCell, place?: number): void {
  if (!App.ViewManager.isRegistered(ViewConst.EquipmentDetail)) openItemDetail({ k: Number(tid), v: 1 });
  else if (place === undefined) App.ViewManager.open(ViewConst.EquipmentDetail, state, { uid });
  else App.ViewManager.open(ViewConst.EquipmentDetail, state, { uid, cid: place }, isWarehouse);
}
