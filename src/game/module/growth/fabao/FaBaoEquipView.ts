import type { Box } from '@/engine/ui/Box';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { offerFightPosition } from '@/game/module/growth/shared/offerFightPosition';
import type { EquipPosData } from './FaBaoEquipPos';
import type { FaBaoModel } from './FaBaoModel';
import type { FabaoVo } from './FabaoVo';

const POSITIONS = [1, 2, 3, 4];
const COLUMNS = 5;
/** By rows of waiting treasures: the state of the skin, and how high the positions are. */
const ROOM = [
  ['all', 420],
  ['few', 373],
  ['', 276],
] as const;
/** So many treasures show without scrolling. */
const IN_VIEW = 10;

/** The four fight positions, and the treasures that wait for one. */
export class FaBaoEquipView extends skinned(BaseView<FaBaoModel>, 'FaBaoEquipViewSkin') {
  /** The position into which a tapped treasure goes. */
  #chosen = 0;

  override refresh(): void {
    const { model } = this;
    const { idle } = model;
    // The fewer still wait, the more room have the positions.
    const [state, height] = ROOM[Math.min(Math.ceil(idle.length / COLUMNS), ROOM.length - 1)]!;
    this.currentState = state;
    this.posList.items = POSITIONS.map(
      (position): EquipPosData => ({
        position,
        treasure: model.getFaBaoVoByEquipPos(position),
        isOpen: model.getEquipPosUnlock(position),
        isSel: position === this.#chosen,
        height,
      }),
    );
    this.list.items = idle;
    this.scroller.verticalPolicy = idle.length > IN_VIEW ? 'auto' : 'off';
  }

  /** The position at a point of the stage. */
  getIsInEquipPos(x: number, y: number, excluded?: number): number | undefined {
    return POSITIONS.find(
      (position, index) => position !== excluded && covers(this.posList.cellAt(index), x, y),
    );
  }

  getIsInBagPos(x: number, y: number): boolean {
    return covers(this.idleGp, x, y);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.posList, 'itemtap', ({ item: { position, isOpen, isSel } }: ItemTap<EquipPosData>) => {
      this.#chosen = isOpen && !isSel ? position : 0;
      this.refresh();
      if (!isOpen) offerFightPosition(position);
    });
    this.listen(this.list, 'itemtap', ({ item }: ItemTap<FabaoVo>) => {
      if (this.#chosen) this.applyFunc(ProtoType.FABAO_PUTON_REQ, item.tid, this.#chosen);
    });
  }
}

function covers(box: Box | undefined, x: number, y: number): boolean {
  if (!box) return false;
  const point = box.toLocal({ x, y });
  return point.x >= 0 && point.y >= 0 && point.x <= box.width && point.y <= box.height;
}
