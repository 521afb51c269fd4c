import { Palette } from '@/engine/Palette';
import { rich, type Words } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import { GlowFilter } from '@/engine/ui/filters';
import { ColorUtils } from '../color/ColorUtils';
import { ItemConfig } from '../config/ItemConfig';

/** How the text of a tip looks; what is missing takes its default. */
export interface TipStyle {
  /** Whether there is a band behind the text. */
  isShow?: boolean;
  size?: number;
  color?: number;
  stroke?: number;
  strokeCl?: number;
}

const PLAIN: Required<TipStyle> = { isShow: true, size: 20, color: Palette.white, stroke: 1, strokeCl: 0 };

const LEAST_WIDTH = 339;
/** Room for the band's ends beside the text. */
const ENDS = 80;

/** Lies around a text that has no band, which may rise over paper as well as over ink. */
let shade: GlowFilter | undefined;

/** A short message on a dark band, with the icon of an item where it is about one. */
export class ToastTipView extends skinned(Component, 'ToastTipSkin') {
  constructor() {
    super();
    this.eventMode = 'none';
  }

  setTipStr(text: Words = '', itemId?: number | string): void {
    this.txtLb.textFlow = ColorUtils.onInk(rich(text));
    this.width = Math.max(LEAST_WIDTH, this.txtLb.width + ENDS);
    const hasIcon = Boolean(itemId);
    this.iconImg.source = itemId ? ItemConfig.getItemIcon(itemId) : '';
    this.iconImg.visible = hasIcon;
    this.iconImg.includeInLayout = hasIcon;
  }

  setBgImg(visible: boolean): void {
    this.bgImg.visible = visible;
    shade ??= new GlowFilter(Palette.night, 13, 2.6);
    this.txtLb.filters = visible ? [] : [shade];
  }

  setTipFontStyle(style: TipStyle = {}): void {
    const { isShow, size, color, stroke, strokeCl } = { ...PLAIN, ...style };
    this.setBgImg(isShow);
    Object.assign(this.txtLb, { size, color, stroke, strokeColor: strokeCl });
  }
}
