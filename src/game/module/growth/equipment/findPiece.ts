import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { EquipmentModel } from './EquipmentModel';
import { EquipmentVo } from './EquipmentVo';

/** The state of the player's equipment, for parts that have no screen to ask. */
export function equipmentModel(): EquipmentModel {
  return App.ControllerManager.getControllerModel(ControllerConst.Equipment);
}

/** A piece that the player holds, or one that lies in the warehouse. */
export function findPiece(uid: Numeric | null | undefined, isWarehouse = false): EquipmentVo | undefined {
  if (!isWarehouse) return equipmentModel().equipDic[String(uid)];
  const record = App.ControllerManager.getControllerModel(ControllerConst.Warehouse).equipDic[String(uid)];
  return record && new EquipmentVo(record);
}
