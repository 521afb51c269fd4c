export type TextAlign = 'left' | 'center' | 'right';
export type VerticalAlign = 'top' | 'middle' | 'bottom';

const SHARE = { left: 0, top: 0, center: 0.5, middle: 0.5, right: 1, bottom: 1 };

/** How far from the start something stands that leaves this much room over. Whole points keep letters sharp. */
export function alignOffset(align: TextAlign | VerticalAlign, spare: number): number {
  return Math.round(spare * SHARE[align]);
}
