/*
 * Shows the equipment worn at one position and opens its details on a tap. The owner calls update
 * whenever the equipment may have changed; it reads the equipment model and stores the piece as a
 * grid cell. The tap handler reads that stored cell, so it follows the latest update.
 */
import { type BagIcon, bagIcons } from '@/common/bag/bagIcons';
import { EquipBtnState } from '@/common/bag/EquipBtnState';
import type { GridCell } from '@/common/bag/GridCell';
import { openEquipment } from '@/common/bag/openEquipment';
import { DataIdKind } from '@/common/config/DataIdKind';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BasePart } from '@/framework/view/BasePart';

/**
 * Shared by all empty slots, so it must not be changed in place; a worn piece is spread into a new
 * object.
 */
const EMPTY: GridCell = { num: 0, type: DataIdKind.EQUIPMENT };

/** A place of the role for equipment, from 1 to 8, with the piece worn there. */
export class EquipSlot extends skinned(BasePart, 'EquipSlotSkin', { position: 0 }) {
  #piece = EMPTY;
  #icon: BagIcon | undefined;

  /** Shows what is worn here now. */
  update(): void {
    const equipment = App.ControllerManager.getControllerModel(ControllerConst.Equipment);
    const worn = equipment.isUpEquipmentByPos(this.position);
    this.#piece = worn ? { ...EMPTY, num: 1, uid: worn.uuid, tid: worn.tid } : EMPTY;
    this.baseImg.source = `bb_img_dj${this.position}_png`;
    this.baseImg.visible = !worn;
    // An empty slot takes no pointer events, so a tap never opens the details of EMPTY.
    this.eventMode = worn ? 'static' : 'none';

    const Icon = bagIcons.get(DataIdKind.EQUIPMENT);
    if (Icon) {
      // The icon is created at the first update and reused later, so repeated updates do not stack
      // icons.
      this.#icon ??= this.addChild(new Icon());
      this.#icon.show(this.#piece, this.position);
    }
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this, 'pointertap', () => openEquipment(EquipBtnState.DOWN, this.#piece));
  }
}
