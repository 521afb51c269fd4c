/** A place on the field, by its middle. Pictures on the left are mirrored, so that both sides face each other. */
export interface FieldSlot {
  x: number;
  y: number;
  width: number;
  height: number;
  iconSize: number;
  scaleX: number;
  /** Where its numbers float. */
  toastY: number;
}

const NORMAL = { width: 120, height: 140, iconSize: 120, toast: -65 };
const BOSS = { width: 240, height: 240, iconSize: 240, toast: -110 };

function slotAt(left: number, top: number, scaleX: number, { toast: above, ...size } = NORMAL): FieldSlot {
  const y = top + size.height / 2;
  return { ...size, x: left + size.width / 2, y, scaleX, toastY: y + above };
}

/** The slots of the field. Positions 1 to 3 are the front column of a side. */
export const BeastPos: Readonly<Record<string, FieldSlot | undefined>> = {
  boss: slotAt(340, 156, 1, BOSS),
  mypos1: slotAt(156, 45, -1),
  mypos2: slotAt(156, 211, -1),
  mypos3: slotAt(156, 378, -1),
  mypos4: slotAt(18, 45, -1),
  mypos5: slotAt(18, 211, -1),
  mypos6: slotAt(18, 378, -1),
  empos1: slotAt(323, 45, 1),
  empos2: slotAt(323, 211, 1),
  empos3: slotAt(323, 378, 1),
  empos4: slotAt(461, 45, 1),
  empos5: slotAt(461, 211, 1),
  empos6: slotAt(461, 378, 1),
};
