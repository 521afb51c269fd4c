/*
 * Supplies what the gallery pages are built of: controls with the gallery's own skins, functions
 * that stack samples into rows, sections and a page, and one that makes a widget with its
 * properties set.
 */
import type { Container } from 'pixi.js';
import { type Component, skinned } from '../engine/ui/Component';
import { Group } from '../engine/ui/Group';
import { Label } from '../engine/ui/Label';
import { PlainButton } from '../engine/ui/PlainButton';
import { ProgressBar } from '../engine/ui/ProgressBar';
import { Slider } from '../engine/ui/Slider';
import { ToggleButton } from '../engine/ui/ToggleButton';

export class GalleryButton extends skinned(PlainButton, 'GalleryButtonSkin', {
  picture: 'com_btn_yellow_png',
  color: '0x833f03',
}) {}

export class GalleryToggle extends skinned(ToggleButton, 'GalleryToggleSkin') {}

export class GalleryProgress extends skinned(ProgressBar, 'GalleryProgressSkin') {}

export class GallerySlider extends skinned(Slider, 'GallerySliderSkin') {}

/** A heading and what stands under it. */
export function section(title: string, ...content: Container[]): Group {
  const group = new Group();
  group.layout = 'column gap=12 align=start';
  const label = new Label(title);
  label.size = 22;
  label.color = 0x8fd0b6;
  group.addChild(label, ...content);
  return group;
}

export function row(...content: Container[]): Group {
  const group = new Group();
  group.layout = 'row gap=16 align=center';
  // Pixi's `addChild` expects at least one child, so an empty row adds none. `page` has no such
  // check and needs a section.
  if (content.length) group.addChild(...content);
  return group;
}

export function page(...sections: Container[]): Group {
  const group = new Group();
  group.layout = 'column gap=26 padding=24';
  group.width = 720;
  group.addChild(...sections);
  return group;
}

/**
 * The properties are assigned after the constructor, in the order in which `set` lists them, so
 * setters run on a finished object. Only classes that need no constructor arguments fit.
 */
export function make<T extends Component | Label>(Class: new () => T, set: Partial<T>): T {
  return Object.assign(new Class(), set);
}
