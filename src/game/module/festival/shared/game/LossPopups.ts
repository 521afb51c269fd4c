import { popBmpLab, pushBmpLab } from '@/common/display/pool';
import { Group } from '@/engine/ui/Group';
import { Field } from './Field';

/** Where the number stands, right of the word before it. */
const NUMBER_X = 65;
const RISE = 40;

/** The hit points that a figure loses, one above the other. Each is as high as this group; the newest is the lowest. */
export class LossPopups extends Group {
  readonly #field = new Field<number>(this);

  show(lost: number): void {
    const field = this.#field;
    for (const earlier of field.things) earlier.pivot.y += this.height;
    const popup = field.add(lost, { x: 0, y: 0 });
    popup.pivot.set(NUMBER_X, 0);
    popup.picture('zqdw_fonts_xl_png').x = NUMBER_X / 2;
    const number = popup.addChild(popBmpLab());
    Object.assign(number, { font: 'zd_fonts_baojsz_fnt', text: `-${lost}`, x: NUMBER_X, verticalCenter: 0 });
    popup.scope.own(() => pushBmpLab(popup.removeChild(number)));
    popup.setSize(0, 0);
    popup.scope
      .tween(popup, { onEnd: () => field.remove(popup) })
      .set({ scale: 0, alpha: 0 })
      .to({ scale: 1, alpha: 1 }, 250)
      .wait(330)
      .to({ y: -RISE, alpha: 0 }, 250);
  }

  clear(): void {
    this.#field.clear();
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.clear();
  }
}
