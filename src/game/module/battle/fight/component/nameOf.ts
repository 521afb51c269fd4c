import { CommName } from '@/common/label/CommName';
import { Palette } from '@/engine/Palette';
import { Label } from '@/engine/ui/Label';
import type { Fighter } from '../Battle';

/** The id of the units whose names come with the badge of a member. */
const MEMBER = -1;
const COLOUR = 0xfdf8f1;
/** As wide as long names need: in the box of a small figure they would shrink. */
const WIDTH = 200;
const LOOK = { size: 18, stroke: 1, strokeColor: Palette.black, horizontalCenter: 0, width: WIDTH };

/** The name over a unit. */
export function nameOf({ id, name, badge }: Fighter): CommName | Label {
  if (id !== MEMBER) {
    return Object.assign(new Label(), LOOK, {
      textAlign: 'center',
      maxLines: 1,
      bold: true,
      color: COLOUR,
      text: name,
    });
  }
  const widget = Object.assign(new CommName(), LOOK, { textColor: COLOUR });
  widget.setMsg(name, ...badge);
  return widget;
}
