/*
 * Builds the SVG markup of one picture from the colours of a coat, joining strings in painting
 * order so that later shapes cover earlier ones. Negative y goes up, and sword, roots and mound
 * share one set of coordinates in which the ground line is y 0.
 */
import { at, type Coat, part, patch, stroke } from './body';

const stone = '#8d9490';
const darkStone = '#5f6967';
const edge = '#2b3638';
const moss = '#6f9668';

/** A sword that has a spirit: it glows, and the mound under which it was buried has left the ground with it. */
export const graveSword = ({ fur, pale, far, line }: Coat) => {
  const blade = 'M-13 -196H13L11 -58Q0 -40 -11 -58Z';
  // The ellipses share a centre, so their faint fills add up towards the middle: one layer gives
  // an opacity of 0.13, all three together about 0.34.
  const glow = [84, 58, 34].map(
    (reach) => `<ellipse cy="-130" rx="${reach}" ry="${reach * 1.5}" fill="${fur}" opacity=".13"/>`,
  );
  const sword =
    part(blade, pale, line) +
    stroke('M0 -190V-62', fur, 5) +
    patch('M-13 -196H-5L-6 -56L-11 -58Z', '#fff', 0.6) +
    part(
      'M-42 -206Q-46 -220 -32 -218Q0 -208 32 -218Q46 -220 42 -206Q22 -194 0 -192Q-22 -194 -42 -206Z',
      '#e9c46a',
      line,
    ) +
    part('M-8 -262H8V-210H-8Z', far, line) +
    stroke('M-8 -250L8 -242M-8 -238L8 -230M-8 -226L8 -218', '#e9c46a', 2.4) +
    part('M-12 -262Q0 -280 12 -262Q0 -252 -12 -262Z', '#e9c46a', line) +
    stroke('M12 -264Q34 -262 30 -236Q26 -214 38 -196', '#c9302c', 4) +
    stroke('M38 -198L34 -178M38 -198L40 -176M38 -198L46 -180', '#c9302c', 3);
  const roots =
    part('M-128 0L-104 12L-92 8L-66 30L-48 24L-18 46L8 32L34 38L58 20L84 22L104 8L128 0Z', darkStone, edge) +
    stroke('M-92 8L-84 0M-48 24L-44 2M8 32L4 4M58 20L52 2', edge, 2, 0.5);
  const mound =
    part(
      'M-128 0C-120 -24 -92 -34 -70 -38L-52 -64L-18 -78L24 -76L54 -58L72 -36C98 -32 122 -20 128 0Z',
      stone,
      edge,
    ) +
    patch('M-52 -64L-18 -78L24 -76L8 -52L-34 -44Z', '#fff', 0.22) +
    patch('M54 -58L72 -36C98 -32 122 -20 128 0H40L30 -34Z', darkStone, 0.7) +
    stroke('M-34 -44L-44 -14M8 -52L18 -24M30 -34L44 -6M-70 -38L-84 -12', edge, 2, 0.6) +
    patch('M-128 0C-122 -16 -104 -22 -92 -12C-80 -24 -62 -20 -56 -8C-40 -18 -26 -12 -22 0Z', moss) +
    patch('M128 0C120 -14 104 -16 96 -6C84 -16 66 -12 62 0Z', moss);
  // The mound comes last because it has to hide the point of the blade. Lifting everything by 46
  // brings the lowest root, drawn at y 46, up to y 0.
  return at(0, -46, glow.join('') + sword + roots + mound);
};
