import type { Container } from 'pixi.js';
import { type Constraints, isBox } from '../ui/Box';

/**
 * What a layout constraint that isn't set would have to be for its box to stay where it is, so that a tween can
 * start from there. 0 for any other value that an object lacks.
 */
export function currentValue(target: object, key: string): number {
  const box = target as Container;
  const { parent } = box;
  if (!parent || !isBox(box)) return 0;
  if (isBox(parent)) parent.validateNow();
  const { x, y } = box;
  box.moveTo(0, 0);
  const left = x - box.x;
  const top = y - box.y;
  box.position.set(x, y);
  const room = box.room();
  const values: Constraints = {
    left,
    top,
    right: parent.width - left - room.width,
    bottom: parent.height - top - room.height,
    horizontalCenter: left + (room.width - parent.width) / 2,
    verticalCenter: top + (room.height - parent.height) / 2,
    percentWidth: (room.width / parent.width) * 100,
    percentHeight: (room.height / parent.height) * 100,
  };
  return values[key as keyof Constraints] ?? 0;
}
