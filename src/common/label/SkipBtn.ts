/*
 * Draws a tick box from its cell's record, with the skin's own pictures where the record names
 * none. The tick lives in the record as well as in the picture, so a later redraw from the same
 * record keeps it.
 */
import { Palette } from '@/engine/Palette';
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { Numeric } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';

export interface SkipBtnData {
  text?: Words;
  isShow?: boolean;
  bgImg?: string;
  tickImg?: string;
  strokeColor?: Numeric;
  stroke?: number;
}

/** A tick box with a label. Its owner says what a tap does. */
export class SkipBtn extends skinned(BaseCell<SkipBtnData>, 'SkipBtnSkin', {
  circleSize: 1,
  tickSize: 0.8,
  lbSize: 22,
  lbColor: Palette.text as Numeric,
  lbVer: 0,
  bgStr: 'com_img_gxd_png',
  tickStr: 'com_img_gx_png',
}) {
  /** Sets the tick, in the record too. */
  setShow(ticked = false): void {
    this.tickImg.visible = ticked;
    if (this.data) this.data.isShow = ticked;
  }

  protected override dataChanged(): void {
    const { text, isShow, bgImg, tickImg, strokeColor, stroke = 2 } = this.data;
    this.textLb.textFlow = text;
    this.tickImg.visible = Boolean(isShow);
    this.bgImg.source = bgImg ?? this.bgStr;
    this.tickImg.source = tickImg ?? this.tickStr;
    // A width counts only together with a colour: a record with stroke 3 alone gets 0, one with
    // strokeColor 0 alone gets the width 2.
    this.textLb.stroke = strokeColor === undefined ? 0 : stroke;
    this.textLb.strokeColor = strokeColor ?? 0;
  }
}
