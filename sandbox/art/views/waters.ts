/*
 * Builds one string of SVG for a moonlit pool, in which whatever stands later is painted over what
 * stands before it. Glow, moon and farther rocks come first, then the water, then what lies in it
 * and on its banks, and the nearest rocks last. The path of light is worked out before the string,
 * so its sixty random numbers are drawn before the rocks get the generator.
 */
import { type Look, wishOf } from '../look';
import { round } from '../measures';
import { painted } from '../painted/painted';
import { mix } from '../palette';
import { rocks } from './outdoors';
import { bank, fall, farther, glow, inkOf, type View } from './View';

/** Where still water begins. */
const SHORE = 660;

/** Still water between rocks, and the moon over it. Its scenery lies on its ground, and shines from there. */
export const pool: View = (setting, random) => {
  const { ridges, scenery, light = '#fdf6dc' } = setting;
  const [shine, deep] = [mix(ridges[0], light, 0.35), inkOf(setting)];
  // The path of the moon, which breaks up towards the viewer.
  const path = Array.from({ length: 30 }, (_, index) => {
    const near = index / 29;
    // The power of 1.4 crowds the ellipses at the shore and spreads them below it, with y from 668
    // to 1138, while half their width shrinks from 96–142 to 56–102.
    const [y, half] = [SHORE + 8 + 470 * near ** 1.4, 96 - 40 * near + random() * 46];
    const x = 360 + (random() - 0.5) * 70 * near;
    return `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${round(half)}" ry="${round(1.6 + 4 * near)}" opacity="${round(0.75 - 0.5 * near)}"/>`;
  });
  const ripples = [1, 1.5, 2.1].map(
    (size) => `<ellipse cx="360" cy="745" rx="${round(140 * size)}" ry="${round(20 * size)}"/>`,
  );
  // The ellipse veils the picture's foot with the fill `url(#water)`, so that id must stay the one
  // given to `fall` below.
  const sunken = scenery.map(
    (icon) =>
      `${glow(360, 950, 250, 0.75)}<g opacity=".62">${painted(icon, 360, 1060, 230, 230, 'cyan') ?? ''}</g><ellipse cx="360" cy="1020" rx="210" ry="70" fill="url(#water)" opacity=".55"/>`,
  );
  // The order matters: the first sight stands small at the right, the second large at the left.
  const [far, near] = setting.sights;
  const stands = (look: Look, x: number, foot: number, size: number) => {
    const { icon = '', tone } = wishOf(look);
    return painted(icon, x, foot, size * 1.2, size, tone) ?? '';
  };
  return `${glow(360, 300, 400, 0.7)}<circle cx="360" cy="300" r="118" fill="${light}"/><path d="M300 250q34 -14 48 14t-28 34t-34 -34ZM384 322q34 0 34 26t-40 20t6 -46Z" fill="${mix(light, ridges[0], 0.35)}" opacity=".5"/>${rocks(
    'qa',
    farther(setting, 0.55),
    setting,
    random,
    [
      [120, 230, 400, SHORE + 10],
      [610, 240, 360, SHORE + 10],
      [360, 150, 540, SHORE + 10],
    ],
  )}${bank(SHORE - 40, 60, 0.8)}${rocks('qb', farther(setting, 0.14), setting, random, [
    [10, 190, 250, SHORE + 90],
    [720, 200, 210, SHORE + 90],
  ])}${fall('water', [0, shine], [0.16, mix(ridges[1], shine, 0.25)], [1, deep])}<path d="M0 ${SHORE + 34}Q120 ${SHORE + 26} 190 ${SHORE}H530Q600 ${SHORE + 26} 720 ${SHORE + 34}V1280H0Z" fill="url(#water)"/>${sunken.join('')}<g fill="${light}">${path.join('')}</g><g fill="none" stroke="${light}" stroke-opacity=".3" stroke-width="2.4">${ripples.join('')}</g>${bank(SHORE + 10, 34, 0.6)}${stands(near, 76, SHORE + 44, 250)}${stands(far, 632, SHORE + 36, 150)}${rocks(
    'qc',
    deep,
    setting,
    random,
    [
      [-40, 170, 1000, 1330],
      [766, 180, 970, 1330],
    ],
  )}`;
};
