import { type BagIcon, bagIcons } from '@/common/bag/bagIcons';
import { EquipBtnState } from '@/common/bag/EquipBtnState';
import type { GridCell } from '@/common/bag/GridCell';
import { openEquipment } from '@/common/bag/openEquipment';
import { DataIdKind } from '@/common/config/DataIdKind';
import { skinned } from '@/engine/ui/Component';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ask } from '@/framework/module/ask';
import { BasePart } from '@/framework/view/BasePart';

const EMPTY: GridCell = { num: 0, type: DataIdKind.EQUIPMENT };

interface Equipment {
  /** The piece that is worn there, if any. */
  isUpEquipmentByPos(position: number): { uuid: Numeric; tid: number } | undefined;
}

/** A place of the role for equipment, from 1 to 8, with the piece worn there. */
export class EquipSlot extends skinned(BasePart, 'EquipSlotSkin', { position: 0 }) {
  #piece = EMPTY;
  #levels: BagIcon | undefined;

  /** Shows what is worn here now. */
  update(): void {
    const worn = ask(ControllerConst.Equipment, (equipment: Equipment) =>
      equipment.isUpEquipmentByPos(this.position),
    );
    this.#piece = worn ? { ...EMPTY, num: 1, uid: worn.uuid, tid: worn.tid } : EMPTY;
    this.baseImg.source = `bb_img_dj${this.position}_png`;
    this.baseImg.visible = !worn;
    this.eventMode = worn ? 'static' : 'none';

    const Icon = bagIcons.get(DataIdKind.EQUIPMENT);
    if (Icon) {
      this.#levels ??= this.addChild(new Icon());
      this.#levels.show(this.#piece, this.position);
    }
    this.itemIcon.visible = Boolean(worn) && !Icon;
    if (worn) this.itemIcon.update({ i: worn.tid, c: 0 });
    this.itemIcon.showNum(false);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.itemIcon.eventMode = 'none';
    this.listen(this, 'pointertap', () => openEquipment(EquipBtnState.DOWN, this.#piece));
  }
}
