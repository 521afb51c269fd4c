import type { Container, PointData } from 'pixi.js';
import type { TweenOptions } from '@/engine/motion/TweenChain';
import { removeTweens, tween } from '@/engine/motion/tween';
import { distanceBetween } from '@/framework/helpers/MathUtils';

/** The way for which tables give the time of a move: the side of a figure. */
const STRIDE = 72;

/** Moves a figure straight to a point from wherever it is; an earlier glide stops and never ends. */
export function glide(
  figure: Container,
  to: PointData,
  mapMoveTime: number,
  options?: TweenOptions<Container>,
): void {
  removeTweens(figure);
  tween(figure, options).to({ x: to.x, y: to.y }, (mapMoveTime * distanceBetween(figure, to)) / STRIDE);
}

/** Puts a figure on a point at once. */
export function jump(figure: Container, to: PointData): void {
  removeTweens(figure);
  figure.position.copyFrom(to);
}
