/*
 * Shows a waiting treasure with its icon, name and level, and turns a drop on a fight position
 * into a request to put it on.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { dragTreasure } from './dragTreasure';
import type { FabaoVo } from './FabaoVo';

/** A treasure that can be dragged to a fight position. */
export class FaBaoEquipItem extends skinned(BaseCell<FabaoVo>, 'FaBaoEquipItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    dragTreasure({
      handle: this.touchGp,
      face: this.slot,
      // Read through a function because the drag is set up once, while the cell's data is assigned
      // separately.
      treasure: () => this.data,
      drop: (screen, { x, y }, { tid }) => {
        const position = screen.getIsInEquipPos(x, y);
        // Positions count from 1, so a plain truth test is enough; a drop elsewhere yields
        // undefined and no request.
        return position ? () => applyFunc(ProtoType.FABAO_PUTON_REQ, tid, position) : undefined;
      },
    });
  }

  protected override dataChanged(): void {
    const { base, lv } = this.data;
    this.slot.data = { icon: base?.icon, name: base?.name, note: trRich(735, lv) };
  }
}
