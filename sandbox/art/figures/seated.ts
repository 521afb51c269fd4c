import { palette } from '../palette';
import { mirrored } from '../svg';
import { band, border, cloth, hollow, lit, shaded } from './cloth';
import type { Person } from './Person';
import { restingParts, stitch } from './robe';

/** Somebody in meditation, with crossed legs and the hands in the lap, 188 below the middle of the face. */

const line = '#b97f62';

/** Light from behind, along an edge that faces it. */
const rim = (path: string, width = 2) =>
  `<path d="${path}" fill="none" stroke="#fff6d6" stroke-width="${width}" stroke-opacity=".75" stroke-linecap="round"/>`;

interface SeatedParts {
  /** Trunk and legs. */
  body: string;
  /** The left sleeve, which falls over the knee. */
  sleeve: string;
  /** Both hands, one in the other with the thumbs together, and the light over them. */
  hands: string;
}

export function seatedParts(person: Person): SeatedParts {
  const { woman, outfit } = person;
  const { robe, under, trim, sash, thread, over } = outfit;
  const [reach, drop] = woman ? [0, 0] : [9, 4];
  const out = (x: number) => x - reach;
  const legs = `M${out(-27)} 112C${out(-58)} 118 ${out(-96)} 128 ${out(-118)} 150C${out(-134)} 168 ${out(-124)} 184 ${out(-102)} 188C-70 194 -34 189 0 194C34 189 70 194 ${-out(-102)} 188C${-out(-124)} 184 ${-out(-134)} 168 ${-out(-118)} 150C${-out(-96)} 128 ${-out(-58)} 118 ${-out(-27)} 112Z`;
  const hem = `M${out(-124)} 174C${out(-119)} 183 ${out(-110)} 185 ${out(-100)} 185C-70 190.6 -34 185.6 0 190.6C34 185.6 70 190.6 ${-out(-100)} 185C${-out(-110)} 185 ${-out(-119)} 183 ${-out(-124)} 174`;
  const { torso } = restingParts(person);
  const body = [
    cloth(legs, robe),
    // One shin lies before the other.
    cloth('M-14 122C-18 148 -30 172 -44 189Q0 199 44 189C30 172 18 148 14 122Z', under, 1),
    shaded('M-8 140L-22 190L-13 191ZM6 140L16 191L24 190Z'),
    cloth(
      `M${-out(-100)} 150C${-out(-60)} 146 20 158 -30 176C-42 181 -40 190 -28 190C10 191 60 194 ${-out(-102)} 188C${-out(-126)} 182 ${-out(-122)} 156 ${-out(-100)} 150Z`,
      robe,
    ),
    hollow(`M${-out(-100)} 150C${-out(-60)} 146 20 158 -30 176C10 170 60 160 ${-out(-96)} 162Z`),
    shaded(
      `M${-out(-92)} 156Q40 166 -14 184Q50 176 ${-out(-96)} 170ZM${out(-40)} 130Q${out(-74)} 148 ${out(-104)} 182Q${out(-66)} 156 ${out(-34)} 138ZM${out(-84)} 146Q${out(-110)} 158 ${out(-116)} 176Q${out(-100)} 158 ${out(-78)} 152Z`,
    ),
    lit(
      `M${out(-50)} 126Q${out(-86)} 138 ${out(-110)} 164Q${out(-80)} 142 ${out(-46)} 132ZM${-out(-50)} 124Q${-out(-90)} 132 ${-out(-112)} 156Q${-out(-84)} 138 ${-out(-46)} 130Z`,
    ),
    border(hem, trim, 6, thread),
    torso,
    cloth(
      woman
        ? 'M-27 110Q0 119 27 110L28.4 130Q0 140 -28.4 130Z'
        : 'M-36 119Q0 129 36 119L37.4 138Q0 148 -37.4 138Z',
      sash,
      1.2,
    ),
    band(woman ? 'M-28 114Q0 123 28 114' : 'M-37 123Q0 133 37 123', palette.gold, 1.8),
  ].join('');
  const sleeve = [
    over && woman
      ? `<path d="M-30 54C-70 62 -98 92 -92 128C-88 154 -124 164 -134 186C-138 196 -128 202 -118 196C-104 186 -72 168 -74 138C-78 104 -58 76 -30 66Z" fill="${over}" fill-opacity=".9" stroke="${trim}" stroke-opacity=".6" stroke-width="1.1"/>`
      : '',
    cloth(
      `M${out(-24)} 45C${out(-40)} 47 ${out(-49)} 62 ${out(-54)} 84C${out(-59)} 106 ${out(-74)} 124 ${out(-88)} 146C${out(-100)} 164 ${out(-100)} 178 ${out(-84)} ${181 + drop}C${out(-62)} ${186 + drop} -34 ${178 + drop} -13 ${162 + drop}C-9 ${156 + drop} -9 ${144 + drop} -13 ${136 + drop}C-26 ${134 + drop} ${out(-35)} 124 ${out(-35)} 108C${out(-32)} 90 ${out(-28)} 72 ${out(-24)} 58Z`,
      robe,
    ),
    hollow(
      `M${out(-37)} 104C${out(-42)} 122 ${out(-52)} 134 ${out(-64)} 146C${out(-44)} 146 -30 ${142 + drop} -15 ${139 + drop}C-28 ${136 + drop} ${out(-36)} 124 ${out(-37)} 104Z`,
    ),
    shaded(
      `M${out(-64)} 142C${out(-74)} 156 ${out(-80)} 168 ${out(-80)} ${179 + drop}L${out(-70)} ${180 + drop}C${out(-68)} 168 ${out(-62)} 154 ${out(-54)} 143ZM${out(-42)} 146C-46 158 -46 168 -44 ${177 + drop}L-34 ${174 + drop}C-36 164 -34 154 -32 145Z`,
    ),
    lit(
      `M${out(-38)} 50C${out(-47)} 58 ${out(-51)} 72 ${out(-54)} 90C${out(-60)} 110 ${out(-74)} 126 ${out(-88)} 148C${out(-72)} 132 ${out(-56)} 112 ${out(-50)} 92C${out(-47)} 74 ${out(-43)} 60 ${out(-38)} 50Z`,
    ),
    border(`M-15 ${161 + drop}C-11 ${155 + drop} -11 ${145 + drop} -15 ${138 + drop}`, trim, 6, thread),
    border(
      `M${out(-92)} 172C${out(-90)} ${179 + drop} ${out(-82)} ${179 + drop} ${out(-74)} ${179 + drop}C${out(-54)} ${180 + drop} -34 ${175 + drop} -16 ${162 + drop}`,
      trim,
      5,
      thread,
    ),
    outfit.motif
      ? stitch(outfit, out(-66), 156 + drop, 1.9, 0.8) +
        stitch(outfit, out(-40), 160 + drop, 1.3, 0.7) +
        stitch(outfit, out(-58), 120, 1.2, 0.6)
      : '',
    rim(
      `M${out(-30)} 45.6C${out(-42)} 49 ${out(-50)} 64 ${out(-55)} 85C${out(-60)} 106 ${out(-75)} 124 ${out(-89)} 146`,
    ),
  ].join('');
  const palm = (y: number) =>
    `<path d="M-20 ${y}C-14 ${y - 5} 12 ${y - 5} 19 ${y - 1}C24 ${y + 4} 20 ${y + 12} 10 ${y + 14}C-2 ${y + 16} -16 ${y + 14} -20 ${y + 9}Z" fill="${palette.skin}" stroke="${line}" stroke-width="1.1" stroke-linejoin="round"/>`;
  const top = 143 + drop;
  const hands = [
    palm(top + 3),
    `<g transform="scale(-1 1)">${palm(top)}</g>`,
    `<path d="M-17 ${top + 4}Q-2 ${top + 1} 12 ${top + 4}M-18 ${top + 8}Q-4 ${top + 5} 8 ${top + 8}" fill="none" stroke="${line}" stroke-width=".9" stroke-linecap="round"/>`,
    mirrored(
      `<path d="M-17 ${top + 1}C-14 ${top - 6} -6 ${top - 10} 0 ${top - 10}C2 ${top - 7} 0 ${top - 5} -3 ${top - 4.6}C-7 ${top - 3} -9 ${top} -11 ${top + 3}Z" fill="${palette.skin}" stroke="${line}" stroke-width="1" stroke-linejoin="round"/>`,
    ),
    `<circle cy="${top - 14}" r="22" fill="url(#glow)"/><circle cy="${top - 14}" r="4.4" fill="#fffdf0"/>`,
  ].join('');
  return { body, sleeve, hands };
}
