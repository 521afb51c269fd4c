/*
 * Lends out pictures, labels and groups and takes them back for later use. Loading the module
 * registers how each kind is made; after that a pop takes one from ObjectPool, and a push offers
 * it back and, if it is accepted, wipes what the borrower set. The borrower takes it off its
 * parent before pushing it.
 */
import type { Container } from 'pixi.js';
import { removeTweens } from '@/engine/motion/tween';
import type { Words } from '@/engine/text/Rich';
import { BitmapLabel } from '@/engine/ui/BitmapLabel';
import type { Box } from '@/engine/ui/Box';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { Label } from '@/engine/ui/Label';
import { FreeLayout } from '@/engine/ui/layouts';
import { ObjectPool } from '@/framework/timer/ObjectPool';

ObjectPool.register('Image', () => new Image());
ObjectPool.register('Label', () => new Label());
ObjectPool.register('Group', () => new Group());
ObjectPool.register('BitmapLabel', () => new BitmapLabel());

/**
 * Only listeners for these events are dropped on return. A borrower that listens to others, such
 * as 'load' or 'resize', must take them off itself.
 */
const TOUCHES = ['pointertap', 'pointerdown', 'pointerup', 'pointerupoutside', 'pointercancel'];

/**
 * NaN stands for a size or distance that isn't set, so the next borrower's layout starts without
 * any.
 */
const FREE = {
  width: Number.NaN,
  height: Number.NaN,
  horizontalCenter: Number.NaN,
  verticalCenter: Number.NaN,
  left: Number.NaN,
  right: Number.NaN,
  top: Number.NaN,
  bottom: Number.NaN,
  percentWidth: Number.NaN,
  percentHeight: Number.NaN,
};

export function popImage(picture?: string): Image {
  const image = ObjectPool.pop<Image>('Image');
  if (picture) image.source = picture;
  return image;
}

export function popLabel(text?: Words): Label {
  const label = ObjectPool.pop<Label>('Label');
  if (text) label.textFlow = text;
  return label;
}

export function popGroup(): Group {
  return ObjectPool.pop('Group');
}

export function popBmpLab(): BitmapLabel {
  return ObjectPool.pop('BitmapLabel');
}

/** Each `push` gives an object back that has been taken off its parent. */
export function pushImage(image: Image): void {
  // An image that the pool refuses keeps its state, as it may still be in use elsewhere.
  if (accept(image, 'pushImage')) resetImage(image);
}

export function pushLabel(label: Label): void {
  if (!accept(label, 'pushLabel')) return;
  reset(label);
  label.text = '';
  Object.assign(label, { size: 30, color: 0xffffff, stroke: 0, strokeColor: 0, bold: false });
  // A label listens to taps while its text has links; it must notice now that they are gone.
  label.validateNow();
}

export function pushGroup(group: Group): void {
  if (!accept(group, 'pushGroup')) return;
  reset(group);
  // The children are only detached, not given back. Whoever borrowed them pushes them afterwards,
  // as FightPopup does with its picture and label.
  group.removeChildren();
  group.interactiveChildren = true;
  group.touchThrough = false;
  if (!(group.layout instanceof FreeLayout)) group.layout = 'free';
}

export function pushBmpLab(label: BitmapLabel): void {
  if (!accept(label, 'pushBmpLab')) return;
  reset(label);
  label.text = '';
  label.font = '';
}

/** Empties a row of pictures; those from the pool go back there. */
export function clearImages(row: Container): void {
  // Taking all children off first meets the pool's condition. Unlike pushImage, this passes over
  // foreign children without logging.
  for (const child of row.removeChildren()) {
    if (child instanceof Image && ObjectPool.push(child)) resetImage(child);
  }
}

/** Hands the object to the pool, or logs that the pool doesn't know it. */
function accept(object: object, operation: string): boolean {
  const accepted = ObjectPool.push(object);
  if (!accepted) console.error(`${operation} error`);
  return accepted;
}

function resetImage(image: Image): void {
  reset(image);
  Object.assign(image, { source: '', grid: '', fill: 'scale', tint: 0xffffff, roundPixels: false });
  image.anchor.set(0);
}

function reset(object: Box): void {
  // A tween still running would go on changing the object for its next borrower.
  removeTweens(object);
  for (const event of TOUCHES) object.off(event);
  Object.assign(object, FREE, { name: '', alpha: 1, rotation: 0, visible: true, blendMode: 'inherit' });
  Object.assign(object, { includeInLayout: true, eventMode: 'auto' });
  if (object.filters?.length) object.filters = [];
  object.scale.set(1);
  object.pivot.set(0);
  object.position.set(0);
}
