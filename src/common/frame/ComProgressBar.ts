import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import { ProgressBar } from '@/engine/ui/ProgressBar';
import type { Numeric } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';
import { setGrid } from './setGrid';

/** A progress bar whose parts are placed and drawn as the skin that uses it says. */
export class ComProgressBar extends skinned(ProgressBar, 'ComProgressBarSkin', {
  bgSource: '',
  bgHCenter: 0,
  bgVCenter: 0,
  bgScaleX: 1,
  bgScaleY: 1,
  bgAlpha: 1,
  bgVisible: true,
  /** Points or a share, "300" or "80%". Unset, or "null", it is the skin's. */
  bgWidth: '' as Numeric,
  bgHeight: '' as Numeric,
  /** The middle field that is stretched, as x, y, width and height in the picture. */
  bgGrid: '',
  thSource: '',
  thHCenter: 0,
  thVCenter: 0,
  thScaleX: 1,
  thScaleY: 1,
  thAlpha: 1,
  thVisible: true,
  thWidth: '' as Numeric,
  thHeight: '' as Numeric,
  thGrid: '',
  lbHCenter: 0,
  lbVCenter: 0,
  lbSize: 22,
  lbColor: Palette.white as Numeric,
  lbStroke: 0,
  lbScaleX: 1,
  lbScaleY: 1,
  lbVisible: true,
  lbSColor: '',
  /** A text that is filled with value and maximum, or with how many per cent are done. */
  lbTextId: 0,
  lbPercent: false,
}) {
  override textFor = (value: number, maximum: number): string => {
    if (!this.lbTextId) return String(value);
    if (!this.lbPercent) return tr(this.lbTextId, value, maximum);
    return tr(this.lbTextId, maximum > 0 ? Math.floor((value * 100) / maximum) : 0);
  };

  protected override childrenCreated(): void {
    super.childrenCreated();
    shape(this.bgImg, this.bgWidth, this.bgHeight, this.bgGrid);
    shape(this.thumb, this.thWidth, this.thHeight, this.thGrid);
    if (this.lbSColor.includes('0x')) this.labelDisplay.strokeColor = this.lbSColor;
  }
}

function shape(image: Image, width: Numeric, height: Numeric, grid: string): void {
  if (isSize(width)) Object.assign(image, { width });
  if (isSize(height)) Object.assign(image, { height });
  const [x, y, gridWidth, gridHeight] = grid.split(',').map(Number);
  if (gridHeight !== undefined) setGrid(image, x!, y!, gridWidth!, gridHeight);
}

function isSize(value: Numeric): boolean {
  return Number.parseFloat(String(value)) >= 0;
}
