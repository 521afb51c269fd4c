/*
 * Gives a skin its default texts, icons, sizes and colours, and adds to a plain button the tap
 * sound, a red dot and an outline shared by two labels. The outline is copied to the labels from
 * `sk` and `skColor`, once when the children are there and again through `setSkColor`.
 */
import { skinned } from '@/engine/ui/Component';
import type { Label } from '@/engine/ui/Label';
import { PlainButton } from '@/engine/ui/PlainButton';
import type { Numeric } from '@/framework/helpers/rewards';
import { SoundConst } from '@/framework/sound/SoundConst';
import { SoundManager } from '@/framework/sound/SoundManager';

/** A button with room for a second text, two icons, a red dot and effects. It only sounds; screens do the rest. */
export class Button extends skinned(PlainButton, 'ButtonSkin', {
  bgStr: 'v1_btn_zyellow_png',
  colour: '0xede5dd' as Numeric,
  size: '30' as Numeric,
  labelX: '0' as Numeric,
  labelY: '-2' as Numeric,
  labelLeft: 'null' as Numeric,
  isItalic: false,
  resIcon: '',
  resIconX: '20' as Numeric,
  resIconY: '0' as Numeric,
  resScale: '1' as Numeric,
  resScaleDown: '0.9' as Numeric,
  isShowIcon: false,
  resSkewX: 0,
  resSecIcon: '',
  resSecIconX: '20' as Numeric,
  resSecScale: '1' as Numeric,
  resSecScaleDown: '0.9' as Numeric,
  isShowSecIcon: false,
  skColor: '0x83501d' as Numeric,
  sk: '0' as Numeric,
  text2: '',
  size2: '24' as Numeric,
  labelX2: 'null' as Numeric,
  labelY2: '-2' as Numeric,
  labelLeft2: 'null' as Numeric,
  isItalic2: false,
  labelEx: '',
}) {
  constructor() {
    super();
    // Added on construction, so the sound comes before listeners that a screen adds later; unlike
    // in `BaseButton`, quick taps are not held back.
    this.on('pointertap', () => SoundManager.getInstance().playEffect(SoundConst.button));
  }

  /** Changes the outline's colour of both labels. */
  setSkColor(colour: Numeric): void {
    this.skColor = colour;
    // The labels keep their own stroke values, so the new colour has to be handed to them.
    this.#outline();
  }

  setRedPoint(value: number): void {
    this.redGp.visible = value > 0;
  }

  setRedPointScale(scale: number): void {
    this.redGp.scale.set(scale);
  }

  /**
   * Negative distances let the dot stick out over the corner by that much.
   */
  setRedPointPos(right = -8, top = -8): void {
    Object.assign(this.redGp, { right, top });
  }

  protected override childrenCreated(): void {
    // The labels are looked up as parts, so the children have to be there first.
    super.childrenCreated();
    this.#outline();
  }

  #outline(): void {
    for (const name of ['labelDisplay', 'labelDisplay2']) {
      const label = this.part<Label>(name);
      // A skin may lack either label. `sk` may come as text, so it is turned into a number: '0'
      // gives a width of 0, no outline.
      if (label) Object.assign(label, { stroke: Number(this.sk), strokeColor: this.skColor });
    }
  }
}
