/*
 * Draws one fight position from the EquipPosData that FaBaoEquipView builds, and turns a drag of
 * its treasure into a request. Nothing is changed locally on a drop.
 */
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { dragTreasure } from './dragTreasure';
import type { FabaoVo } from './FabaoVo';

export interface EquipPosData {
  position: number;
  treasure: FabaoVo | undefined;
  isOpen: boolean;
  isSel: boolean;
  height: number;
}

/**
 * The lowest height that FaBaoEquipView hands out; its two larger ones, 373 and 420, switch the
 * skin to its tall state.
 */
const LOW = 276;

/** The texts of the rounds in which the positions act. */
const ROUNDS = [726, 727, 728, 729];

/** A fight position. Its treasure can be dragged to another one, or back to the list. */
export class FaBaoEquipPos extends skinned(BaseCell<EquipPosData>, 'FaBaoEquipPosSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    dragTreasure({
      handle: this.touchGp,
      face: this.figure,
      treasure: () => this.data.treasure,
      drop: (screen, { x, y }) => {
        const { position } = this.data;
        // The list is tested first, so it wins where both areas would match.
        if (screen.getIsInBagPos(x, y)) return () => applyFunc(ProtoType.FABAO_TAKEOFF_REQ, position);
        // Its own position is excluded, so letting go of the treasure where it started sends
        // nothing.
        const other = screen.getIsInEquipPos(x, y, position);
        return other ? () => applyFunc(ProtoType.FABAO_MOVE_REQ, position, other) : undefined;
      },
    });
  }

  protected override dataChanged(): void {
    const { position, treasure, isOpen, isSel, height } = this.data;
    this.height = height;
    this.currentState = height > LOW ? 'tall' : '';
    // Positions start at 1 and the array at 0: position 1 shows text 726.
    say(this.roundLb, ROUNDS[position - 1]);
    say(this.nameLb, treasure ? trRich(731, treasure.getFaBaoName()) : 730);
    this.figure.show(treasure);
    this.lockGp.visible = !isOpen;
    this.selRect.visible = isSel;
  }
}
