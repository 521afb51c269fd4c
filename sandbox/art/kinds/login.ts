/*
 * Builds three layers of a login screen as SVG strings, handed out through the table at the end.
 * The landscape is painted strictly back to front: sky and sun, then ranges of hills with haze,
 * floating rocks, flying figures and pines between them. The small shapes are drawn around their
 * own origin, so whoever places them wraps them in a translate and scale. The other two layers
 * size or stack their words from the width and height they receive, and fall back to built-in
 * words when the text is empty.
 */
import type { Kind, Sketch } from '../Kind';
import { mountain, type Peak, paintOf } from '../mountains';
import { palette } from '../palette';
import { brush, text } from '../svg';

/** What a player sees before the game: the mountains of the login screen, the game's name, the channel's advice. */

/** A tower of several roofs; its foot stands at 0, 0. */
function tower(storeys: number, colour: string): string {
  // A floor is 25 higher than the one below and 4.5 narrower on either side: with 4 storeys the
  // top one has a half width of 16.5 and stands at -75. From the eighth storey on, the half width
  // would turn negative.
  const floors = Array.from({ length: storeys }, (_, index) => {
    const half = 30 - index * 4.5;
    const y = -index * 25;
    // First the wall, 16 high, then the curved roof from y - 12 up to y - 27. The next wall starts
    // at y - 25, so the roof overlaps it by 2 and no gap shows.
    return `M${-half * 0.62} ${y}V${y - 16}H${half * 0.62}V${y}ZM${-half - 7} ${y - 12}Q${-half * 0.8} ${y - 17} ${-half * 0.5} ${y - 27}H${half * 0.5}Q${half * 0.8} ${y - 17} ${half + 7} ${y - 12}Z`;
  });
  // The spire starts inside the top roof: for 4 storeys its foot is at -96, the roof ends at -102
  // and the tip reaches -124.
  return `<path d="${floors.join('')}M-2 ${-storeys * 25 + 4}L0 ${-storeys * 25 - 24}L2 ${-storeys * 25 + 4}Z" fill="${colour}"/>`;
}

/** A pine on a slope, its foot at 0, 0; it leans to the right. */
function pine(colour: string): string {
  // Place and scale of the needle clumps. The first crowns the trunk, the other four sit on the
  // tips of the branches stroked below, so a clump and its branch must be moved together.
  const needles = [
    [26, -216, 1],
    [66, -186, 1.15],
    [-8, -160, 1],
    [82, -134, 1.05],
    [-22, -102, 0.9],
  ].map(
    ([x, y, size]) =>
      `<path transform="translate(${x} ${y}) scale(${size})" d="M-46 4Q-44 -10 -24 -12Q-12 -23 6 -18Q26 -22 34 -9Q50 -7 48 4Q20 9 -46 4Z"/>`,
  );
  // The branches set fill to none because they would otherwise inherit the group's fill and close
  // into blots.
  return `<g fill="${colour}"><path d="M-7 0Q2 -70 26 -128Q30 -176 22 -214L27 -215Q38 -172 33 -124Q14 -66 8 0Z"/><path d="M32 -150Q46 -176 66 -184M30 -140Q8 -150 -10 -158M32 -118Q56 -124 80 -132M18 -92Q-4 -94 -22 -100" fill="none" stroke="${colour}" stroke-width="4.5"/>${needles.join('')}</g>`;
}

/** Somebody on a flying sword, robe and ribbon in the wind. */
const rider = `<path d="M-92 8L64 -1L92 6L64 11L-92 14Z" fill="${palette.goldLight}"/><path d="M-260 16L-92 8V14Z" fill="${palette.goldLight}" opacity=".45"/><path d="M-12 2Q-22 -34 -8 -58L10 -58Q20 -32 17 2Z" fill="${palette.cloth}"/><path d="M-10 -54Q-48 -46 -74 -18Q-46 -26 -14 -10Z" fill="${palette.cloth}"/><path d="M8 -56Q30 -44 42 -26L36 -22Q20 -34 4 -40Z" fill="${palette.cloth}"/><path d="M-4 -58L6 -2L-6 0Z" fill="${palette.jade}"/><circle cx="3" cy="-69" r="11" fill="${palette.skin}"/><path d="M13 -75Q6 -86 -6 -80Q-14 -70 -40 -64Q-18 -58 -6 -62Q-4 -72 13 -75Z" fill="${palette.hair}"/><circle cx="1" cy="-84" r="4.5" fill="${palette.hair}"/>`;

const crane = (x: number, y: number, size: number) =>
  `<path transform="translate(${x} ${y}) scale(${size})" d="M-34 -16Q-16 -18 0 -2Q14 -20 36 -22Q16 -6 6 4L22 7L6 8Q-2 10 -10 5Q-12 -6 -34 -16Z" fill="#fffdf2"/>`;

/** Dawn over a hidden valley. What matters stands in the middle, since narrow screens cut the sides off. */
function valley({ width, height, random }: Sketch): string {
  // Across, the fixed pieces are placed from the middle; downwards they have fixed heights meant
  // for a picture 1280 high. Another width shifts them, another height only cuts or extends the
  // picture.
  const middle = width / 2;
  const bank = (x: number, y: number, reach: number, thickness: number, opacity: number) =>
    `<ellipse cx="${x}" cy="${y}" rx="${reach}" ry="${thickness}" fill="url(#haze)" opacity="${opacity}"/>`;
  /** Steep peaks, as ink painters like them, from the left edge to the right. */
  const range = (foot: number, tall: number, step: number, colour: string, mist: string) => {
    // The foot is part of the name handed to paintOf, so ranges need different feet to keep their
    // paints apart.
    const [definitions, paint] = paintOf(`r${foot}`, colour, mist, [foot - tall, foot + 40]);
    const peaks: Peak[] = [];
    // Starts up to one step left of the edge and goes on 0.4 to 0.9 of a step at a time. With a
    // step of 230 the gaps are 92 to 207, while two neighbouring halves add up to at least 276, so
    // peaks overlap. The step must be above 0 or the loop never ends.
    for (let x = -step * random(); x < width + step; x += step * (0.4 + 0.5 * random())) {
      peaks.push({
        x,
        half: step * (0.6 + 0.4 * random()),
        top: foot - tall * (0.28 + 0.72 * random() ** 1.4),
        foot,
      });
    }
    // The highest peaks, with the smallest y, come first, so that lower ones stand in front of
    // them instead of vanishing behind.
    const drawn = peaks
      .toSorted((one, other) => one.top - other.top)
      .map((peak) => mountain(peak, foot + 400, true, paint, random));
    // Fills the land below the feet, beginning 1 higher to hide the seam. It covers what was
    // painted earlier down there, which is why a range has to come before whatever stands in front
    // of it.
    return `${definitions}${drawn.join('')}<rect y="${foot - 1}" width="${width}" height="400" fill="${paint.fill}"/>`;
  };
  const rock = (x: number, y: number, scale: number) =>
    `<g transform="translate(${x} ${y}) scale(${scale})"><path d="M-118 0Q-60 -16 0 -12Q66 -18 122 0Q96 26 62 38Q44 92 8 148Q-22 96 -40 52Q-92 34 -118 0Z" fill="#55797a"/><path d="M-118 0Q-60 -16 0 -12Q66 -18 122 0Q60 16 0 12Q-60 16 -118 0Z" fill="#84a793"/><path d="M-30 26L-10 100M30 30L12 108" stroke="#3f6163" stroke-width="5" stroke-linecap="round" opacity=".5"/><g transform="translate(6 -2) scale(1.1)">${tower(4, '#35565a')}</g><g transform="translate(-58 -2) scale(.62)">${tower(2, '#3f6163')}</g><g transform="translate(72 -2) scale(.28)">${pine('#3d6157')}</g></g>`;
  // Towards the viewer the ranges get a lower foot, a wider step and a darker colour. The pine
  // with the negative x scale is mirrored and leans left.
  return `<linearGradient id="dawn" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#27474d"/><stop offset=".24" stop-color="#4d7a7c"/><stop offset=".44" stop-color="#9fc0b2"/><stop offset=".56" stop-color="#f0e6c4"/><stop offset="1" stop-color="#dfe4cf"/></linearGradient><radialGradient id="haze"><stop offset="0" stop-color="#f7f4e2"/><stop offset=".5" stop-color="#f3f2e0" stop-opacity=".55"/><stop offset="1" stop-color="#f3f2e0" stop-opacity="0"/></radialGradient>
<rect width="${width}" height="${height}" fill="url(#dawn)"/><circle cx="${middle + 70}" cy="575" r="430" fill="url(#glow)"/><circle cx="${middle + 70}" cy="575" r="128" fill="#fffaf0"/>
${range(720, 300, 230, '#8fb3aa', '#cfdcc8')}${bank(middle - 300, 725, 760, 60, 0.9)}${bank(middle + 520, 700, 620, 50, 0.8)}
${rock(middle - 62, 650, 1)}${rock(middle - 640, 590, 0.7)}${rock(middle + 610, 540, 0.62)}
${range(860, 210, 330, '#5f8b88', '#b5cbbb')}${bank(middle + 120, 868, 900, 70, 0.95)}${bank(middle - 620, 850, 560, 54, 0.9)}
<g transform="translate(${middle + 190} 735) rotate(-7) scale(.62)">${rider}</g>${crane(middle - 235, 560, 0.9)}${crane(middle - 170, 600, 0.62)}${crane(middle - 280, 618, 0.5)}${crane(middle + 420, 470, 0.8)}
${range(1040, 230, 470, '#33575a', '#6f9690')}${bank(middle - 140, 1050, 1000, 76, 0.8)}
${range(1240, 170, 640, '#1f3a3f', '#2d4d50')}<g transform="translate(${middle - 322} 1212) scale(1.2)">${pine('#17292e')}</g><g transform="translate(${middle + 350} 1232) scale(-1.05 1.05)">${pine('#17292e')}</g><g transform="translate(${middle + 700} 1222) scale(1.5)">${pine('#17292e')}</g>`;
}

/** The game's name in big brush strokes with a seal beside it. */
function logo({ width, height, text: given }: Sketch): string {
  const name = [...(given || '修仙')];
  // Height limits short names, width long ones: at 740 by 250 two signs get 195, four get about
  // 115.
  const size = Math.min(height * 0.78, (width * 0.62) / name.length);
  const middle = width / 2;
  const line = height * 0.74;
  const style = { size, spacing: size * 0.06 };
  const letters = (fill: string, outline?: string, outlineWidth?: number) =>
    brush(middle, line, name.join(''), { ...style, fill, ...(outline && { outline, outlineWidth }) });
  // The seal follows the end of the name: with two signs of 195 it is centred at 370 + 195 + 39 =
  // 604.
  const [sealX, sealY] = [middle + (size * name.length) / 2 + size * 0.2, line - size * 0.16];
  // The name is written twice: a thick ink outline with the shadow first, then the gold letters
  // over it. Swapped, the ink would bury the gold.
  return `<ellipse cx="${middle}" cy="${height * 0.5}" rx="${width * 0.42}" ry="${height * 0.46}" fill="url(#shade)" opacity=".55"/><g filter="url(#drop)">${letters(palette.ink, palette.ink, size / 11)}</g>${letters('url(#gold)', palette.goldLight, size / 60)}<g filter="url(#drop)"><rect x="${sealX - 17}" y="${sealY - 34}" width="34" height="68" rx="6" fill="${palette.red}"/></g>${brush(sealX, sealY - 5, '问', { size: 26, fill: palette.cream })}${brush(sealX, sealY + 24, '道', { size: 26, fill: palette.cream })}`;
}

/** What every channel has at the foot of its login screen. */
function advice({ width, height, text: given }: Sketch): string {
  const lines = (
    given || '适度游戏，张弛有度；结伴同行，远离诈骗|画面为开发用示意，版权与备案信息由渠道提供'
  ).split('|');
  // Lines are counted from the bottom: the last stays 26 above the edge and earlier ones go up by
  // 30. At a height of 159 two lines stand at 103 and 133.
  return lines
    .map((line, index) =>
      text(width / 2, height - 26 - (lines.length - 1 - index) * 30, line, {
        size: 19,
        fill: palette.cream,
        outline: palette.ink,
        outlineWidth: 3,
      }),
    )
    .join('');
}

export const login = {
  valley: { size: [2000, 1280], draw: valley, samples: ['x_valley_png'] },
  logo: { size: [740, 250], draw: logo, samples: ['logo_1_png'] },
  advice: { size: [720, 159], draw: advice, samples: ['dl_fonts_bbh_1_png'] },
} satisfies Record<string, Kind>;
