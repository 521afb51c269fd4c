import { popBmpLab, pushBmpLab } from '@/common/display/pool';
import { resources } from '@/engine/loader/resources';
import { Group } from '@/engine/ui/Group';
import { Field } from './Field';

/** Where the number stands, right of the word before it. */
const NUMBER_X = 65;
const RISE = 40;
const DIGITS = 'zd_fonts_baojsz_fnt';

/** The hit points that a figure loses, one above the other. Each is as high as this group; the newest is the lowest. */
export class LossPopups extends Group {
  readonly #field = new Field<number>(this);
  #letGo: (() => void) | undefined;

  show(lost: number): void {
    const field = this.#field;
    for (const earlier of field.things) earlier.pivot.y += this.height;
    const popup = field.add(lost, { x: 0, y: 0 });
    popup.pivot.set(NUMBER_X, 0);
    popup.picture('zqdw_fonts_xl_png').x = NUMBER_X / 2;
    const number = popup.addChild(popBmpLab());
    Object.assign(number, { font: DIGITS, text: `-${lost}`, x: NUMBER_X, verticalCenter: 0 });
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

  /** The digits are asked for ahead: the first loss would be over before they came. */
  protected override enterStage(): void {
    super.enterStage();
    this.#letGo = resources.hold(DIGITS);
    void resources.getResAsync(DIGITS);
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#letGo?.();
    this.clear();
  }
}
