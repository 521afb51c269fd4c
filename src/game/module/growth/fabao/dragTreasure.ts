import type { Container, PointData } from 'pixi.js';
import type { Box } from '@/engine/ui/Box';
import { makeDraggable } from '@/engine/ui/drag';
import { App } from '@/framework/App';
import { centreOf } from '@/framework/DisplayUtils';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { FaBaoEquipView } from './FaBaoEquipView';
import type { FabaoVo } from './FabaoVo';

/** What a treasure is dragged out of. */
interface TreasureHolder {
  /** What the finger takes hold of, and what is hidden while the treasure is away. */
  handle: Box;
  face: Container;
  treasure(): FabaoVo | undefined;
  /** What a drop at this point of the stage asks the server; nothing beside all targets. */
  drop(screen: FaBaoEquipView, point: PointData, treasure: FabaoVo): (() => unknown) | undefined;
}

/** Lets a finger carry a treasure over the screen of the fight positions, as the floating copy that the screen has. */
export function dragTreasure({ handle, face, treasure, drop }: TreasureHolder): void {
  let drag: { screen: FaBaoEquipView; carried: FabaoVo } | undefined;
  const openScreen = () => App.ViewManager.getOpenView<FaBaoEquipView>(ViewConst.FaBaoEquip);
  const release = () => {
    if (drag) drag.screen.dragItem.visible = false;
    drag = undefined;
  };

  makeDraggable(handle, {
    takes: () => treasure() !== undefined && openScreen()?.dragItem.visible === false,
    dragStart: () => {
      const [screen, carried] = [openScreen(), treasure()];
      if (!screen || !carried) return;
      drag = { screen, carried };
      const copy = Object.assign(screen.dragItem, { data: carried, visible: true });
      // Its picture, not its lines, lies under the finger.
      const middle = screen.toLocal(centreOf(handle), handle);
      copy.position.set(middle.x - copy.width / 2, middle.y - copy.touchGp.height / 2);
      // What is invisible would not hear of the finger any more.
      face.alpha = 0;
    },
    dragMove: (dx, dy) => {
      if (!drag) return;
      drag.screen.dragItem.x += dx;
      drag.screen.dragItem.y += dy;
    },
    dragEnd: async () => {
      if (!drag) return;
      const { screen, carried } = drag;
      const picture = screen.dragItem.touchGp;
      const ask = drop(screen, picture.toGlobal(centreOf(picture)), carried);
      release();
      await ask?.();
      if (!drag) face.alpha = 1;
    },
  });
  handle.on('removedFromStage', () => {
    release();
    face.alpha = 1;
  });
}
