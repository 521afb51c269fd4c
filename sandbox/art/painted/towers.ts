/*
 * Draws buildings as SVG markup in the colours of a coat, with later shapes covering earlier ones
 * and the ground at y 0. A factory takes the measurements of a storeyed tower and returns the
 * function that draws it, and the roof helper serves these towers and the watch tower alike.
 */
import { mirrored } from '../svg';
import { at, brass, type Coat, part, patch, red, stroke } from './body';

/**
 * These four colours stay the same in every coat; roofs and trim take theirs from the coat.
 */
export const wall = '#f6e7c8';
export const timber = '#8a4a2c';
export const edge = '#33221a';
export const lit = '#ffd677';

/** A roof with lifted eaves, whose lower edge is at `y`. */
export const roof = (y: number, reach: number, height: number, colour: string, line: string) =>
  part(
    `M${-reach} ${y - 7}Q${-reach * 0.74} ${y - 6} ${-reach * 0.52} ${y - height}H${reach * 0.52}Q${reach * 0.74} ${y - 6} ${reach} ${y - 7}Q${reach * 0.7} ${y + 5} 0 ${y + 5}T${-reach} ${y - 7}Z`,
    colour,
    line,
  ) +
  stroke(
    `M${-reach * 0.34} ${y - height + 4}V${y}M0 ${y - height + 4}V${y}M${reach * 0.34} ${y - height + 4}V${y}`,
    line,
    1.8,
    0.4,
  );

/** A tower of so many storeys, each narrower than the one below. */
function tower(storeys: number, base: number, top: number, height: number) {
  return ({ fur, far, line }: Coat) => {
    // Windows are 0.58 of this minus 14 high, so it must stay above about 24, or they turn inside
    // out.
    const each = height / storeys;
    const drawn = Array.from({ length: storeys }, (_, index) => {
      // The top storey is drawn first, so each roof can cover the foot of the storey above it.
      const storey = storeys - 1 - index;
      // Half the width, going evenly from base to top: 62, 55, 48, 41, 34 for the pagoda. The
      // lower limit of 1 avoids dividing by zero for a single storey.
      const half = base + ((top - base) * storey) / Math.max(1, storeys - 1);
      const foot = -16 - storey * each;
      // The wall takes 0.58 of a storey and the roof 0.46, which together overlap the next storey
      // slightly.
      const ceiling = foot - each * 0.58;
      // Storey 0 gets an arched door, the others three windows.
      const opening = storey
        ? `M${-half * 0.16} ${foot - 5}V${ceiling + 9}H${half * 0.16}V${foot - 5}ZM${-half * 0.72} ${foot - 5}V${ceiling + 9}H${-half * 0.4}V${foot - 5}ZM${half * 0.4} ${foot - 5}V${ceiling + 9}H${half * 0.72}V${foot - 5}Z`
        : `M${-half * 0.24} ${foot}V${ceiling + 12}Q0 ${ceiling} ${half * 0.24} ${ceiling + 12}V${foot}Z`;
      return (
        part(`M${-half} ${foot}V${ceiling}H${half}V${foot}Z`, wall, edge) +
        patch(opening, lit) +
        stroke(
          `M${-half} ${foot}V${ceiling}M${half} ${foot}V${ceiling}M${-half} ${foot - 2}H${half}`,
          timber,
          4.6,
        ) +
        roof(ceiling, half * 1.42, each * 0.46, fur, line)
      );
    });
    // The spire comes first so that the top roof hides its foot, the terrace last to cover the
    // lowest wall's.
    return [
      stroke(`M0 ${-14 - height}V${-46 - height}`, '#b07a1c', 6),
      `<circle cy="${-38 - height}" r="7" fill="#f3cf62" stroke="#7a4a12" stroke-width="2"/><circle cy="${-24 - height}" r="9" fill="#f3cf62" stroke="#7a4a12" stroke-width="2"/>`,
      ...drawn,
      part(`M${-base * 1.5} 0L${-base * 1.3} -18H${base * 1.3}L${base * 1.5} 0Z`, '#b9b5a4', edge),
      stroke(`M${-base * 1.4} -9H${base * 1.4}`, far, 2, 0.6),
    ].join('');
  };
}

export const pagoda = tower(5, 62, 34, 200);
/**
 * Storeys are about 31 high here, against 40 above, and narrow by only 2 each.
 */
export const ironPagoda = tower(7, 40, 28, 216);

/** A white dome on its terrace, under a golden spire. */
export const stupa = ({ fur, far, line }: Coat) =>
  [
    part('M-9 -178L-4 -250H4L9 -178Z', '#f3cf62', brass),
    stroke('M-16 -186H16M-14 -198H14M-12 -210H12M-9 -222H9', '#b07a1c', 6),
    part('M-24 -156H24V-180H-24Z', wall, edge),
    part('M-74 -58C-96 -120 -56 -160 0 -160S96 -120 74 -58Z', '#f8f3e4', edge),
    patch('M-20 -62V-104Q0 -128 20 -104V-62Z', lit),
    stroke('M-20 -62V-104Q0 -128 20 -104V-62', timber, 5),
    stroke('M-80 -78H-26M26 -78H80', fur, 7),
    part('M-96 -36V-58H96V-36Z', fur, line),
    part('M-118 -14V-36H118V-14Z', '#e8dcc0', edge),
    part('M-136 0V-14H136V0Z', far, line),
  ].join('');

/** A watch tower with a fence around its platform, and a banner. */
export const watchTower = ({ fur, far, line }: Coat) =>
  [
    stroke('M0 -214V-256', '#6b431a', 5),
    part('M2 -256L52 -246L36 -236L52 -224L2 -226Z', red, '#7a1712'),
    part('M-54 -20L-40 -122H40L54 -20Z', wall, edge),
    stroke('M-48 -66H48M-44 -96H44', timber, 3.6),
    patch('M-14 -20V-48Q0 -64 14 -48V-20Z', lit),
    stroke('M-14 -20V-48Q0 -64 14 -48V-20', timber, 4.6),
    part('M-44 -134V-182H44V-134Z', wall, edge),
    patch('M-30 -142V-170H-10V-142ZM10 -142V-170H30V-142Z', lit),
    part('M-62 -122V-132H62V-122Z', far, line),
    mirrored(stroke('M-58 -132V-152M-38 -132V-152M-18 -132V-152M-62 -150H0', timber, 4.4)),
    roof(-178, 78, 38, fur, line),
    part('M-78 0L-66 -20H66L78 0Z', '#b9b5a4', edge),
  ].join('');

/** A tower among the stars. */
export const starTower = (coat: Coat) => {
  const star = (x: number, y: number, size: number) =>
    at(x, y, patch('M0 -16L4 -4L16 0L4 4L0 16L-4 4L-16 0L-4 -4Z', '#fff1b0'), 0, size);
  // The widest eaves reach about 77 from the middle; the stars are centred at 84 or more.
  return [
    tower(4, 54, 36, 176)(coat),
    star(-100, -176, 1.1),
    star(98, -206, 1.3),
    star(-84, -244, 0.7),
    star(112, -120, 0.8),
  ].join('');
};
