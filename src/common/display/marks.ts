import type { Container } from 'pixi.js';
import { CornerMark } from './CornerMark';

const DOT = 'com_img_hongdian_png';
const BUBBLE = 'v1_img_tishi_png';
const MOST = 99;

/** What an object has got to draw attention to it. */
interface Marked extends Container {
  newImg?: CornerMark;
  redPoint?: CornerMark;
}

/**
 * Shows that there is something new, as a dot or with how many. Place and kind are those of the first showing, so one
 * that began as a dot stays a dot.
 */
export function setNewImg(
  show: boolean,
  object: Container,
  count = 0,
  top?: number,
  right?: number,
  scale?: number,
): void {
  const marked = object as Marked;
  if (!show) {
    if (marked.newImg) marked.newImg.visible = false;
    return;
  }
  marked.newImg ??= object.addChild(
    new CornerMark(count ? BUBBLE : DOT, { top, right, scale, hasCount: count > 0 }),
  );
  const { newImg } = marked;
  newImg.visible = true;
  if (scale !== undefined) newImg.scale.set(scale);
  if (!newImg.count) return;
  newImg.count.text = Math.min(MOST, count);
  newImg.count.visible = count > 0;
}

/** Shows a red dot while the value is true or above 0. Its place and scale are those of the first showing. */
export function setRedPoint(object: Container, value: unknown, scale = 1, top = 0, right = 0): void {
  const marked = object as Marked;
  const show = value === true || (typeof value === 'number' && value > 0);
  if (show) marked.redPoint ??= object.addChild(new CornerMark(DOT, { top, right, scale }));
  if (marked.redPoint) marked.redPoint.visible = show;
}
