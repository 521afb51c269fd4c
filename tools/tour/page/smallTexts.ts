import type { Container } from 'pixi.js';
import { Label } from '@/engine/ui/Label';
import { wayTo } from './names';

const SMALLEST = 20;

/** Names the texts below an object that come out smaller than players can read, with all that scales them. */
export function smallTextsIn(object: Container, outerScale = 1): string[] {
  if (!object.visible || !object.alpha) return [];
  const scale = outerScale * Math.abs(object.scale.y);
  const size = object instanceof Label && object.text ? Math.round(object.size * scale) : SMALLEST;
  const own = size < SMALLEST ? [`${wayTo(object)} has ${size} points`] : [];
  return [...own, ...object.children.flatMap((child) => smallTextsIn(child, scale))];
}
