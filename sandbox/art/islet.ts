/*
 * Draws a floating rock with a grass cap as one SVG group, placed at the point given. Stone and
 * grass are built in fixed units, 200 across and 100 deep, and scaled only when they are put
 * together.
 */
import { part, patch, stroke } from './painted/body';

const [rock, dark, line] = ['#8b9a97', '#56686b', '#2c4043'];

/** A rock that hovers, as deep below its grass as it is told; the middle of the grass is this point. */
export function islet(x: number, y: number, width: number, depth: number): string {
  const [across, down] = [width / 200, depth / 100];
  const stone = [
    part(
      'M-96 0L-84 26L-64 30L-54 58L-34 56L-22 84L-2 100L14 76L30 70L44 42L66 38L82 18L96 0Z',
      rock,
      line,
      2,
    ),
    patch(
      'M-64 30L-54 58L-34 56L-46 8ZM-22 84L-2 100L14 76L4 20L-18 44ZM44 42L66 38L82 18L96 0L58 6Z',
      dark,
      0.6,
    ),
    patch('M-84 26L-64 30L-70 8ZM14 76L30 70L34 22L18 30Z', '#fff', 0.14),
  ];
  const grass = [
    part(
      'M-100 0C-94 -12 -50 -15 0 -15S94 -12 100 0C92 6 82 12 72 8C58 16 46 10 32 14C16 20 2 12 -14 15C-30 20 -42 10 -56 14C-70 16 -90 10 -100 0Z',
      '#8fb07c',
      line,
      2,
    ),
    stroke('M-78 0h14M-30 5h18M26 4h16M62 -2h12', '#5f8a5a', 2.4, 0.7),
  ];
  // Only the stone is stretched by depth: a width of 300 and a depth of 60 scale it by 1.5 and
  // 0.6, while the grass takes 1.5 both ways and keeps its shape. Grass comes last to hide the
  // stone's upper edge.
  return `<g transform="translate(${x} ${y})"><g transform="scale(${across.toFixed(3)} ${down.toFixed(3)})">${stone.join('')}</g><g transform="scale(${across.toFixed(3)})">${grass.join('')}</g></g>`;
}
