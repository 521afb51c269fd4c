import { drawHead, type HeadLayer } from '../figures/figure';
import { personOf } from '../figures/Person';
import type { Kind, Sketch } from '../Kind';
import { toneByNature } from '../painted/painted';
import { palette, tones } from '../palette';
import { iconOf } from '../pictogram';
import { brush } from '../svg';
import { facePartOf } from './people';

/** What a new player chooses a role with. */

/** How near a part is looked at: its middle on the face, which looks to the right, and how much is seen around it. */
const views: Partial<Record<HeadLayer, readonly [x: number, y: number, span: number]>> = {
  hair: [0, -19, 154],
  face: [2, 8, 82],
  brows: [3, -8, 50],
  eyes: [3, -1, 50],
  nose: [9, 7, 48],
  mouth: [9.6, 25, 38],
  ornament: [5, -14, 56],
  beard: [7, 34, 112],
};

/** The first face there is to choose, with the one part that the name speaks of. */
function faceSample({ name, width, height }: Sketch): string {
  const part = facePartOf(name);
  const [x, y, span] = (part && views[part]) ?? [4, 0, 96];
  const chosen = personOf(name);
  const plain = personOf(chosen.woman ? 'sample_f_1' : 'sample_m_1');
  const who =
    part === 'hair'
      ? { ...plain, hair: chosen.hair, hairStyle: chosen.hairStyle }
      : { ...plain, ...(part && part in plain && { [part]: chosen[part as 'face'] }) };
  // Number 0 is none.
  const extra = (part === 'beard' || part === 'ornament') && !/\D0$/.test(name) ? [part] : [];
  const layers = ['backhair', 'bare', 'face', 'brows', 'eyes', 'nose', 'mouth', 'hair', ...extra] as const;
  return `<clipPath id="sample"><rect width="${width}" height="${height}" rx="12"/></clipPath><g clip-path="url(#sample)"><g transform="translate(${width / 2} ${height / 2}) scale(${Math.min(width, height) / span}) translate(${-x} ${-y})">${drawHead(who, layers)}</g></g>`;
}

/** Two signs side by side, one of them lit: for men, or for women when the name ends so. */
function genderSwitch({ name, width, height }: Sketch): string {
  const middle = width / 2;
  const lit = /v$/.test(name) ? middle : 0;
  const sign = (x: number, text: string) =>
    brush(x, height * 0.68, text, {
      size: height * 0.52,
      fill: x > middle === lit > 0 ? palette.brown : palette.cream,
    });
  const radius = height / 2 - 3;
  return `<g filter="url(#drop)"><rect x="2" y="2" width="${width - 4}" height="${height - 6}" rx="${radius}" fill="url(#ink)" stroke="${palette.gold}" stroke-width="2"/><rect x="${lit + 6}" y="6" width="${middle - 12}" height="${height - 14}" rx="${radius - 4}" fill="url(#gold)" stroke="${palette.goldDark}" stroke-width="1.5"/></g>${sign(middle / 2, '男')}${sign(middle * 1.5, '女')}`;
}

/** A card with a sign over a name; the chosen one is bright, and its name ends so. */
function birthCard(sketch: Sketch): string {
  const { name, width, height, text, icon = '' } = sketch;
  const isChosen = /zm$/.test(name);
  const { fill } = tones[isChosen ? 'paper' : 'ink'];
  const sign = iconOf({ ...sketch, tone: toneByNature(icon) }, width / 2, height * 0.37, width * 0.46);
  return `<g filter="url(#drop)"><rect x="3" y="3" width="${width - 6}" height="${height - 8}" rx="12" fill="${fill}" stroke="${palette.gold}" stroke-width="3"/></g><rect x="11" y="11" width="${width - 22}" height="${height - 24}" rx="7" fill="none" stroke="${palette.gold}" stroke-opacity=".6"/>${sign}${brush(width / 2, height * 0.81, text, { size: width * 0.27, fill: isChosen ? palette.brown : palette.goldLight })}`;
}

export const creation = {
  faceSample: {
    size: [122, 122],
    draw: faceSample,
    samples: ['x_facesample_f_fs2_png', 'x_facesample_m_yj3_png', 'x_facesample_m_hz3_png'],
  },
  birthCard: {
    size: [100, 126],
    needs: 'icon',
    draw: birthCard,
    samples: ['x_birthcard_png', 'x_birthcard_zm_png'],
  },
  genderSwitch: { size: [168, 72], draw: genderSwitch, samples: ['cj_btn_xbxzn_png', 'cj_btn_xbxzv_png'] },
} satisfies Record<string, Kind>;
