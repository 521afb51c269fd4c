import type { Container, PointData } from 'pixi.js';
import { stage } from '@/engine/Stage';
import type { Box } from '@/engine/ui/Box';
import { BaseClass } from './BaseClass';

/** Small services for anything that is drawn. */
export class DisplayUtils extends BaseClass {
  /** Where the middle of the object lies on the stage. */
  static getCentrePos(object: Container): PointData {
    const { x, y } = stage.toLocal(centreOf(object), object);
    return { x, y };
  }

  /** Takes the object off its parent, if it has one. */
  removeFromParent(object: Container | null | undefined): void {
    object?.parent?.removeChild(object);
  }
}

/** The middle of an object in its own coordinates; pictures may have an anchor that is not their corner. */
export function centreOf(object: Container): PointData {
  const { anchor } = object as { anchor?: PointData };
  return { x: (0.5 - (anchor?.x ?? 0)) * object.width, y: (0.5 - (anchor?.y ?? 0)) * object.height };
}

/** Lets a part swell, shrink and turn around its middle, whatever size it takes; else it does so from its corner. */
export function growFromMiddle(part: Box): void {
  const centre = () => part.origin.copyFrom(centreOf(part));
  part.on('resize', centre);
  centre();
}
