import { say, type Wording } from '@/common/growth/wording';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import type { LookRow } from './CircleConfig';

/** The middle of a formation's clip. */
const MIDDLE = 384;
/** The one look that is drawn as light. */
const GLOWING = 'fz_mc_water3';

/** A formation that turns under its name. */
export class CircleLook extends skinned(BasePart, 'CircleLookSkin', {
  zoom: 1,
  nameColor: Palette.title,
}) {
  show(row: LookRow | undefined, name: Wording | undefined = row?.name): void {
    say(this.nameLb, name);
    const place = { offsetX: MIDDLE, offsetY: MIDDLE, scale: this.zoom };
    this.scope.redraw(() => {
      if (row)
        this.clip(this.lookGp, row.show, { ...place, blendMode: row.show === GLOWING ? 'add' : 'normal' });
    });
  }
}
