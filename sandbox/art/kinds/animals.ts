/*
 * Computes single frames of four motions as SVG fragments centred on or standing at the origin, so
 * the caller places them. Each function turns the moment it is given into a few numbers, such as a
 * wing's lift or a ring's radius, and writes them into otherwise fixed paths. Nothing is
 * remembered between calls, so frames can be drawn in any order.
 */
import { round, turn } from '../measures';
import { palette } from '../palette';

/** What moves around the player at home, each at a moment of its endless motion: `at` runs from 0 up to 1. */

/** A crane on the wing, flying to the right. */
export function crane(at: number): string {
  const beat = Math.sin(at * turn);
  // Up is negative in SVG, so the body rises by up to 5 while the wings are raised and sinks as
  // they come down.
  const glide = -beat * 5;
  const wing = (lift: number, shade: string) => {
    const [x, y] = [-14, -lift * 58];
    return `<path d="M14 -3C4 ${round(y * 0.5)} -4 ${round(y * 0.9)} ${x - 8} ${round(y)}C-22 ${round(y * 0.66)} -24 ${round(y * 0.3)} -20 -1Z" fill="${shade}"/><path d="M${x - 8} ${round(y)}C-22 ${round(y * 0.66)} -24 ${round(y * 0.3)} -20 -1L-27 2C-32 ${round(y * 0.36)} -28 ${round(y * 0.74)} ${x - 8} ${round(y)}Z" fill="#2b3436"/>`;
  };
  // The far wing goes in before the body and the near one after it. Its lift runs from -0.74 to
  // 0.98 instead of -1 to 1, which keeps the two wings from coinciding.
  return `<g transform="translate(0 ${round(glide)})">${wing(0.86 * beat + 0.12, '#d5ded6')}<path d="M-24 0C-38 2 -56 6 -74 4M-24 3C-38 7 -56 11 -72 10" stroke="#3b4648" stroke-width="1.8" fill="none" stroke-linecap="round"/><path d="M-30 1Q-10 -9 14 -6Q26 -4 36 -8Q48 -14 60 -13L60 -10Q50 -9 40 -3Q22 8 -6 7Q-20 6 -30 1Z" fill="${palette.white}"/><path d="M58 -14Q64 -17 68 -13L80 -10.5L67 -9.5Q61 -9 58 -11Z" fill="#38424a"/><path d="M60 -15Q64 -18 67 -14Z" fill="${palette.red}"/>${wing(beat, palette.white)}</g>`;
}

/** A deer that grazes, looks up and listens. */
export function deer(at: number): string {
  // The negative half of the wave is cut off, so the head rises and falls in the first half and
  // stays down in the second.
  const up = Math.max(0, Math.sin(at * turn));
  // Three whole beats to one round, so the ear ends where it began.
  const ear = Math.sin(at * turn * 3) * 8;
  const spots = [
    [-26, -46],
    [-12, -52],
    [4, -50],
    [-18, -36],
    [-2, -38],
    [14, -42],
  ].map(([x, y]) => `<circle cx="${x}" cy="${y}" r="2.6" fill="#fbeed4"/>`);
  const leg = (x: number, lean: number, shade: string) =>
    `<path d="M${x - 5} -30L${x + 5} -30L${x + 3 + lean} 0H${x - 2 + lean}Z" fill="${shade}"/>`;
  // Turns about the neck: 78 degrees with the head down, and -14 at a quarter of the round, when
  // it is fully up.
  const head = `<g transform="translate(34 -54) rotate(${round(78 - up * 92)})"><path d="M-12 10C-8 -4 6 -12 20 -14L26 -6C14 0 8 8 6 20Z" fill="#b98d5c"/><path d="M18 -16Q30 -22 42 -12Q47 -8 44 -5Q34 -1 22 -4Z" fill="#c79a67"/><circle cx="29" cy="-13" r="1.9" fill="#231a14"/><path d="M18 -15L${round(8 - ear * 0.3)} -27L22 -18Z" fill="#a87d4f"/><path d="M20 -17C16 -32 22 -40 18 -52M18 -34L8 -42M21 -28L32 -42M20 -42L27 -52" stroke="#6e4f31" stroke-width="3" fill="none" stroke-linecap="round"/></g>`;
  return `<ellipse cy="1" rx="50" ry="6" fill="url(#shade)"/>${leg(-28, -2, '#8d6a43')}${leg(20, 3, '#8d6a43')}<path d="M-44 -44C-42 -64 -10 -62 12 -60C30 -60 42 -56 40 -42C38 -28 20 -26 0 -26C-22 -24 -44 -26 -44 -44Z" fill="#b98d5c"/><path d="M-34 -30Q0 -20 32 -34Q20 -24 0 -24Q-20 -23 -34 -30Z" fill="#e8d0a4"/>${leg(-34, 2, '#a87d4f')}${leg(27, -2, '#a87d4f')}<path d="M-43 -50Q-52 -50 -51 -39Q-46 -40 -42 -44Z" fill="#f3e3c1"/>${spots.join('')}${head}`;
}

/** A column of light from above; it opens, stands and goes. */
export function beam(at: number, width: number, height: number): string {
  // Full width is reached at a third and held until 0.7. At 0.9 the beam is 0.4 open, and a tenth
  // would still be left at 1.
  const open = Math.min(1, at * 3) * Math.min(1, (1 - at) * 3 + 0.1);
  const half = round((width / 2) * open);
  return `<linearGradient id="beam"><stop offset="0" stop-color="#fff1c0" stop-opacity="0"/><stop offset=".5" stop-color="#fffbe8" stop-opacity=".95"/><stop offset="1" stop-color="#fff1c0" stop-opacity="0"/></linearGradient><rect x="${-half}" y="${-height / 2}" width="${half * 2}" height="${height}" fill="url(#beam)"/><ellipse cy="${height * 0.46}" rx="${half}" ry="${round(half * 0.28)}" fill="url(#glow)"/>`;
}

/** Rings of light on the ground around somebody who meditates; the farther the way, the more of them. */
export function groundRings(at: number, width: number, height: number, count: number): string {
  const rings = Array.from({ length: count }, (_, index) => {
    // Each further ring is smaller by 0.08 of the width. The sixth still has 0.07, but a seventh
    // would come out negative, so count must not exceed 6.
    const radius = width * (0.47 - index * 0.08);
    const way = index % 2 ? -1 : 1;
    const dashes = [
      `${round(radius * 0.5)} ${round(radius * 0.12)}`,
      '4 9',
      `${round(radius * 0.16)} ${round(radius * 0.1)}`,
    ][index % 3];
    return `<circle r="${round(radius)}" fill="none" stroke="${index % 2 ? palette.cream : palette.gold}" stroke-width="${index % 2 ? 2 : 3}" stroke-dasharray="${dashes}" opacity="${round(0.8 - index * 0.12)}" transform="rotate(${round(way * at * 60)})"/>`;
  });
  // Two ripples to one round. At 0.75 this gives 0.5, a ripple with a radius of 0.31 of the width
  // and an opacity of 0.25.
  const pulse = (at * 2) % 1;
  // The rings are true circles flattened together by height over width. Multiplying by 100 before
  // rounding keeps two more digits of that ratio than round alone would.
  return `<ellipse rx="${width * 0.46}" ry="${height * 0.46}" fill="url(#glow)" opacity="${round(0.34 + 0.12 * Math.sin(at * turn))}"/><g transform="scale(1 ${round((height / width) * 100) / 100})">${rings.join('')}<circle r="${round(width * (0.16 + 0.3 * pulse))}" fill="none" stroke="${palette.cream}" stroke-width="2" opacity="${round(0.5 * (1 - pulse))}"/></g>`;
}
