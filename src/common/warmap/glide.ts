import type { Container, PointData } from 'pixi.js';
import type { TweenOptions } from '@/engine/motion/TweenChain';
import { removeTweens, tween } from '@/engine/motion/tween';
import { distanceBetween } from '@/framework/helpers/MathUtils';

/** The way for which tables give the time of a move: the side of a figure. */
const STRIDE = 72;

/** The milliseconds for a way, at `mapMoveTime` for each 72 points. */
export const glideTime = (from: PointData, to: PointData, mapMoveTime: number) =>
  (mapMoveTime * distanceBetween(from, to)) / STRIDE;

/** Moves a figure straight to a point from wherever it is; an earlier glide stops and never ends. */
export function glide(
  figure: Container,
  to: PointData,
  mapMoveTime: number,
  options?: TweenOptions<Container>,
): void {
  removeTweens(figure);
  tween(figure, options).to({ x: to.x, y: to.y }, glideTime(figure, to, mapMoveTime));
}

/** Puts a figure on a point at once. */
export function jump(figure: Container, to: PointData): void {
  removeTweens(figure);
  figure.position.copyFrom(to);
}
