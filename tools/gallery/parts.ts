/*
 * Builds the pieces that gallery pages are put together from. `page` stacks its children,
 * `section` puts a heading over them, `row` sets them side by side and `paper` lays them on a
 * background. Each returns a group whose `layout` string does the placing, so the children need no
 * coordinates. `make` creates a component and sets its properties in one expression, so that it
 * can stand among the arguments.
 */
import type { Container } from 'pixi.js';
import { Palette } from '@/engine/Palette';
import { type Component, skinned } from '@/engine/ui/Component';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { Label } from '@/engine/ui/Label';
import { PlainButton } from '@/engine/ui/PlainButton';
import { ProgressBar } from '@/engine/ui/ProgressBar';
import { Slider } from '@/engine/ui/Slider';

export class GalleryButton extends skinned(PlainButton, 'GalleryButtonSkin', {
  picture: 'com_btn_yellow_png',
  color: Palette.brown,
}) {}

export class GalleryProgress extends skinned(ProgressBar, 'GalleryProgressSkin') {}

export class GallerySlider extends skinned(Slider, 'GallerySliderSkin') {}

/** A heading and what stands under it. */
export function section(title: string, ...content: Container[]): Group {
  const group = new Group();
  group.layout = 'column gap=12 align=start';
  const label = new Label(title);
  label.size = 22;
  label.color = Palette.jadeLight;
  group.addChild(label, ...content);
  return group;
}

export function row(...content: Container[]): Group {
  const group = new Group();
  group.layout = 'row gap=16 align=center';
  if (content.length) group.addChild(...content);
  return group;
}

/** A sheet of paper as wide as the page, with things below each other on it. */
export function paper(...content: Container[]): Group {
  const sheet = new Group();
  const back = new Image('dl_img_gg_png');
  // The background is left out of the column and takes up no place in it; its size follows the
  // sheet through `resize` instead.
  Object.assign(back, { grid: '44,44', includeInLayout: false });
  sheet.on('resize', () => back.setSize(sheet.width, sheet.height));
  sheet.layout = 'column gap=18 padding=28 align=center';
  // A page is 720 wide with a padding of 24 on both sides, which leaves 720 - 2 * 24 = 672.
  sheet.width = 672;
  // Children are drawn in their order, so the background must come first to lie behind the
  // content.
  sheet.addChild(back, ...content);
  return sheet;
}

export function page(...sections: Container[]): Group {
  const group = new Group();
  group.layout = 'column gap=26 padding=24';
  group.width = 720;
  group.addChild(...sections);
  return group;
}

export function make<T extends Component | Label>(Class: new () => T, set: Partial<T> = {}): T {
  return Object.assign(new Class(), set);
}

export const green = (text: string | number) => `<font color="0x4c773a">${text}</font>`;
