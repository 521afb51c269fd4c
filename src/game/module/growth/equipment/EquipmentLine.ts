import { setShown } from '@/common/display/setShown';
import { say, type Wording } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

export interface Line {
  /** A line is a heading, or a text with a picture before it or a second one behind. */
  heading?: string;
  image?: string;
  left?: Wording;
  right?: Wording;
}

/** A line of what a position adds to its piece. */
export class EquipmentLine extends skinned(BaseCell<Line>, 'EquipmentLineSkin') {
  protected override dataChanged(): void {
    const { heading, image = '', left, right } = this.data;
    this.headingBg.visible = Boolean(heading);
    say(this.headingLb, heading);
    this.img.source = image;
    setShown(this.img, Boolean(image));
    say(this.leftLb, left);
    say(this.rightLb, right);
  }
}
